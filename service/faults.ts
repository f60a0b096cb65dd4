import { sleep } from '#/core/time/sleep';
import { bodyOf, failure, json } from './replies';
import type { Routes } from './types';

/**
 * A failure that a test has asked for, in requests whose path begins with `path`. The reply comes `delay` ms later, has
 * another status, or breaks off after `cutAfter` bytes. This happens `times` times, or always if `times` is absent.
 */
type Fault = { path: string; delay?: number; status?: number; error?: string; cutAfter?: number; times?: number };

let faults: Fault[] = [];

export const faultRoutes: Routes = {
  'POST /__faults': async request => {
    faults.push((await bodyOf(request)) as Fault);
    return json({ ok: true });
  },
  'DELETE /__faults': () => {
    faults = [];
    return json({ ok: true });
  },
};

/** Applies the first fault that a test has asked for on this path. A `reply` is sent in place of the real reply. */
export async function applyFault(path: string): Promise<{ reply?: Response; cutAfter?: number }> {
  const fault = faults.find(entry => path.startsWith(entry.path) && entry.times !== 0);
  if (!fault) return {};
  if (fault.times !== undefined) fault.times--;
  if (fault.delay) await sleep(fault.delay);
  return { reply: fault.status ? failure(fault.status, fault.error ?? '') : undefined, cutAfter: fault.cutAfter };
}
