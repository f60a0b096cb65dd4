/*
 * Puts a save button into the bar of each article and keeps doing so while the page changes. A
 * change of the page schedules one scan for the next frame, and the scan skips articles that
 * already have the button. A press runs the given `paint` function and passes the address it
 * returns to the preview.
 */
import { ARTICLE } from './article';
import { createElement } from './createElement';
import { showPreview } from './preview';

const BUTTON_ATTRIBUTE = 'data-qv-poster';
const LABEL = '保存为长图';

type Paint = (article: Element) => Promise<string>;

function createSaveButton(article: Element, paint: Paint): HTMLButtonElement {
  const button = createElement('button', { text: LABEL, onClick: press });
  button.type = 'button';
  button.className = 'agsh-btn';
  button.setAttribute(BUTTON_ATTRIBUTE, '1');

  async function press() {
    button.disabled = true;
    button.textContent = '生成中…';
    try {
      showPreview(await paint(article));
    } catch {
      // No message is needed: the button becomes ready for another try.
    }
    button.disabled = false;
    button.textContent = LABEL;
  }
  return button;
}

function addSaveButton(article: Element, paint: Paint) {
  const bar = article.querySelector('.agd-meta');
  // This check also ends the cycle in which adding a button changes the page and so causes another
  // scan.
  if (!bar || article.querySelector(`[${BUTTON_ATTRIBUTE}]`)) return;
  const group = createElement(
    'span',
    { css: 'display:inline-flex;flex-wrap:nowrap;align-items:center;gap:8px;margin-left:auto;white-space:nowrap' },
    createSaveButton(article, paint),
  );
  group.className = 'agd-side';
  // The save button has the same class, so this search must come before the group enters the bar.
  const share = bar.querySelector('.agsh-btn');
  if (share) {
    // The group takes the share button's place first and then takes the share button in. In the
    // reverse order, the share button would have to be replaced by its own parent, which throws an
    // error.
    share.replaceWith(group);
    group.append(share);
  } else bar.append(group);
}

/** Adds a save button to each article of the page, and to articles that appear later. */
export function keepSaveButtons(paint: Paint) {
  let isScheduled = false;
  const nextFrame = window.requestAnimationFrame ?? ((scan: () => void) => setTimeout(scan, 30));
  function scheduleScan() {
    if (isScheduled) return;
    isScheduled = true;
    nextFrame(() => {
      // Reset before the scan, so that an error in it cannot block later scans.
      isScheduled = false;
      for (const article of document.querySelectorAll(ARTICLE)) addSaveButton(article, paint);
    });
  }
  new MutationObserver(scheduleScan).observe(document.documentElement, { childList: true, subtree: true });
  // The observer reports only later changes, so articles that are already there need this first
  // scan.
  scheduleScan();
}
