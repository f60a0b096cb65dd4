/*
 * Puts fakes of the native modules on the global object, where React Native and Expo look for
 * them. Calls from the app go on to the clock, the network, the views, the database or the files,
 * or are noted in the record that `installPhone` returns. A member that a fake module doesn't list
 * is made up from its name on first read. `installPhone` has to run before the app's bundle, which
 * needs these globals from its start.
 */
import { elapsed, schedule, timeGlobals } from './clock';
import { database } from './database';
import { fileSystem } from './files';
import { type Emit, fetchModule, networkModule, type Send } from './network';
import { measureModule, uiManager, WINDOW } from './views';

type Members = Record<string, unknown>;

/**
 * Accepts listeners but never calls them. `addListener` is a field and not a method, so that `{
 * ...new Emitter() }` copies it: a spread leaves out the methods of the class.
 */
class Emitter {
  addListener = () => ({ remove() {} });
  removeListener() {}
  removeAllListeners() {}
  emit() {}
  release() {}
}

/** True for names that JavaScript itself looks up: `await` looks for a method `then`, for example. */
const isReadByJavaScript = (name: string | symbol): name is symbol | 'then' =>
  typeof name === 'symbol' || name === 'then';

/** Returns an object whose properties are created when the app first reads them. */
const createdOnFirstRead = <T>(create: (name: string) => T, existing: Record<string, T> = {}) =>
  new Proxy(existing, {
    get(properties, name) {
      // Otherwise `await` on a fake module would call a made-up `then` that never answers, and
      // would wait forever.
      if (isReadByJavaScript(name)) return undefined;
      // Tests with `in`, so a member that is listed as undefined stays undefined. What is created
      // is kept: the app gets the same class or function at each read.
      if (!(name in properties)) properties[name] = create(name);
      return properties[name];
    },
  });

function emptyMember(name: string): unknown {
  // The name decides: "SharedThing" gives a class, "loadAsync" a function whose promise resolves
  // to null, and "hide" a function that returns undefined.
  const isClass = /^[A-Z]/.test(name);
  if (isClass) return class extends Emitter {};
  return name.endsWith('Async') ? async () => null : () => undefined;
}

/** Creates a native module with these members. Any other name gives an empty class or function. */
const fakeModule = (members: Members = {}): Members => createdOnFirstRead(emptyMember, members);

type DialogButtons = { buttonPositive?: string; buttonNegative?: string; buttonNeutral?: string };
/**
 * The app reads these numbers through `getConstants` and gets one back when a button is pressed,
 * so both places must use this table.
 */
const DIALOG_KEYS = { buttonPositive: -1, buttonNegative: -2, buttonNeutral: -3 };

type PhoneOptions = {
  path: string;
  stored: Record<string, string>;
  send: Send;
  emit: Emit;
  digest: (algorithm: string, data: Uint8Array) => Uint8Array;
};

/** Adds fakes of the phone's native functions to the global object. Returns a record of what the app does with them. */
export function installPhone({ path, stored, send, emit, digest }: PhoneOptions) {
  const phone = {
    errors: [] as string[],
    copied: '',
    reminders: [] as string[],
    /** The texts that the screen reader has to speak. */
    spoken: [] as string[],
    /** The buttons of the open dialog, by their texts. */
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
        // With only `buttonPositive: 'OK'`, pressing "OK" answers with -1. The buttons that the
        // dialog lacks share the key undefined, which no text matches. A new dialog replaces the
        // buttons of the last one.
        phone.dialog = new Map(keys.map(([button, key]) => [dialog[button], () => answer('buttonClicked', key)]));
      },
    },
    IntentAndroid: { getInitialURL: async () => `nornwick:/${path}` },
    Networking: networkModule(emit, send),
    NativeDOMCxx: measureModule,
    NativeIdleCallbacksCxx: {
      // The callback becomes a timer without a wait, so it runs when the clock next moves and not
      // within this call.
      requestIdleCallback: (run: (deadline: object) => void) =>
        schedule(() => run({ didTimeout: false, timeRemaining: () => 50 })),
      cancelIdleCallback: timeGlobals.clearTimeout,
    },
    NativeMicrotasksCxx: { queueMicrotask: timeGlobals.queueMicrotask },
    NativePerformanceCxx: { now: elapsed },
    ExceptionsManager: { reportException: ({ message }: { message: string }) => phone.errors.push(message) },
  };
  // Expo's modules get null here and are offered through `expo.modules` instead. For the others, a
  // `getConstants` of their own replaces the empty one, because it is spread last.
  const turboModule = (name: string) =>
    /^Expo|^EX/.test(name) ? null : fakeModule({ getConstants: () => ({}), ...turboModules[name] });

  const expoModules: Record<string, unknown> = {
    ExpoSQLite: fakeModule({ defaultDatabaseDirectory: '/data', ...database(stored) }),
    FileSystem: fakeModule(fileSystem()),
    ExpoFetchModule: fetchModule(send),
    ExpoCrypto: {
      // Fills the array that the caller passes. `set` throws if the digest is longer than this
      // array.
      digest: (algorithm: string, output: Uint8Array, data: Uint8Array) => output.set(digest(algorithm, data)),
    },
    ExpoNavigationBar: fakeModule({ setStyle: async () => {} }),
    ExpoClipboard: fakeModule({
      async setStringAsync(text: string) {
        phone.copied = text;
        return true;
      },
    }),
    ExpoNotificationPermissionsModule: fakeModule({ getPermissionsAsync: granted }),
    ExpoNotificationScheduler: fakeModule({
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

  // From here on, the app's timers and dates follow the simulated clock. clock.ts took Node's
  // `setTimeout` when it loaded, before this replacement, and needs it to let promises run.
  Object.assign(globalThis, timeGlobals, {
    global: globalThis,
    window: globalThis,
    self: globalThis,
    console: fakeModule(),
    RN$Bridgeless: true,
    // React Native then uses native promises, as on a phone. If one fails unnoticed, the test fails, too.
    HermesInternal: { hasPromise: () => true },
    RN$registerCallableModule() {},
    __turboModuleProxy: turboModule,
    nativeModuleProxy: createdOnFirstRead(turboModule),
    nativeFabricUIManager: fakeModule(uiManager),
    expo: {
      modules: createdOnFirstRead(name => (name in expoModules ? expoModules[name] : fakeModule({ ...new Emitter() }))),
      uuidv4: () => `${Math.random()}`,
      EventEmitter: Emitter,
      SharedObject: Emitter,
      SharedRef: Emitter,
      NativeModule: Emitter,
      getViewConfig: () => ({ validAttributes: {}, directEventTypes: {} }),
    },
  });
  // The record stays live while the app runs. `dialog` is replaced with each alert, so read it
  // from the record each time and don't keep a copy.
  return phone;
}
