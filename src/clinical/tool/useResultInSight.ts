import { useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, ScrollViewInstance } from 'react-native';
import { keyboard } from '#/platform/keyboard';

/** The height of the result's headline. The result counts as visible if this much of it is on the screen. */
const HEADLINE_HEIGHT = 100;
const MARGIN_ABOVE = 12;

/**
 * `isResultBelow` is true while the result is still below the visible part of the page. Pass `scrollProps` to the
 * scroll view, and `formProps` to the form, which must be a direct child of the page's content, right above the result.
 */
export function useResultInSight() {
  const scrollView = useRef<ScrollViewInstance>(null);
  const position = useRef({ offset: 0, height: 0, formEnd: 0 });
  const [isResultBelow, setIsResultBelow] = useState(false);

  function updatePosition(change: Partial<typeof position.current>) {
    position.current = { ...position.current, ...change };
    const { offset, height, formEnd } = position.current;
    setIsResultBelow(formEnd + HEADLINE_HEIGHT > offset + height);
  }

  return {
    isResultBelow,
    scrollProps: {
      ref: scrollView,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => updatePosition({ height: nativeEvent.layout.height }),
      onScroll: ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) =>
        updatePosition({ offset: nativeEvent.contentOffset.y }),
    },
    formProps: {
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
        updatePosition({ formEnd: layout.y + layout.height }),
    },
    scrollToResult() {
      keyboard.dismiss();
      scrollView.current?.scrollTo({ y: Math.max(0, position.current.formEnd - MARGIN_ABOVE) });
    },
  };
}
