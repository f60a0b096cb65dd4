import { useEffect, useState } from 'react';
import { DOUBLE_TAP_MS } from '#/core/controls/doubleTap';

/**
 * Returns false for a moment after the shown content has changed, because the second tap of a double tap would hit
 * something new. `shown` names the present content. `shownBefore` names the content before the first render.
 */
export function useHasStayedSame(shown: string | number, pauseMs = DOUBLE_TAP_MS, shownBefore = shown): boolean {
  const [settledContent, setSettledContent] = useState(shownBefore);

  useEffect(() => {
    const timer = setTimeout(() => setSettledContent(shown), pauseMs);
    return () => clearTimeout(timer);
  }, [shown, pauseMs]);

  return shown === settledContent;
}
