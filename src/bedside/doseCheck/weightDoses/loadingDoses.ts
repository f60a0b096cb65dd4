import type { Line } from './lines';
import type { DoseOrder } from './orders';

const FIRST_DOSE = /首[剂次日]|负荷|[起初]始|第一/;
const DIALYSIS = /透析|[血腹]透|尿毒|终末/;
/** Text before a loading dose, in the same phrase: "万古霉素首剂 25 mg/kg". */
const ENDS_WITH_LOADING_DOSE = /^[^，。；（]*(?:首剂|负荷)[^，。；（]*$/;
/**
 * Words which show that a loading dose is perhaps not for patients on dialysis: "用于重症" (in severe illness), 肾功能正常
 * (normal kidneys). Digoxin (地高辛, 西地兰, 毛花苷) is included, because patients on dialysis need a smaller loading dose of it.
 */
const MAY_NOT_BE_FOR_DIALYSIS = /[者患人症肾尿仅限减]|用于|(?<!小)时|常规|CrCl|GFR|地高辛|西地兰|毛花苷/;
/**
 * Words which say that patients on dialysis get a different first dose, or none: "第 1 天 500 mg" (on day 1), "仅给维持量" (only
 * maintenance), "不需要，" (not needed).
 */
const STARTS_OTHERWISE = /[第先始从仅只]|直接|[不无]需要?[，。；]|跳过/;

/** Returns the line with these words, or undefined if several lines have them. */
function onlyLineWith(words: RegExp, lines: readonly Line[]): Line | undefined {
  const [line, ...others] = lines.filter(({ text }) => words.test(text));
  return others.length === 0 ? line : undefined;
}

/**
 * Patients on dialysis need a smaller maintenance dose, but the usual loading dose. Returns a function that is true for the
 * pair "首剂 25 mg/kg" (first dose) and "透析：维持 7.5 mg/kg" (dialysis: maintenance). It is false for all doses if a further
 * line is about first doses or dialysis, because this line may change the first dose: "无尿者首剂减半" (half without urine).
 */
export function loadingDoseMatcher(lines: readonly Line[]): (order: DoseOrder, other: DoseOrder) => boolean {
  const loadingLine = onlyLineWith(FIRST_DOSE, lines);
  const dialysisLine = onlyLineWith(DIALYSIS, lines);
  if (!loadingLine || !dialysisLine || STARTS_OTHERWISE.test(dialysisLine.text)) return () => false;
  if (MAY_NOT_BE_FOR_DIALYSIS.test(loadingLine.text + (loadingLine.parent?.text ?? ''))) return () => false;
  const isLoadingDose = ({ lineIndex, passage, phrase, drug }: DoseOrder) =>
    lines[lineIndex] === loadingLine &&
    !MAY_NOT_BE_FOR_DIALYSIS.test(drug) &&
    phrase.describesOnlyDose &&
    ENDS_WITH_LOADING_DOSE.test(passage.slice(0, phrase.amount!.at));
  const isMaintenance = ({ lineIndex, phrase }: DoseOrder) =>
    lines[lineIndex] === dialysisLine && phrase.has('nextStep');
  return (order, other) => isLoadingDose(order) && isMaintenance(other);
}
