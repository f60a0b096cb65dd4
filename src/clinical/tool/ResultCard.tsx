import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Column, Line, Notice, Prose, Txt } from '#/core/controls';
import { typeset } from '#/core/text/typeset';
import { radius, useTheme } from '#/core/theme/theme';
import { shownLevel } from '#/tools/form/calculation';
import { openQuestionsWarning } from '#/tools/form/formGuards';
import type { CalcSuccess } from '#/tools/types';

/** Longer values get smaller letters, because they are words, such as a recommendation, and not a number. */
const MAX_NUMBER_LENGTH = 10;

/** A longer value is a sentence. It stands below its name, because there it has the full width of the card. */
const MAX_LENGTH_BESIDE_NAME = 24;

/** Opacities in hexadecimal, to be appended to a colour. */
const BORDER_OPACITY = '55';
const DIVIDER_OPACITY = '33';

export function ResultCard({ result, children }: { result: CalcSuccess; children: ReactNode }) {
  const { level: colors, levelPale } = useTheme();
  const level = shownLevel(result.level);
  const color = colors[level];
  const { primary, lines = [], interpret } = result;
  const isWords = String(primary?.value).length > MAX_NUMBER_LENGTH;
  return (
    <View style={[styles.card, { backgroundColor: levelPale[level], borderColor: color + BORDER_OPACITY }]}>
      {result.unanswered ? <Notice tone="warn">{openQuestionsWarning(result.unanswered)}</Notice> : null}
      {primary ? (
        <View style={styles.primary}>
          <Txt kind="label" color={level}>
            {primary.label || '结果'}
          </Txt>
          <Txt size={isWords ? 20 : 34} weight="800" color={color} selectable style={styles.value}>
            {typeset(String(primary.value))}
            {primary.unit ? (
              <Txt weight="600" color={level}>
                {/* The unit may wrap to the next line after a large number, but stays with the last word of a text. */}
                {(isWords ? '\u00a0' : ' ') + primary.unit}
              </Txt>
            ) : null}
          </Txt>
        </View>
      ) : null}
      {lines.length > 0 ? (
        <View>
          {lines.map(({ k, v, warn }, index) => (
            <View
              key={`${index} ${k}`}
              style={[
                styles.line,
                (primary || index > 0) && { borderTopWidth: 1, borderTopColor: color + DIVIDER_OPACITY },
              ]}
            >
              <ResultLine name={k} value={String(v)} isBold={warn} />
            </View>
          ))}
        </View>
      ) : null}
      {interpret ? <Prose kind="detail">{interpret}</Prose> : null}
      {children}
    </View>
  );
}

/** Warnings, and the rows of a dose table that apply to the patient, are bold. */
function ResultLine({ name, value, isBold }: { name: string; value: string; isBold: boolean | undefined }) {
  const highlight = isBold ? ({ weight: '700', color: 'ink' } as const) : undefined;
  return value.length > MAX_LENGTH_BESIDE_NAME ? (
    <Column gap={2}>
      <Txt kind="detail" {...highlight}>
        {name}
      </Txt>
      <Prose weight={isBold ? '700' : '500'}>{value}</Prose>
    </Column>
  ) : (
    <Line gap={10} style={styles.beside}>
      <Txt kind="detail" {...highlight} style={styles.name}>
        {name}
      </Txt>
      <Prose weight={isBold ? '700' : '600'} grow>
        {value}
      </Prose>
    </Line>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: radius.md },
  primary: { gap: 2 },
  value: { fontVariant: ['tabular-nums'] },
  line: { paddingVertical: 8 },
  beside: { alignItems: 'baseline' },
  name: { width: 104 },
});
