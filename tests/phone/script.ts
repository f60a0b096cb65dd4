import { advance, waitFor } from './clock';
import { installPhone } from './native';
import type { Reply, Send } from './network';
import { findButton, findField, misplacedTexts, shownText, touch, typeInto } from './views';

// Stands in for the phone's native parts and carries out a test's steps. This script runs before the app's own code, in
// the same global object. Of Node's functions, it can use only those that tests/phone.ts adds.

export type Step = { press: string; atOnce?: true } | { type: string; into: string } | { see: string } | { back: true };

export type Visit = {
  path: string;
  steps: Step[];
  /** The texts in the phone's database, by key. */
  stored: Record<string, string>;
  /** Prepared replies by path, for a test in which the phone can't reach the service. */
  replies: Record<string, string>;
};

export type TestValues = {
  visit: Visit;
  /** Sends a request to the service. Missing if the phone can't reach it. */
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

/** The global object: first with the test's values, later also with those of the bundle. */
const global = globalThis as unknown as TestValues & {
  exported: string[];
  __rctDeviceEventEmitter: Emitter;
  RN$AppRegistry: { runApplication: (name: string, options: object) => void };
};
const { visit, send = storedReply, digest } = global;
const emit: Emitter['emit'] = (event, values) => global.__rctDeviceEventEmitter.emit(event, values);

/** Bytes in each piece of a reply. A piece may end in the middle of a character. */
const PIECE_BYTES = 500;

async function storedReply(url: string): Promise<Reply> {
  const text = visit.replies[url.replace(/^\w+:\/\/[^/]+/, '')];
  if (text === undefined) throw new Error('Unable to resolve host');
  const bytes = new TextEncoder().encode(text);
  let start = 0;
  const read = async () => {
    const piece = bytes.subarray(start, start + PIECE_BYTES);
    start += PIECE_BYTES;
    return piece.length ? piece : undefined;
  };
  return { status: 200, headers: [], read };
}

const phone = installPhone({ ...visit, send, digest, emit });

/** A new screen ignores taps for a moment, because they could belong to a double tap. */
const SETTLING_MS = 400;
/** The app runs on for this time after the test's last tap or text, because some errors come late. */
const AFTERWARDS_MS = 3000;

async function findOrFail<T>(what: string, find: () => T): Promise<NonNullable<T>> {
  const result = await waitFor(find);
  if (!result) throw new Error(`no "${what}", only: ${shownText()}`);
  return result;
}

async function press(name: string) {
  const answer = phone.dialog.get(name);
  phone.dialog.clear();
  if (answer) answer();
  else touch(await findOrFail(name, () => findButton(name)));
}

async function takeStep(step: Step) {
  if ('see' in step) return findOrFail(step.see, () => shownText().includes(step.see));
  if (!('atOnce' in step)) await advance(SETTLING_MS);
  if ('press' in step) await press(step.press);
  else if ('into' in step) typeInto(await findOrFail(step.into, () => findField(step.into)), step.type);
  else emit('hardwareBackPress', []);
}

export async function runVisit(): Promise<Outcome> {
  try {
    global.RN$AppRegistry.runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });
    for (const step of visit.steps) await takeStep(step);
    await advance(AFTERWARDS_MS);
  } catch (error) {
    phone.errors.push((error as Error).message);
  }
  const { errors, copied, reminders, spoken } = phone;
  errors.push(...misplacedTexts().map(text => `"${text}" stands outside a text view`));
  return { errors, copied, reminders, spoken, stored: visit.stored, exported: global.exported };
}
