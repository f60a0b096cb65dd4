import {
  asText,
  maybeFlag as flag,
  isRecord,
  listOf,
  maybe,
  maybeTextOrNumber,
  maybeNumber as number,
  type Reader,
  recordOf as record,
  tableOf,
  maybeText as text,
} from '#/core/state/json';

/** The service's description of an agent's patient desk: its fields, their checks, its sentence and parameters. */

type Read<Reader extends (json: unknown) => unknown> = NonNullable<ReturnType<Reader>>;

/** Nearly everything in a desk form may be left out, and what has another shape counts as left out. */
const list = <T>(read: Reader<T>) => maybe(listOf(read));
const texts = list(text);

/** A map, since its keys meet what the doctor types. */
const table =
  <T>(read: Reader<T>) =>
  (json: unknown) =>
    isRecord(json) ? new Map(Object.entries(tableOf(read)(json))) : undefined;

/** `n` is the number of fetal heart rates that the option asks for. */
const optionMembers = record({ key: text, label: text, n: number });
function option(json: unknown) {
  const { key, label, n } = optionMembers(isRecord(json) ? json : { label: json })!;
  return label ? { key, label, n } : undefined;
}

function input(json: unknown) {
  const { key, label } = optionMembers(isRecord(json) ? json : { key: json })!;
  return key ? { key, label: label || key } : undefined;
}

const field = record(
  {
    key: text,
    type: text,
    label: asText,
    unit: text,
    hidden: flag,
    /** What a "locked" entry stands for. */
    value: text,
    /** The characters of a number box, a text box, the extra text of a select and the further risk. */
    maxLen: number,
    max: number,
    textMax: number,
    otherMax: number,
    options: listOf(option),
    /** The unit select of a "number+select". */
    selKey: text,
    selBlank: flag,
    selDefault: text,
    /** The extra text of a "select+text", and the option that asks for it. */
    textKey: text,
    textWhen: text,
    inputs: listOf(input),
    /** The option of a "multi" that excludes the others. */
    exclusive: text,
    replacesCommon: text,
    visibleWhen: record({ sex: texts, ageDaysLt: number }),
    showWhen: record({ state: texts }),
    states: texts,
    note: text,
  },
  ['key'],
);

const block = record({
  min: number,
  max: number,
  numeric: flag,
  integer: flag,
  integerUnlessUnit: texts,
  daysGte: number,
  maxLen: number,
  sbpMin: number,
  sbpMax: number,
  dbpMin: number,
  dbpMax: number,
  dbpRequiresSbp: flag,
  dbpLtSbp: flag,
  wMin: number,
  wMax: number,
  dMin: number,
  dMax: number,
  gMinInStates: record({ states: texts, min: number }),
  pLeG: flag,
  pPlusALeG: flag,
});

const warning = record({
  msg: text,
  lt: number,
  lte: number,
  gt: number,
  gte: number,
  daysLt: number,
  byAge: list(record({ ageDaysLt: number, gte: number })),
  sbpLt: number,
  sbpGte: number,
  dbpGte: number,
  totalDaysLt: number,
  totalDaysGte: number,
  gGte: number,
  gaTotalDaysLt: number,
  olderThanDays: number,
});

const rule = record({
  /** The field whose visibility switches the rule on, where that is not the rule's own key. */
  field: text,
  block,
  /** An obstetric warning is known by its position, so an unreadable one keeps its place. */
  warn: list(json => warning(json) ?? {}),
  /** Days per unit; the first rule that has it defines the patient's age. */
  toDays: table(number),
  unitDefault: text,
  inputs: texts,
  dDefault: number,
  maxLen: number,
});

const part = record({
  kind: text,
  from: text,
  text,
  in: texts,
  map: table(text),
  other: record({ value: text, key: text, max: number, text }),
  sel: record({ key: text, map: table(text), text, only: text }),
  unit: record({ key: text, default: text, text: table(text) }),
  sbpOnly: text,
  items: list(record({ from: text, text })),
  join: text,
  none: text,
  noneText: text,
  noneOnlyAlone: flag,
});

const sentence = record({
  head: text,
  partsJoin: text,
  scores: text,
  scoreItem: text,
  scoreItemUnit: text,
  scoresJoin: text,
  scoresMax: number,
  scoreNameMax: number,
  // The generic dialect.
  order: texts,
  parts: table(part),
  // The obstetric dialect.
  age: text,
  sex: text,
  preg: text,
  pregNoGa: text,
  postModeDay: text,
  postMode: text,
  postDay: text,
  post: text,
  nonpreg: text,
  gpa: text,
  gpaA: text,
  bp: text,
  sbpOnly: text,
  fetusOnly: text,
  fetus1: text,
  fetusN: text,
  fetusItem: text,
  fetusItemJoin: text,
  contractions: text,
  dilation: text,
  laborJoin: text,
  risks: text,
  risksJoin: text,
  lmp: text,
});

const paramSpec = record({
  name: text,
  from: text,
  /** The issue that holds the parameter back, where that is not the one of `from`. */
  rule: text,
  requires: text,
  map: table(maybeTextOrNumber),
  ageYears: flag,
  round: number,
});

const formMembers = record({
  agent: text,
  dept: text,
  store: record({ v: number }),
  clearAfterHours: number,
  common: list(field),
  fields: list(field),
  stateField: record({ label: text, options: list(option) }),
  rules: table(rule),
  messages: record({ block: text, warn: text }),
  sentence,
});

export const DEFAULT_CLEAR_HOURS = 12;

/** The desk form in a body that the service sent; null when it is switched off or has no list of fields. */
export function asDeskForm(body: unknown) {
  if (!isRecord(body) || body.enabled !== true || !Array.isArray(body.fields)) return null;
  const members = formMembers(body)!;
  const {
    clearAfterHours = 0,
    common = [],
    fields = [],
    rules = new Map<string, FieldRule>(),
    sentence = {},
  } = members;
  return {
    ...members,
    clearAfterHours: clearAfterHours > 0 ? clearAfterHours : DEFAULT_CLEAR_HOURS,
    common,
    fields,
    rules,
    sentence,
    /** A list in the generic dialect, an object in the others. */
    paramSpecs: listOf(paramSpec)(body.params),
    params: record({ sex: text, from: texts })(body.params) ?? {},
  };
}

export type DeskForm = Read<typeof asDeskForm>;
export type DeskField = Read<typeof field>;
export type FieldRule = Read<typeof rule>;
export type SentencePart = Read<typeof part>;
export type ParamSpec = Read<typeof paramSpec>;

const GENERIC_TYPES = ['select', 'select+text', 'number+select', 'pair', 'check'];

/** A desk form that is not generic is obstetric when it has the template `preg`, else plain. */
export function isGenericForm(deskForm: DeskForm): boolean {
  if (deskForm.sentence.preg) return false;
  const parts = [...(deskForm.sentence.parts?.values() ?? [])];
  return (
    parts.some(({ kind }) => kind !== undefined) ||
    deskForm.fields.some(({ type = '' }) => GENERIC_TYPES.includes(type))
  );
}

export const labelsOf = (field: DeskField | undefined) => field?.options.map(({ label }) => label) ?? [];

export const inputKeys = (field: DeskField) => field.inputs.map(({ key }) => key);

export const fieldOf = (deskForm: DeskForm, key: string) => deskForm.fields.find(field => field.key === key);
