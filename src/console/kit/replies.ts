import { errorTextOf } from '#/core/server/request';
import { isRecord } from '#/core/state/json';

/** Throws if the reply has no body. The error has no message, so the screen shows the `fallback` text of the action. */
export function requireReplyBody(reply: unknown): Record<string, unknown> {
  if (!isRecord(reply)) throw new Error();
  return reply;
}

/** Throws if the reply contains an `error`. Some requests fail only in this way, even with `ok: true`. */
export function requireNoError(reply: unknown): Record<string, unknown> {
  if (errorTextOf(reply)) throw new Error(errorTextOf(reply));
  return requireReplyBody(reply);
}

export const pageCount = (total: number, size: number) => Math.max(1, Math.ceil(total / size));
