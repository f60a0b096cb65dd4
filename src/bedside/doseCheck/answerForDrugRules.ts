import type { SafetyContext } from '#/core/agents/client/records';
import { writeContrastStudiesAlike } from './contrastStudies';
import { CONDITION, FORBID_PATTERN, PATIENT_AMONG_OTHERS } from './forbidden';
import { cellsOf, rowOf, TABLE_RULE, textWithHead, withoutEmphasis } from './markdown';
import { replaceAllergicPeopleByThisPatient, replaceGroupsByThisPatient } from './patientGroups';

/** Emojis and similar symbols: "❌ 禁用". */
const SYMBOLS = /[\u2600-\u27BF\u2B00-\u2BFF]\uFE0F?|[\uD83C-\uD83E][\uDC00-\uDFFF]\uFE0F?/g;
const ITEM_MARK = /^(?:[-+•·>*①-⑳]|\d+[.、)）]) ?(?!\d)/;
/** A title that forbids the drugs below it: "### 2. 应避免的药物" (drugs to avoid). */
const TITLE_WITH_BAN = new RegExp(
  `^[#\\d.、)） ]*(?:${PATIENT_AMONG_OTHERS})?(?:应|须|需|需要|必须|绝对|立即)*(${FORBID_PATTERN})(?:使用|应用)?(?:以下)?的?(?:[一-龥]{0,4}药物?|药品)?[：:]?$`,
);

/** Longer column names are cut, because each cell of a table gets the name of its column: "药物：布洛芬 | 剂量：10 mg/kg". */
const MAX_COLUMN_NAME_LENGTH = 20;

/** Returns the word that each item below a title gets: a ban, such as 避免 (avoid), or 若 (if) for a condition. */
const banOrConditionIn = (title: string) => TITLE_WITH_BAN.exec(title)?.[1] ?? (CONDITION.test(title) ? '若' : '');

/** Puts each column's name before its cell. Below the title "应避免" (to be avoided), the first cell gets 避免 (avoid). */
const rowWithColumnNames = (row: string, [drugColumn = '', ...otherColumns]: string[], banOrCondition: string) =>
  rowOf(cellsOf(row), [banOrCondition || drugColumn, ...otherColumns])
    .map(textWithHead)
    .join(' | ');

/**
 * Makes each line understandable on its own. Each table cell gets the name of its column. Below a title such as
 * "应避免的药物" (drugs to avoid), each item of the list gets the word 避免 (avoid).
 */
function repeatTitlesInEachLine(lines: string[]): string[] {
  let columnNames: string[] | undefined;
  let banOrCondition = '';
  return lines.map((line, index) => {
    if (TABLE_RULE.test(line)) {
      columnNames = cellsOf(lines[index - 1] ?? '').map(name => name.slice(0, MAX_COLUMN_NAME_LENGTH));
      return '';
    }
    const isRow = line.includes('|');
    if (!isRow) columnNames = undefined;
    if (columnNames) return rowWithColumnNames(line, columnNames, banOrCondition);

    const isItem = ITEM_MARK.test(line) && !/[：:]$/.test(line);
    if (isItem) return banOrCondition ? `${banOrCondition}：${line.replace(ITEM_MARK, '')}` : line;
    const isTitle = !isRow;
    if (isTitle) banOrCondition = banOrConditionIn(line);
    return line;
  });
}

/** Repeats titles in each line below. Writes 本患者 (this patient) for each group of people that includes the patient. */
export function answerForDrugRules(answer: string, ctx: SafetyContext): string {
  const withoutSymbols = withoutEmphasis(answer).replace(SYMBOLS, '');
  const withPatientForGroups = replaceGroupsByThisPatient(withoutSymbols, ctx);
  const withPatientForAllergicPeople = replaceAllergicPeopleByThisPatient(withPatientForGroups, ctx);
  const lines = withPatientForAllergicPeople
    .split('\n')
    .map(line => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  return writeContrastStudiesAlike(repeatTitlesInEachLine(lines).join('\n'));
}
