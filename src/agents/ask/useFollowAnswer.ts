import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance, ViewInstance } from 'react-native';

/** What stays in sight of a long question. */
const QUESTION = 140;

/**
 * Follows a new answer until its question has reached the page's top, and then stands still: it is read from its first
 * word. From the doctor's own scrolling on, the page stays where it is put.
 */
export function useFollowAnswer() {
  const page = useRef<ScrollViewInstance>(null);
  /** All that the page scrolls. */
  const content = useRef<ViewInstance>(null);
  /** The last one. */
  const question = useRef<ViewInstance>(null);
  const following = useRef(true);
  const offset = useRef(0);
  const atEnd = useRef(false);

  /** Measured when needed: a browser reports no layout for what a view above has merely moved. */
  function findPlace(tell: (top: number) => void) {
    if (content.current)
      question.current?.measureLayout(content.current, (_x, top, _width, height) =>
        tell(top + Math.max(0, height - QUESTION)),
      );
  }

  function keepUp() {
    if (!following.current) return;
    // A page stops at its end, so this shows the end until the answer is long enough. Not animated: an answer grows many
    // times within one animation, which would never catch up.
    findPlace(top => following.current && page.current?.scrollTo({ y: top, animated: false }));
  }

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { y } = contentOffset;
    const end = contentSize.height - layoutMeasurement.height;
    const upwards = y < offset.current;
    offset.current = y;
    atEnd.current = end - y <= 1;
    if (!following.current) return;
    // An answer that has run ahead of the last scroll leaves the page above its place, too.
    findPlace(top => {
      const place = Math.min(top, end);
      if (upwards ? y < place - 1 : y > place + 1) following.current = false;
    });
  }

  return {
    page: {
      ref: page,
      onScroll,
      onContentSizeChange: keepUp,
      /** The keyboard must not cover the end that is being read. */
      onLayout: () => (!following.current && atEnd.current ? page.current?.scrollToEnd({ animated: false }) : keepUp()),
    },
    content,
    question,
    follow() {
      following.current = true;
      requestAnimationFrame(keepUp);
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
