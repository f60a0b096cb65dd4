import { createContext, type ReactNode, use } from 'react';
import { useWindowDimensions } from 'react-native';

const Scale = createContext(1);

/** Reads the phone's text size once for all texts. If each text did so, long pages would be slow. */
export function TextScale({ children }: { children: ReactNode }) {
  return <Scale value={Math.max(1, useWindowDimensions().fontScale)}>{children}</Scale>;
}

/** The factor by which the phone's settings enlarge all texts. Sizes that depend on a text must grow with it. */
export const useTextScale = () => use(Scale);
