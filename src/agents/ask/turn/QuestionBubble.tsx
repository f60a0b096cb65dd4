import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Column, Tappable, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';

/** Shows the doctor's question, with notes on what was sent with it. Empty notes are left out. */
export function QuestionBubble({ q, notes }: { q: string; notes: readonly string[] }) {
  const { primary } = useTheme();
  const [isExpanded, setIsExpanded] = useState(false);
  const shown = notes.filter(Boolean);
  return (
    <Column gap={4} style={[styles.bubble, { backgroundColor: primary }]}>
      <Txt color="onPrimary" selectable>
        {q}
      </Txt>
      {shown.length > 0 ? (
        <Tappable expanded={isExpanded} onPress={() => setIsExpanded(!isExpanded)} style={styles.notes}>
          {shown.map(note => (
            <Txt key={note} kind="caption" color="onPrimary" lines={isExpanded ? undefined : 1}>
              {note}
            </Txt>
          ))}
        </Tappable>
      ) : null}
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
  // Enlarges the area that can be tapped, because a single line would be too low.
  notes: { marginVertical: -10, paddingVertical: 10 },
});
