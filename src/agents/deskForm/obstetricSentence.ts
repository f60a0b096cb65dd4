/*
 * Puts the values of a form into the Chinese text that describes the patient. `sentenceSource`
 * bundles the values, their issues, the templates and two helpers; each writer takes this bundle
 * and returns its text, or something falsy that is dropped later. `obstetricSentence` adds age and
 * sex to these parts, while `obstetricEntries` returns them without. `plainSentence` builds its
 * text from the field labels instead. The issues must come from the same values, because a blocked
 * value is left out on their word.
 */
import { withoutUndefined } from '#/bedside/numbers/decimal';
import { dayNumber, dayText } from '#/tools/kit/calendar';
import { type Issues, isBlocked } from './checks';
import { type DeskField, type DeskForm, findField, optionLabels } from './deskForm';
import { type DeskValues, listAt, numberTextAt, textAt, withoutTrailingZeros } from './deskValues';
import { FETUS_LETTERS, fetuses, obstetricVisible } from './obstetricDesk';
import { fill, patientSentence } from './templates';

/**
 * Stands in for wording that the form doesn't send. Some templates, such as `preg`, `post`,
 * `nonpreg`, `contractions` and `sex`, have no default, so their part is missing from the text
 * unless the form supplies them.
 */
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

/**
 * The form's templates are spread over the defaults. A spread also copies keys that hold
 * undefined, which would wipe out a default, hence `withoutUndefined`.
 */
function sentenceSource(deskForm: DeskForm, values: DeskValues, issues: Issues) {
  const visible = obstetricVisible(deskForm, values);
  return {
    deskForm,
    values,
    issues,
    templates: { ...DEFAULT_TEMPLATES, ...withoutUndefined(deskForm.sentence) },
    isVisible: (field: string) => visible.includes(field),
    /** The typed value of `key`, or empty if its check failed. `sbp` and `dbp` share a check with the key "bp". */
    usableText: (key: string, checkedField = key) => (isBlocked(issues, checkedField) ? '' : numberTextAt(values, key)),
  };
}

type SentenceSource = ReturnType<typeof sentenceSource>;

/**
 * The weeks decide: without them, typed days are ignored and the text without a gestation is used.
 * Weeks alone get 0 days, so 32 gives w = 32 and d = 0.
 */
function pregnancyText({ templates, isVisible, usableText }: SentenceSource) {
  const w = isVisible('ga') && usableText('gaW', 'ga');
  return w ? fill(templates.preg, { w, d: usableText('gaD', 'ga') || 0 }) : templates.pregNoGa;
}

/**
 * The mode of delivery counts only if the form offers it. Mode and day can each be missing, which
 * makes four wordings: 顺产 with day 3 gives "顺产后第 3 天" by default, and day 3 alone "产后第 3 天".
 */
function postpartumText({ deskForm, values, templates, usableText }: SentenceSource) {
  const mode = optionLabels(findField(deskForm, 'post')).find(label => label === values.delivery);
  const day = usableText('ppDay');
  if (mode) return fill(day ? templates.postModeDay : templates.postMode, { mode, day });
  return day ? fill(templates.postDay, { day }) : templates.post;
}

function stateText(source: SentenceSource) {
  const { state } = source.values;
  if (state === 'preg') return pregnancyText(source);
  if (state === 'post') return postpartumText(source);
  return state === 'nonpreg' && source.templates.nonpreg;
}

/**
 * The three numbers share one check, so if it blocks, all of them are left out. Missing births are
 * written as 0, while missing abortions drop the A: 2 pregnancies alone give "G2P0" by default.
 */
function gravidityText({ templates, usableText }: SentenceSource) {
  const [g, p, a = ''] = ['g', 'p', 'a'].map(key => usableText(key, 'gpa'));
  return g && fill(a ? templates.gpaA : templates.gpa, { g, p: p || 0, a });
}

/**
 * A systolic value can stand alone, a diastolic one can't: without `sbp` there is no text.
 */
function pressureText({ templates, usableText }: SentenceSource) {
  const sbp = usableText('sbp', 'bp');
  const dbp = usableText('dbp', 'bp');
  return sbp && fill(dbp ? templates.bp : templates.sbpOnly, { sbp, dbp });
}

function fetusText({ deskForm, values, issues, templates }: SentenceSource) {
  const { option, rates } = fetuses(deskForm, values);
  if (!option) return undefined;
  const { label } = option;
  // Letters are assigned before empty rates are filtered out, so each rate keeps the letter of its
  // fetus. If the second of three is missing, the default list reads "A 140、C 150".
  const typedRates = rates
    .map((rate, slot) => ({
      k: FETUS_LETTERS[slot]!,
      fhr: isBlocked(issues, `fhr${slot}`) ? '' : withoutTrailingZeros(rate.trim()),
    }))
    .filter(({ fhr }) => fhr);
  if (!typedRates[0]) return fill(templates.fetusOnly, { label });
  // The number of fetuses counts here, not that of typed rates: twins with a single rate still get
  // its letter.
  if (rates.length === 1) return fill(templates.fetus1, { label, fhr: typedRates[0].fhr });
  return fill(templates.fetusN, {
    label,
    list: typedRates.map(rate => fill(templates.fetusItem, rate)).join(templates.fetusItemJoin),
  });
}

function laborText({ values, templates, usableText }: SentenceSource) {
  const cm = usableText('dilation');
  return [values.contractions && templates.contractions, cm && fill(templates.dilation, { cm })]
    .filter(Boolean)
    .join(templates.laborJoin);
}

function riskText({ deskForm, values, templates }: SentenceSource) {
  const offered = optionLabels(findField(deskForm, 'risks'));
  const chosen = listAt(values, 'risks').filter(risk => offered.includes(risk));
  // Without a `maxLen` the end of the slice is undefined, which keeps the whole text.
  const other = textAt(values, 'riskOther').slice(0, deskForm.rules.get('riskOther')?.maxLen);
  const risks = [...chosen, other].filter(Boolean);
  return risks.length > 0 && fill(templates.risks, { list: risks.join(templates.risksJoin) });
}

/**
 * A date that gives no day number is written as it was typed.
 */
function lastPeriodText({ templates, usableText }: SentenceSource) {
  const lmp = usableText('lmp');
  const day = dayNumber(lmp);
  return lmp && fill(templates.lmp, { lmp: Number.isNaN(day) ? lmp : dayText(day) });
}

/** The functions that describe the patient to the agent, each for one field. The description keeps this order. */
const WRITER_BY_FIELD = {
  gpa: gravidityText,
  bp: pressureText,
  fetus: fetusText,
  labor: laborText,
  risks: riskText,
  lmp: lastPeriodText,
};

/**
 * The state comes first, then the fields in the order of `WRITER_BY_FIELD`. A hidden field is
 * skipped even if it still holds a value typed under another state. The `flatMap` drops false,
 * undefined and empty parts.
 */
function partsWithoutAgeAndSex(source: SentenceSource): string[] {
  const fieldParts = Object.entries(WRITER_BY_FIELD).map(([key, write]) => source.isVisible(key) && write(source));
  return [stateText(source), ...fieldParts].flatMap(part => part || []);
}

/** Describes the patient in short texts, without age and sex. Leaves out values that `issues` marks as impossible. */
export const obstetricEntries = (deskForm: DeskForm, values: DeskValues, issues: Issues): string[] =>
  partsWithoutAgeAndSex(sentenceSource(deskForm, values, issues));

/**
 * Until a state is chosen no other field is visible, so there can be two parts only if both age
 * and sex have a text. Once it is chosen, a single part is enough.
 */
export function obstetricSentence(deskForm: DeskForm, values: DeskValues, issues: Issues): string {
  const source = sentenceSource(deskForm, values, issues);
  const age = source.usableText('age');
  const ageAndSex = [age && fill(source.templates.age, { age }), source.templates.sex].flatMap(part => part || []);
  const parts = [...ageAndSex, ...partsWithoutAgeAndSex(source)];
  // In an obstetric form, every patient is a woman, so the sex alone is not worth a sentence.
  const saysEnough = textAt(values, 'state') !== '' || parts.length >= 2;
  return saysEnough ? patientSentence(parts, deskForm.sentence) : '';
}

function plainFieldText({ key, type, label, unit }: DeskField, values: DeskValues): string {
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

/** Describes the patient by each field's label, value and unit, because the service sent no wording for this form. */
export function plainSentence(deskForm: DeskForm, values: DeskValues, issues: Issues): string {
  const { isVisible, usableText } = sentenceSource(deskForm, values, issues);
  // Blocked fields must go before their text is made, because `plainFieldText` reads the values
  // without looking at the issues.
  const fields = deskForm.fields.filter(({ key }) => isVisible(key) && !isBlocked(issues, key));
  const parts = [usableText('age') && `${usableText('age')} 岁`, ...fields.map(field => plainFieldText(field, values))];
  // Without a `head`, the form's `partsJoin` is ignored too, so that both defaults of
  // `patientSentence` apply together.
  return patientSentence(parts.filter(Boolean), deskForm.sentence.head ? deskForm.sentence : {});
}
