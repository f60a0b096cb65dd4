import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { createContext, Script } from 'node:vm';
import { fileSystem } from './phoneFiles';
import { fetching, networking, type Service } from './phoneNetwork';
import { topicsAmong, WATCH_MODULES } from './topics';

// Runs the phone's own bundle in Node, with stand-ins for everything native: what only the phone's code can break
// shows here without a phone. Nothing is drawn and no native code is tested.

const FOLDER = fileURLToPath(new URL('../dist/androidScript/_expo/static/js/android', import.meta.url));
const PATIENCE_MS = 20_000;
const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1 };
const INSETS = { insets: { top: 24, left: 0, right: 0, bottom: 48 }, frame: { x: 0, y: 0, ...WINDOW } };

// Node has these, the phone's engine lacks them: code that needs them fails here too.
const WITHOUT_EXTRAS = new Script(`{
  delete Array.prototype.toSorted;
  const { matchAll } = String.prototype;
  String.prototype.matchAll = function* (pattern) {
    for (const match of matchAll.call(this, pattern)) yield Object.assign(match, { groups: undefined });
  };
}`);

type Members = Record<string, unknown>;
type Props = { text?: string; flex?: number; role?: string; newSource?: { uri?: string } };
type Node = { viewName: string; props: Props | null; handle: unknown; children: Node[] };

class Emitter {
  addListener = () => ({ remove() {} });
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  release() {}
}

/** Has the members given and makes up the others: classes, calls that give nothing, and promises of null. */
function standIn(members: Members = {}): Members {
  return new Proxy(members, {
    get(known, name) {
      if (typeof name === 'symbol' || name === 'then' || name in known) return known[name as string];
      if (/^[A-Z]/.test(name)) known[name] = class extends Emitter {};
      else known[name] = name.endsWith('Async') ? async () => null : () => undefined;
      return known[name];
    },
  });
}

/** The key-value database: it finds what `stored` holds. */
function database(stored: Record<string, string>) {
  class NativeStatement extends Emitter {
    sql = '';
    async runAsync(_database: unknown, parameters: Record<string, string>) {
      const text = this.sql.startsWith('SELECT value') ? stored[Object.values(parameters)[0] ?? ''] : undefined;
      return { lastInsertRowId: 0, changes: 0, firstRowValues: text === undefined ? [] : [text] };
    }
    getColumnNamesAsync = async () => ['value'];
    stepAsync = async () => null;
    getAllAsync = async () => [];
    resetAsync = async () => {};
    finalizeAsync = async () => {};
  }
  class NativeDatabase extends Emitter {
    initAsync = async () => {};
    execAsync = async () => {};
    async prepareAsync(statement: NativeStatement, sql: string) {
      statement.sql = sql;
    }
  }
  return standIn({ defaultDatabaseDirectory: '/data', NativeStatement, NativeDatabase });
}

/** The engine's own part of React Native: it keeps the tree of views and gives the screen its size. */
function renderer(show: (tree: Node[]) => void) {
  let dispatch: (handle: unknown, event: string, payload: unknown) => void = () => {};
  let sized = false;
  const size = (node: Node) => {
    if (node.viewName === 'RNCSafeAreaProvider' && !sized) {
      sized = true;
      setTimeout(() => dispatch(node.handle, 'topInsetsChange', INSETS));
    }
    node.children.forEach(size);
  };
  const manager = standIn({
    createNode: (_tag: number, viewName: string, _root: number, props: Node['props'], handle: unknown): Node => ({
      viewName,
      props,
      handle,
      children: [],
    }),
    cloneNode: (node: Node) => ({ ...node }),
    cloneNodeWithNewChildren: (node: Node, children: Node[] = []) => ({ ...node, children }),
    cloneNodeWithNewProps: (node: Node, props: object) => ({ ...node, props: { ...node.props, ...props } }),
    cloneNodeWithNewChildrenAndProps(node: Node, first: Node[] | object, second?: Node[] | object) {
      const [children, props] = Array.isArray(first) ? [first, second] : [second ?? [], first];
      return { ...node, children, props: { ...node.props, ...props } };
    },
    appendChild(parent: Node, child: Node) {
      parent.children.push(child);
      return parent;
    },
    // A list draws nothing until it knows its own size and that of its items.
    measureLayout: (node: Node, _within: Node, _fail: unknown, tell: (...frame: number[]) => void) =>
      tell(0, 0, WINDOW.width, node.props?.flex ? WINDOW.height : 60),
    createChildSet: () => [],
    appendChildToSet: (set: Node[], child: Node) => set.push(child),
    completeRoot(_root: number, tree: Node[]) {
      tree.forEach(size);
      show(tree);
    },
    registerEventHandler(handler: typeof dispatch) {
      dispatch = handler;
    },
  });
  return { manager, click: ({ handle }: Node) => dispatch(handle, 'topClick', {}) };
}

let bundle: Script | undefined;

function readBundle() {
  const file = join(FOLDER, readdirSync(FOLDER).find(name => name.endsWith('.js')) ?? '');
  return new Script(readFileSync(file, 'utf8'), { filename: 'phone.js' });
}

/** Of a web view, its address is all that can be read here. */
function textsOf({ props, children }: Node): string[] {
  const own = props?.text ?? props?.newSource?.uri;
  return [...(own ? [own] : []), ...children.flatMap(textsOf)];
}

const buttonsOf = (node: Node): Node[] => [
  ...node.children.flatMap(buttonsOf),
  ...(node.props?.role === 'button' ? [node] : []),
];

/** A browser draws a text wherever it stands; the phone only within a text view. */
function strayTexts({ viewName, children }: Node): string[] {
  if (/^RCT(Virtual)?Text$|^RCTSelectableText$/.test(viewName)) return [];
  return children.flatMap(child => (child.viewName === 'RCTRawText' ? textsOf(child) : strayTexts(child)));
}

/** Timers that end with their phone: the apps of earlier cases would go on working and slow the later ones. */
function timers() {
  let on = true;
  const running = new Set<NodeJS.Timeout>();
  const kept = (start: (run: () => void, ms?: number) => NodeJS.Timeout) => (run: () => void, ms?: number) => {
    if (!on) return undefined;
    const timer = start(run, ms);
    running.add(timer);
    return timer;
  };
  const later = kept(setTimeout);
  return {
    globals: {
      setTimeout: later,
      clearTimeout,
      setInterval: kept(setInterval),
      clearInterval,
      requestAnimationFrame: (run: (now: number) => void) => later(() => run(performance.now()), 16),
      cancelAnimationFrame: clearTimeout,
    },
    stop() {
      on = false;
      running.forEach(clearTimeout);
    },
  };
}

async function until<T>(found: () => T): Promise<T> {
  for (const end = Date.now() + PATIENCE_MS; !found() && Date.now() < end; ) await pause(20);
  return found();
}

type Phone = { stored?: Record<string, string>; service?: Service; press?: string };

/**
 * Starts the app on a path, presses a button if one is named, and waits for a text on the screen. Gives what went
 * wrong meanwhile, and the topic files that have run.
 */
export async function openOnPhone(path: string, expected: string, { stored = {}, service, press }: Phone = {}) {
  bundle ??= readBundle();
  const errors: string[] = [];
  const clock = timers();
  let views: Node[] = [];
  const { manager, click } = renderer(tree => {
    views = tree;
  });
  const emit = (event: string, values: unknown[]): void =>
    (context.__rctDeviceEventEmitter as { emit: typeof emit }).emit(event, values);
  const turboModules: Record<string, Members> = {
    PlatformConstants: { getConstants: () => ({ Version: 35, reactNativeVersion: { major: 0, minor: 0, patch: 0 } }) },
    DeviceInfo: { getConstants: () => ({ Dimensions: { window: WINDOW, screen: WINDOW } }) },
    AppState: { getConstants: () => ({ initialAppState: 'active' }) },
    Appearance: { getColorScheme: () => 'light' },
    IntentAndroid: { getInitialURL: async () => `nornwick:/${path}` },
    Networking: networking(emit, service),
    NativeMicrotasksCxx: { queueMicrotask },
    NativePerformanceCxx: { now: () => performance.now() },
    ExceptionsManager: { reportException: ({ message }: { message: string }) => errors.push(message) },
  };
  const turboModule = (name: string) =>
    /^Expo|^EX/.test(name) ? null : standIn({ getConstants: () => ({}), ...turboModules[name] });

  const expoModules: Record<string, unknown> = {
    ExpoSQLite: database(stored),
    FileSystem: standIn(fileSystem()),
    ExpoFetchModule: fetching(service),
    ExpoCrypto: {
      digest: (algorithm: string, output: Uint8Array, data: Uint8Array) =>
        output.set(createHash(algorithm).update(data).digest()),
    },
    ExponentConstants: { executionEnvironment: 'bare', manifest: { scheme: 'nornwick' } },
    ExpoUpdates: { isEnabled: false, initialContext: {}, addListener: new Emitter().addListener },
    ExpoGo: undefined,
    ExpoObserve: undefined,
  };
  const native = <T>(create: (name: string) => T) =>
    new Proxy({} as Record<string, T>, {
      get(known, name) {
        if (typeof name === 'symbol') return undefined;
        known[name] ??= create(name);
        return known[name];
      },
    });

  const context: Members = {
    console: standIn(),
    performance,
    ...clock.globals,
    queueMicrotask,
    TextEncoder,
    atob,
    btoa,
    RN$Bridgeless: true,
    RN$registerCallableModule() {},
    __turboModuleProxy: turboModule,
    nativeModuleProxy: native(turboModule),
    nativeFabricUIManager: manager,
    expo: {
      modules: native(name => (name in expoModules ? expoModules[name] : standIn(new Emitter() as unknown as Members))),
      EventEmitter: Emitter,
      SharedObject: Emitter,
      SharedRef: Emitter,
      NativeModule: Emitter,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  };
  for (const name of ['global', 'window', 'self']) context[name] = context;
  createContext(context);
  WITHOUT_EXTRAS.runInContext(context);
  new Script(WATCH_MODULES).runInContext(context);
  bundle.runInContext(context);
  const registry = context.RN$AppRegistry as { runApplication(name: string, options: object): void };
  registry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
  const shown = () => views.flatMap(textsOf).join(' ');
  if (press) {
    const button = await until(() => views.flatMap(buttonsOf).find(node => textsOf(node).includes(press)));
    if (button) click(button);
  }
  await until(() => shown().includes(expected));
  clock.stop();
  if (!shown().includes(expected)) errors.push(`no "${expected}", only: ${shown().slice(0, 600)}`);
  errors.push(...views.flatMap(strayTexts).map(text => `"${text}" stands outside a text view`));
  return { errors, topics: topicsAmong(context.exported as string[]) };
}
