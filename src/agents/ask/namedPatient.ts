import { ADULT_AGE } from '#/bedside/safety/safetyContext';
import { ageForLimits } from '#/workbench/patients/age';
import { isWorkflow } from './askContext';
import type { Known } from './known';
import { agesDiffer } from './samePatient';

/** Not where a mother's drug is asked about for its effect on the child. */
const BABY =
  /(?<!对|影响|试管)(?:新生儿(?!科)|宝宝|婴幼?儿|幼儿(?!园)|患儿)|(?:出生|生后)后?\s*\d+\s*天|\d\s*(?:月龄|个月大)|[男女]\s*\d+\s*个月/;

/** A figure that is a limit, the end of a range or a change is nobody's age or weight. */
const ALONE = String.raw`(?<![\d.<>≥≤＜＞~～–-]\s*|[大小高低超多少]于\s*|(?:[降减增加多少轻瘦胖]|[减增]重|超滤|脱水|握力)了?\s*)`;
const AGE = new RegExp(
  String.raw`${ALONE}(\d+(?:\.\d+)?)\s*周?岁(?!\s*(?:以[上下前后内]|及以|之?[前后]|[时起内至到~～–-]))`,
  'g',
);
const WEIGHT = new RegExp(String.raw`${ALONE}(\d+(?:\.\d+)?)\s*(?:kg|公斤|千克)(?!\s*(?:[/·者]|以[上下]|及以))`, 'gi');

const WOMAN =
  /(?:[岁月天]|^|患者[，,]?)\s*女(?!儿|友|方)|女性?[，,]?\s*(?:\d+\s*(?:岁|个月|天)|患者)|孕\s*\d|停经\s*\d|[孕产]妇/;
const MAN = /(?:[岁月天]|^|患者[，,]?)\s*男(?!友|方)|男性?[，,]?\s*(?:\d+\s*(?:岁|个月|天)|患者)/;

const MOST_CHILDREN_KG = 40;

const numbersIn = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, figure]) => Number(figure));

const weightsDiffer = (a: number, b: number) => Math.abs(a - b) >= 0.2 * Math.max(a, b);

function isGrown({ params: { age, weight }, wardPatient }: Known): boolean {
  const years = age ?? (wardPatient ? ageForLimits(wardPatient) : undefined);
  if (years !== undefined) return Number(years) >= ADULT_AGE;
  if (weight !== undefined) return Number(weight) >= MOST_CHILDREN_KG;
  return wardPatient !== null && wardPatient.specId !== 'peds';
}

/** Whether a question names somebody other than the person whose values would go along with it. */
export function namesAnother(question: string, known: Known): boolean {
  if (isWorkflow(question)) return false;
  const { age, sex, weight } = known.params;
  const ages = numbersIn(question, AGE);
  const weights = weight === undefined ? [] : numbersIn(question, WEIGHT);
  const [woman, man] = [WOMAN.test(question), MAN.test(question)];
  return (
    (isGrown(known) && BABY.test(question)) ||
    (ages.length > 0 && ages.every(named => agesDiffer(named, age))) ||
    (weights.length > 0 && weights.every(named => weightsDiffer(named, Number(weight)))) ||
    (sex === 'M' && woman && !man) ||
    (sex === 'F' && man && !woman)
  );
}

/** Nearly every ready-made question with a figure in it brings a patient of its own. */
export const hasOwnCase = (starter: string): boolean => /\d/.test(starter);
