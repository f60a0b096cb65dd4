import { errorOf } from '#/core/server/request';
import { isRecord } from '#/core/state/json';

/** A reply that is read must have a body. The failure has no message, so that the step says its own. */
export function requireReplyBody(reply: unknown): Record<string, unknown> {
  if (!isRecord(reply)) throw new Error();
  return reply;
}

/** For the paths whose `error` means a failure whatever `ok` says. */
export function requireNoError(reply: unknown): Record<string, unknown> {
  if (errorOf(reply)) throw new Error(errorOf(reply));
  return requireReplyBody(reply);
}

export const pageCount = (total: number, size: number) => Math.max(1, Math.ceil(total / size));
