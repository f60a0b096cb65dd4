import { asNumber, asText, isRecord } from '#/core/state/json';
import { withToggledEntry } from '#/core/values/withToggledEntry';
import { isBelow, isNumeric } from './checks';
import { type DeskField, type DeskForm, inputKeys, optionLabels } from './deskForm';
import { type DeskValues, isExpired, listAt, readScores, textAt } from './deskValues';

function emptyEntries(field: DeskField): [string, unknown][] {
  const { key, type, selKey, textKey } = field;
  if (type === 'bp' || type === 'weekday' || type === 'pair') return inputKeys(field).map(input => [input, '']);
  if (type === 'multi') return [[key, []]];
  if (type === 'check') return [[key, false]];
  const emptyTexts: Record<string, string> = { [key]: '' };
  if (type === 'number+select' && selKey) emptyTexts[selKey] = field.selDefault ?? '';
  if (type === 'select+text' && textKey) emptyTexts[textKey] = '';
  return Object.entries(emptyTexts);
}

const DEFAULT_FORM_VERSION = 3;

/** Returns the empty values of a form. Stored values are used only if `v` and `dept` are still the same as here. */
export function genericEmpty(deskForm: DeskForm): DeskValues {
  const { common: commonFields, fields: specialtyFields, store, agent, dept: department } = deskForm;
  // A stored value is read only if it has an entry here. Without the unit of an age, 6 months would become 6 years.
  const emptyFields = Object.fromEntries([...commonFields, ...specialtyFields].flatMap(emptyEntries));
  const formVersion = store?.v || DEFAULT_FORM_VERSION;
  const agentOrDepartmentOfForm = agent || department || '';
  const emptyForm: DeskValues = {
    age: '',
    sex: '',
    cr: '',
    sbp: '',
    dbp: '',
    state: '',
    ...emptyFields,
    v: formVersion,
    dept: agentOrDepartmentOfForm,
    savedAt: 0,
    scores: [],
  };
  return emptyForm;
}

/** Finds the field for the patient's age. Only this field has a rule with the number of days in each unit. */
function findAgeField({ rules }: DeskForm) {
  for (const [key, { toDays: daysInUnit, inputs, unitDefault: defaultUnit = '' }] of rules)
    if (daysInUnit) return { key, unitKey: inputs?.[1] ?? `${key}Sel`, daysInUnit, defaultUnit };
}

function typedAge(deskForm: DeskForm, values: DeskValues): { count: number; daysPerUnit: number } | undefined {
  const ageField = findAgeField(deskForm);
  const age = textAt(values, ageField?.key);
  if (!ageField || !isNumeric(age) || Number(age) < 0) return undefined;
  const { unitKey, daysInUnit, defaultUnit } = ageField;
  const daysPerUnit = daysInUnit.get(textAt(values, unitKey)) ?? daysInUnit.get(defaultUnit);
  return daysPerUnit ? { count: Number(age), daysPerUnit } : undefined;
}

export function ageDays(deskForm: DeskForm, values: DeskValues): number | undefined {
  const age = typedAge(deskForm, values);
  return age && age.count * age.daysPerUnit;
}

/** Returns the age in years. From 12 months on, a month has 30.5 days, because 12 × 30 days are less than a year. */
export function ageYears(deskForm: DeskForm, values: DeskValues): number | undefined {
  const age = typedAge(deskForm, values);
  if (!age) return undefined;
  const { count, daysPerUnit } = age;
  const isYearInMonths = daysPerUnit === 30 && count >= 12;
  return (count * (isYearInMonths ? 30.5 : daysPerUnit)) / 365;
}

export function genericVisible(deskForm: DeskForm, values: DeskValues): string[] {
  const days = ageDays(deskForm, values);
  const isVisible = ({ visibleWhen: { sex: sexes, ageDaysLt } = {} }: DeskField) => {
    const fitsSex = !sexes || sexes.includes(textAt(values, 'sex'));
    const fitsAge = ageDaysLt === undefined || isBelow(days, ageDaysLt);
    return fitsSex && fitsAge;
  };
  return deskForm.fields.filter(isVisible).map(({ key }) => key);
}

/** The keys of all fields that are visible now. Only the values of these fields are checked and sent. */
export const openSet = (deskForm: DeskForm, values: DeskValues): ReadonlySet<string | undefined> =>
  new Set([...deskForm.common.map(({ key }) => key), ...genericVisible(deskForm, values)]);

/** The chosen labels of a "multi" field after a tap on `label`, in the order of the options. */
export function toggledChoice(field: DeskField, chosen: readonly string[], label: string): string[] {
  const next = withToggledEntry(chosen, label);
  const wasAdded = next.includes(label);
  const isExcluded = (other: string) =>
    wasAdded && other !== label && (label === field.exclusive || other === field.exclusive);
  return optionLabels(field).filter(option => next.includes(option) && !isExcluded(option));
}

function withoutOutdatedLabels(field: DeskField, chosen: readonly string[]): string[] {
  const offered = chosen.filter(label => optionLabels(field).includes(label));
  return offered.some(label => label !== field.exclusive)
    ? offered.filter(label => label !== field.exclusive)
    : offered;
}

/** Turns a stored value into the type of `empty`: a list, a tick or a text. */
function reviveEntry(stored: unknown, empty: unknown): unknown {
  const value = stored ?? empty;
  if (Array.isArray(empty)) return value;
  return typeof empty === 'boolean' ? Boolean(value) : asText(value);
}

export function genericRevive(stored: unknown, deskForm: DeskForm, now = Date.now()): DeskValues {
  const empty = genericEmpty(deskForm);
  if (!isRecord(stored)) return empty;
  const isFromOtherForm = stored.v !== empty.v || stored.dept !== empty.dept;
  if (isFromOtherForm) return empty;
  const savedAt = asNumber(stored.savedAt);
  if (isExpired(savedAt, deskForm.clearAfterHours, now)) return empty;

  const entries = Object.entries(empty).map(([key, emptyEntry]) => [key, reviveEntry(stored[key], emptyEntry)]);
  const values: DeskValues = Object.fromEntries(entries);
  const choices = deskForm.fields
    .filter(({ type }) => type === 'multi')
    .map(field => [field.key, withoutOutdatedLabels(field, listAt(values, field.key))]);
  return { ...values, ...Object.fromEntries(choices), v: empty.v, savedAt, scores: readScores(stored.scores) };
}

/** True if the doctor has filled in anything about a patient. */
export function genericRemembers(deskForm: DeskForm, values: DeskValues): boolean {
  const presetUnitKeys = [...deskForm.common, ...deskForm.fields].flatMap(
    ({ selKey: unitKey, selDefault: presetUnit }) => (presetUnit ? [unitKey] : []),
  );
  const keysFilledByApp = ['v', 'dept', 'savedAt', 'scores', ...presetUnitKeys];
  const keysFilledByDoctor = Object.keys(values).filter(key => !keysFilledByApp.includes(key));
  return keysFilledByDoctor.some(
    key => values[key] === true || listAt(values, key).length > 0 || textAt(values, key) !== '',
  );
}
