import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardAvoider } from '#/core/keyboard/KeyboardAvoider';
import { KeyboardFormScroll } from '#/core/keyboard/KeyboardFormScroll';
import { DoubleTapGuard } from '#/core/navigation/DoubleTapGuard';
import { radius, useTheme } from '#/core/theme/theme';
import { IconButton } from './IconButton';
import { LiveRegion } from './LiveRegion';
import { GUTTER, Line } from './layout';
import { ToastOutlet } from './Toast';
import { Txt } from './Txt';

type SheetProps = {
  visible?: boolean;
  title: string;
  /** Called when the doctor goes back or taps the dimmed area above a bottom sheet. Without it, the sheet stays. */
  onClose?: () => void;
  /** "center" is for messages. All other sheets are at the bottom. */
  place?: 'bottom' | 'center';
  /** Stays above the scrolling content, such as a search bar. */
  top?: ReactNode;
  /** The result of the doctor's last tap. It is shown below the scrolling content, where it is always visible. */
  outcome?: ReactNode;
  /** Buttons below the scrolling content. A sheet without them has a cross to close it. */
  actions?: ReactNode;
  children?: ReactNode;
};

/** A panel over the dimmed screen. Its content scrolls if it is too long, and ends above the keyboard. */
export function Sheet({
  visible = true,
  title,
  onClose,
  place = 'bottom',
  top,
  outcome,
  actions,
  children,
}: SheetProps) {
  const { card, overlay } = useTheme();
  const insets = useSafeAreaInsets();
  const atBottom = place === 'bottom';
  if (!visible) return null;
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      aria-label={title}
      onRequestClose={() => onClose?.()}
    >
      <DoubleTapGuard shown="sheet" shownBefore="screen">
        <KeyboardAvoider style={[styles.fill, { backgroundColor: overlay, paddingTop: insets.top + 40 }]}>
          <View style={[styles.fill, atBottom ? styles.bottom : styles.center]}>
            {atBottom ? (
              <Pressable aria-hidden tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
            ) : null}
            <View
              style={[
                styles.panel,
                { backgroundColor: card },
                atBottom ? { paddingBottom: insets.bottom + GUTTER } : styles.message,
              ]}
            >
              <Line style={styles.margins}>
                <Txt kind="heading" grow>
                  {title}
                </Txt>
                {onClose && !actions ? <IconButton name="close" label="关闭" color="sub" onPress={onClose} /> : null}
              </Line>
              {top ? <View style={styles.margins}>{top}</View> : null}
              <KeyboardFormScroll style={styles.scroll} contentContainerStyle={[styles.margins, styles.content]}>
                {children}
              </KeyboardFormScroll>
              <LiveRegion style={styles.margins}>{outcome}</LiveRegion>
              {actions ? (
                <Line gap={10} style={styles.margins}>
                  {actions}
                </Line>
              ) : null}
            </View>
          </View>
        </KeyboardAvoider>
      </DoubleTapGuard>
      <ToastOutlet />
    </Modal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bottom: { justifyContent: 'flex-end' },
  center: { justifyContent: 'center', paddingHorizontal: 24, paddingBottom: 64 },
  panel: {
    flexShrink: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 520,
    gap: 10,
    paddingTop: GUTTER,
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
  },
  message: { maxWidth: 420, paddingBottom: GUTTER, borderRadius: radius.lg },
  margins: { paddingHorizontal: GUTTER },
  // Hides the frame that browsers draw around a scrolling area when it has the focus.
  scroll: { flexGrow: 0, outlineStyle: 'solid', outlineWidth: 0 },
  content: { gap: 12, paddingVertical: 4 },
});
