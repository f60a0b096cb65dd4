import { useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { Icon, Txt } from '#/core/controls';
import { useKeyboardField } from '#/core/keyboard/KeyboardAvoider';
import { useTheme } from '#/core/theme/theme';
import { resultSummary, shownLevel } from '#/tools/form/calculation';
import type { CalcSuccess } from '#/tools/types';

/** Shows a short result above the keyboard while the result card is still below the visible part of the page. */
export function ResultStrip({ result, onPress }: { result: CalcSuccess; onPress: () => void }) {
  const palette = useTheme();
  const uncoverEditedField = useKeyboardField();
  const level = shownLevel(result.level);
  const color = palette.level[level];
  const summary = resultSummary(result);

  // The strip may cover the field that the doctor is editing, so this field is scrolled back into view.
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only once, when the strip appears
  useEffect(() => uncoverEditedField(), []);

  return (
    <Pressable
      role="button"
      aria-label={`${summary}，查看结果`}
      onPress={onPress}
      style={[styles.strip, { backgroundColor: palette.levelPale[level], borderTopColor: color }]}
    >
      <Txt kind="strong" color={level} lines={2} grow>
        {summary}
      </Txt>
      <Icon name="chevron-down" size={18} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 46,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderTopWidth: 1,
  },
});
