/*
 * A scroll view that lets the surrounding `KeyboardAvoider` measure and scroll it. On mount it
 * registers three functions with the revealer from the context: one for its frame, one for its
 * offset and one to scroll. The offset is kept in a ref, which scroll events and the revealer's
 * own scrolling both update.
 */
import { type RefObject, use, useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, type ScrollViewProps, StyleSheet } from 'react-native';
import { keyboard } from '#/platform/keyboard';
import { RevealerContext } from './KeyboardAvoider';

type KeyboardFormScrollProps = ScrollViewProps & {
  ref?: RefObject<ScrollViewInstance | null>;
  /** True if the doctor types in a bar below this view, so that scrolling can't bring the field into view. */
  typingOutside?: boolean;
};

/** The scroll view of a form inside a `KeyboardAvoider`. */
export function KeyboardFormScroll({
  ref,
  style = styles.fill,
  keyboardShouldPersistTaps = 'handled',
  onScroll,
  typingOutside,
  ...props
}: KeyboardFormScrollProps) {
  const ownRef = useRef<ScrollViewInstance>(null);
  const view = ref ?? ownRef;
  const offset = useRef(0);
  const avoider = use(RevealerContext);
  // Null also outside a `KeyboardAvoider`. In both cases nothing is registered, and this is a
  // plain scroll view.
  const revealer = typingOutside ? null : avoider;

  // What `register` returns becomes the cleanup of the effect.
  useEffect(
    () =>
      revealer?.register({
        // Gives null while the native view isn't mounted.
        frame: async () => {
          const host = view.current?.getNativeScrollRef();
          return host ? keyboard.frameOf(host) : null;
        },
        offset: () => offset.current,
        scrollTo(y) {
          view.current?.scrollTo({ y, animated: false });
          // Stored at once, because the scroll event arrives later and `offset` would return the
          // old position until then.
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
        // `onScroll` is taken out of `props`, so the spread below can't replace this handler and
        // stop the tracking.
        offset.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
      {...props}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
