import { type RefObject, use, useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { keyboard } from '#/platform/keyboard';
import { RevealerContext } from './KeyboardAvoider';

type KeyboardFormScrollProps = ScrollViewProps & { ref?: RefObject<ScrollView | null> };

/** The scroll view of a form inside a `KeyboardAvoider`. */
export function KeyboardFormScroll({
  ref,
  style = styles.fill,
  keyboardShouldPersistTaps = 'handled',
  onScroll,
  ...props
}: KeyboardFormScrollProps) {
  const own = useRef<ScrollView>(null);
  const view = ref ?? own;
  const offset = useRef(0);
  const revealer = use(RevealerContext);

  useEffect(
    () =>
      revealer?.register({
        frame: async () => {
          const host = view.current?.getNativeScrollRef();
          return host ? keyboard.frameOf(host) : null;
        },
        offset: () => offset.current,
        scrollTo(y) {
          view.current?.scrollTo({ y, animated: false });
          offset.current = y;
        },
      }),
    [revealer, view],
  );

  return (
    <ScrollView
      ref={view}
      style={style}
      keyboardShouldPersistTaps={keyboardShouldPersistTaps}
      scrollEventThrottle={16}
      onScroll={event => {
        offset.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
      {...props}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
