import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance, ViewInstance } from 'react-native';

/** The height of a long question that stays visible above its answer. */
const VISIBLE_QUESTION_HEIGHT = 140;

/**
 * Scrolls the page with a new answer until its question has reached the top. Then the page stands still, because the
 * doctor reads the answer from its first word. As soon as the doctor scrolls, the page no longer moves by itself.
 */
export function useFollowAnswer() {
  const page = useRef<ScrollViewInstance>(null);
  /** Everything that scrolls. */
  const content = useRef<ViewInstance>(null);
  /** The last question. */
  const question = useRef<ViewInstance>(null);
  const isFollowing = useRef(true);
  const lastOffset = useRef(0);
  const isAtEnd = useRef(false);

  /**
   * Passes on the offset at which the last question stands at the page's top. It is measured each time, because a
   * browser doesn't report when a view has only been moved by another one above.
   */
  function measureQuestionOffset(use: (offset: number) => void) {
    if (content.current)
      question.current?.measureLayout(content.current, (_x, top, _width, height) =>
        use(top + Math.max(0, height - VISIBLE_QUESTION_HEIGHT)),
      );
  }

  function scrollToQuestion() {
    if (!isFollowing.current) return;
    // While the answer is short, the page stops at its end. An animation couldn't keep up with a growing answer.
    measureQuestionOffset(y => isFollowing.current && page.current?.scrollTo({ y, animated: false }));
  }

  function onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { y } = contentOffset;
    const end = contentSize.height - layoutMeasurement.height;
    const isUpwards = y < lastOffset.current;
    lastOffset.current = y;
    isAtEnd.current = end - y <= 1;
    if (!isFollowing.current) return;
    // A growing answer also leaves the page above its target. Only a scroll away from the target is the doctor's.
    measureQuestionOffset(offset => {
      const target = Math.min(offset, end);
      const leadsAway = isUpwards ? y < target - 1 : y > target + 1;
      if (leadsAway) isFollowing.current = false;
    });
  }

  return {
    page: {
      ref: page,
      onScroll,
      onContentSizeChange: scrollToQuestion,
      onLayout() {
        // If the doctor is reading the end, the keyboard must not cover it.
        const isReadingEnd = !isFollowing.current && isAtEnd.current;
        if (isReadingEnd) page.current?.scrollToEnd({ animated: false });
        else scrollToQuestion();
      },
    },
    content,
    question,
    follow() {
      isFollowing.current = true;
      requestAnimationFrame(scrollToQuestion);
    },
    /** For views above the turns. If the doctor unfolds the desk there, the page must not scroll away from it. */
    letGoOnTouch: {
      onStartShouldSetResponderCapture() {
        isFollowing.current = false;
        return false;
      },
    },
  };
}
