import { valuesFromLink, valuesFromPatient } from '#/tools/toolRun';
import type { ClinicalTool, ToolValues } from '#/tools/types';

export type FormState = {
  values: ToolValues;
  /** Whether the compute's complaint about the values may show. */
  errorShown: boolean;
  /** What the last patient brought in, as it came. */
  fromPatient: ToolValues;
};

type Form = Pick<ClinicalTool, 'inputs'>;

export const EMPTY_FORM: FormState = { values: {}, errorShown: false, fromPatient: {} };

export function withValue(state: FormState, key: string, value: string): FormState {
  return { ...state, values: { ...state.values, [key]: value } };
}

/** The form with the values of a link in place of all others; unchanged when the link has none for it. */
export function withLinkValues(state: FormState, form: Form, json: string | undefined): FormState {
  const values = json ? valuesFromLink(form, json) : null;
  return values ? { values, errorShown: true, fromPatient: {} } : state;
}

/** The form with the patient's values in place of all others; unchanged when the patient has none for it. */
export function withPatientValues(state: FormState, form: Form, json: string): FormState {
  const values = valuesFromPatient(form, json)?.values;
  return values ? { values, errorShown: true, fromPatient: values } : state;
}

/** A creatinine without its unit is another number: the two count as one entry. */
const entryOf = (key: string) => (key === 'scr' || key === 'creatinine' || key === 'scrUnit' ? 'creatinine' : key);

/**
 * The form when another patient, or none, becomes the active one: what came from the last patient goes, what was typed
 * by hand stays, and the new patient's values fill the rest.
 */
export function withOtherPatient(state: FormState, form: Form, json: string): FormState {
  const entries = Object.entries(state.values);
  const typed = new Set(
    entries.filter(([key, value]) => value && value !== state.fromPatient[key]).map(([key]) => entryOf(key)),
  );
  const kept = Object.fromEntries(entries.filter(([key]) => typed.has(entryOf(key))));
  const offered = Object.entries(valuesFromPatient(form, json)?.values ?? {});
  const fromPatient = Object.fromEntries(offered.filter(([key]) => !typed.has(entryOf(key))));
  return {
    values: { ...kept, ...fromPatient },
    errorShown: state.errorShown || offered.length > 0,
    fromPatient,
  };
}

/** How many values of the patient are in the form, the creatinine's unit aside. */
export function patientValueCount({ fromPatient }: FormState): number {
  return Object.keys(fromPatient).filter(key => key !== 'scrUnit').length;
}
