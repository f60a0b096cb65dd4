import { elapsed, later } from './clock';

// The engine's own part of React Native: it keeps the tree of views, measures them and reports touches.

export const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1 };
const INSETS = { insets: { top: 24, left: 0, right: 0, bottom: 48 }, frame: { x: 0, y: 0, ...WINDOW } };
const ROW = 60;

type Props = {
  text?: string;
  placeholder?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  role?: string;
  accessibilityRole?: string;
  flex?: number;
  onLayout?: boolean;
  newSource?: { uri?: string };
};
export type View = { viewName: string; props: Props; handle: object; children: View[] };

let dispatch: (handle: object, event: string, payload: object) => void;
let roots: View[] = [];
const measured = new WeakSet<object>();

const heightOf = ({ props }: View) => (props.flex ? WINDOW.height : ROW);

/** Tells each view its size, once: the screen draws nothing and a list only its first rows before. */
function layOut(view: View) {
  const { viewName, props, handle } = view;
  if ((props.onLayout || viewName === 'RNCSafeAreaProvider') && !measured.has(handle)) {
    measured.add(handle);
    const layout = { x: 0, y: 0, width: WINDOW.width, height: heightOf(view) };
    later(() => dispatch(handle, 'topLayout', { layout }));
    if (viewName === 'RNCSafeAreaProvider') later(() => dispatch(handle, 'topInsetsChange', INSETS));
  }
  view.children.forEach(layOut);
}

export const uiManager = {
  createNode: (_tag: number, viewName: string, _root: number, props: Props | null, handle: object): View => ({
    viewName,
    props: props ?? {},
    handle,
    children: [],
  }),
  cloneNode: (view: View) => ({ ...view }),
  cloneNodeWithNewChildren: (view: View, children: View[] = []) => ({ ...view, children }),
  cloneNodeWithNewProps: (view: View, props: Props) => ({ ...view, props: { ...view.props, ...props } }),
  cloneNodeWithNewChildrenAndProps(view: View, first: View[] | Props, second?: View[] | Props) {
    const [children, props] = Array.isArray(first) ? [first, second] : [second ?? [], first];
    return { ...view, children, props: { ...view.props, ...props } };
  },
  appendChild(parent: View, child: View) {
    parent.children.push(child);
    return parent;
  },
  createChildSet: () => [],
  appendChildToSet: (set: View[], child: View) => set.push(child),
  completeRoot(_root: number, tree: View[]) {
    roots = tree;
    tree.forEach(layOut);
  },
  registerEventHandler(handler: typeof dispatch) {
    dispatch = handler;
  },
};

export const measuring = {
  measureLayout: (view: View, _within: View, _fail: unknown, tell: (...frame: number[]) => void) =>
    tell(0, 0, WINDOW.width, heightOf(view)),
};

/** Of a web view, its address is all that can be read here. */
function textsOf({ props, children }: View): string[] {
  const own = props.text ?? props.newSource?.uri;
  return [...(own ? [own] : []), ...children.flatMap(textsOf)];
}

export const shownText = () => roots.flatMap(textsOf).join(' ');

/** A browser draws a text wherever it stands; the phone only within a text view. */
export function strayTexts(views = roots): string[] {
  return views
    .filter(({ viewName }) => !/^RCT(Virtual)?Text$|^RCTSelectableText$/.test(viewName))
    .flatMap(({ children }) => [
      ...children.filter(({ viewName }) => viewName === 'RCTRawText').flatMap(textsOf),
      ...strayTexts(children.filter(({ viewName }) => viewName !== 'RCTRawText')),
    ]);
}

const within = (view: View): View[] => [view, ...view.children.flatMap(within)];
const nameOf = (view: View) => view.props.accessibilityLabel ?? textsOf(view).join(' ');
const PRESSABLE = /^(button|tab|radio|checkbox|switch|link)$/;

/** The last one is on the screen in front. */
export function findButton(name: string): View | undefined {
  const buttons = roots
    .flatMap(within)
    .filter(({ props }) => PRESSABLE.test(props.role ?? props.accessibilityRole ?? ''));
  return buttons.findLast(view => nameOf(view) === name) ?? buttons.findLast(view => nameOf(view).includes(name));
}

/** By what the phone's screen reader says of it: not the field's name. */
export const findField = (name: string): View | undefined =>
  roots
    .flatMap(within)
    .filter(({ viewName }) => viewName.includes('TextInput'))
    .findLast(({ props }) => (props.accessibilityHint ?? props.placeholder)?.includes(name));

export function touch({ handle }: View) {
  const finger = { identifier: 0, pageX: 0, pageY: 0, timestamp: elapsed() };
  dispatch(handle, 'topTouchStart', { ...finger, touches: [finger], changedTouches: [finger] });
  dispatch(handle, 'topTouchEnd', { ...finger, touches: [], changedTouches: [finger] });
}

let keystrokes = 0;

export function enter({ handle }: View, text: string) {
  dispatch(handle, 'topFocus', {});
  for (let end = 1; end <= text.length; end++)
    dispatch(handle, 'topChange', { text: text.slice(0, end), eventCount: ++keystrokes });
  dispatch(handle, 'topBlur', {});
}
