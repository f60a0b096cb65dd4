import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewInstance, ViewInstance } from 'react-native';

/** The height of the part of a long question that stays visible above its answer. */
const VISIBLE_QUESTION_HEIGHT = 140;

/**
 * Scrolls the page with a new answer until its question has reached the top. Then the page stands still, because the
 * doctor reads the answer from its first word. The scrolling also ends as soon as the doctor scrolls.
 */
export function useFollowAnswer() {
  const page = useRef<ScrollViewInstance>(null);
  /** The view that contains everything on the page. */
  const content = useRef<ViewInstance>(null);
  /** The view of the last question. */
  const question = useRef<ViewInstance>(null);
  const isFollowing = useRef(true);
  const lastOffset = useRef(0);
  const isAtEnd = useRef(false);

  /**
   * Calls `use` with the scroll offset that brings the last question to the top of the page. The offset is measured
   * each time, because a browser doesn't report when a view is moved by a view above it.
   */
  function measureQuestionOffset(use: (offset: number) => void) {
    if (content.current)
      question.current?.measureLayout(content.current, (_x, top, _width, height) =>
        use(top + Math.max(0, height - VISIBLE_QUESTION_HEIGHT)),
      );
  }

  function scrollToQuestion() {
    if (!isFollowing.current) return;
    // The page moves without an animation, because an animation couldn't keep up with a growing answer.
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
    // While the answer grows, the app scrolls towards the target. Only the doctor scrolls away from the target.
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
    /** Props for the views above the conversation. A touch there stops the automatic scrolling. */
    letGoOnTouch: {
      // Stops the automatic scrolling, because it would move these views away when the doctor unfolds them.
      onStartShouldSetResponderCapture() {
        isFollowing.current = false;
        return false;
      },
    },
  };
}
