/*
 * Draws one emoji or icon in the middle of a rounded square. All measures derive from `size`: with
 * the default 34, the emoji gets 17, the icon 18 and the corner radius is 10.2. An emoji wins over
 * an icon.
 */
import { StyleSheet, View } from 'react-native';
import type { Glyph } from '#/core/theme/glyph';
import { type Tone, useTheme } from '#/core/theme/theme';
import { Icon } from './Icon';
import { Txt } from './Txt';

type IconTileProps = { icon?: Glyph; emoji?: string; size?: number; tone?: Tone };

/** An emoji or an icon on a pale square. */
export function IconTile({ icon, emoji, size = 34, tone }: IconTileProps) {
  const { primary, primaryPale } = useTheme();
  // A tone replaces both colours together, so the icon's colour always belongs to its background.
  const { bg, fg } = tone ?? { bg: primaryPale, fg: primary };
  return (
    <View style={[styles.tile, { width: size, height: size, borderRadius: size * 0.3, backgroundColor: bg }]}>
      {emoji ? <Txt size={size / 2}>{emoji}</Txt> : icon && <Icon name={icon} size={size / 2 + 1} color={fg} />}
    </View>
  );
}

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center' } });
