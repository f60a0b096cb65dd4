/*
 * Draws the top bar of the square: the logo that leads to the user's own page, one tab for each
 * home mode, and a button that depends on the mode. It holds no state. A tap on a tab writes the
 * shared home mode, and the new mode comes back through the `mode` prop, which moves the underline
 * and swaps the button.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { GUTTER, IconButton, Line, Tappable, Txt } from '#/core/controls';
import { type HomeMode, setHomeMode } from '#/core/navigation/homeMode';
import { router } from '#/core/navigation/router';
import { useTheme } from '#/core/theme/theme';
import logo from '../../assets/logo.png';

/**
 * The order here is the order of the tabs on the screen.
 */
const MODES: readonly { key: HomeMode; label: string }[] = [
  { key: 'orbisca', label: 'Orbisca' },
  { key: 'square', label: '同行广场' },
  { key: 'kb', label: '知识库' },
];

export function SquareHeader({ mode }: { mode: HomeMode }) {
  const { primary } = useTheme();
  return (
    <Line style={styles.header}>
      <Tappable label="我的" onPress={() => router.navigate('/me')}>
        <Image source={logo} style={styles.logo} />
      </Tappable>
      <View role="tablist" style={styles.tabs}>
        {MODES.map(({ key, label }) => (
          <Pressable
            key={key}
            role="tab"
            aria-selected={key === mode}
            onPress={() => setHomeMode(key)}
            style={styles.tab}
          >
            <Txt kind={key === mode ? 'heading' : 'body'} color={key === mode ? 'ink' : 'sub'} maxScale={1.2}>
              {label}
            </Txt>
            <View style={[styles.underline, key === mode && { backgroundColor: primary }]} />
          </Pressable>
        ))}
      </View>
      <View style={styles.action}>
        {mode === 'kb' ? (
          <IconButton name="sparkles-outline" label="智能体" onPress={() => router.navigate('/agents')} />
        ) : null}
        {mode === 'square' ? <IconButton name="search" label="搜索" onPress={() => router.push('/search')} /> : null}
      </View>
    </Line>
  );
}

/**
 * Shared by the logo and the action column. Equal sides keep the tabs centred, and the column
 * keeps its width in the `orbisca` mode, which has no button, so the tabs don't shift.
 */
const SIDE = 30;

const styles = StyleSheet.create({
  header: { paddingHorizontal: GUTTER, paddingTop: 4 },
  logo: { width: SIDE, height: SIDE, borderRadius: 8 },
  tabs: { flex: 1, flexDirection: 'row', justifyContent: 'center' },
  tab: { flex: 1, maxWidth: 92, minHeight: 46, alignItems: 'center', justifyContent: 'center' },
  underline: { position: 'absolute', bottom: 4, width: 20, height: 3, borderRadius: 2 },
  action: { width: SIDE, alignItems: 'flex-end' },
});
