import { useDeferredValue } from 'react';

/** False for a component's first picture and true right after it: for what that picture should not wait for. */
export const useHasRendered = (): boolean => useDeferredValue(true, false);
