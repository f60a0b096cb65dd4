import { router } from './router';

/** Goes back to the last screen, or to the first tab if the app was opened on this screen. */
export function goBackOrHome() {
  if (router.canGoBack()) router.back();
  else router.replace('/');
}
