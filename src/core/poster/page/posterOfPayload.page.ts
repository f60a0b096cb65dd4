import { dataOf, tellApp } from './bridge';

// Runs behind the poster script: draws the payload that the app has left in the page, once.
if (!window.__qvRun) {
  window.__qvRun = 1;
  try {
    tellApp({ type: 'poster-data', data: dataOf(window.__qvPosterDraw!(window.__qvPayload!)) });
  } catch {
    tellApp({ type: 'poster-error' });
  }
}
