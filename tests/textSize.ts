import type { BrowserContext, Page, Route } from 'playwright-core';

/** Matches the places in the built app where React Native's two text components are defined. */
const TEXT_COMPONENT_DEFINITIONS = /(\w+)\.displayName=(['"])(?:Text|TextInput)\2/g;

/** Enlarges texts as React Native does on Android when the user has chosen a larger text size. */
const SCRIPT_DEFINING_ENLARGE = `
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

/** Shows the app with a larger text size, which a browser doesn't do by itself. */
export async function enlargeText(context: BrowserContext, scale: number) {
  await context.addInitScript(SCRIPT_DEFINING_ENLARGE.replaceAll('SCALE', String(scale)));
  const enlargeAfterDefinition = (definition: string, component: string) =>
    `${definition},window.enlarge(${component})`;
  const serveEnlarged = async (route: Route) => {
    const response = await route.fetch();
    const code = await response.text();
    const codeWithLargeTexts = code
      .replace(TEXT_COMPONENT_DEFINITIONS, enlargeAfterDefinition)
      .replaceAll('fontScale:1', `fontScale:${scale}`);
    await route.fulfill({ response, body: codeWithLargeTexts });
  };
  // The request fails if the page has been left meanwhile.
  await context.route('**/*.js', route => serveEnlarged(route).catch(() => {}));
}

/** Returns texts with a number that is cut off or broken into two lines. Only a long text may end with an ellipsis. */
export const cutNumbers = (page: Page): Promise<string[]> =>
  page.evaluate(`(() => {
    const outside = (box, frame) => box.right > frame.right + 1 || box.left < frame.left - 1;
    const mayEndWithEllipsis = text => text.data.length >= 30;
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
        if (webkitLineClamp !== 'none' && frame.scrollHeight > frame.clientHeight + 2) return !mayEndWithEllipsis(text);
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
