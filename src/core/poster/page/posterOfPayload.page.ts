import { base64Of, tellApp } from './bridge';

// Draws a picture for sharing from the content that the app has put into `__qvPayload`.
if (!window.__qvRun) {
  window.__qvRun = 1;
  try {
    tellApp({ type: 'poster-data', data: base64Of(window.__qvPosterDraw!(window.__qvPayload!)) });
  } catch {
    tellApp({ type: 'poster-error' });
  }
}
