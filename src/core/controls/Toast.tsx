import { useEffect, useId, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardHeight } from '#/core/keyboard/useKeyboard';
import { liveValue } from '#/core/state/liveValue';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { radius, useTheme } from '#/core/theme/theme';
import { Txt } from './Txt';

const SHORTEST_MS = 1600;
const MS_A_CHARACTER = 120;
/** Clears the tab bar and a screen's own bottom bar. */
const LIFT = 76;

const message = liveValue('');
/** The shell's outlet, then those of the open sheets, which cover it: the last one shows the message. */
const outlets = liveValue<readonly string[]>([]);
let timer: ReturnType<typeof setTimeout> | undefined;
let toldAt = 0;

/** Shows a text over whatever is on the screen, for as long as it takes to read. */
export function toast(text: string) {
  clearTimeout(timer);
  toldAt = Date.now();
  message.set(text);
  timer = setTimeout(() => message.set(''), Math.max(SHORTEST_MS, text.length * MS_A_CHARACTER));
}

/** The same below what was just told: several things may be told of one step, each by its own part of the screen. */
export const addToToast = (text: string) =>
  toast(joinNonEmpty('\n', [Date.now() - toldAt <= SHORTEST_MS && message.get(), text]));

export function ToastOutlet() {
  const id = useId();
  const text = useSyncExternalStore(message.subscribe, message.get);
  const inFront = useSyncExternalStore(outlets.subscribe, outlets.get).at(-1) === id;
  const { ink } = useTheme();
  const bottom = useSafeAreaInsets().bottom + useKeyboardHeight() + LIFT;

  useEffect(() => {
    outlets.set([...outlets.get(), id]);
    return () => outlets.set(outlets.get().filter(other => other !== id));
  }, [id]);

  return (
    <View aria-live="polite" style={[styles.place, { bottom }]}>
      {text && inFront ? (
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
