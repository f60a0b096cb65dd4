import { asFlag, asNumber, asRecord, asText, parseJson } from '#/core/state/json';
import { scriptJson } from '#/core/text/scriptJson';
import { NOT_LOADED, type PageFunctions } from './protocol';

export type OnProgress = (label: string, percent: number) => void;

/** The first text recognition program has failed, but its hidden web page works. So the second program can try. */
export class RecognizerFailure extends Error {
  constructor(
    message: string,
    readonly unsupported: boolean,
  ) {
    super(message);
  }
}

const READY_TIMEOUT_MS = 30_000;
const CALL_TIMEOUTS_MS: Record<keyof PageFunctions, number> = {
  runPaddle: 240_000,
  runTesseract: 240_000,
  probeLocal: 15_000,
  toJpeg: 60_000,
  visionJpeg: 60_000,
};

/** Returns a promise with the functions that settle it. A failure that no code waits for isn't reported as an error. */
function deferred<T>() {
  let complete!: (value: T) => void;
  let fail!: (failure: Error) => void;
  const promise = new Promise<T>((resolve, reject) => {
    complete = resolve;
    fail = reject;
  });
  promise.catch(() => {});
  return { promise, complete, fail };
}

type Pending = ReturnType<typeof deferred<unknown>> & { onProgress?: OnProgress };

export type PageCalls = ReturnType<typeof createPageCalls>;

/** Calls functions in the hidden web page that reads text in photographs. A call ends with a reply or a time-out. */
export function createPageCalls(page: { run(script: string): void; reload(): void }) {
  const pending = new Map<number, Pending>();
  let readiness = deferred<void>();
  let lastId = 0;

  async function untilReady() {
    const { promise, fail } = readiness;
    const timer = setTimeout(() => fail(new Error('识别组件加载超时，请检查网络后重试')), READY_TIMEOUT_MS);
    try {
      await promise;
    } catch (failure) {
      readiness = deferred();
      page.reload();
      throw failure;
    } finally {
      clearTimeout(timer);
    }
  }

  return {
    async call<Name extends keyof PageFunctions>(
      name: Name,
      args: PageFunctions[Name],
      onProgress?: OnProgress,
    ): Promise<unknown> {
      await untilReady();
      const id = ++lastId;
      const reply = deferred<unknown>();
      pending.set(id, { ...reply, onProgress });
      const timer = setTimeout(
        () => reply.fail(new Error('识别超时，请换一张更清晰的照片，或裁剪到只含报告文字后重试')),
        CALL_TIMEOUTS_MS[name],
      );
      page.run(`${name}(${[id, ...args].map(scriptJson).join(', ')});`);
      return reply.promise.finally(() => {
        clearTimeout(timer);
        pending.delete(id);
      });
    },

    receive(text: string) {
      const message = asRecord(parseJson(text));
      if (message.type === 'ready') return readiness.complete();
      const call = pending.get(asNumber(message.id));
      const failure = asText(message.message) || '识别失败';
      switch (message.type) {
        case 'progress':
          return call?.onProgress?.(asText(message.label) || '识别中', Math.round(100 * asNumber(message.progress)));
        case 'paddleError':
          return call?.fail(new RecognizerFailure(failure, asFlag(message.unsupported)));
        case 'error':
          return call?.fail(new Error(failure));
        default:
          return call?.complete(message);
      }
    },

    /** Ends all calls with an error, because the page has not loaded or the system has ended it to save memory. */
    failAll() {
      const failure = new Error(NOT_LOADED);
      for (const waiting of [readiness, ...pending.values()]) waiting.fail(failure);
      readiness = deferred();
      readiness.fail(failure);
    },
  };
}
