import { type Href, useFocusEffect } from 'expo-router';
import { router } from './router';

/** In place of a screen that isn't shown. The tabs may stand below it, and a redirect would put others on top. */
export function RedirectToTab({ tab }: { tab: Href }) {
  useFocusEffect(() => router.dismissTo(tab));
  return null;
}
