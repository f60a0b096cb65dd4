import { type Href, router as library } from 'expo-router';
import { wellFormed } from '#/core/text/wellFormed';

/** Half a character, as a cut text may end with, would throw when the library encodes it, and end the app. */
function encodable(href: Href): Href {
  if (typeof href === 'string') return wellFormed(href) as Href;
  const params = Object.entries(href.params ?? {}).map(([name, value]) => [
    name,
    typeof value === 'string' ? wellFormed(value) : value,
  ]);
  return { ...href, params: Object.fromEntries(params) } as Href;
}

/** The library's router, for any text. */
export const router = {
  push: (href: Href) => library.push(encodable(href)),
  navigate: (href: Href) => library.navigate(encodable(href)),
  replace: (href: Href) => library.replace(encodable(href)),
  dismissTo: (href: Href) => library.dismissTo(encodable(href)),
  back: () => library.back(),
  canGoBack: () => library.canGoBack(),
  canDismiss: () => library.canDismiss(),
};
