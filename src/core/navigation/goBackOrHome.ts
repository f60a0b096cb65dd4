import { router } from './router';

/** Back to the screen before, or to the first tab when the app was opened on this screen. */
export function goBackOrHome() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}
