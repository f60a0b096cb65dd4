import { withoutUndefined } from '#/bedside/numbers/decimal';
import { dayNumber, dayText } from '#/tools/kit/calendar';
import { type Issues, isBlocked } from './checks';
import { type DeskField, type DeskForm, fieldOf, labelsOf } from './deskForm';
import { type DeskValues, listAt, numberTextAt, textAt, withoutTrailingZeros } from './deskValues';
import { FETUS_LETTERS, fetuses, obstetricVisible } from './obstetricDesk';
import { fill, headSentence } from './templates';

const DEFAULT_TEMPLATES = {
  age: '{age} 岁',
  postModeDay: '{mode}后第 {day} 天',
  postMode: '{mode}后',
  postDay: '产后第 {day} 天',
  gpa: 'G{g}P{p}',
  gpaA: 'G{g}P{p}A{a}',
  bp: 'BP {sbp}/{dbp} mmHg',
  sbpOnly: '收缩压 {sbp} mmHg',
  fetusOnly: '{label}',
  fetus1: '{label}，胎心 {fhr} 次/分',
  fetusN: '{label}，胎心 {list} 次/分',
  fetusItem: '{k} {fhr}',
  fetusItemJoin: '、',
  dilation: '宫口 {cm} cm',
  laborJoin: '，',
  risks: '合并：{list}',
  risksJoin: '、',
  lmp: 'LMP {lmp}',
};

function deskToTell(deskForm: DeskForm, values: DeskValues, issues: Issues) {
  const visible = obstetricVisible(deskForm, values);
  return {
    deskForm,
    values,
    issues,
    templates: { ...DEFAULT_TEMPLATES, ...withoutUndefined(deskForm.sentence) },
    shown: (field: string) => visible.includes(field),
    /** A value as it is written; empty when it is not filled in or is blocked. */
    told: (key: string, issue = key) => (isBlocked(issues, issue) ? '' : numberTextAt(values, key)),
  };
}

type Desk = ReturnType<typeof deskToTell>;

function pregnancy({ templates, shown, told }: Desk) {
  const w = shown('ga') && told('gaW', 'ga');
  return w ? fill(templates.preg, { w, d: told('gaD', 'ga') || 0 }) : templates.pregNoGa;
}

function postpartum({ deskForm, values, templates, told }: Desk) {
  const mode = labelsOf(fieldOf(deskForm, 'post')).find(label => label === values.delivery);
  const day = told('ppDay');
  if (mode) return fill(day ? templates.postModeDay : templates.postMode, { mode, day });
  return day ? fill(templates.postDay, { day }) : templates.post;
}

function state(desk: Desk) {
  const { state } = desk.values;
  if (state === 'preg') return pregnancy(desk);
  if (state === 'post') return postpartum(desk);
  return state === 'nonpreg' && desk.templates.nonpreg;
}

function gravidity({ templates, told }: Desk) {
  const [g, p, a = ''] = ['g', 'p', 'a'].map(key => told(key, 'gpa'));
  return g && fill(a ? templates.gpaA : templates.gpa, { g, p: p || 0, a });
}

function pressure({ templates, told }: Desk) {
  const sbp = told('sbp', 'bp');
  const dbp = told('dbp', 'bp');
  return sbp && fill(dbp ? templates.bp : templates.sbpOnly, { sbp, dbp });
}

function fetalHearts({ deskForm, values, issues, templates }: Desk) {
  const { option, rates } = fetuses(deskForm, values);
  if (!option) return undefined;
  const { label } = option;
  const heard = rates
    .map((rate, slot) => ({
      k: FETUS_LETTERS[slot]!,
      fhr: isBlocked(issues, `fhr${slot}`) ? '' : withoutTrailingZeros(rate.trim()),
    }))
    .filter(({ fhr }) => fhr);
  if (!heard[0]) return fill(templates.fetusOnly, { label });
  if (rates.length === 1) return fill(templates.fetus1, { label, fhr: heard[0].fhr });
  return fill(templates.fetusN, {
    label,
    list: heard.map(rate => fill(templates.fetusItem, rate)).join(templates.fetusItemJoin),
  });
}

function labor({ values, templates, told }: Desk) {
  const cm = told('dilation');
  return [values.contractions && templates.contractions, cm && fill(templates.dilation, { cm })]
    .filter(Boolean)
    .join(templates.laborJoin);
}

function risks({ deskForm, values, templates }: Desk) {
  const offered = labelsOf(fieldOf(deskForm, 'risks'));
  const other = textAt(values, 'riskOther').slice(0, deskForm.rules.get('riskOther')?.maxLen);
  const all = [...listAt(values, 'risks').filter(risk => offered.includes(risk)), other].filter(Boolean);
  return all.length > 0 && fill(templates.risks, { list: all.join(templates.risksJoin) });
}

function lastPeriod({ templates, told }: Desk) {
  const lmp = told('lmp');
  const day = dayNumber(lmp);
  return lmp && fill(templates.lmp, { lmp: Number.isNaN(day) ? lmp : dayText(day) });
}

/** By the field that must be visible, in the order of the sentence. */
const FIELD_PARTS = { gpa: gravidity, bp: pressure, fetus: fetalHearts, labor, risks, lmp: lastPeriod };

const partsOf = (desk: Desk): string[] =>
  [state(desk), ...Object.entries(FIELD_PARTS).map(([field, write]) => desk.shown(field) && write(desk))].flatMap(
    part => part || [],
  );

/** All that the desk holds besides the age. Without the issues also what is blocked, as typed. */
export const obstetricEntries = (deskForm: DeskForm, values: DeskValues, issues: Issues): string[] =>
  partsOf(deskToTell(deskForm, values, issues));

export function obstetricSentence(deskForm: DeskForm, values: DeskValues, issues: Issues): string {
  const desk = deskToTell(deskForm, values, issues);
  const age = desk.told('age');
  const parts = [age && fill(desk.templates.age, { age }), desk.templates.sex, ...partsOf(desk)].flatMap(
    part => part || [],
  );
  return textAt(values, 'state') || parts.length >= 2 ? headSentence(parts, deskForm.sentence) : '';
}

function plainField({ key, type, label, unit }: DeskField, values: DeskValues): string {
  if (type === 'bp') {
    const sbp = numberTextAt(values, 'sbp');
    const dbp = numberTextAt(values, 'dbp');
    return sbp && `${dbp ? `BP ${sbp}/${dbp}` : `收缩压 ${sbp}`} ${unit || 'mmHg'}`;
  }
  const chosen = listAt(values, key).join('、');
  if (type === 'multi') return chosen && `${label}：${chosen}`;
  const value = textAt(values, key);
  return value && [label, value, unit].filter(Boolean).join(' ');
}

/** A plain form has no templates for its fields: they are listed by their labels. */
export function plainSentence(deskForm: DeskForm, values: DeskValues, issues: Issues): string {
  const { shown, told } = deskToTell(deskForm, values, issues);
  const fields = deskForm.fields.filter(({ key }) => shown(key) && !isBlocked(issues, key));
  const parts = [told('age') && `${told('age')} 岁`, ...fields.map(field => plainField(field, values))];
  return headSentence(parts.filter(Boolean), deskForm.sentence.head ? deskForm.sentence : {});
}
