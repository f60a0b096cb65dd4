/*
 * Covers the app with a modal for as long as the stored preference `acceptedDisclaimer` is falsy.
 * The modal has no open state of its own: accepting writes the preference, and the render that
 * follows hides it. `Shell` passes the same preference to notice polling, the visit beacon and the
 * update prompt, so accepting affects more than this modal.
 */
import { Image } from 'expo-image';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, Line, TextLink, Txt } from '#/core/controls';
import { SITE_HOST, siteUrl } from '#/core/site/addresses';
import { openExternal } from '#/core/site/openExternal';
import { usePrefs } from '#/core/store/StoreProvider';
import { useTheme } from '#/core/theme/theme';
import logo from '../../assets/logo.png';

/**
 * The titles are also the React keys of the list, so two points must not share one.
 */
const POINTS = [
  {
    title: '面向持照临床人员',
    text: '床旁评分、指南决策与科研统计工具，供执业医师与医学科研人员参考，不替代临床判断。',
  },
  {
    title: '计算留在本机',
    text: '临床计算器在手机本地运行，输入数值不上传；交班清单与计算记录只存在这台设备上。',
  },
  {
    title: '社区发言请去标识化',
    text: '同行广场仅限认证医生发言。分享病例、影像前请去除姓名、住院号、面部等可识别信息。',
  },
];

const PAGES = [
  { label: '免责声明', path: '/disclaimer' },
  { label: '隐私政策', path: '/privacy' },
];

/** Covers the app until the doctor accepts its terms. The back button doesn't close it. */
export function DisclaimerGate() {
  const { prefs, setPrefs } = usePrefs();
  // On Android the back button only calls `onRequestClose`. `visible` doesn't depend on that call,
  // so the empty handler keeps the terms open. The modal also extends behind the translucent
  // system bars, which is why `Terms` adds the safe-area insets to its padding.
  return (
    <Modal
      visible={!prefs.acceptedDisclaimer}
      aria-label="使用须知"
      animationType="fade"
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={() => {}}
    >
      <Terms onAccept={() => setPrefs({ acceptedDisclaimer: true })} />
    </Modal>
  );
}

function Terms({ onAccept }: { onAccept: () => void }) {
  const { bg, primary } = useTheme();
  const insets = useSafeAreaInsets();
  return (
    <ScrollView
      style={[styles.page, { backgroundColor: bg }]}
      contentContainerStyle={[styles.column, { paddingTop: insets.top + 48, paddingBottom: insets.bottom + 24 }]}
    >
      <Image source={logo} style={styles.logo} />
      <Txt kind="title" style={styles.name}>
        Nornwick
      </Txt>
      <Txt color="sub">医生的同行社区，也是床旁最顺手的工具箱。</Txt>
      <View style={styles.points}>
        {POINTS.map(({ title, text }) => (
          <View key={title} style={styles.point}>
            <View style={[styles.bar, { backgroundColor: primary }]} />
            <View style={styles.texts}>
              <Txt kind="strong">{title}</Txt>
              <Txt kind="detail">{text}</Txt>
            </View>
          </View>
        ))}
      </View>
      <View style={styles.space} />
      <Button label="我是医务/科研人员，开始使用" onPress={onAccept} />
      <Txt kind="caption" center style={styles.footer}>
        {`继续即表示同意 ${SITE_HOST} 的免责声明与隐私政策`}
      </Txt>
      {/* These pages open in the browser, because the app's own viewer would be hidden behind the terms. */}
      <Line gap={28} style={styles.pages}>
        {PAGES.map(({ label, path }) => (
          <TextLink key={path} role="link" label={label} onPress={() => openExternal(siteUrl(path))} />
        ))}
      </Line>
    </ScrollView>
  );
}

/**
 * `column` grows to at least the height of the screen, and `space` takes what is left over, which
 * pushes the button and links to the bottom. If the content is taller than the screen, `space`
 * shrinks to its 32 points and the page scrolls.
 */
const styles = StyleSheet.create({
  // Removes the frame that a browser draws around the focused page on a small screen.
  page: { outlineStyle: 'solid', outlineWidth: 0 },
  column: { flexGrow: 1, paddingHorizontal: 26 },
  logo: { width: 76, height: 76, borderRadius: 20 },
  name: { marginTop: 20 },
  points: { marginTop: 32, gap: 22 },
  point: { flexDirection: 'row', gap: 12 },
  bar: { width: 3, height: 16, borderRadius: 2, marginTop: 4 },
  texts: { flex: 1, gap: 3 },
  space: { flexGrow: 1, minHeight: 32 },
  footer: { marginTop: 14 },
  pages: { marginTop: 12, justifyContent: 'center' },
});
