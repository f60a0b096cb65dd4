import { useEffect, useId, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '#/core/keyboard/useKeyboard';
import { liveValue } from '#/core/state/liveValue';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { radius, useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

const MIN_SHOWN_MS = 1600;
const MS_PER_CHARACTER = 120;
/** Leaves room for the tab bar and for a bar at the bottom of a screen. */
const SPACE_BELOW = 76;

const message = liveValue('');
/** The ids of the places that can show the message: one in the app, and one in each open sheet. The last is on top. */
const outletIds = liveValue<readonly string[]>([]);
let timer: ReturnType<typeof setTimeout> | undefined;
let shownAt = 0;

/** Shows a short message over the screen, for as long as it takes to read. */
export function toast(text: string) {
  clearTimeout(timer);
  shownAt = Date.now();
  message.set(text);
  timer = setTimeout(() => message.set(''), Math.max(MIN_SHOWN_MS, text.length * MS_PER_CHARACTER));
}

/** Adds a line to the message on the screen if it has only just appeared. Otherwise shows a new message. */
export function addToToast(text: string) {
  const isRecent = Date.now() - shownAt <= MIN_SHOWN_MS;
  toast(joinNonEmpty('\n', [isRecent && message.get(), text]));
}

export function ToastOutlet() {
  const id = useId();
  const text = useSyncExternalStore(message.subscribe, message.get);
  const isInFront = useSyncExternalStore(outletIds.subscribe, outletIds.get).at(-1) === id;
  const { ink } = useTheme();
  const bottom = useSafeAreaInsets().bottom + useKeyboardHeight() + SPACE_BELOW;

  useEffect(() => {
    outletIds.set([...outletIds.get(), id]);
    return () => outletIds.set(outletIds.get().filter(other => other !== id));
  }, [id]);

  return (
    <View aria-live="polite" style={[styles.place, { bottom }]}>
      {text && isInFront ? (
        <View style={[styles.pill, { backgroundColor: ink }]}>
          <Txt kind="detail" weight="600" color="bg" center>
            {text}
          </Txt>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 16, right: 16, alignItems: 'center', pointerEvents: 'none' },
  pill: { paddingHorizontal: 18, paddingVertical: 9, borderRadius: radius.lg },
});
