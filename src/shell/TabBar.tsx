import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon, Txt } from '#/core/controls';
import type { Glyph } from '#/core/theme/glyph';
import { useTextScale } from '#/core/theme/TextScale';
import { useTheme } from '#/core/theme/theme';

export const TABS: readonly { name: string; title: string; icon: Glyph; selected: Glyph }[] = [
  { name: 'index', title: '工作台', icon: 'grid-outline', selected: 'grid' },
  { name: 'tools', title: '临床', icon: 'medkit-outline', selected: 'medkit' },
  { name: 'agents', title: '智能体', icon: 'sparkles-outline', selected: 'sparkles' },
  { name: 'square', title: '广场', icon: 'chatbubbles-outline', selected: 'chatbubbles' },
  { name: 'labs', title: '科研', icon: 'flask-outline', selected: 'flask' },
  { name: 'me', title: '我的', icon: 'person-circle-outline', selected: 'person-circle' },
];

const BAR_HEIGHT = 56;
const LABEL_HEIGHT = 16;
/** The tab bar has six labels with up to three characters each. Larger labels would not fit side by side. */
const MAX_LABEL_SCALE = 1.6;

/** Returns the height of the tab bar. The part behind the system's navigation bar counts, too. */
export function useTabBarHeight(): number {
  const { bottom } = useSafeAreaInsets();
  return BAR_HEIGHT + LABEL_HEIGHT * (Math.min(useTextScale(), MAX_LABEL_SCALE) - 1) + bottom;
}

/** Replaces the navigator's own tab bar, which delays the first screen: it draws every icon twice. */
export function TabBar({ open, onOpen }: { open: string | undefined; onOpen: (name: string) => void }) {
  const { card, line } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const height = useTabBarHeight();
  return (
    <View
      role="tablist"
      style={[styles.bar, { height, paddingBottom: bottom, backgroundColor: card, borderTopColor: line }]}
    >
      {TABS.map(({ name, title, icon, selected }) => {
        const isOpen = name === open;
        return (
          <Pressable key={name} role="tab" aria-selected={isOpen} onPress={() => onOpen(name)} style={styles.tab}>
            <Icon name={isOpen ? selected : icon} size={24} color={isOpen ? 'primary' : 'muted'} />
            <Txt size={10.5} weight="600" color={isOpen ? 'primary' : 'sub'} maxScale={MAX_LABEL_SCALE}>
              {title}
            </Txt>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth },
  // Aligned at the bottom, so that the labels don't move when the icon font has loaded.
  tab: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 2, paddingBottom: 6 },
});
