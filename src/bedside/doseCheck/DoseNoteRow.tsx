import { StyleSheet, View } from 'react-native';
import type { DoseNote } from '#/agents/client/records';
import { Dot, Line, Txt } from '#/core/controls';
import { typeset } from '#/core/text/typeset';
import { useTextScale } from '#/core/theme/TextScale';

const COLORS = { danger: 'danger', warn: 'gold', info: 'primary', avoided: 'muted' } as const;

export function DoseNoteRow({ note: { level, drug, text } }: { note: DoseNote }) {
  const color = COLORS[level];
  return (
    <Line style={styles.row}>
      <View style={[styles.dot, { height: LINE_HEIGHT * useTextScale() }]}>
        <Dot color={color} />
      </View>
      <Txt kind="detail" color={level === 'avoided' ? 'sub' : undefined} grow selectable>
        {drug ? <Txt kind="detail" weight="700" color={color}>{`${drug}\u3000`}</Txt> : null}
        {typeset(text)}
      </Txt>
    </Line>
  );
}

/** That of the words, so that the dot stands beside their first line. */
const LINE_HEIGHT = 20;

const styles = StyleSheet.create({ row: { alignItems: 'flex-start' }, dot: { justifyContent: 'center' } });
