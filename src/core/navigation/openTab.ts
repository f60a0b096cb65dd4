import type { Href } from 'expo-router';
import { router } from './router';

/** Shows a tab from any screen: those above the tabs go away, where `navigate` alone would put new tabs on top. */
export function openTab(tab: Href) {
  if (router.canDismiss()) router.dismissTo(tab);
  else router.navigate(tab);
}
