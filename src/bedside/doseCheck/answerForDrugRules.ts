import type { SafetyContext } from '#/core/agents/client/records';
import { withContrastStudies } from './contrastStudies';
import { CONDITION, FORBID_PATTERN, PATIENT_AMONG_OTHERS } from './forbidden';
import { cellsOf, TABLE_RULE, withHeads, withoutEmphasis } from './markdown';
import { addressToPatient, allergicPeopleToPatient } from './ownStates';

/** "❌ 禁用" */
const PICTURES = /[\u2600-\u27BF\u2B00-\u2BFF]\uFE0F?|[\uD83C-\uD83E][\uDC00-\uDFFF]\uFE0F?/g;
const ITEM_MARK = /^(?:[-+•·>*①-⑳]|\d+[.、)）]) ?(?!\d)/;
/** "### 2. 应避免的药物", "妊娠期禁用药物" for a pregnant woman */
const TITLE_THAT_BARS = new RegExp(
  `^[#\\d.、)） ]*(?:${PATIENT_AMONG_OTHERS})?(?:应|须|需|需要|必须|绝对|立即)*(${FORBID_PATTERN})(?:使用|应用)?(?:以下)?的?(?:[一-龥]{0,4}药物?|药品)?[：:]?$`,
);

/** A column's name is read again with every row, so its length has a bound. */
const MAX_HEAD = 20;

/** Puts its column's name before each cell, and before each item of a list a title that forbids or sets a condition. */
function inWholeSentences(lines: string[]): string[] {
  let heads: string[] | undefined;
  let title = '';
  return lines.map((line, index) => {
    if (TABLE_RULE.test(line)) {
      heads = cellsOf(lines[index - 1] ?? '').map(head => head.slice(0, MAX_HEAD));
      return '';
    }
    if (!line.includes('|')) heads = undefined;
    if (heads) return withHeads(cellsOf(line), title ? [title, ...heads.slice(1)] : heads);
    const isItem = ITEM_MARK.test(line) && !/[：:]$/.test(line);
    // "若" stands for whatever the items depend on.
    if (!isItem && !line.includes('|')) title = TITLE_THAT_BARS.exec(line)?.[1] ?? (CONDITION.test(line) ? '若' : '');
    return isItem && title ? `${title}：${line.replace(ITEM_MARK, '')}` : line;
  });
}

/** An answer as the drug rules read it for a patient: without emphasis, each line for itself. */
export function answerForDrugRules(answer: string, ctx: SafetyContext): string {
  const lines = allergicPeopleToPatient(addressToPatient(withoutEmphasis(answer).replace(PICTURES, ''), ctx), ctx)
    .split('\n')
    .map(line => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  return withContrastStudies(inWholeSentences(lines).join('\n'));
}
