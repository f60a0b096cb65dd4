import type { Person } from '#/bedside/critical/person';
import { PLAUSIBLE, present, within } from '#/bedside/numbers/decimal';
import { asRecord, parseJson } from '#/core/state/json';
import { fillSlots, type Params, prefillText } from '#/tools/prefill/fillSlots';
import { kidneyCaveat, suits } from '#/workbench/scores/suitability';
import { fillableSlots } from './patientFiller';

/** Cards whose doses the record's creatinine would choose, which is the older one. */
const BY_KIDNEYS = ['renal_adjust', 'abx_renal'];

/**
 * The values with which a tool opens from an answer, out of the parameters that went with its question. A kidney formula
 * that misleads for this person takes none, and opens empty with the reason.
 */
export function prefillFor(toolKey: string, params: Params | null | undefined, person: Person = {}): string {
  const { renal, rising, maternity } = person;
  if (kidneyCaveat(BY_KIDNEYS.includes(toolKey) ? 'crcl' : toolKey, person)) {
    return JSON.stringify({ renal, rising, maternity });
  }
  if (!params || !suits(toolKey, { age: within(params.age, PLAUSIBLE.age), ...person })) return '';
  const filled = fillableSlots(toolKey).filter(slot => slot.input === slot.param || slot.param === 'cr');
  return prefillText(fillSlots(filled, params));
}

/** What such a link says of the person's kidneys. */
export function kidneysInLink(json = ''): Person {
  const { renal, rising, maternity } = asRecord(parseJson(json));
  return present<Person>({
    renal: renal === 'aki' || renal === 'dialysis' ? renal : undefined,
    rising: rising === true || undefined,
    maternity: maternity === 'preg' ? maternity : undefined,
  });
}
