/*
 * Draws the coloured label with a post's topic. `shownAnchor` supplies the text and perhaps an
 * item's key, and `anchorTone` the colours. The key decides whether the label has an icon, a type
 * name and a tap.
 */
import { StyleSheet } from 'react-native';
import { Icon, Line, Tappable, Txt } from '#/core/controls';
import { goRef } from '#/core/navigation/goRef';
import type { Post } from '#/core/server/records';
import { radius, useTheme } from '#/core/theme/theme';
import { anchorTone, shownAnchor, typeLabel } from './anchors';

/**
 * Types not named here, such as 'tool' and 'guideline', get the calculator.
 */
function iconOf(type: string) {
  if (type === 'pathway') return 'git-branch-outline';
  return type === 'scene' ? 'layers-outline' : 'calculator-outline';
}

/** Shows a post's category. A tap opens the calculator, pathway or bedside workflow that the post is about, if any. */
export function AnchorChip({ post }: { post: Post }) {
  // `itemKey` is undefined for 'share', or for a 'tool' post whose key is 'square', so such a
  // label can't be tapped.
  const { type, label, itemKey } = shownAnchor(post);
  const { bg, fg } = anchorTone(useTheme(), type);
  return (
    <Tappable onPress={itemKey ? () => goRef(type, itemKey) : undefined} style={styles.touchArea}>
      <Line gap={4} style={[styles.chip, { backgroundColor: bg }]}>
        {itemKey ? <Icon name={iconOf(type)} size={13} color={fg} /> : null}
        <Txt kind="caption" weight="600" color={fg} lines={1} style={styles.label}>
          {label}
        </Txt>
        {itemKey ? <Txt kind="caption" color={fg}>{`· ${typeLabel(type)}`}</Txt> : null}
      </Line>
    </Tappable>
  );
}

/**
 * The padding of 4 enlarges the area for the finger, and the margin of -4 takes the same height
 * back from the layout.
 */
const styles = StyleSheet.create({
  touchArea: { alignSelf: 'flex-start', maxWidth: '100%', paddingVertical: 4, marginVertical: -4 },
  chip: { paddingHorizontal: 9, paddingVertical: 2, borderRadius: radius.pill },
  label: { flexShrink: 1 },
});
