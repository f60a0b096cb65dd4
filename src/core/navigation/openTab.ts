import type { Href } from 'expo-router';
import { router } from './router';

/** Shows a tab and closes all screens above the tabs. `navigate` alone would open the tabs a second time. */
export function openTab(tab: Href) {
  if (router.canDismiss()) router.dismissTo(tab);
  else router.navigate(tab);
}
