import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

const NEAR_END = 120;

/** Keeps a growing conversation's end in sight, unless the doctor is reading or typing higher up. */
export function useFollowEnd(hasTurns: boolean) {
  const ref = useRef<ScrollView>(null);
  const following = useRef(true);
  const offset = useRef(0);

  // Not animated: an answer grows many times within one animation, which would never catch up.
  const keepUp = () => {
    if (hasTurns && following.current) ref.current?.scrollToEnd({ animated: false });
  };

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const below = contentSize.height - layoutMeasurement.height - contentOffset.y;
    // Only the doctor scrolls upwards; an end that has run ahead of the last scroll is no reason to let go.
    if (contentOffset.y < offset.current && below > 1) following.current = false;
    else if (contentOffset.y > offset.current && below <= NEAR_END) following.current = true;
    offset.current = contentOffset.y;
  }

  return {
    page: { ref, onScroll, onContentSizeChange: keepUp, onLayout: keepUp },
    follow() {
      following.current = true;
      requestAnimationFrame(keepUp);
    },
    /** For an answer that comes all at once: what it is, and its critical values, stand at its start. */
    showFrom(top: number) {
      if (!following.current) return;
      following.current = false;
      ref.current?.scrollTo({ y: top - 8, animated: false });
    },
    /** For what stands above the turns: a desk that unfolds under the finger must stay there. */
    letGoOnTouch: {
      onStartShouldSetResponderCapture() {
        following.current = false;
        return false;
      },
    },
  };
}
