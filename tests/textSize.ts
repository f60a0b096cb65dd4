import type { BrowserContext } from 'playwright-core';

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
  await context.route('**/*.js', async route => {
    const response = await route.fetch();
    const code = await response.text();
    const body = code.replace(TEXTS, '$&,window.enlarge($1)').replaceAll('fontScale:1', `fontScale:${scale}`);
    await route.fulfill({ response, body });
  });
}
