import { StyleSheet, View } from 'react-native';
import { Button, Notice, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { openQuestionsWarning } from '#/tools/form/formGuards';
import type { CalcSuccess } from '#/tools/types';
import { shownLevel } from './calculation';

/** A value of words, as a recommendation has it, takes a smaller type than a number. */
const LONGEST_NUMBER = 10;

const THIRD = '55';
const FIFTH = '33';

type ResultCardProps = { result: CalcSuccess; onCopy: () => void; onSave: () => void; onAsk: () => void };

export function ResultCard({ result, onCopy, onSave, onAsk }: ResultCardProps) {
  const { level: colors, levelPale, muted, text } = useTheme();
  const level = shownLevel(result.level);
  const color = colors[level];
  const { primary, lines = [], interpret } = result;
  return (
    <View style={[styles.card, { backgroundColor: levelPale[level], borderColor: color + THIRD }]}>
      {result.unanswered ? <Notice tone="warn">{openQuestionsWarning(result.unanswered)}</Notice> : null}
      {primary ? (
        <View style={styles.primary}>
          <Txt size={13} weight="600" color={color}>
            {primary.label || '结果'}
          </Txt>
          <Txt
            size={String(primary.value).length > LONGEST_NUMBER ? 20 : 34}
            weight="800"
            color={color}
            selectable
            style={styles.value}
          >
            {String(primary.value)}
            {primary.unit ? (
              <Txt size={15} weight="600" color={color}>
                {` ${primary.unit}`}
              </Txt>
            ) : null}
          </Txt>
        </View>
      ) : null}
      {lines.length > 0 ? (
        <View>
          {lines.map(({ k, v }, index) => (
            <View
              key={`${index} ${k}`}
              style={[styles.line, (primary || index > 0) && { borderTopWidth: 1, borderTopColor: color + FIFTH }]}
            >
              <Txt size={13} color={muted} style={styles.name}>
                {k}
              </Txt>
              <Txt size={14} weight="600" selectable style={styles.text}>
                {String(v)}
              </Txt>
            </View>
          ))}
        </View>
      ) : null}
      {interpret ? (
        <Txt size={13.5} color={text} selectable>
          {interpret}
        </Txt>
      ) : null}
      <View style={styles.actions}>
        <Button small label="复制入病历" icon="copy-outline" onPress={onCopy} />
        <Button small kind="ghost" label="存记录" icon="bookmark-outline" onPress={onSave} />
        <Button small kind="ghost" label="问同行" icon="chatbubbles-outline" onPress={onAsk} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: radius.md },
  primary: { gap: 2 },
  value: { fontVariant: ['tabular-nums'] },
  line: { flexDirection: 'row', gap: 10, paddingVertical: 8 },
  name: { width: 104 },
  text: { flex: 1 },
  actions: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
