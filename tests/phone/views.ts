import { elapsed, schedule } from './clock';

// Replaces the native part of React Native, which keeps the tree of views, measures the views and reports touches.

export const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1 };
const INSETS = { insets: { top: 24, left: 0, right: 0, bottom: 48 }, frame: { x: 0, y: 0, ...WINDOW } };
const ROW_HEIGHT = 60;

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
const measuredViews = new WeakSet<object>();

const heightOf = ({ props }: View) => (props.flex ? WINDOW.height : ROW_HEIGHT);

/** Reports each view's size once. Without its size a screen stays empty, and a list draws only its first rows. */
function layOut(view: View) {
  const { viewName, props, handle } = view;
  if ((props.onLayout || viewName === 'RNCSafeAreaProvider') && !measuredViews.has(handle)) {
    measuredViews.add(handle);
    const layout = { x: 0, y: 0, width: WINDOW.width, height: heightOf(view) };
    schedule(() => dispatch(handle, 'topLayout', { layout }));
    if (viewName === 'RNCSafeAreaProvider') schedule(() => dispatch(handle, 'topInsetsChange', INSETS));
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

export const measureModule = {
  measureLayout: (view: View, _within: View, _fail: unknown, onSuccess: (...frame: number[]) => void) =>
    onSuccess(0, 0, WINDOW.width, heightOf(view)),
};

/** Returns the texts of a view and of all views in it. A web view only has its address. */
function textsOf({ props, children }: View): string[] {
  const ownText = props.text ?? props.newSource?.uri;
  return [...(ownText ? [ownText] : []), ...children.flatMap(textsOf)];
}

export const shownText = () => roots.flatMap(textsOf).join(' ');

/** Finds texts outside a text view. A browser draws them, but a phone fails. */
export function misplacedTexts(views = roots): string[] {
  return views
    .filter(({ viewName }) => !/^RCT(Virtual)?Text$|^RCTSelectableText$/.test(viewName))
    .flatMap(({ children }) => [
      ...children.filter(({ viewName }) => viewName === 'RCTRawText').flatMap(textsOf),
      ...misplacedTexts(children.filter(({ viewName }) => viewName !== 'RCTRawText')),
    ]);
}

const withDescendants = (view: View): View[] => [view, ...view.children.flatMap(withDescendants)];
const nameOf = (view: View) => view.props.accessibilityLabel ?? textsOf(view).join(' ');
const PRESSABLE = /^(button|tab|radio|checkbox|switch|link)$/;

/** Finds a button by its name. If several have this name, the last one is on the visible screen. */
export function findButton(name: string): View | undefined {
  const buttons = roots
    .flatMap(withDescendants)
    .filter(({ props }) => PRESSABLE.test(props.role ?? props.accessibilityRole ?? ''));
  return buttons.findLast(view => nameOf(view) === name) ?? buttons.findLast(view => nameOf(view).includes(name));
}

/** Finds a text field by the hint that the screen reader speaks, or else by its placeholder. */
export const findField = (name: string): View | undefined =>
  roots
    .flatMap(withDescendants)
    .filter(({ viewName }) => viewName.includes('TextInput'))
    .findLast(({ props }) => (props.accessibilityHint ?? props.placeholder)?.includes(name));

export function touch({ handle }: View) {
  const finger = { identifier: 0, pageX: 0, pageY: 0, timestamp: elapsed() };
  dispatch(handle, 'topTouchStart', { ...finger, touches: [finger], changedTouches: [finger] });
  dispatch(handle, 'topTouchEnd', { ...finger, touches: [], changedTouches: [finger] });
}

let keystrokes = 0;

export function typeInto({ handle }: View, text: string) {
  dispatch(handle, 'topFocus', {});
  for (let end = 1; end <= text.length; end++)
    dispatch(handle, 'topChange', { text: text.slice(0, end), eventCount: ++keystrokes });
  dispatch(handle, 'topBlur', {});
}
