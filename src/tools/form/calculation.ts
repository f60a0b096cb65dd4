import { asRecord, parseJson } from '#/core/state/json';
import { firstClauses } from '#/core/text/firstClauses';
import { joinWithDots } from '#/core/text/joinTexts';
import { allNumbers, num } from '#/tools/kit/read';
import type { CalcResult, CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import { normalizeValsForCompute, pruneHiddenVals } from './formEngine';
import { acceptedValue, formErrorText, openQuestions, openQuestionsNote } from './formGuards';
import { aboutThePatient, withOneNotice } from './pageNotices';

type Form = Pick<ClinicalTool, 'inputs'>;

/** The values for this form in a JSON text, as texts; none when it is damaged. */
function readValues({ inputs }: Form, json: string): Record<string, string> {
  const entries = new Map(Object.entries(asRecord(parseJson(json))));
  return Object.fromEntries(
    inputs.flatMap(input => {
      const value = acceptedValue(input, entries.get(input.key));
      return value ? [[input.key, value]] : [];
    }),
  );
}

/** The values that a link brings for the form; null when it brings none. */
export function valuesFromLink(form: Form, json: string): ToolValues | null {
  const values = readValues(form, json);
  return Object.keys(values).length > 0 ? values : null;
}

/** How many values there are; a creatinine's unit is no value of its own. */
export function countValues(values: ToolValues): number {
  return Object.keys(values).filter(key => key !== 'scrUnit').length;
}

/** A patient's values for the form; null when there are none. */
export function valuesFromPatient(form: Form, json: string): ToolValues | null {
  const values = readValues(form, json);
  return countValues(values) > 0 ? values : null;
}

/** The result for what is entered so far; null while nothing is. */
export function liveResult(tool: Pick<ClinicalTool, 'inputs' | 'compute'>, values: ToolValues): CalcResult | null {
  const { inputs } = tool;
  if (inputs.length === 0 || !Object.values(values).some(Boolean)) return null;
  const ready = normalizeValsForCompute(pruneHiddenVals(inputs, values), inputs);
  const error = formErrorText(inputs, ready);
  if (error) return { error };
  try {
    const computed = tool.compute(ready);
    if (!computed || computed.error !== undefined) return computed ?? null;
    const result = withOneNotice(computed);
    const unanswered = openQuestions(inputs, values).length;
    return unanswered > 0 ? { ...result, unanswered } : result;
  } catch {
    return { error: '计算出错，请检查输入' };
  }
}

/** The level in whose colour a result is shown. */
export function shownLevel(level: CalcSuccess['level'] | undefined): 'ok' | 'info' | 'warn' | 'high' {
  return level === 'low' ? 'ok' : (level ?? 'info');
}

type Shown = Pick<CalcSuccess, 'primary' | 'lines' | 'interpret' | 'unanswered' | 'forWeight'>;

function headline({ primary, lines }: Shown): string {
  if (primary) return `${primary.value}${primary.unit ? ` ${primary.unit}` : ''}`;
  const first = lines?.find(({ warn }) => !warn);
  return first ? `${first.k}：${first.v}` : '已计算';
}

/** It stands first, since a line may be cut short. */
function caveat(result: Shown): string {
  return result.unanswered ? `${openQuestionsNote(result.unanswered)} · ` : '';
}

/** What outweighs the headline, which must not reach a colleague without it. */
export function cautions({ lines = [] }: Pick<Shown, 'lines'>): string[] {
  return lines.filter(({ warn }) => warn).map(({ k, v }) => `${k}：${v}`);
}

/** One line for the list of calculations. */
export function resultSummary(result: Shown): string {
  const named = (result.primary?.label ? `${result.primary.label} ` : '') + headline(result);
  return caveat(result) + [named, ...cautions(result)].join(' · ');
}

const GIST_LENGTH = 60;

/** What a line is called that reads the value, or completes a dose. Others tell where it comes from. */
const READING = /^(?:Cue|Band)\b|判定$|(?:判读|解读|评价|诊断|对照|给药间隔|分[级层期度]|严重度)(?:$|（)/;

/** Where a figure is withheld. What says nothing else is no finding, and the rest stands without the mark. */
const WITHHELD = /（[^（）]*待更新[^（）]*）|【待更新】/g;

/** These tell of the tool; what a score counts would read as this patient's findings. */
const OF_THE_TOOL = /^(?:公式|模型|构成|计分|示例|依据|诊断要点|定位体征|GFR|Systems|Cut-?(?:off|point)|Note)$/;

/** Of the rows to be looked up, the one that holds for everybody. */
const DOSE = /^(?:剂量|维持量|调整)$/;

const BAN = /禁用|禁忌|避免|不用|勿|不宜|不可|暂停|停用/;

/**
 * The line that tells what the value means for this patient: of several measurements the headline's own. The
 * explanation speaks of the tool.
 */
function verdict(result: Shown): string {
  const { primary, lines = [], interpret } = result;
  const isNumber = allNumbers(num(String(primary?.value)));
  const others = lines.filter(({ v, warn }) => !warn && v !== headline(result) && !/待更新】$/.test(String(v)));
  const own = others.filter(({ k, general }) => (general ? DOSE.test(k) : !OF_THE_TOOL.test(k)));
  const telling =
    primary && (own.find(({ k }) => isNumber && k === primary.label) ?? own.find(({ k }) => READING.test(k)) ?? own[0]);
  if (!telling && lines.some(({ k, warn, general }) => warn || general || OF_THE_TOOL.test(k))) return '';
  const gist = (telling ? `${telling.k}：${telling.v}` : aboutThePatient(interpret)).replace(WITHHELD, '');
  // A plan cut short before its ban would be the opposite of what was meant.
  return telling && BAN.test(gist) ? gist : firstClauses(gist, GIST_LENGTH);
}

/** One line for the patient's timeline. */
export function timelineText(result: Shown): string {
  return caveat(result) + joinWithDots(headline(result), ...cautions(result), verdict(result));
}

/** The start of a question to colleagues about a result. */
export function peerQuestion(tool: Pick<ClinicalTool, 'short' | 'name'>, result: Shown): string {
  const name = (tool.short || tool.name) + (result.forWeight ? `（${result.forWeight}）` : '');
  const lines = [
    ...(result.primary ? [`${name}：${headline(result)}`] : []),
    ...(result.lines ?? []).map(({ k, v }) => `${k}：${v}`),
    ...(result.unanswered ? [openQuestionsNote(result.unanswered)] : []),
  ];
  return `${lines.join('\n')}\n\n想请教同行：`;
}
