import { type Href, router as library } from 'expo-router';
import { wellFormed } from '#/core/text/wellFormed';

/** Replaces half emojis, which remain where a text was cut: they make the router's library throw and the app crash. */
function withEncodableTexts(href: Href): Href {
  if (typeof href === 'string') return wellFormed(href) as Href;
  const params = Object.entries(href.params ?? {}).map(([name, value]) => [
    name,
    typeof value === 'string' ? wellFormed(value) : value,
  ]);
  return { ...href, params: Object.fromEntries(params) } as Href;
}

/** The router of the whole app. Unlike the library's router, it accepts a text that was cut within an emoji. */
export const router = {
  push: (href: Href) => library.push(withEncodableTexts(href)),
  navigate: (href: Href) => library.navigate(withEncodableTexts(href)),
  replace: (href: Href) => library.replace(withEncodableTexts(href)),
  dismissTo: (href: Href) => library.dismissTo(withEncodableTexts(href)),
  back: () => library.back(),
  canGoBack: () => library.canGoBack(),
  canDismiss: () => library.canDismiss(),
};
