import { Pressable, StyleSheet } from 'react-native';
import type { Color } from '#/core/theme/colors';
import type { Glyph } from '#/core/theme/glyph';
import { Icon } from './Icon';
import { Txt, type TxtProps } from './Txt';

type TextLinkProps = {
  label: string;
  onPress?: () => void;
  icon?: Glyph;
  color?: Color;
  kind?: TxtProps['kind'];
  center?: boolean;
  disabled?: boolean;
  /** Tells screen readers what a tap does. "link" is for opening another page. */
  role?: 'button' | 'link';
};

/** A button without a frame, for less important actions. */
export function TextLink({
  label,
  icon,
  color = 'primary',
  kind = 'label',
  center,
  role = 'button',
  ...press
}: TextLinkProps) {
  return (
    <Pressable
      role={role}
      {...press}
      style={({ pressed }) => [styles.link, center && styles.center, (pressed || press.disabled) && styles.dimmed]}
    >
      {icon ? <Icon name={icon} size={15} color={color} /> : null}
      <Txt kind={kind} color={color} style={styles.label}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Makes the area that reacts to touches larger, without extra space. Browsers don't support `hitSlop`.
  link: { flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8, margin: -8 },
  center: { alignSelf: 'center' },
  dimmed: { opacity: 0.5 },
  label: { flexShrink: 1 },
});
