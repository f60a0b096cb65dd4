import { StyleSheet, View } from 'react-native';
import type { DoseNote } from '#/core/agents/client/records';
import { Column, Dot, Line, Txt } from '#/core/controls';
import { Inline } from '#/core/markdown/Inline';
import { typeset } from '#/core/text/typeset';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

const COLORS = { danger: 'danger', warn: 'gold', info: 'primary', avoided: 'muted' } as const;

type DoseNoteRowProps = {
  note: DoseNote;
  /** The note below this one. If both notes quote the same words of the answer, only the lower one shows them. */
  next?: DoseNote;
};

export function DoseNoteRow({ note: { level, drug, text, words }, next }: DoseNoteRowProps) {
  const color = COLORS[level];
  const sharesWordsWithNext = words !== undefined && words === next?.words;
  const { sub } = useTheme();
  return (
    <Line style={[styles.row, sharesWordsWithNext && styles.together]}>
      <View style={[styles.dot, { height: LINE_HEIGHT * useTextScale() }]}>
        <Dot color={color} />
      </View>
      <Column grow gap={2}>
        <Txt kind="detail" color={level === 'avoided' ? 'sub' : undefined} selectable>
          {drug ? <Txt kind="detail" weight="700" color={color}>{`${drug}\u3000`}</Txt> : null}
          {typeset(text)}
        </Txt>
        {words && !sharesWordsWithNext ? (
          <Inline text={`原文：${words.replaceAll(' › ', '\u00a0› ')}`} size={12.5} color={sub} />
        ) : null}
      </Column>
    </Line>
  );
}

/** The height of a text line. The dot's box has the same height, so that the dot stands beside the first line. */
const LINE_HEIGHT = 20;

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start' },
  together: { marginBottom: -6 },
  dot: { justifyContent: 'center' },
});
