/*
 * Shows a finished picture in an overlay that is built from plain elements with inline styles.
 * Each call puts a new overlay at the end of the page, with the picture in a scrolling frame and
 * two buttons below it. One button removes the overlay; the other turns the picture's address into
 * base64 text and sends it to the app, and leaves the overlay open.
 */
import { base64Of, tellApp } from './bridge';
import { COLORS } from './colors';
import { createElement } from './createElement';

const OVERLAY_ID = 'qvp-overlay';

const OVERLAY = `position:fixed;top:0;right:0;bottom:0;left:0;z-index:2147483647;display:flex;align-items:flex-end;
justify-content:center;background:rgba(0,0,0,.5)`;
/** `Canvas` and `CanvasText` are the browser's own colours. They are light or dark, like the page. */
const SHEET = `box-sizing:border-box;display:flex;flex-direction:column;width:100%;max-width:520px;max-height:92%;
padding:18px 18px calc(18px + env(safe-area-inset-bottom));border-radius:18px 18px 0 0;background:Canvas;
color:CanvasText;font:15px/1.5 system-ui,sans-serif;text-align:left`;
/**
 * The frame can shrink but not grow. A tall picture therefore scrolls inside it, and the buttons
 * below stay within the sheet's height limit.
 */
const FRAME = `flex:0 1 auto;min-height:0;margin:12px 0;overflow:auto;-webkit-overflow-scrolling:touch;
border:1px solid ${COLORS.line};border-radius:10px;background:${COLORS.page}`;
const BUTTON = `flex:1;min-height:46px;margin:0;padding:0 16px;border-radius:999px;cursor:pointer;
font:700 15px/1.5 system-ui,sans-serif`;

/** Shows the finished image over the page, with a button that sends it to the app for saving. */
export function showPreview(address: string) {
  // A second call replaces the overlay of the first, so that two never lie on top of each other.
  document.getElementById(OVERLAY_ID)?.remove();
  // `overlay` is declared further down. This works because `close` runs only after a click, when
  // `overlay` has its value.
  const close = () => overlay.remove();
  const picture = createElement('img', { css: 'display:block;width:100%;height:auto' });
  picture.alt = '长图';
  picture.src = address;
  const save = () => tellApp({ type: 'poster', name: 'nornwick.jpg', data: base64Of(address) });

  const sheet = createElement(
    'div',
    { css: SHEET },
    createElement('div', { text: '长图预览', css: 'font-size:17px;font-weight:800' }),
    createElement('div', { css: FRAME }, picture),
    createElement('div', {
      text: '点「保存图片」，可以存到相册，也可以发给微信。',
      css: `font-size:13px;color:${COLORS.muted};text-align:center`,
    }),
    createElement(
      'div',
      { css: 'display:flex;margin-top:12px' },
      createElement('button', {
        text: '关闭',
        css: `${BUTTON};margin-right:10px;border:1px solid ${COLORS.line};background:none;color:${COLORS.primary}`,
        onClick: close,
      }),
      createElement('button', {
        text: '保存图片',
        css: `${BUTTON};border:0;background:${COLORS.primary};color:${COLORS.page}`,
        onClick: save,
      }),
    ),
  );
  sheet.setAttribute('role', 'dialog');
  sheet.setAttribute('aria-label', '长图预览');
  const overlay = createElement('div', { css: OVERLAY }, sheet);
  overlay.id = OVERLAY_ID;
  overlay.addEventListener('click', event => {
    // Clicks inside the sheet bubble up to here too. Only a click on the dark area itself has the
    // overlay as its target.
    if (event.target === overlay) close();
  });
  document.body.append(overlay);
}
