/*
 * Turns a patient's typed values into one short Chinese line, such as an age, a sex and a blood
 * pressure joined by ' · '. `deskSummary` collects one text per field, either from the agent's own
 * form or from the standard fields, then adds the scores. An empty text means that there is
 * nothing to show, and such texts are dropped only at the end. `withOnset` can then add the time
 * since the symptoms began to the finished line.
 */
import { fieldIssues, visibleKeys } from '#/agents/deskForm/anyDeskForm';
import { type Issues, isBlocked } from '#/agents/deskForm/checks';
import { type DeskField, type DeskForm, isObstetricForm } from '#/agents/deskForm/deskForm';
import { type DeskValues, hasNameAndValue, listAt, textAt } from '#/agents/deskForm/deskValues';
import { obstetricEntries } from '#/agents/deskForm/obstetricSentence';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { MINIMAL_DESK_KEYS, SEX_LABEL, sexOf, shiftParams } from './minimalDesk';
import { elapsedText, type OnsetClause } from './onset';

/**
 * `withOnset` compares a summary with this exact text to learn that it is empty, so the text must
 * reach it unchanged.
 */
export const NO_PATIENT = '未填写患者信息';

const NO_ISSUES: Issues = new Map();
/**
 * Labels are shortened to this word, and `withOnset` searches for it. If the two differed, the
 * onset could appear twice.
 */
const ONSET = '发病';
/**
 * The length limit alone would let some of these through: '分' has one character and '次/分' has
 * three.
 */
const OMITTED_UNITS = ['岁/月/天', '周+天', '分', 'mmHg', '次/分', 'mmol/L'];
/**
 * A unit of three characters passes this first limit, so an age keeps it. Other values then drop
 * it, because their limit is two.
 */
const MAX_AGE_UNIT_LENGTH = 3;
const MAX_UNIT_LENGTH = 2;

function sexText(value: string): string {
  const sex = sexOf(value);
  return sex ? SEX_LABEL[sex] : value;
}

/**
 * A systolic value alone gets a label, as in '收缩压 120', because a single number would be unclear.
 * A diastolic value alone gives an empty text.
 */
function pressureText(values: DeskValues): string {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  return sbp && (dbp ? `${sbp}/${dbp}` : `收缩压 ${sbp}`);
}

function shortUnit(unit = ''): string {
  if (unit === '小时') return 'h';
  return unit.length > MAX_AGE_UNIT_LENGTH || OMITTED_UNITS.includes(unit) ? '' : unit;
}

/** One field's part of the summary. Empty if the field is empty. */
function fieldText(field: DeskField, values: DeskValues): string {
  const { key, type, label } = field;
  const value = textAt(values, key);
  const inputs = field.inputs.map(input => ({ ...input, typed: textAt(values, input.key) }));
  if (field.hidden) return '';
  // A form may store the sex under another key, so the standard key is the fallback.
  if (type === 'sex' || key === 'sex') return sexText(value || textAt(values, 'sex'));
  if (type === 'bp') return pressureText(values);
  if (type === 'check') return values[key] === true ? label : '';
  if (type === 'multi') return listAt(values, key).join('/');
  if (type === 'pair') return inputs.flatMap(input => (input.typed ? `${input.label} ${input.typed}` : [])).join(' ');
  const isWeeksAndDays = type === 'weekday';
  if (isWeeksAndDays) {
    const weeksAndDays = inputs.map(({ typed }) => typed);
    // Days without weeks give no text. Weeks '12' and days '3' give '12+3 周' after the label.
    return weeksAndDays[0] ? `${label} ${joinNonEmpty('+', weeksAndDays)} 周` : '';
  }
  const isCheckboxValue = value === 'true' || value === 'false';
  return value && !isCheckboxValue ? valueWithUnit(field, value, textAt(values, field.selKey)) : '';
}

function valueWithUnit({ key, label, ...field }: DeskField, value: string, chosenUnit: string): string {
  // A unit chosen by the doctor takes priority and skips `shortUnit`, so it is never replaced by
  // the field's own unit.
  const unit = chosenUnit || shortUnit(field.unit);
  const isAge = key === 'age' || field.replacesCommon === 'age' || label === '年龄';
  // An age needs no label. '70' without a unit becomes '70岁', and '5' with '月' becomes '5月'.
  if (isAge) return value + (unit || '岁');
  const shortLabel = label.startsWith(ONSET) ? ONSET : label;
  return `${shortLabel} ${value}${unit.length <= MAX_UNIT_LENGTH ? unit : ''}`;
}

/**
 * Impossible values are removed at two levels: whole fields, and single inputs within a field, so
 * that one bad input doesn't hide the other. Obstetric forms build their own entries and return
 * before the visible fields are looked up.
 */
function formTexts(deskForm: DeskForm, values: DeskValues, issues: Issues): string[] {
  const isPossible = ({ key }: { key: string }) => !isBlocked(issues, key);
  const withPossibleInputs = (field: DeskField) => ({ ...field, inputs: field.inputs.filter(isPossible) });
  const textsOf = (fields: readonly DeskField[]) =>
    fields.filter(isPossible).map(field => fieldText(withPossibleInputs(field), values));
  const commonTexts = textsOf(deskForm.common);
  if (isObstetricForm(deskForm)) return [...commonTexts, ...obstetricEntries(deskForm, values, issues)];
  const visible = visibleKeys(deskForm, values);
  return [...commonTexts, ...textsOf(deskForm.fields.filter(({ key }) => visible.includes(key)))];
}

function minimalDeskTexts(values: DeskValues): string[] {
  const age = textAt(values, 'age');
  const cr = textAt(values, 'cr');
  // Age comes first and sex second, because `deskSummary` joins them by position.
  return [age && `${age}岁`, sexText(textAt(values, 'sex')), cr && `肌酐 ${cr}`, pressureText(values)];
}

/** Empties implausible values. They are not sent with a question, so the summary of what is sent must not show them. */
function withoutImplausible(values: DeskValues): DeskValues {
  const plausibleParams = shiftParams(values);
  // Empty fields may be counted here too, which does no harm, because they are only emptied again.
  const implausibleKeys = MINIMAL_DESK_KEYS.filter(key => !(key in plausibleParams));
  return { ...values, ...Object.fromEntries(implausibleKeys.map(key => [key, ''])) };
}

function patientTexts(deskForm: DeskForm | null, patientValues: DeskValues, onlyPlausibleValues: boolean): string[] {
  if (deskForm) {
    const issues = onlyPlausibleValues ? fieldIssues(deskForm, patientValues) : NO_ISSUES;
    return formTexts(deskForm, patientValues, issues);
  }
  return minimalDeskTexts(onlyPlausibleValues ? withoutImplausible(patientValues) : patientValues);
}

/** Sums up a patient's typed values in one line. `onlyPlausibleValues` leaves out values that can't be right. */
export function deskSummary(deskForm: DeskForm | null, patientValues: DeskValues, onlyPlausibleValues = false): string {
  const valueTexts = patientTexts(deskForm, patientValues, onlyPlausibleValues);
  const scoreTexts = patientValues.scores.filter(hasNameAndValue).map(({ name, value }) => `${name} ${value}`);
  // Trimming comes before the `Set`, so texts that differ only in outer spaces count as
  // duplicates. This matters if a common field and a form field give the same text.
  const texts = [...new Set([...valueTexts, ...scoreTexts].map(text => text.trim()).filter(Boolean))];
  const [first = '', second, ...others] = texts;
  // Only an age in years matches, such as '70岁' or '1.5岁'. It is then joined to the sex by a space
  // instead of a dot. For '5月' or a missing age, all texts are joined by dots.
  const beginsWithAgeAndSex = /^\d+(?:\.\d+)?岁$/.test(first) && (second === SEX_LABEL.M || second === SEX_LABEL.F);
  return (beginsWithAgeAndSex ? [`${first} ${second}`, ...others] : texts).join(' · ') || NO_PATIENT;
}

/** Adds the time since the onset of symptoms, unless the summary already has this time. */
export function withOnset(summary: string, clause: OnsetClause | null): string {
  if (!clause || summary.includes(ONSET)) return summary;
  return summary === NO_PATIENT ? elapsedText(clause) : `${summary} · ${elapsedText(clause)}`;
}
