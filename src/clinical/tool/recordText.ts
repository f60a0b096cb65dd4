import { SITE_HOST } from '#/core/site/addresses';
import { sitePath } from '#/core/site/sitePaths';
import { openQuestionsWarning } from '#/tools/form/formGuards';
import { withoutPageNotices } from '#/tools/form/pageNotices';
import { visibleInputs } from '#/tools/kit/visibleInputs';
import type { CalcSuccess, ClinicalTool, ToolInput, ToolValues } from '#/tools/types';
import { wrapIfNotEmpty } from '#/workbench/wording';

function answerText(input: ToolInput, value: string): string {
  if (input.type === 'select') return input.options?.find(option => option.v === value)?.l ?? value;
  // A value such as "33周2天" already contains its unit.
  return input.unit && !value.includes(input.unit) ? `${value} ${input.unit}` : value;
}

function headlineText({ label, value, unit }: NonNullable<CalcSuccess['primary']>): string {
  return `结果：${value}${wrapIfNotEmpty(' ', unit)}${wrapIfNotEmpty('（', label, '）')}`;
}

const warningText = (unanswered: number) => `注意：${openQuestionsWarning(unanswered)}`;

type Computed = {
  tool: Pick<ClinicalTool, 'key' | 'name' | 'inputs'>;
  /** The values as the doctor typed them, without those of hidden inputs. */
  vals: ToolValues;
  result: Partial<CalcSuccess>;
};

/** Returns a result with all its details as a text for the hospital's medical record. */
export function formatEmrText({ tool, vals, result }: Computed): string {
  const answers = visibleInputs(tool.inputs, vals).flatMap(input => {
    const value = vals[input.key];
    return value ? [`${input.label}：${answerText(input, value)}`] : [];
  });
  const { primary, lines = [], unanswered } = result;
  const details = lines.map(({ k, v }) => `${k}：${v}`).join('；');
  const interpretation = withoutPageNotices(result.interpret ?? '');
  return [
    `【${tool.name || tool.key}】`,
    answers.length > 0 && `输入：${answers.join('；')}`,
    unanswered && warningText(unanswered),
    primary && headlineText(primary),
    // A line may be a whole sentence, which needs no ； after its 。
    details.replaceAll('。；', '。'),
    interpretation && `判读：${interpretation}`,
    `说明：仅供执业医师参考，不替代临床判断。来源：${SITE_HOST}${sitePath('tool', tool.key)}`,
  ]
    .filter(Boolean)
    .join('\n');
}

/**
 * Returns the text that is copied for the medical record: only the paragraph for a report, if the result has one. That
 * paragraph contains default answers to unanswered questions, so a warning stands before it.
 */
export function emrTextToCopy(computed: Computed): string {
  const { lines = [], unanswered } = computed.result;
  const reportParagraph = lines.find(({ report }) => report);
  if (!reportParagraph) return formatEmrText(computed);
  return [unanswered && warningText(unanswered), reportParagraph.v].filter(Boolean).join('\n');
}
