import { namedFigures } from '#/agents/ask/question/namedValues';
import type { AgentTurn } from '#/agents/ask/turns';
import { memoizeByObject } from '#/core/state/memoize';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { either, escapeRegExp } from '#/core/text/patterns';

type Question = Pick<AgentTurn, 'q' | 'params' | 'safety' | 'tools'>;

/** Values that doctors repeat in questions to say who is meant. Any other repeated value may be out of date. */
const SAYS_WHO_PATIENT_IS: readonly string[] = ['age', 'sex', 'weight', 'height'];

/**
 * Values that are more dangerous when they are high. In "昨天肌酐 90，今天复查 210" (creatinine 90 yesterday, 210 today), the
 * phone doesn't know which value is newer, so it ignores the lower one.
 */
const HIGHER_IS_WORSE: readonly string[] = ['cr', 'k'];

/** Vital signs. A pulse that a later question repeats may be a new measurement, unlike a repeated creatinine. */
const SIGNS: readonly string[] = ['temp', 'hr', 'rr', 'sbp', 'dbp', 'spo2', 'fio2', 'gcs'];
/**
 * Words which show that a vital sign in a question may be an old one: 昨 (yesterday), "平时：" (usual value), 测不 (not
 * measurable). "平时体健" (usually healthy) is excluded, because it gives no value.
 */
const COMPARES_TIMES = new RegExp(
  either(
    '昨|早上|入院时|(?<![目当提])前(?![列区])|旧|→|before|baseline|\\d.*(?:现在|now)|[测量]不',
    '(?:平时|平素|平日|上次|基线|目标)[:：,，()（）]',
  ),
  'is',
);
/**
 * Matches the text before a number in a list of vital signs, such as "T 38.2，P" before 112. "昨天 R 12" (yesterday) is
 * excluded, because this number is from another time.
 */
const SIGN_IN_LIST =
  '(?:^|[,.;:。、()\\n\\d%])(?:[次/分度床\\s]|°c|min|bpm|mmhg|现在|目前)*' +
  '(?:体温|脉搏|心率|呼吸|频率|血压|[吸血脉指]氧|氧?饱和度|浓度|[a-z]\\d?)+[\\s:]*(?:\\d+/)?';

/** Units of doses, flows, times and beds. A number with such a unit is surely no vital sign. */
const UNIT_OF_NO_SIGN = either(
  '(?:[mμu]?g(?!/d?l)|m?l|i?u|h|min)(?![a-z])',
  '(?:[毫微]?克(?!/)|毫?升|单位|分钟|小时|[天周年床]|个月)(?![高压不身旁边头])',
);
/** Any number that may be a vital sign, such as a pulse of 112. The 2 of "SpO2" and "NEWS2" is excluded. */
const POSSIBLE_SIGN = new RegExp(`(?<!o(?=[23])|news(?=2))\\d+(?:\\.\\d+)?(?!\\.?\\d|\\s*${UNIT_OF_NO_SIGN})`, 'g');

const numbersReadByPhone = memoizeByObject(({ q, safety }: Question) => namedFigures(q, safety?.weight));
const normalizedText = memoizeByObject(({ q }: Question) => spokenValuesToDigits(q.normalize('NFKC')).toLowerCase());

/** Returns all numbers for one value, such as the creatinine, that were sent with a question or read in its text. */
const valuesOf = (question: Question, param: string) => [
  question.params?.[param],
  question.tools?.params?.[param],
  ...(numbersReadByPhone(question)[param] ?? []),
];

/** True if the value in a question isn't new: the doctor has typed it before or written it in an earlier question. */
function isKnownValue(param: string, question: Question, earlierQuestions: readonly Question[]): boolean {
  const readValue = question.tools?.params?.[param];
  if (readValue === question.params?.[param]) return true;
  if (SAYS_WHO_PATIENT_IS.includes(param)) return false;
  return earlierQuestions.some(earlier => valuesOf(earlier, param).includes(readValue));
}

/** Returns the values for which the service and the phone have read the same number in a question. */
const paramsReadByBoth = (question: Question) =>
  Object.entries(question.tools?.params ?? {})
    .map(([param, value]) => ({ param, value }))
    .filter(({ param, value }) => numbersReadByPhone(question)[param]?.includes(Number(value)));

/** True if a question gives each value only once. If it gives two pulses, one of them may be an old one. */
function hasOneNumberForEachParam(question: Question): boolean {
  const numbersInText = (normalizedText(question).match(POSSIBLE_SIGN) ?? []).map(Number);
  const readValues = paramsReadByBoth(question).map(({ value }) => value);
  return numbersInText.length <= readValues.length && numbersInText.every(number => readValues.includes(number));
}

const MIN_NEW_SIGNS = 3;

/** True if a question gives a new set of vital signs. Then even a sign with the same number as before counts as new. */
function givesNewSetOfSigns(question: Question, earlierQuestions: readonly Question[]): boolean {
  const mayRepeatOldSigns = COMPARES_TIMES.test(question.q);
  if (mayRepeatOldSigns || !hasOneNumberForEachParam(question)) return false;
  const newSigns = paramsReadByBoth(question).filter(({ param }) => !isKnownValue(param, question, earlierQuestions));
  return newSigns.length >= MIN_NEW_SIGNS;
}

/** The question mentions the value, but gives no certain number: "血压测不出" (blood pressure not measurable). */
export const UNCERTAIN = null;
/** The question doesn't give the value, or only repeats the age or weight of the patient's form to say who is meant. */
export const NOT_STATED = undefined;

/** True if a question repeats the form's creatinine or potassium, but the service read a lower, maybe older number. */
function mayBeOlderThanTypedValue(param: string, { q, params, tools }: Question): boolean {
  const typedValue = params?.[param];
  const isLessDangerous = HIGHER_IS_WORSE.includes(param) && Number(tools?.params?.[param]) < Number(typedValue);
  if (!isLessDangerous) return false;
  // Finds a number that begins with the typed value. A typed potassium of 4 is found in "血钾 4.0", but not in "血钾 3.4".
  const typedNumber = new RegExp(`(?<![\\d.])${escapeRegExp(String(typedValue))}`);
  return typedNumber.test(q);
}

/** True if a question has the number in a list of vital signs, such as "T 38.2，P 112". */
const listsAsVitalSign = (question: Question, value: unknown): boolean =>
  new RegExp(`${SIGN_IN_LIST}${escapeRegExp(String(value))}(?!\\.?\\d|多)`).test(normalizedText(question));

/** True if a question only repeats the typed age, sex, weight or height, to say who the patient is. */
function onlySaysWhoPatientIs(param: string, question: Question): boolean {
  const typedValue = question.params?.[param];
  const repeatsTypedValue =
    question.tools?.params?.[param] === typedValue ||
    numbersReadByPhone(question)[param]?.every(number => number === typedValue);
  return SAYS_WHO_PATIENT_IS.includes(param) && Boolean(repeatsTypedValue);
}

/** True if a vital sign was measured again with the same result: the question lists it with others that changed. */
const isSignMeasuredAgain = (
  param: string,
  value: unknown,
  question: Question,
  earlierQuestions: readonly Question[],
) => SIGNS.includes(param) && listsAsVitalSign(question, value) && givesNewSetOfSigns(question, earlierQuestions);

/** Returns the value that a question gives. A repeated number may be old, so it counts only among new vital signs. */
export function statedValue(param: string, question: Question, earlierQuestions: readonly Question[]) {
  const value = question.tools?.params?.[param];
  const wasReadByService = value !== undefined;
  const isFirstMention = wasReadByService && !isKnownValue(param, question, earlierQuestions);
  if (isFirstMention && !mayBeOlderThanTypedValue(param, question)) return value;

  const wasReadByPhone = numbersReadByPhone(question)[param] !== undefined;
  if (!wasReadByPhone || onlySaysWhoPatientIs(param, question)) return NOT_STATED;
  const isNewMeasurement = wasReadByService && isSignMeasuredAgain(param, value, question, earlierQuestions);
  return isNewMeasurement ? value : UNCERTAIN;
}
