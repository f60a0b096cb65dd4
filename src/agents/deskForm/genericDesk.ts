import { asNumber, asText, isRecord } from '#/core/state/json';
import { toggled } from '#/core/values/toggled';
import { isBelow, numeric } from './checks';
import { type DeskField, type DeskForm, inputKeys, labelsOf } from './deskForm';
import { type DeskValues, isExpired, listAt, readScores, textAt } from './deskValues';

function emptyEntries(field: DeskField): [string, unknown][] {
  const { key, type, selKey, textKey } = field;
  if (type === 'bp' || type === 'weekday' || type === 'pair') return inputKeys(field).map(input => [input, '']);
  if (type === 'multi') return [[key, []]];
  if (type === 'check') return [[key, false]];
  if (type === 'number+select' && selKey)
    return [
      [key, ''],
      [selKey, field.selDefault ?? ''],
    ];
  if (type === 'select+text' && textKey)
    return [
      [key, ''],
      [textKey, ''],
    ];
  return [[key, '']];
}

export function genericEmpty(deskForm: DeskForm): DeskValues {
  // A common entry has its unit select or its inputs as well: an age of 6 months must not come back as 6 years.
  const entries = [...deskForm.common, ...deskForm.fields].flatMap(emptyEntries);
  return {
    age: '',
    sex: '',
    cr: '',
    sbp: '',
    dbp: '',
    state: '',
    ...Object.fromEntries(entries),
    // A stored desk belongs to the desk form as long as these two agree.
    v: deskForm.store?.v || 3,
    dept: deskForm.agent || deskForm.dept || '',
    savedAt: 0,
    scores: [],
  };
}

/** What was typed as the age, and the days of its unit. */
function typedAge(deskForm: DeskForm, values: DeskValues): [count: number, unit: number] | undefined {
  const [key, { toDays, inputs, unitDefault = '' } = {}] = [...deskForm.rules].find(([, rule]) => rule.toDays) ?? [];
  const age = textAt(values, key);
  if (!numeric(age) || Number(age) < 0) return undefined;
  const unit = toDays?.get(textAt(values, inputs?.[1] ?? `${key}Sel`)) ?? toDays?.get(unitDefault);
  return unit ? [Number(age), unit] : undefined;
}

export function ageDays(deskForm: DeskForm, values: DeskValues): number | undefined {
  const age = typedAge(deskForm, values);
  return age && age[0] * age[1];
}

/**
 * With their fraction. The form's months have 30 days, of which 12 fall short of a year. With half a day more they pass it,
 * and "12 月" stays apart from a whole "1 岁", which lasts until the next birthday.
 */
export function ageYears(deskForm: DeskForm, values: DeskValues): number | undefined {
  const age = typedAge(deskForm, values);
  if (!age) return undefined;
  const [count, unit] = age;
  return (count * (unit === 30 && count >= 12 ? 30.5 : unit)) / 365;
}

export function genericVisible(deskForm: DeskForm, values: DeskValues): string[] {
  const days = ageDays(deskForm, values);
  return deskForm.fields
    .filter(
      ({ visibleWhen: { sex, ageDaysLt } = {} }) =>
        (!sex || sex.includes(textAt(values, 'sex'))) && (ageDaysLt === undefined || isBelow(days, ageDaysLt)),
    )
    .map(({ key }) => key);
}

/** The keys whose rules, sentence parts and parameters count. */
export const openSet = (deskForm: DeskForm, values: DeskValues): ReadonlySet<string | undefined> =>
  new Set([...deskForm.common.map(({ key }) => key), ...genericVisible(deskForm, values)]);

/** The labels of a "multi" field after a tap on one, in the order of its options. */
export function toggledChoice(field: DeskField, chosen: readonly string[], label: string): string[] {
  const rivals = (other: string) => other !== label && (label === field.exclusive || other === field.exclusive);
  const next = toggled(chosen, label);
  return labelsOf(field).filter(other => next.includes(other) && !(next.includes(label) && rivals(other)));
}

function stillOffered(field: DeskField, chosen: readonly string[]): string[] {
  const offered = chosen.filter(label => labelsOf(field).includes(label));
  return offered.some(label => label !== field.exclusive)
    ? offered.filter(label => label !== field.exclusive)
    : offered;
}

export function genericRevive(stored: unknown, deskForm: DeskForm, now = Date.now()): DeskValues {
  const empty = genericEmpty(deskForm);
  if (!isRecord(stored) || stored.v !== empty.v || stored.dept !== empty.dept) return empty;
  const savedAt = asNumber(stored.savedAt);
  if (isExpired(savedAt, deskForm.clearAfterHours, now)) return empty;

  const kept = Object.entries(empty).map(([key, blank]) => {
    const value = stored[key] ?? blank;
    return [key, Array.isArray(blank) ? value : typeof blank === 'boolean' ? Boolean(value) : asText(value)];
  });
  const values: DeskValues = Object.fromEntries(kept);
  const choices = deskForm.fields
    .filter(({ type }) => type === 'multi')
    .map(field => [field.key, stillOffered(field, listAt(values, field.key))]);
  return {
    ...values,
    ...Object.fromEntries(choices),
    v: empty.v,
    savedAt,
    scores: readScores(stored.scores),
  };
}

export function genericRemembers(deskForm: DeskForm, values: DeskValues): boolean {
  const presetUnits = [...deskForm.common, ...deskForm.fields].flatMap(({ selKey, selDefault }) =>
    selDefault ? [selKey] : [],
  );
  const notOfThePatient = ['v', 'dept', 'savedAt', 'scores', ...presetUnits];
  return Object.keys(values).some(
    key =>
      !notOfThePatient.includes(key) && (values[key] === true || listAt(values, key).length > 0 || textAt(values, key)),
  );
}
