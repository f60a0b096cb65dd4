import { ADULT_AGE, CHILD_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { present } from '#/bedside/numbers/decimal';
import { ageForLimits, inFigures } from '#/workbench/patients/age';
import { bedsIn, callsOtherBed } from './bedOrName';
import type { Known } from './known';
import { agesDiffer, type Described, weightsDiffer } from './samePatient';

const NEWBORN = /(?<!对|影响|预防)(?:新生儿(?!科)|早产儿|足月儿)|(?:出生|生后)后?\s*\d+\s*(?:天(?!时)|小时|分钟)|日龄/;

/** Words for a child, with the age from which nobody is called so. Not where a mother's drug is asked about for its effect on it. */
const CHILD_WORDS: readonly (readonly [number, RegExp])[] = [
  [0.25, NEWBORN],
  [3, /(?<!对|影响|试管)婴|\d\s*(?:月龄|个?月大)|[男女]\s*\d+\s*个月/],
  [7, /(?<!对|影响)(?:宝宝|幼儿(?!园))/],
  [ADULT_AGE, /患儿|小孩|[男女]孩|(?:^|[，。,])孩子|儿童(?!期|时|医院)|小儿(?!子|科|麻痹)/],
];

/** A figure that is a limit, the end of a range or a change is nobody's age or weight. */
const ALONE = String.raw`(?<![\d.<>≥≤＜＞~～–-]\s*|[大小高低超多少]于\s*|(?:[降减增加多少轻瘦胖]|[减增]重|超滤|脱水|握力)了?\s*)`;
const NOT_RELATIVES = String.raw`(?<!(?:父亲|母亲|妈妈|爸爸|丈夫|妻子|爱人|[哥弟姐妹])[，,]?\s*)`;
const AGE = new RegExp(
  String.raw`${NOT_RELATIVES}${ALONE}(\d+(?:\.\d+)?)\s*(?:周?岁|y(?![a-z]))(?!\s*(?:以[上下前后内]|及以|之?[前后]|[时起内至到~～–-]))`,
  'g',
);
const NOT_WORKED_OUT = String.raw`(?<!(?:理想|校正|预测|标准|目标|胎儿)(?:体重|估重)?\s*)`;
const WEIGHT = new RegExp(
  String.raw`${NOT_WORKED_OUT}${ALONE}(\d+(?:\.\d+)?)\s*(?:kg|公斤|千克)(?!\s*(?:[/·者]|以[上下]|及以))`,
  'gi',
);

const WOMAN =
  /(?:[岁月天年龄y]|^|患者[，,]?)\s*女(?!儿|友|方|朋)|女性?[，,]?\s*(?:\d+\s*(?:岁|个月|天)|患者)|老太|大妈/;
const MAN =
  /(?:[岁月天年龄y]|^|患者[，,]?)\s*男(?!友|方|朋)|男性?[，,]?\s*(?:\d+\s*(?:岁|个月|天)|患者)|大爷|老爷子|老头/;

/** A newborn's history has these, too, and only the last ones are no part of it. */
const CHILDBEARING = /孕(?!酮|激素|烷)|妊娠|停经|产[妇后褥]|宫缩|分娩|剖宫产/;
const MOTHER = /[孕产]妇|产后大?出血|宫缩/;
const NO_MOTHER_BELOW = 10;

const SOMEBODY_ELSE = /[另下]一[位个名](?:病人|患者)|新[来收]的?(?:病人|患者)|(?:隔壁|邻)床/;

const MOST_CHILDREN_KG = 40;

/** Whether a woman and whether a man is spoken of. */
const sexesIn = (text: string, ofBearingAge: boolean) =>
  [WOMAN.test(text) || (ofBearingAge && CHILDBEARING.test(text)), MAN.test(text)] as const;

const numbersIn = (text: string, pattern: RegExp) =>
  [...inFigures(text).matchAll(pattern)].map(([, figure]) => Number(figure));

/** The ages from which nobody is called a child as the text does it; of a baby at the breast its mother asks. */
const childAgesIn = (text: string) =>
  text.includes('哺乳') ? [] : CHILD_WORDS.filter(([, words]) => words.test(text)).map(([end]) => end);

/** In years: of a child without an age the least, of an adult too, and no number where it may be either. */
function yearsOf({ params: { age, weight }, wardPatient }: Known): number {
  if (age !== undefined) return Number(age);
  if (wardPatient && ageForLimits(wardPatient) !== undefined) return 0;
  if (weight !== undefined) return Number(weight) < MOST_CHILDREN_KG ? Number.NaN : ADULT_AGE;
  return wardPatient ? ADULT_AGE : Number.NaN;
}

/** Whether a question names somebody other than the person whose values would go along with it. */
export function namesAnother(question: string, known: Known): boolean {
  const { params, wardPatient } = known;
  const { age, sex, weight } = params;
  const years = yearsOf(known);
  const text = inFigures(question);
  const childUpTo = childAgesIn(text);
  const ages = numbersIn(question, AGE);
  const weights = weight === undefined ? [] : numbersIn(question, WEIGHT);
  const ofBearingAge = !(years < NO_MOTHER_BELOW);
  const [woman, man] = sexesIn(text, ofBearingAge);
  return (
    childUpTo.some(end => years >= end) ||
    (!ofBearingAge && childUpTo.length === 0 && MOTHER.test(text)) ||
    (ages.length > 0 && ages.every(named => agesDiffer(named, age))) ||
    (weights.length > 0 && weights.every(named => weightsDiffer(named, weight))) ||
    (sex === 'M' && woman && !man) ||
    (sex === 'F' && man && !woman) ||
    (wardPatient !== null && callsOtherBed(question, wardPatient)) ||
    SOMEBODY_ELSE.test(question)
  );
}

const only = <Value>(values: readonly Value[]) => (new Set(values).size === 1 ? values[0] : undefined);

/** Whom a question names in its own words; of several people nobody. */
export function personNamed(question: string): Described {
  const text = inFigures(question);
  const [woman, man] = sexesIn(text, childAgesIn(text).length === 0);
  return present<Described>({
    age: only(numbersIn(question, AGE)) ?? (NEWBORN.test(text) ? 0 : undefined),
    sex: woman === man ? undefined : woman ? 'F' : 'M',
    weight: only(numbersIn(question, WEIGHT)),
    bed: only(bedsIn(question)),
  });
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const text = inFigures(question);
  const years = only(numbersIn(question, AGE)) ?? age;
  return years === undefined ? childAgesIn(text).length > 0 || /孩子|月龄/.test(text) : years < CHILD_BELOW_YEARS;
}
