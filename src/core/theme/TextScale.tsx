import { createContext, type ReactNode, use } from 'react';
import { useWindowDimensions } from 'react-native';

const Scale = createContext(1);

/** Asked once for all texts: each listener of its own would cost a long page more than its drawing. */
export function TextScale({ children }: { children: ReactNode }) {
  return <Scale value={Math.max(1, useWindowDimensions().fontScale)}>{children}</Scale>;
}

/** How much larger than usual the phone's owner has set all texts: React Native enlarges them, not the room they have. */
export const useTextScale = () => use(Scale);
