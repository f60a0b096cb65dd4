import { fieldIssues, visibleKeys } from '#/agents/deskForm/anyDeskForm';
import { type Issues, isBlocked } from '#/agents/deskForm/checks';
import type { DeskField, DeskForm } from '#/agents/deskForm/deskForm';
import { type DeskValues, isScore, listAt, textAt } from '#/agents/deskForm/deskValues';
import { obstetricEntries } from '#/agents/deskForm/obstetricSentence';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { MINIMAL_DESK_KEYS, SEX_LABEL, sexOf, shiftParams } from './minimalDesk';
import { elapsedText, type OnsetClause } from './onset';

export const NO_PATIENT = '未填写患者信息';

const ONSET = '发病';
const UNSPOKEN_UNITS = ['岁/月/天', '周+天', '分', 'mmHg', '次/分', 'mmol/L'];

function sexBit(value: string): string {
  const sex = sexOf(value);
  return sex ? SEX_LABEL[sex] : value;
}

function pressureBit(values: DeskValues): string {
  const sbp = textAt(values, 'sbp');
  const dbp = textAt(values, 'dbp');
  return sbp && (dbp ? `${sbp}/${dbp}` : `收缩压 ${sbp}`);
}

function shortUnit(unit = ''): string {
  if (unit === '小时') return 'h';
  return unit.length > 3 || UNSPOKEN_UNITS.includes(unit) ? '' : unit;
}

function summaryPiece(field: DeskField, values: DeskValues): string {
  const { key, type, label } = field;
  const value = textAt(values, key);
  const inputs = field.inputs.map(input => ({ ...input, typed: textAt(values, input.key) }));
  if (field.hidden) return '';
  if (type === 'sex' || key === 'sex') return sexBit(value || textAt(values, 'sex'));
  if (type === 'bp') return pressureBit(values);
  if (type === 'check') return values[key] === true ? label : '';
  if (type === 'multi') return listAt(values, key).join('/');
  if (type === 'pair') return inputs.flatMap(({ label, typed }) => (typed ? `${label} ${typed}` : [])).join(' ');
  if (type === 'weekday')
    return inputs[0]?.typed
      ? `${label} ${joinNonEmpty(
          '+',
          inputs.map(({ typed }) => typed),
        )} 周`
      : '';
  if (!value || value === 'true' || value === 'false') return '';
  const suffix = textAt(values, field.selKey) || shortUnit(field.unit);
  if (key === 'age' || field.replacesCommon === 'age' || label === '年龄') return value + (suffix || '岁');
  return `${label.startsWith(ONSET) ? ONSET : label} ${value}${suffix.length <= 2 ? suffix : ''}`;
}

function formBits(deskForm: DeskForm, values: DeskValues, issues: Issues): string[] {
  const visible = visibleKeys(deskForm, values);
  const counts = ({ key }: { key: string }) => !isBlocked(issues, key);
  const piecesOf = (fields: readonly DeskField[]) =>
    fields.filter(counts).map(field => summaryPiece({ ...field, inputs: field.inputs.filter(counts) }, values));
  const rest = deskForm.sentence.preg
    ? obstetricEntries(deskForm, values, issues)
    : piecesOf(deskForm.fields.filter(({ key }) => visible.includes(key)));
  return [...piecesOf(deskForm.common), ...rest];
}

function minimalBits(values: DeskValues): string[] {
  const age = textAt(values, 'age');
  const sex = sexOf(values.sex);
  const cr = textAt(values, 'cr');
  return [age && `${age}岁`, sex ? SEX_LABEL[sex] : '', cr && `肌酐 ${cr}`, pressureBit(values)];
}

/** The minimal desk without what is implausible. */
function plausible(values: DeskValues): DeskValues {
  const params = shiftParams(values);
  return { ...values, ...Object.fromEntries(MINIMAL_DESK_KEYS.flatMap(key => (key in params ? [] : [[key, '']]))) };
}

/** The line of the collapsed desk: all that was typed or, if `onlySent`, what goes along with a question. */
export function deskSummary(deskForm: DeskForm | null, values: DeskValues, onlySent = false): string {
  const issues: Issues = onlySent && deskForm ? fieldIssues(deskForm, values) : new Map();
  const scores = values.scores.filter(isScore).map(({ name, value }) => `${name} ${value}`);
  const all = [
    ...(deskForm ? formBits(deskForm, values, issues) : minimalBits(onlySent ? plausible(values) : values)),
    ...scores,
  ];
  const bits = [...new Set(all.map(bit => bit.trim()).filter(Boolean))];
  const [first = '', second, ...rest] = bits;
  const ageAndSex = /^\d+(?:\.\d+)?岁$/.test(first) && (second === SEX_LABEL.M || second === SEX_LABEL.F);
  return (ageAndSex ? [`${first} ${second}`, ...rest] : bits).join(' · ') || NO_PATIENT;
}

/** Adds the time since the onset, unless a field of the desk form tells it already. */
export function withOnset(summary: string, clause: OnsetClause | null): string {
  if (!clause || summary.includes(ONSET)) return summary;
  return summary === NO_PATIENT ? elapsedText(clause) : `${summary} · ${elapsedText(clause)}`;
}
