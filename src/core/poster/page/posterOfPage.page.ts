import { ARTICLE } from './article';
import { dataOf, tellApp } from './bridge';

const PAUSE = 250;
const MAX_LOOKS = 80;

async function paint() {
  try {
    const address = await window.__qvAppPaint!();
    tellApp(address ? { type: 'poster-data', data: dataOf(address) } : { type: 'poster-error' });
  } catch {
    tellApp({ type: 'poster-error' });
  }
}

/** The page may still be building its article. */
function look(left: number) {
  if (document.querySelector(ARTICLE) && window.__qvAppPaint) void paint();
  else if (left > 1) setTimeout(look, PAUSE, left - 1);
  else tellApp({ type: 'poster-error' });
}

// Runs behind the poster script: draws the page's article, once.
if (!window.__qvRun) {
  window.__qvRun = 1;
  look(MAX_LOOKS);
}
