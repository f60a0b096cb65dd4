/*
 * Draws a search field in one of two forms. With `onPress` it is a button that shows only the
 * placeholder; otherwise it is a text input whose text the parent holds. A cross follows either
 * form while `value` isn't empty, and it clears the text by calling `onChangeText` with an empty
 * string.
 */
import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { radius, useTheme } from '#/core/theme/theme';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { Txt } from './Txt';

type SearchBarProps = {
  /**
   * The input shows this text, so the parent must store what `onChangeText` reports.
   */
  value: string;
  onChangeText?: (text: string) => void;
  placeholder?: string;
  autoFocus?: boolean;
  onSubmit?: () => void;
  /** Turns the search bar into a button that opens a search screen. */
  onPress?: () => void;
};

export function SearchBar({ value, onChangeText, placeholder, autoFocus, onSubmit, onPress }: SearchBarProps) {
  const { scheme, card, muted, faint, ink, primary } = useTheme();
  return (
    <View style={[styles.bar, { backgroundColor: scheme === 'light' ? '#EFEBE5' : card }]}>
      {onPress ? (
        <Pressable role="button" aria-label={placeholder} onPress={onPress} style={styles.content}>
          <Icon name="search" size={17} color={muted} />
          <Txt color={faint} lines={1} style={styles.text}>
            {placeholder}
          </Txt>
        </Pressable>
      ) : (
        <View style={styles.content}>
          <Icon name="search" size={17} color={muted} />
          <TextInput
            value={value}
            onChangeText={onChangeText}
            placeholder={placeholder}
            placeholderTextColor={faint}
            aria-label={placeholder}
            selectionColor={primary}
            autoFocus={autoFocus}
            autoCorrect={false}
            autoCapitalize="none"
            returnKeyType="search"
            onSubmitEditing={() => onSubmit?.()}
            style={[styles.text, styles.input, { color: ink }]}
          />
        </View>
      )}
      {value ? (
        <IconButton name="close-circle" size={17} color={faint} label="清除" onPress={() => onChangeText?.('')} />
      ) : null}
    </View>
  );
}

/**
 * Used for the bar, its content and the input, so that a tap anywhere in the bar's height reaches
 * the content. As a minimum, it lets the bar grow with larger text.
 */
const HEIGHT = 40;

/**
 * The left padding belongs to `content` instead of `bar`, which makes the left edge part of the
 * button. The outline of width 0 hides the frame that browsers draw around a focused input.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: HEIGHT,
    paddingRight: 12,
    borderRadius: radius.pill,
  },
  content: { flex: 1, minHeight: HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 8, paddingLeft: 13 },
  text: { flex: 1, minWidth: 0 },
  input: { minHeight: HEIGHT, padding: 0, fontSize: 15, outlineStyle: 'solid', outlineWidth: 0 },
});
