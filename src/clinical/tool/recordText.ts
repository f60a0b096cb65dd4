import { SITE_HOST } from '#/core/site/addresses';
import { sitePath } from '#/core/site/sitePaths';
import { openQuestionsWarning } from '#/tools/form/formGuards';
import { aboutThePatient } from '#/tools/form/pageNotices';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { CalcSuccess, ClinicalTool, ToolInput, ToolValues } from '#/tools/types';

function shownValue(input: ToolInput, value: string): string {
  if (input.type === 'select') return input.options?.find(option => option.v === value)?.l ?? value;
  // "33周2天" has its unit.
  return input.unit && !value.includes(input.unit) ? `${value} ${input.unit}` : value;
}

type Computed = {
  tool: Pick<ClinicalTool, 'key' | 'name' | 'inputs'>;
  /** As entered, without those of hidden inputs: the record shows what the doctor typed. */
  vals: ToolValues;
  result: Partial<CalcSuccess>;
};

/** The text of a result for the hospital's medical record. */
export function formatEmrText({ tool, vals, result }: Computed): string {
  const entered = visibleInputs(tool.inputs, vals).flatMap(input => {
    const value = vals[input.key];
    return value ? [`${input.label}：${shownValue(input, value)}`] : [];
  });
  const { primary, lines = [], unanswered } = result;
  const interpret = aboutThePatient(result.interpret ?? '');
  return [
    `【${tool.name || tool.key}】`,
    entered.length > 0 && `输入：${entered.join('；')}`,
    unanswered && `注意：${openQuestionsWarning(unanswered)}`,
    primary &&
      `结果：${primary.value}${primary.unit ? ` ${primary.unit}` : ''}${primary.label ? `（${primary.label}）` : ''}`,
    // Many lines are whole sentences.
    lines.length > 0 &&
      lines
        .map(({ k, v }) => `${k}：${v}`)
        .join('；')
        .replaceAll('。；', '。'),
    interpret && `判读：${interpret}`,
    `说明：仅供执业医师参考，不替代临床判断。来源：${SITE_HOST}${sitePath('tool', tool.key)}`,
  ]
    .filter(Boolean)
    .join('\n');
}

/**
 * What is copied for the medical record: of a tool that writes a paragraph for a report that text alone, of any other
 * the whole. What an open question left to a default the paragraph states as found, so that it doesn't go without a word.
 */
export function emrTextToCopy(computed: Computed): string {
  const { lines = [], unanswered } = computed.result;
  const paragraph = lines.find(({ report }) => report);
  if (!paragraph) return formatEmrText(computed);
  return [unanswered && `注意：${openQuestionsWarning(unanswered)}`, paragraph.v].filter(Boolean).join('\n');
}
