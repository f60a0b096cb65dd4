import { valuesFromLink, valuesFromPatient } from '#/tools/toolRun';
import type { ClinicalTool, ToolValues } from '#/tools/types';

export type FormState = {
  values: ToolValues;
  /** Whether the compute's complaint about the values may show. */
  errorShown: boolean;
  /** How many values the active patient brought in. */
  fromPatient: number;
};

type Form = Pick<ClinicalTool, 'inputs'>;

export const EMPTY_FORM: FormState = { values: {}, errorShown: false, fromPatient: 0 };

export function withValue(state: FormState, key: string, value: string): FormState {
  return { ...state, values: { ...state.values, [key]: value } };
}

/** The form with the values of a link in place of all others; unchanged when the link has none for it. */
export function withLinkValues(state: FormState, form: Form, json: string | undefined): FormState {
  const values = json ? valuesFromLink(form, json) : null;
  return values ? { values, errorShown: true, fromPatient: 0 } : state;
}

/**
 * The form with the patient's values in place of all others; unchanged when the patient has none for it. When one
 * patient follows another, begin with `EMPTY_FORM`: what was entered for the last one must not stay.
 */
export function withPatientValues(state: FormState, form: Form, json: string): FormState {
  const given = valuesFromPatient(form, json);
  return given ? { values: given.values, errorShown: true, fromPatient: given.count } : state;
}
