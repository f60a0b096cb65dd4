import { useDeferredValue } from 'react';

/** False in a component's first rendering, then true. Slow parts can wait for it, so that the rest appears sooner. */
export const useHasRendered = (): boolean => useDeferredValue(true, false);
