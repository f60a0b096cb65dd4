import './bridge';
import { drawPoster } from './draw';
import { paintArticle, paintPage } from './paintArticle';
import { keepSaveButtons } from './saveButtons';

function install() {
  if (window.__qvPoster) return;
  window.__qvPoster = 1;
  keepSaveButtons(article => paintArticle(article, site));
}

const site = window.__qvSite ?? { address: location.origin, host: location.hostname };

// Sets up the page only once, because the app may run this script several times.
if (!window.__qvPoster) {
  window.__qvPosterDraw = payload => drawPoster(payload, site, new Map());
  window.__qvAppPaint = () => paintPage(site);
  window.__qvPosterPaint = window.__qvAppPaint;
  if (!window.__qvPosterDrawOnly) {
    if (document.documentElement) install();
    else document.addEventListener('DOMContentLoaded', install);
  }
}
