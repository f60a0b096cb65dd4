import { ARTICLE } from './article';
import { element } from './element';
import { showPreview } from './preview';

const MARK = 'data-qv-poster';
const LABEL = '保存为长图';

type Paint = (article: Element) => Promise<string>;

function saveButton(article: Element, paint: Paint): HTMLButtonElement {
  const button = element('button', { text: LABEL, onClick: press });
  button.type = 'button';
  button.className = 'agsh-btn';
  button.setAttribute(MARK, '1');

  async function press() {
    button.disabled = true;
    button.textContent = '生成中…';
    try {
      showPreview(await paint(article));
    } catch {
      // The button says by itself that it can be tried again.
    }
    button.disabled = false;
    button.textContent = LABEL;
  }
  return button;
}

function placeButton(article: Element, paint: Paint) {
  const bar = article.querySelector('.agd-meta');
  if (!bar || article.querySelector(`[${MARK}]`)) return;
  const group = element(
    'span',
    { css: 'display:inline-flex;flex-wrap:nowrap;align-items:center;gap:8px;margin-left:auto;white-space:nowrap' },
    saveButton(article, paint),
  );
  group.className = 'agd-side';
  const share = bar.querySelector('.agsh-btn');
  if (share) {
    share.replaceWith(group);
    group.append(share);
  } else bar.append(group);
}

/** Gives every article a save button, also when the page builds it later or anew. */
export function keepSaveButtons(paint: Paint) {
  let planned = false;
  const nextFrame = window.requestAnimationFrame ?? ((scan: () => void) => setTimeout(scan, 30));
  function plan() {
    if (planned) return;
    planned = true;
    nextFrame(() => {
      planned = false;
      for (const article of document.querySelectorAll(ARTICLE)) placeButton(article, paint);
    });
  }
  new MutationObserver(plan).observe(document.documentElement, { childList: true, subtree: true });
  plan();
}
