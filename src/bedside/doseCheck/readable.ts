import type { SafetyContext } from '#/agents/client/records';
import { NEWBORN_BELOW_YEARS } from '#/bedside/critical/motherAndNewborn';
import { BAR } from './barred';
import { cellsOf, TABLE_RULE, withHeads } from './weightDoses/sentences';

const MARKUP = /\*\*|__|[`\\]/g;
const ITEM_MARK = /^(?:[-+•·>*]|\d+[.、)）]) ?(?!\d)/;
/** "### 2. 应避免的药物", "以下药物禁用：" */
const TITLE_THAT_BARS = new RegExp(
  `^[#\\d.、)） ]*(?:[一二三四五六七八九]、)?(?:(?:应|须|需|需要|必须|绝对|立即)*(${BAR})(?:使用|应用)?(?:以下)?的?(?:药物?|药品)?|以下药物[均应须需]*(${BAR}))[：:]?$`,
);

const CONDITION = /若|如果|一旦|出现|正常|(?<![同及])时|(?<![目当])前|后|[<＜>＞≤≥]|降至/;
/** They are read again with every line under them, so their length has a bound. */
const MAX_TITLE = 40;
const MAX_HEAD = 20;

/** What the items under a title have to be read with. */
function titleFor(line: string): string {
  const bar = TITLE_THAT_BARS.exec(line);
  if (bar) return bar[1] ?? bar[2]!;
  const sentence = line
    .replace(/[：:。]$/, '')
    .split(/[。；;]/)
    .at(-1)!;
  const said = /若|如果|一旦|出现/.test(sentence) ? sentence : sentence.split(/[，,]/).at(-1)!;
  if (!CONDITION.test(said)) return '';
  return said.length > MAX_TITLE ? '若' : said;
}

/** Each cell of a table stands behind its column's name, each item of a list behind a title that forbids or sets a condition. */
function inWholeSentences(lines: string[]): string[] {
  let heads: string[] | undefined;
  let title = '';
  return lines.map((line, index) => {
    if (TABLE_RULE.test(line)) {
      heads = cellsOf(lines[index - 1] ?? '').map(head => head.slice(0, MAX_HEAD));
      return '';
    }
    if (!line.includes('|')) heads = undefined;
    if (heads) return withHeads(cellsOf(line), heads);
    const isItem = ITEM_MARK.test(line) && !/[：:]$/.test(line);
    if (!isItem) title = titleFor(line);
    return isItem && title ? `${title}：${line.replace(ITEM_MARK, '')}` : line;
  });
}

const KIDNEY_BOUND =
  /(e?GFR|CrCl|肌酐清除率) ?(?:[<＜]|低于|小于) ?(\d+)(?: ?m[lL]\/min(?:\/1\.73 ?m[²2])?)?(?: ?(?:的?患者|者|时))? ?/g;
const AGE_BOUND = /(?:(\d+) ?岁以下|(?:[<＜]|未满|小于) ?(\d+) ?岁)(?:的?(?:儿童|患儿|患者|者))?/g;

const PEOPLE = '(?:患者|病人|妇女|者|时)?';
const RENAL_FAILURE = `(?:肾功能(?:不全|减退|下降|差)|肾(?:功能)?衰竭)${PEOPLE}`;
const LIVER_FAILURE = `(?:失代偿期?|中重度|明显)?(?:肝硬化|肝病|肝功能(?:不全|减退|差)|肝衰竭)${PEOPLE}`;

/** Words for whom a rule is, and the patients who surely are meant. The longer of two that end alike comes first. */
const STATES: readonly { words: RegExp; areTheirs: (ctx: SafetyContext) => boolean }[] = [
  {
    words: new RegExp(`(?:严重|重度)${RENAL_FAILURE}`, 'g'),
    areTheirs: ({ renal, egfr = Infinity }) => renal === 'dialysis' || egfr < 30,
  },
  {
    words: new RegExp(`(?<!严重|重度)${RENAL_FAILURE}`, 'g'),
    areTheirs: ({ renal, egfr = Infinity }) => renal !== undefined || egfr < 60,
  },
  { words: /(?:血液|腹膜)?透析(?:患者|病人|者)/g, areTheirs: ({ renal }) => renal === 'dialysis' },
  { words: new RegExp(LIVER_FAILURE, 'g'), areTheirs: ({ liver }) => liver === 'B' || liver === 'C' },
  { words: /孕妇|(?:妊娠|孕)期间?|妊娠(?:患者|妇女|者|(?=[、及或和]))/g, areTheirs: ({ preg }) => preg === 'preg' },
  { words: /哺乳(?:期间?|妇女|者)(?:妇女)?/g, areTheirs: ({ preg }) => preg === 'lact' },
  { words: /儿童|小儿|患儿/g, areTheirs: ({ age = Infinity }) => age < 18 },
  { words: /新生儿/g, areTheirs: ({ age = Infinity }) => age < NEWBORN_BELOW_YEARS },
];

/** "eGFR <30 者禁用" reads "本患者禁用" for those whom it means, and stays a condition for all others. */
function addressed(text: string, ctx: SafetyContext): string {
  const { age = Infinity, renal, egfr = Infinity, crcl = egfr } = ctx;
  const isBelow = (value: number, bound: string) => renal === 'dialysis' || value < Number(bound);
  return STATES.filter(({ areTheirs }) => areTheirs(ctx))
    .reduce((read, { words }) => read.replace(words, '本患者'), text)
    .replace(KIDNEY_BOUND, (said, of, bound) => (isBelow(of.endsWith('GFR') ? egfr : crcl, bound) ? '本患者' : said))
    .replace(AGE_BOUND, (said, below, under) => (age < Number(below ?? under) ? '本患者' : said));
}

/** An answer as the drug rules read it for a patient: without emphasis, each line for itself. */
export function readable(answer: string, ctx: SafetyContext): string {
  const lines = answer
    .replace(MARKUP, '')
    .split('\n')
    .map(line => line.replace(/\s+/g, ' ').trim())
    .filter(Boolean);
  return addressed(inWholeSentences(lines).join('\n'), ctx);
}
