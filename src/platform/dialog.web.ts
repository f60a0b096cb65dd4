/*
 * Builds a modal box from the browser's own `dialog` element and adds it to the page for one
 * question only. Each call creates a new box, and both ways out, a button or the browser's cancel
 * event, lead through the same `close`, which removes the box again. The boxes share one style
 * element in the page's head.
 */
import type { Dialog, DialogButton } from './dialog.types';

/** The font of the app's own texts. */
const FONT = "-apple-system, 'Segoe UI', Roboto, Helvetica, Arial, sans-serif";

/** `light-dark` follows the colour scheme that the app sets for the page. */
const STYLE = `
.platform-dialog { box-sizing: border-box; width: min(320px, calc(100vw - 48px)); max-height: 80vh; overflow: auto;
  padding: 22px 22px 14px; border: 0; border-radius: 18px; font: 15px/1.6 ${FONT}; white-space: pre-line;
  color: light-dark(#4a4540, #d2cbc4); background: light-dark(#fff, #1c1916); box-shadow: 0 12px 40px rgb(0 0 0 / .24) }
.platform-dialog::backdrop { background: rgb(0 0 0 / .42) }
.platform-dialog h2 { margin: 0 0 8px; font-size: 17px; line-height: 1.5; color: light-dark(#2b2a28, #f0ebe4) }
.platform-dialog p { margin: 0 }
.platform-dialog footer { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; margin-top: 14px }
.platform-dialog button { min-height: 44px; padding: 0 14px; border: 0; border-radius: 10px; background: none;
  font: 600 15px ${FONT}; color: light-dark(#2f7e78, #4fa39b); cursor: pointer }
.platform-dialog button:hover { background: light-dark(#f5f2ec, #2a2622) }
.platform-dialog button:focus-visible { outline: 2px solid currentColor; outline-offset: -2px }
.platform-dialog .cancel { color: light-dark(#5a5550, #c2bab2) }
.platform-dialog .destructive { color: light-dark(#c44e4e, #e08a7a) }
`;

/**
 * Sets the text as plain text, so characters such as "<" show as written.
 */
function append<K extends keyof HTMLElementTagNameMap>(parent: Element, tag: K, text = ''): HTMLElementTagNameMap[K] {
  const element = parent.appendChild(document.createElement(tag));
  element.textContent = text;
  return element;
}

function alert(title: string, message = '', buttons: readonly DialogButton[] = []) {
  // The id marks the style element, so that later boxes reuse it instead of adding another copy.
  if (!document.getElementById('platform-dialog-style'))
    append(document.head, 'style', STYLE).id = 'platform-dialog-style';

  const box = append(document.body, 'dialog');
  box.className = 'platform-dialog';
  box.setAttribute('role', 'alertdialog');
  box.setAttribute('aria-label', title);
  if (title) append(box, 'h2', title);
  if (message) append(box, 'p', message);

  // Removes the box before the handler runs, so a handler can open the next box without this one
  // still on the page.
  const close = (button?: DialogButton) => {
    box.close();
    box.remove();
    button?.onPress?.();
  };
  const footer = append(box, 'footer');
  // An empty list also gets the single closing button, because otherwise the box would offer
  // nothing to press.
  for (const button of buttons.length > 0 ? buttons : [{ text: '知道了' }]) {
    const element = append(footer, 'button', button.text);
    element.type = 'button';
    element.className = button.style ?? 'default';
    element.onclick = () => close(button);
  }
  // Escape fires this event. Without `preventDefault` the browser would close the box by itself as
  // well. If no button has the style "cancel", `find` returns undefined and the box just closes.
  box.oncancel = event => {
    event.preventDefault();
    close(buttons.find(button => button.style === 'cancel'));
  };
  // Keeps Escape from also closing the app's own sheet below this box.
  box.onkeydown = event => event.stopPropagation();
  // Comes last, because `showModal` throws unless the box is in the document, and it moves the
  // focus to a button that must exist by then.
  box.showModal();
}

export const dialog: Dialog = { alert };
