import { type Href, useFocusEffect } from 'expo-router';
import { router } from './router';

/** Goes to a tab instead of showing a screen. The router's own redirect could open the tabs a second time. */
export function RedirectToTab({ tab }: { tab: Href }) {
  useFocusEffect(() => router.dismissTo(tab));
  return null;
}
