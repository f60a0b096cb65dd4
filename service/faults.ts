import { bodyOf, failure, json, wait } from './replies';
import type { Routes } from './types';

/**
 * What a test has asked to go wrong: requests whose path begins with `path` come late, are answered with a status,
 * or have their connection cut before the reply or after its first `cutAfter` bytes. `times` limits how often.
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

/** Applies the first fault that a request meets; `reply` stands for the service's own. */
export async function disturb(path: string): Promise<{ reply?: Response; cutAfter?: number }> {
  const fault = faults.find(entry => path.startsWith(entry.path) && entry.times !== 0);
  if (!fault) return {};
  if (fault.times !== undefined) fault.times--;
  if (fault.delay) await wait(fault.delay);
  return {
    reply: fault.status ? failure(fault.status, fault.error ?? '') : undefined,
    cutAfter: fault.cutAfter,
  };
}
