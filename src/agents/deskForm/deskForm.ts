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

/** The service's description of an agent's patient form: its fields, their checks, and what is sent with a question. */

type ReadBy<Reader extends (json: unknown) => unknown> = NonNullable<ReturnType<Reader>>;

/** Reads a list. Undefined if it is missing or of the wrong type, because nearly every part of a form is optional. */
const list = <T>(read: Reader<T>) => maybe(listOf(read));
const texts = list(text);

/** Reads a table into a `Map`. A plain object would have an unwanted entry for the typed text "constructor". */
const table =
  <T>(read: Reader<T>) =>
  (json: unknown) =>
    isRecord(json) ? new Map(Object.entries(tableOf(read)(json))) : undefined;

/** `n` is the number of fetuses. Each fetus gets a field for its heart rate. */
const readOptionMembers = record({ key: text, label: text, n: number });

function readOption(json: unknown) {
  const { key, label, n } = readOptionMembers(isRecord(json) ? json : { label: json })!;
  return label ? { key, label, n } : undefined;
}

function readInput(json: unknown) {
  const { key, label } = readOptionMembers(isRecord(json) ? json : { key: json })!;
  return key ? { key, label: label || key } : undefined;
}

const readField = record(
  {
    key: text,
    type: text,
    label: asText,
    unit: text,
    hidden: flag,
    /** The fixed value of a "locked" field. */
    value: text,
    /** The longest number that fits in the field. */
    maxLen: number,
    /** The longest text that fits in a "text" field. */
    max: number,
    /** The longest text that the doctor can add to a chosen option. */
    textMax: number,
    /** The longest text that fits in the field 其他 (other). */
    otherMax: number,
    options: listOf(readOption),
    /** The key of the unit in a "number+select" field. */
    selKey: text,
    selBlank: flag,
    selDefault: text,
    /** If the option in `textWhen` is chosen, the doctor can add a text, which is stored under `textKey`. */
    textKey: text,
    textWhen: text,
    inputs: listOf(readInput),
    /** The option of a "multi" field that excludes all others, such as 无 (none). */
    exclusive: text,
    replacesCommon: text,
    visibleWhen: record({ sex: texts, ageDaysLt: number }),
    showWhen: record({ state: texts }),
    states: texts,
    note: text,
  },
  ['key'],
);

const readBlock = record({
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

const readWarning = record({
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

const readRule = record({
  /** The rule applies only while this field is visible. Default: the field with the rule's own key. */
  field: text,
  block: readBlock,
  /** An unreadable warning becomes an empty entry, because obstetric warnings are found by their position. */
  warn: list(json => readWarning(json) ?? {}),
  /** Only for the field with the patient's age: the days in each unit, such as 365 in 岁 (year). */
  toDays: table(number),
  unitDefault: text,
  inputs: texts,
  dDefault: number,
  maxLen: number,
});

const readPart = record({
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

const readSentence = record({
  head: text,
  partsJoin: text,
  scores: text,
  scoreItem: text,
  scoreItemUnit: text,
  scoresJoin: text,
  scoresMax: number,
  scoreNameMax: number,
  // Only in forms for which `isGenericForm` is true:
  order: texts,
  parts: table(readPart),
  // Only in obstetric forms:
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

const readParamSpec = record({
  name: text,
  /** The key of the form field whose value is sent as `name`. */
  from: text,
  /** The key of the check that the value must pass before it is sent with a question. Default: the value's own key. */
  rule: text,
  requires: text,
  map: table(maybeTextOrNumber),
  ageYears: flag,
  round: number,
});

const readFormMembers = record({
  agent: text,
  dept: text,
  store: record({ v: number }),
  clearAfterHours: number,
  common: listOf(readField),
  fields: listOf(readField),
  stateField: record({ label: text, options: list(readOption) }),
  rules: table(readRule),
  messages: record({ block: text, warn: text }),
  sentence: readSentence,
});

export const DEFAULT_CLEAR_HOURS = 12;

/** Reads the form for a patient's values that the service sent. Null if it is switched off or has no list of fields. */
export function asDeskForm(body: unknown) {
  const members = readFormMembers(body);
  if (!members || !isRecord(body) || body.enabled !== true || !Array.isArray(body.fields)) return null;
  const { clearAfterHours = 0, rules = new Map<string, FieldRule>(), sentence = {} } = members;
  // `params` says which values are sent with a question. It is a list or, in simple and obstetric forms, an object.
  const paramsIfList = listOf(readParamSpec)(body.params);
  const paramsIfObject = record({ sex: text, from: texts })(body.params);
  return {
    ...members,
    clearAfterHours: clearAfterHours > 0 ? clearAfterHours : DEFAULT_CLEAR_HOURS,
    rules,
    sentence,
    paramSpecs: paramsIfList,
    params: paramsIfObject ?? {},
  };
}

export type DeskForm = ReadBy<typeof asDeskForm>;
export type DeskField = ReadBy<typeof readField>;
export type FieldRule = ReadBy<typeof readRule>;
export type Warning = ReadBy<typeof readWarning>;
export type SentencePart = ReadBy<typeof readPart>;
export type ParamSpec = ReadBy<typeof readParamSpec>;

export const isObstetricForm = ({ sentence }: DeskForm) => Boolean(sentence.preg);

const GENERIC_TYPES = ['select', 'select+text', 'number+select', 'pair', 'check'];

/**
 * True if the service says for each field how its value is put into words for the agent. For other forms, such as the
 * obstetric one, the app's own code does this.
 */
export function isGenericForm(deskForm: DeskForm): boolean {
  const sentenceParts = [...(deskForm.sentence.parts?.values() ?? [])];
  const hasGenericPart = sentenceParts.some(({ kind }) => kind !== undefined);
  const hasGenericField = deskForm.fields.some(({ type = '' }) => GENERIC_TYPES.includes(type));
  return !isObstetricForm(deskForm) && (hasGenericPart || hasGenericField);
}

export const optionLabels = (field: DeskField | undefined) => field?.options.map(({ label }) => label) ?? [];

export const inputKeys = (field: DeskField) => field.inputs.map(({ key }) => key);

export const findField = (deskForm: DeskForm, key: string) => deskForm.fields.find(field => field.key === key);
