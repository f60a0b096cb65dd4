import { ARTICLE } from './article';
import { base64Of, tellApp } from './bridge';

const RETRY_DELAY_MS = 250;
const MAX_ATTEMPTS = 80;

/** Sends the app a picture of the article. An earlier script has defined `__qvAppPaint`, which draws the picture. */
async function paint() {
  try {
    const address = await window.__qvAppPaint!();
    tellApp(address ? { type: 'poster-data', data: base64Of(address) } : { type: 'poster-error' });
  } catch {
    tellApp({ type: 'poster-error' });
  }
}

/** Waits for the article, because the page may still be loading it. */
function paintWhenReady(attemptsLeft: number) {
  if (document.querySelector(ARTICLE) && window.__qvAppPaint) void paint();
  else if (attemptsLeft > 1) setTimeout(paintWhenReady, RETRY_DELAY_MS, attemptsLeft - 1);
  else tellApp({ type: 'poster-error' });
}

// Draws the article only once, even if the app runs this script on the page again.
if (!window.__qvRun) {
  window.__qvRun = 1;
  paintWhenReady(MAX_ATTEMPTS);
}
