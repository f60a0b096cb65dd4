import type { BrowserContext, Page, Route } from 'playwright-core';

/** Where the built app has made one of React Native's two components for text. */
const TEXTS = /(\w+)\.displayName=(['"])(?:Text|TextInput)\2/g;

/** What React Native does on Android with the text size that the phone's owner has chosen. */
const ENLARGE = `
  const flat = style => (Array.isArray(style) ? Object.assign({}, ...style.map(flat)) : style || {});
  window.enlarge = component => {
    const { render } = component;
    component.render = (props, ref) => {
      const style = { ...flat(props.style) };
      const scale = props.allowFontScaling === false ? 1 : Math.min(SCALE, props.maxFontSizeMultiplier || SCALE);
      for (const size of ['fontSize', 'lineHeight']) if (style[size]) style[size] *= scale;
      return render({ ...props, style }, ref);
    };
  };
`;

/** Shows the app at a text size of Android's settings, which the browser doesn't apply by itself. */
export async function enlargeText(context: BrowserContext, scale: number) {
  await context.addInitScript(ENLARGE.replaceAll('SCALE', String(scale)));
  const enlarged = async (route: Route) => {
    const response = await route.fetch();
    const code = await response.text();
    const body = code.replace(TEXTS, '$&,window.enlarge($1)').replaceAll('fontScale:1', `fontScale:${scale}`);
    await route.fulfill({ response, body });
  };
  // A page that is left takes its requests with it.
  await context.route('**/*.js', route => enlarged(route).catch(() => {}));
}

/** Figures with their units of which a part isn't drawn or goes on below; only a long text may end in an ellipsis. */
export const cutNumbers = (page: Page): Promise<string[]> =>
  page.evaluate(`(() => {
    const outside = (box, frame) => box.right > frame.right + 1 || box.left < frame.left - 1;
    const isCut = (text, { index, 0: figure }) => {
      const range = document.createRange();
      range.setStart(text, index);
      range.setEnd(text, index + /^[\\d.,]+/.exec(figure)[0].length);
      if (new Set([...range.getClientRects()].map(({ top }) => top)).size > 1) return true;
      range.setEnd(text, index + figure.length);
      const box = range.getBoundingClientRect();
      for (let frame = text.parentElement; frame; frame = frame.parentElement) {
        const { overflowX, webkitLineClamp } = getComputedStyle(frame);
        if (/auto|scroll/.test(overflowX) && frame.scrollWidth > frame.clientWidth) return false;
        if (webkitLineClamp !== 'none' && frame.scrollHeight > frame.clientHeight + 2) return text.data.length < 30;
        if (overflowX !== 'visible' && outside(box, frame.getBoundingClientRect())) return true;
      }
      return outside(box, { left: 0, right: innerWidth });
    };
    const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    const cut = [];
    while (texts.nextNode()) {
      const { data, parentElement } = texts.currentNode;
      const figures = parentElement.offsetWidth ? [...data.matchAll(/\\d[^\\s\\u3000-\\u9fff]*/g)] : [];
      if (figures.some(figure => isCut(texts.currentNode, figure))) cut.push(data);
    }
    for (const field of document.querySelectorAll('input'))
      if (/\\d/.test(field.value) && field.offsetWidth && field.scrollWidth > field.clientWidth)
        cut.push(field.getAttribute('aria-label') + ' ' + field.value);
    return cut;
  })()`);
