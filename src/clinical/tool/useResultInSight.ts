import { useRef, useState } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent, ScrollViewInstance } from 'react-native';
import { keyboard } from '#/platform/keyboard';

/** Height of a result's headline: with that much in view the result counts as in sight. */
const HEADLINE = 100;
const MARGIN = 12;

/**
 * Follows whether the result, which stands below the form, has its headline below the visible part of the page.
 * `page` goes to the scroll view, `form` to the direct child of its content that ends where the result begins.
 */
export function useResultInSight() {
  const scroll = useRef<ScrollViewInstance>(null);
  const place = useRef({ offset: 0, height: 0, formEnd: 0 });
  const [below, setBelow] = useState(false);

  function follow(change: Partial<typeof place.current>) {
    place.current = { ...place.current, ...change };
    const { offset, height, formEnd } = place.current;
    setBelow(formEnd + HEADLINE > offset + height);
  }

  return {
    below,
    page: {
      ref: scroll,
      onLayout: ({ nativeEvent }: LayoutChangeEvent) => follow({ height: nativeEvent.layout.height }),
      onScroll: ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) =>
        follow({ offset: nativeEvent.contentOffset.y }),
    },
    form: {
      onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => follow({ formEnd: layout.y + layout.height }),
    },
    show() {
      keyboard.dismiss();
      scroll.current?.scrollTo({ y: Math.max(0, place.current.formEnd - MARGIN) });
    },
  };
}
