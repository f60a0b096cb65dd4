import type { ClinicalTool, ToolValues } from '#/tools/types';
import { valuesFromLink, valuesFromPatient } from './calculation';

export type FormState = {
  values: ToolValues;
  /** Whether the compute's complaint about the values may show. */
  errorShown: boolean;
  /** What the active patient brought in, as it came. */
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
  const values = valuesFromPatient(form, json);
  return values ? { values, errorShown: true, fromPatient: values } : state;
}

/**
 * The form without what the last patient brought in; numbers typed by hand stay. It comes first whenever another
 * patient becomes the active one, or one patient's figures would be saved under the other.
 */
export function withoutPatientValues(state: FormState): FormState {
  const typed = Object.entries(state.values).filter(([key, value]) => value !== state.fromPatient[key]);
  return { ...state, values: Object.fromEntries(typed), fromPatient: {} };
}

/** The form when the active patient changes. The last one's values go, also where a link had brought them. */
export function withNextPatient(state: FormState, form: Form, lastJson: string, nextJson: string): FormState {
  const fromPatient = { ...valuesFromPatient(form, lastJson), ...state.fromPatient };
  return withPatientValues(withoutPatientValues({ ...state, fromPatient }), form, nextJson);
}
