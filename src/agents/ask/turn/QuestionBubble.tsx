import { StyleSheet } from 'react-native';
import { Column, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** The doctor's question, with notes on what went along with it; empty notes are left out. */
export function QuestionBubble({ q, notes }: { q: string; notes: readonly string[] }) {
  const { primary } = useTheme();
  return (
    <Column gap={4} style={[styles.bubble, { backgroundColor: primary }]}>
      <Txt color="onPrimary" selectable>
        {q}
      </Txt>
      {notes.filter(Boolean).map(note => (
        <Txt key={note} kind="caption" color="onPrimary">
          {note}
        </Txt>
      ))}
    </Column>
  );
}

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-end',
    maxWidth: '88%',
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: radius.lg,
    borderBottomRightRadius: 6,
  },
});
