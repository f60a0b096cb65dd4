import type { ClinicalTool, ToolValues } from '#/tools/types';
import { valuesFromLink, valuesFromPatient } from './calculation';

export type FormState = {
  values: ToolValues;
  /** True if the form may show the error text of the calculation. */
  errorShown: boolean;
  /** The values that the form got from the patient's record. The doctor may have replaced some of them in `values`. */
  fromPatient: ToolValues;
  /** The values from a link. Some can be old, because a link may contain measurements from the patient's record. */
  fromLink?: ToolValues;
  /** True if the doctor emptied the form while a patient was selected. Later values may belong to another person. */
  emptied?: true;
};

type Form = Pick<ClinicalTool, 'inputs'>;

export const EMPTY_FORM: FormState = { values: {}, errorShown: false, fromPatient: {} };
export const EMPTIED_FORM: FormState = { ...EMPTY_FORM, emptied: true };

/** A form that opens with values shows at once which other values are missing. */
const filledForm = (values: ToolValues, fromPatient = values): FormState => ({ values, fromPatient, errorShown: true });

export function withValue(state: FormState, key: string, value: string): FormState {
  return { ...state, values: { ...state.values, [key]: value } };
}

/** Replaces all values by those of a link. Returns the same state if the link has no values for this form. */
export function withLinkValues(
  state: FormState,
  form: Form,
  linkJson: string | undefined,
  patientJson = '',
): FormState {
  const values = linkJson ? valuesFromLink(form, linkJson) : null;
  if (!values) return state;
  const patientValues = valuesFromPatient(form, patientJson) ?? {};
  const repeatedPatientValues = Object.entries(values).filter(([key, value]) => value === patientValues[key]);
  return { ...filledForm(values, Object.fromEntries(repeatedPatientValues)), fromLink: values };
}

/** Replaces all values by the patient's. Returns the same state if the patient has no values for this form. */
export function withPatientValues(state: FormState, form: Form, patientJson: string): FormState {
  const values = valuesFromPatient(form, patientJson);
  return values ? filledForm(values) : state;
}

/**
 * Returns the form for the next patient. A form that belonged to a patient is emptied, so that its values are never
 * saved under the next one. Values that were typed while no patient was selected stay.
 */
export const withNextPatient = (state: FormState, form: Form, hadPatient: boolean, patientJson: string): FormState =>
  withPatientValues(hadPatient ? EMPTY_FORM : state, form, patientJson);

/** Returns the values that differ from the patient's record. The doctor typed them, or a link contained them. */
export const typedValues = ({ values, fromPatient }: FormState): ToolValues =>
  Object.fromEntries(Object.entries(values).filter(([key, value]) => value !== fromPatient[key]));

/** Returns only the values that the doctor typed or chose in the form, without those of a link. */
export const valuesTypedInForm = (state: FormState): ToolValues =>
  Object.fromEntries(Object.entries(typedValues(state)).filter(([key, value]) => state.fromLink?.[key] !== value));

/**
 * Updates the values that came from the patient's record. Values that the doctor typed stay. If a link opened the form
 * with values, only those fields are updated in which the link's value was the same as the patient's.
 */
export function refreshFromPatient(state: FormState, form: Form, patientJson: string): FormState {
  const { fromPatient: earlierPatientValues, fromLink } = state;
  const hadPatientValues = Object.keys(earlierPatientValues).length > 0;
  if (!hadPatientValues) return state;

  const currentPatientValues = Object.entries(valuesFromPatient(form, patientJson) ?? {});
  // A link may have left a field empty on purpose, so the record doesn't fill such a field.
  const didLinkChooseFields = fromLink !== undefined;
  const cameFromPatientBefore = ([field]: [string, unknown]) => field in earlierPatientValues;
  const newPatientValues = Object.fromEntries(
    didLinkChooseFields ? currentPatientValues.filter(cameFromPatientBefore) : currentPatientValues,
  );
  const valuesOfDoctorOrLink = typedValues(state);
  return { ...state, values: { ...newPatientValues, ...valuesOfDoctorOrLink }, fromPatient: newPatientValues };
}
