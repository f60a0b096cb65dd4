import type { ClinicalTool, ToolValues } from '#/tools/types';
import { valuesFromLink, valuesFromPatient } from './calculation';

export type FormState = {
  values: ToolValues;
  /** Whether the compute's complaint about the values may show. */
  errorShown: boolean;
  /** What the active patient brought in, as it came. */
  fromPatient: ToolValues;
  /** What a link brought in, as it came: nobody has measured again what that only repeats of the patient. */
  linked?: ToolValues;
  /** Emptied by hand while a patient was current: what was typed since may be another's. */
  emptied?: true;
};

type Form = Pick<ClinicalTool, 'inputs'>;

export const EMPTY_FORM: FormState = { values: {}, errorShown: false, fromPatient: {} };
export const EMPTIED_FORM: FormState = { ...EMPTY_FORM, emptied: true };

export function withValue(state: FormState, key: string, value: string): FormState {
  return { ...state, values: { ...state.values, [key]: value } };
}

/** The form with the values of a link in place of all others; unchanged when the link has none for it. */
export function withLinkValues(state: FormState, form: Form, json: string | undefined, patients = ''): FormState {
  const values = json ? valuesFromLink(form, json) : null;
  if (!values) return state;
  const own = valuesFromPatient(form, patients) ?? {};
  const repeated = Object.entries(values).filter(([key, value]) => own[key] === value);
  return { values, errorShown: true, linked: values, fromPatient: Object.fromEntries(repeated) };
}

/** The form with the patient's values in place of all others; unchanged when the patient has none for it. */
export function withPatientValues(state: FormState, form: Form, json: string): FormState {
  const values = valuesFromPatient(form, json);
  return values ? { values, errorShown: true, fromPatient: values } : state;
}

/**
 * The form when the active patient changes. Once it has been one patient's, nothing in it may be saved under the next;
 * what was typed while there was none may.
 */
export const withNextPatient = (state: FormState, form: Form, hadPatient: boolean, json: string): FormState =>
  withPatientValues(hadPatient ? EMPTY_FORM : state, form, json);

/** What was typed by hand. */
export const typedValues = ({ values, fromPatient }: FormState): ToolValues =>
  Object.fromEntries(Object.entries(values).filter(([key, value]) => value !== fromPatient[key]));

/** A form that the patient has filled, as the record stands now; what was typed stays. */
export function refreshFromPatient(state: FormState, form: Form, json: string): FormState {
  const { fromPatient, linked } = state;
  if (Object.keys(fromPatient).length === 0) return state;
  // What a link left open may be so on purpose.
  const own = Object.entries(valuesFromPatient(form, json) ?? {}).filter(([key]) => !linked || key in fromPatient);
  const values = Object.fromEntries(own);
  return { ...state, values: { ...values, ...typedValues(state) }, fromPatient: values };
}
