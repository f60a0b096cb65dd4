/*
 * Turns the visible, usable values of a general form into one sentence about the patient, followed
 * by the scores. The form's definition gives the order of the parts and a template for each, and
 * the kind of a part selects the function that writes it. Issues are computed once and shared by
 * the writers, which leave out blocked values. A writer with nothing to say returns an empty
 * result, and that part disappears from the sentence.
 */
import { type Issues, isBlocked } from './checks';
import { type DeskForm, findField, type SentencePart } from './deskForm';
import { type DeskValues, listAt, numberTextAt, textAt, withoutTrailingZeros } from './deskValues';
import { openSet as visibleKeysOf } from './genericDesk';
import { genericIssues } from './genericIssues';
import { fill, patientSentence, scoreSentence } from './templates';

type Desk = { deskForm: DeskForm; values: DeskValues; issues: Issues };
/** Writes one part of the sentence about the patient. Empty or undefined if there is nothing to write. */
type PartWriter = (part: SentencePart, desk: Desk) => string | undefined;

function valueInWords({ from = '', map }: SentencePart, deskForm: DeskForm, typed: string): string {
  // A value that the map lacks is written as typed.
  if (map) return map.get(typed) ?? typed;
  const { type } = findField(deskForm, from) ?? deskForm.common.find(({ key }) => key === from) ?? {};
  return type === 'number' || type === 'number+select' ? withoutTrailingZeros(typed) : typed;
}

function withChosenUnit(value: string, unit: NonNullable<SentencePart['unit']>, values: DeskValues): string {
  const chosenUnit = textAt(values, unit.key) || unit.default || '';
  // With a template for 天, 3 becomes 出生 3 天; 月 has none in the tests' form, so 20 becomes 20 月.
  const template = unit.text?.get(chosenUnit);
  return template ? fill(template, { v: value }) : `${value} ${chosenUnit}`;
}

/** Writes what the doctor has typed beside the option 其他 (other). */
function writeExplanation({ key, max, text }: NonNullable<SentencePart['other']>, values: DeskValues): string {
  const explanation = textAt(values, key).slice(0, max);
  // If 其他 is chosen but nothing is typed beside it, the part is left out.
  return explanation && fill(text, { t: explanation });
}

/** Writes a typed value, together with the option that the doctor has selected beside it. */
const writeValue: PartWriter = (part, { deskForm, values, issues }) => {
  const { from, in: acceptedValues, other: otherOption, sel: optionBeside, unit } = part;
  const { only: optionTemplate, text: valueAndOptionTemplate, map: optionsInWords } = optionBeside ?? {};
  const typed = textAt(values, from);
  const option = textAt(values, optionBeside?.key);
  const isAccepted = !acceptedValues || acceptedValues.includes(typed);
  const hasUsableValue = typed && isAccepted && !isBlocked(issues, from);
  // The selected option can stand alone when the value is empty, not accepted or blocked. It is
  // then written as selected, without the wording from the map: 面罩, not 面罩吸氧.
  if (!hasUsableValue) return option && fill(optionTemplate, { sel: option });
  if (otherOption && typed === otherOption.value) return writeExplanation(otherOption, values);

  const value = valueInWords(part, deskForm, typed);
  // If there is a map but the option is not in it, the value is written alone: 95 with 空攛 gives
  // SpO₂ 95.
  const optionInWords = optionsInWords ? optionsInWords.get(option) : option;
  if (optionInWords) return fill(valueAndOptionTemplate, { v: value, sel: optionInWords });
  return unit ? withChosenUnit(value, unit, values) : fill(part.text, { v: value });
};

const writeCheck: PartWriter = ({ from = '', text }, { values }) => (values[from] === true ? text : undefined);

const writePressure: PartWriter = ({ from, text, sbpOnly }, { values, issues }) => {
  const sbp = numberTextAt(values, 'sbp');
  const dbp = numberTextAt(values, 'dbp');
  return sbp && !isBlocked(issues, from) ? fill(dbp ? text : sbpOnly, { sbp, dbp }) : undefined;
};

const writeList = ({ text, join }: SentencePart, entries: readonly string[]) =>
  entries.length > 0 ? fill(text, { list: entries.join(join || '、') }) : undefined;

const writePair: PartWriter = (part, { values, issues }) => {
  // Issues are looked up by the item's own key, so a blocked heart rate of 301 still leaves RR 40
  // in the sentence.
  const items = (part.items ?? []).filter(({ from }) => textAt(values, from) && !isBlocked(issues, from));
  return writeList(
    part,
    items.map(({ from, text }) => fill(text, { v: numberTextAt(values, from) })),
  );
};

const writeMulti: PartWriter = (part, { values }) => {
  const chosen = listAt(values, part.from).filter(Boolean);
  const findings = chosen.filter(label => label !== part.none);
  const isNoneChosen = findings.length < chosen.length;
  // When "none" is stored together with findings, `noneOnlyAlone` lets the findings win. Without
  // it, the text for "none" replaces them.
  const saysNone = isNoneChosen && !(part.noneOnlyAlone && findings.length > 0);
  return saysNone ? part.noneText : writeList(part, findings);
};

const writeWeeks: PartWriter = ({ from = '', text }, { deskForm, values, issues }) => {
  const [w, d] = (deskForm.rules.get(from)?.inputs ?? []).map(key => numberTextAt(values, key));
  // Missing days are shown as 0, although the check counts them with `dDefault`: week 36 reads
  // 36+0 but is checked as 255 days with a default of 3.
  return w && !isBlocked(issues, from) ? fill(text, { w, d: d || 0 }) : undefined;
};

/**
 * A part whose kind is not listed here has no writer and is skipped.
 */
const WRITER_BY_KIND = new Map<string | undefined, PartWriter>([
  ['value', writeValue],
  ['check', writeCheck],
  ['bp', writePressure],
  ['pair', writePair],
  ['multi', writeMulti],
  ['weekday', writeWeeks],
]);

export function genericSentence(deskForm: DeskForm, values: DeskValues): string {
  const { order: partKeys = [], parts, ...templates } = deskForm.sentence;
  const visibleKeys = visibleKeysOf(deskForm, values);
  const desk = { deskForm, values, issues: genericIssues(deskForm, values) };
  const writtenParts = partKeys.flatMap(partKey => {
    const part = parts?.get(partKey);
    // `from` must be the key of a field, not of one of its inputs: `bp` is found here, `sbp` would
    // not be.
    const isFieldVisible = visibleKeys.has(part?.from);
    if (!part || !isFieldVisible) return [];
    // `flatMap` drops the empty list, so an unwritten part leaves no stray separator.
    return WRITER_BY_KIND.get(part.kind)?.(part, desk) || [];
  });
  return patientSentence(writtenParts, templates) + scoreSentence(values.scores, templates);
}
