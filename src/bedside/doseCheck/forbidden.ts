import { drugsIn } from '#/content/drugs/drugsIn';
import type { Mention } from './mentions';

/** So far around a drug the answer is read. */
const REACH = 60;

/** What belongs to a name before it: "盐酸二甲双胍" */
const HEAD = /(?:注射用|(?:[盐硫磷醋乳]|酒石|枸橼|马来|富马|甲磺|苯磺|琥珀|氢溴)酸)+$/;
/** And behind it: "青霉素类药物", "哌拉西林他唑巴坦" */
const TAIL = /^(?:[-/ ]?(?:他唑巴坦|舒巴坦|克拉维酸)|[钠钾钙]|[缓控]释|肠溶|胶囊|片|注射液|抗生素|抗菌药|药物|[类药])*/;
/** A character of a drug's name, none of those that stand beside one: "避免|左氧氟沙星", "头孢曲松|或", but "加替沙星". */
const NAME_LETTER =
  '(?:加(?=替)|补(?=[钾钙镁铁])|(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐])[一-龥])';
const NAME_END = '[素唑酮林平嗪胺醇酯酸韦星定宁啶松隆汀尼苷肽芬碱钠]';
/** A name that the register doesn't know. */
export const OTHER_NAME = `${NAME_LETTER}{1,8}${NAME_END}`;
/** Such a name, or a class: "肾毒性药物". */
export const OTHER_DRUG = `${NAME_LETTER}{1,8}(?:类|药物?|剂(?!量)|${NAME_END})`;
const OTHER_NAMES = new RegExp(OTHER_DRUG + TAIL.source.slice(1), 'g');

const DRUG = '[◆◇]';
const PAD = '▫';
let latest = { text: '', signed: '' };

const signOf = (name: string) => (/[类药物剂]$|^[A-Z]{3,}s?$/.test(name) ? '◇' : '◆').padEnd(name.length, PAD);

/** A line with a sign for each name, ◇ for a class, and as long as before. */
function signLine(line: string): string {
  let signed = '';
  drugsIn(line).forEach(({ start, end, drugs }, index, all) => {
    if (start < signed.length) return;
    const lead = line.slice(signed.length, start).replace(HEAD, '');
    const whole = line.slice(signed.length + lead.length, end) + TAIL.exec(line.slice(end))![0];
    signed += lead + signOf(whole);
    // "二甲双胍（格华止）" is one name.
    const next = all[index + 1];
    const isInBrackets =
      next && /^[（(]$/.test(line.slice(signed.length, next.start)) && /[）)]/.test(line[next.end] ?? '');
    if (isInBrackets && next.drugs.some(drug => drugs.includes(drug))) signed = signed.padEnd(next.end + 1, PAD);
  });
  return (signed + line.slice(signed.length)).replace(OTHER_NAMES, signOf);
}

/**
 * The text with signs in the lines that forbid something: a pattern that repeats a choice of names takes ages on a long list.
 * Every rule asks about the same text, and a bar ends with its line: names elsewhere stay.
 */
function signed(text: string): string {
  const signedLines = () => text.split('\n').map(line => (SOME_BAR.test(line) ? signLine(line) : line));
  if (latest.text !== text) latest = { text, signed: signedLines().join('\n') };
  return latest.signed;
}

/** What forbids a drug, before it or behind it. */
export const FORBID_PATTERN =
  '避免|禁用|忌用|勿用|严禁|禁止|不使?用|停用|停药(?=[：:])|不推荐|不(?:宜|要|能|可|应|建议)使?用';
const SOME_BAR = new RegExp(FORBID_PATTERN);

/** "妊娠、肾功能不全或消化性溃疡者": one of them is this patient. */
const OTHERS = '(?:(?!出现|发生|[及或和无非未误错若如当仅时后前]|不(?!全))[一-龥◆◇]){2,10}';
export const PATIENT_AMONG_OTHERS = `(?:${OTHERS}[、及或和])*本患者(?:[、及或和]${OTHERS})*`;

/** "避免 NSAIDs（布洛芬）、吗啡" */
const LIST = `${DRUG}(?:(?:、|和|或|及|以及|/|等(?= ?◇)|(?<=◇) ?[（(]如?|[）)](?:、|和|及)) ?${DRUG})*[）)]?(?: ?等(?:药物?)?)?`;
const FIRMLY = '(?:建议|立即|必须|绝对|[应须需均都])*';
/** A clause that says nothing but that the drug, or those that it is listed with, are forbidden to the patient. */
const PLAIN_BAN = new RegExp(
  `^[^一-龥A-Za-z\\d<>＜＞≤≥◆◇]*(?:(?:建议|注意|处理|意见)：)?(?:${PATIENT_AMONG_OTHERS}(?:本患者)*[者：:]*)?${FIRMLY}` +
    `(?:(?:${FORBID_PATTERN})(?:使用)?(?:药物?)?[：: ]*${LIST}|${LIST} ?[：:]? ?(?:本患者)?${FIRMLY}(?:${FORBID_PATTERN})(?:使用)?)[：: ]*$`,
);

/** What may take a ban back, or tie it to a condition, anywhere in its sentence. */
export const CONDITION =
  /除|若|如果|一旦|出现|正常|必要|恢复|重[启新]|再|可|仍|但|直[到至]|(?<![同及]|每 ?\d+ ?小)时|(?<![目当])前|后|日|[<＜>＞≤≥]|降至/;

/** "孕妇 | 避免布洛芬" and "妊娠：首选胰岛素；避免他汀" say nothing of other patients. */
const TO_OTHERS =
  /(?:^|[：|])(?![^：|]*本患者)[^：|]*(?:孕|妊娠|哺乳|儿|老年|透析|功能(?:不全|减退)|肝硬化|者(?=[：|])|岁|\d ?(?:天|个?月)|[<＜>＞≤≥])[^：|]*[：|]/;

const CLAUSE_ENDS = /[，,。；;！!？?|①-⑳\n]/;
const SENTENCE_ENDS = /[。；;！!\n]/;
/** "（乳酸酸中毒）" begins like a name, too. */
const ASIDE = /[（(](?!如?[◆◇](?: ?[、/和或] ?[◆◇])*等?[）)])/;

/** Whether the answer plainly forbids what it names there: "避免布洛芬". Whatever else is said of it leaves an alarm. */
export function isMentionForbidden(text: string, { start, end }: Mention): boolean {
  const before = text
    .slice(Math.max(0, start - REACH), start)
    .split(SENTENCE_ENDS)
    .at(-1)!;
  const behind = text.slice(end, end + REACH).split(SENTENCE_ENDS)[0]!;
  if (!SOME_BAR.test(before + behind)) return false;
  const signsIn = (from: number, to: number) => signed(text).slice(from, to).replaceAll(PAD, '');
  const earlier = signsIn(start - before.length, start).split(CLAUSE_ENDS);
  const lead = earlier.pop()!;
  const [rest = '', ...next] = signsIn(end, end + behind.length).split(CLAUSE_ENDS);
  // "，必要时用芬太尼" is another drug's condition.
  const others = [...earlier, ...next].filter(clause => !/[◆◇]/.test(clause));
  const line = text.slice(Math.max(start - 2 * REACH, text.lastIndexOf('\n', start) + 1), start);
  return (
    PLAIN_BAN.test(lead + signsIn(start, end) + rest.split(ASIDE)[0]) &&
    !CONDITION.test([lead, rest, ...others].join('，').replace(SOME_BAR, '')) &&
    !TO_OTHERS.test(line)
  );
}
