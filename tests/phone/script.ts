import { pass, until } from './clock';
import { installPhone } from './native';
import type { Reply, Send } from './network';
import { enter, findButton, findField, shownText, strayTexts, touch } from './views';

// Runs before the app's bundle and in its global object, which has nothing of Node but what tests/phone.ts puts there.

export type Step = { press: string; atOnce?: true } | { type: string; into: string } | { see: string } | { back: true };

export type Visit = {
  path: string;
  steps: Step[];
  /** The documents in the phone's database. */
  stored: Record<string, string>;
  /** What the service answers, by path, where it can't be asked. */
  replies: Record<string, string>;
};

export type Given = {
  visit: Visit;
  /** Asks the service, if there is one. */
  send?: Send;
  digest: (algorithm: string, data: Uint8Array) => Uint8Array;
};

export type Outcome = {
  errors: string[];
  copied: string;
  reminders: string[];
  spoken: string[];
  stored: Visit['stored'];
  exported: string[];
};

type Emitter = { emit: (event: string, values: unknown[]) => void };

/** The global object: what the test gives, then what the bundle adds. */
const global = globalThis as unknown as Given & {
  exported: string[];
  __rctDeviceEventEmitter: Emitter;
  RN$AppRegistry: { runApplication: (name: string, options: object) => void };
};
const { visit, send = knownReply, digest } = global;
const emit: Emitter['emit'] = (event, values) => global.__rctDeviceEventEmitter.emit(event, values);

/** A piece ends anywhere, also within a character. */
const PIECE = 500;

async function knownReply(url: string): Promise<Reply> {
  const text = visit.replies[url.replace(/^\w+:\/\/[^/]+/, '')];
  if (text === undefined) throw new Error('Unable to resolve host');
  const bytes = new TextEncoder().encode(text);
  let start = 0;
  const read = async () => {
    const piece = bytes.subarray(start, start + PIECE);
    start += PIECE;
    return piece.length ? piece : undefined;
  };
  return { status: 200, headers: [], read };
}

const phone = installPhone({ ...visit, send, digest, emit });

/** A screen that has just come ignores taps, as the second of a double tap. */
const SETTLING = 400;
/** What a screen starts may fail after it has shown. */
const AFTERWARDS = 3000;

async function found<T>(what: string, find: () => T): Promise<NonNullable<T>> {
  const result = await until(find);
  if (!result) throw new Error(`no "${what}", only: ${shownText()}`);
  return result;
}

async function press(name: string) {
  const answer = phone.dialog.get(name);
  phone.dialog.clear();
  if (answer) answer();
  else touch(await found(name, () => findButton(name)));
}

async function take(step: Step) {
  if ('see' in step) return found(step.see, () => shownText().includes(step.see));
  if (!('atOnce' in step)) await pass(SETTLING);
  if ('press' in step) await press(step.press);
  else if ('into' in step) enter(await found(step.into, () => findField(step.into)), step.type);
  else emit('hardwareBackPress', []);
}

export async function use(): Promise<Outcome> {
  try {
    global.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
    for (const step of visit.steps) await take(step);
    await pass(AFTERWARDS);
  } catch (error) {
    phone.errors.push((error as Error).message);
  }
  const { errors, copied, reminders, spoken } = phone;
  errors.push(...strayTexts().map(text => `"${text}" stands outside a text view`));
  return { errors, copied, reminders, spoken, stored: visit.stored, exported: global.exported };
}
