import { elapsed, later, timeGlobals } from './clock';
import { database } from './database';
import { fileSystem } from './files';
import { type Emit, fetching, networking, type Send } from './network';
import { measuring, uiManager, WINDOW } from './views';

type Members = Record<string, unknown>;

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

const byName = <T>(create: (name: string) => T) =>
  new Proxy({} as Record<string, T>, {
    get(known, name) {
      if (typeof name === 'symbol') return undefined;
      known[name] ??= create(name);
      return known[name];
    },
  });

type DialogButtons = { buttonPositive?: string; buttonNegative?: string; buttonNeutral?: string };
const DIALOG_KEYS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

type Outside = {
  path: string;
  stored: Record<string, string>;
  send: Send;
  emit: Emit;
  digest: (algorithm: string, data: Uint8Array) => Uint8Array;
};

/** Puts everything that the app's bundle finds on a phone into the global object; gives what the app does to it. */
export function installPhone({ path, stored, send, emit, digest }: Outside) {
  const phone = {
    errors: [] as string[],
    copied: '',
    reminders: [] as string[],
    /** What the screen reader was given to say. */
    spoken: [] as string[],
    /** The answers that the open dialog offers. */
    dialog: new Map<string | undefined, () => void>(),
  };
  const granted = async () => ({ granted: true, canAskAgain: true, status: 'granted', expires: 'never' });

  const turboModules: Record<string, Members> = {
    PlatformConstants: { getConstants: () => ({ Version: 35, reactNativeVersion: { major: 0, minor: 0, patch: 0 } }) },
    DeviceInfo: { getConstants: () => ({ Dimensions: { window: WINDOW, screen: WINDOW } }) },
    AccessibilityInfo: { announceForAccessibility: (text: string) => phone.spoken.push(text) },
    AppState: { getConstants: () => ({ initialAppState: 'active' }) },
    Appearance: { getColorScheme: () => 'light' },
    DialogManagerAndroid: {
      getConstants: () => ({ ...DIALOG_KEYS, buttonClicked: 'buttonClicked', dismissed: 'dismissed' }),
      showAlert(dialog: DialogButtons, _fail: unknown, answer: (action: string, key: number) => void) {
        const keys = Object.entries(DIALOG_KEYS) as [keyof DialogButtons, number][];
        phone.dialog = new Map(keys.map(([button, key]) => [dialog[button], () => answer('buttonClicked', key)]));
      },
    },
    IntentAndroid: { getInitialURL: async () => `nornwick:/${path}` },
    Networking: networking(emit, send),
    NativeDOMCxx: measuring,
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (run: (deadline: object) => void) =>
        later(() => run({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: timeGlobals.clearTimeout,
    },
    NativeMicrotasksCxx: { queueMicrotask: timeGlobals.queueMicrotask },
    NativePerformanceCxx: { now: elapsed },
    ExceptionsManager: { reportException: ({ message }: { message: string }) => phone.errors.push(message) },
  };
  const turboModule = (name: string) =>
    /^Expo|^EX/.test(name) ? null : standIn({ getConstants: () => ({}), ...turboModules[name] });

  const expoModules: Record<string, unknown> = {
    ExpoSQLite: standIn({ defaultDatabaseDirectory: '/data', ...database(stored) }),
    FileSystem: standIn(fileSystem()),
    ExpoFetchModule: fetching(send),
    ExpoCrypto: {
      digest: (algorithm: string, output: Uint8Array, data: Uint8Array) => output.set(digest(algorithm, data)),
    },
    ExpoNavigationBar: standIn({ setStyle: async () => {} }),
    ExpoClipboard: standIn({
      async setStringAsync(text: string) {
        phone.copied = text;
        return true;
      },
    }),
    ExpoNotificationPermissionsModule: standIn({ getPermissionsAsync: granted }),
    ExpoNotificationScheduler: standIn({
      async scheduleNotificationAsync(id: string, { title }: { title: string }) {
        phone.reminders.push(title);
        return id;
      },
    }),
    ExponentConstants: { executionEnvironment: 'bare', manifest: { scheme: 'nornwick' } },
    ExpoUpdates: { isEnabled: false, initialContext: {}, addListener: new Emitter().addListener },
    ExpoGo: undefined,
    ExpoObserve: undefined,
  };

  Object.assign(globalThis, timeGlobals, {
    global: globalThis,
    window: globalThis,
    self: globalThis,
    console: standIn(),
    RN$Bridgeless: true,
    // React Native then leaves the promises native, as on the phone, and one that fails unnoticed fails the tests.
    HermesInternal: { hasPromise: () => true },
    RN$registerCallableModule() {},
    __turboModuleProxy: turboModule,
    nativeModuleProxy: byName(turboModule),
    nativeFabricUIManager: standIn(uiManager),
    expo: {
      modules: byName(name => (name in expoModules ? expoModules[name] : standIn({ ...new Emitter() }))),
      uuidv4: () => `${Math.random()}`,
      EventEmitter: Emitter,
      SharedObject: Emitter,
      SharedRef: Emitter,
      NativeModule: Emitter,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  });
  return phone;
}
