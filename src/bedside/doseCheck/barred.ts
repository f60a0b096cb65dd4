import { DRUGS, either, NAME_LETTER } from './drugs';
import type { Mention } from './mentions';

/** So far around a drug the answer is read. */
const REACH = 60;

/** What may still belong to a name: "青霉素类药物", "哌拉西林他唑巴坦". */
const TAIL = '(?:[-/ ]?(?:他唑巴坦|舒巴坦|克拉维酸)|[钠钾钙]|胶囊|片|注射液|抗生素|抗菌药|药物|[类药])*';
const NAME_END = '[素唑酮林平嗪胺醇酯酸韦星定宁啶松隆汀尼苷肽芬碱钠]';
/** A name that no rule knows: "磷霉素". */
export const OTHER_NAME = `${NAME_LETTER}{1,8}${NAME_END}`;
/** Such a name, or a class: "肾毒性药物". */
export const OTHER_DRUG = `${NAME_LETTER}{1,8}(?:类|药物?|剂(?!量)|${NAME_END})`;
export const KNOWN_DRUG = either(...Object.values(DRUGS)).source;
const namesOf = (drug: string) => new RegExp(`(?:${drug})${TAIL}`, 'g');
const KNOWN_NAMES = namesOf(KNOWN_DRUG);
const OTHER_NAMES = namesOf(OTHER_DRUG);

const DRUG = '[◆◇]';
const PAD = '▫';
let latest = { text: '', signed: '' };

/**
 * The text with a sign for each name, ◇ for a class, and as long as before: a pattern that repeats a choice of names takes
 * ages on a long list. Every rule asks about the same text, and a bar ends with its line: names elsewhere stay.
 */
function signed(text: string): string {
  const signOf = (name: string) => (/[类药物剂]$|^[A-Z]{3,}s?$/.test(name) ? '◇' : '◆').padEnd(name.length, PAD);
  const signLine = (line: string) =>
    SOME_BAR.test(line) ? line.replace(KNOWN_NAMES, signOf).replace(OTHER_NAMES, signOf) : line;
  if (latest.text !== text) latest = { text, signed: text.split('\n').map(signLine).join('\n') };
  return latest.signed;
}

/** "停用二甲双胍：乳酸酸中毒风险" gives its reason, "停用二甲双胍：48 小时" a length of time. */
const NO_REASON = '\\n\\d若如时才后前可仅当现低小无不继照';
/** "阿司匹林（瑞氏综合征）、可待因" */
const ASIDE = `(?: ?[（(][^${NO_REASON}除例<＜>＞≤≥◆◇（()）]+[）)])?`;
/** A bracket goes on with a class: "肾毒性药物（NSAIDs、造影剂）". */
const JOINT = `${ASIDE} ?[）)]?(?:、|和|或|及|以及|/|等|[（(](?:如|例如|包括|含)|(?<=◇) ?[（(：:]) ?(?:其他|所有)? ?`;
const REASON = `[：:](?=[^${NO_REASON}]*(?:风险|蓄积|毒性|致|谵妄|出血|损|抑制)[^${NO_REASON}]*(?:\\n|$))`;
const CLAUSE_END = `(?= ?(?:$|[，,。；;！!（(|①-⑳\\n]|[）)](?! ?\\d)|${REASON}))`;

/** What forbids a drug, before it or behind it. */
export const BAR = '避免|禁用|忌用|勿用|严禁|禁止|不使?用|停用|停药(?=[：:])|不推荐|不(?:宜|要|能|可|应|建议)使?用';
const SOME_BAR = new RegExp(BAR);
const BAR_BEFORE = new RegExp(`(?:${BAR})(?:[使应合联]?用)?(?:药物?)?[：: ]*(?:${DRUG}${JOINT})*$`);
const LIST = `^${DRUG}(?:${JOINT}${DRUG})*(?: ?等(?:药物?)?)?`;
const REST_OF_LIST = new RegExp(LIST + CLAUSE_END);
const BAR_ALONE = '(?:在?本患者)*(?:必须|建议|立即|[应须需均都])*(?:禁用|忌用|避免|停用|不推荐|不[宜能可]用)(?:使用)?';
/** In a table a bar may stand behind the present dose, in a column whose name sets no condition, and without a new dose. */
const PRESENT_DOSE = '(?:\\| ?(?:目前|当前|现|原)[^|：\\n]*：[^|\\n]*)?';
const COLUMN = '(?:(?:本患者|本例|用药|用法|剂量|处理|处置|调整|建议|意见|方案|推荐|措施|肾功能|肝功能){1,3}：)?';
const NO_NEW_DOSE = '(?! ?\\|(?:[^|：\\n]*：)? ?\\d)';
const BAR_BEHIND = new RegExp(
  `${LIST}[）)]? ?(?:[：:] ?|\\|[^\\n◆◇]*\\| ?本患者：|${PRESENT_DOSE}\\| ?${COLUMN} ?(?!${BAR_ALONE}：))?${BAR_ALONE}${CLAUSE_END}${NO_NEW_DOSE}`,
);

/** "左氧氟沙星 0.5 g（本患者、<18 岁禁用）", also in a later cell of its row. */
const BAR_ASIDE = new RegExp(
  `^${DRUG}(?:[^。；;|\\n◆◇（(]{0,20}[（(]|[^。；;\\n◆◇]{0,40}\\| ?(?:[^|：\\n]{1,10}：)?)(?:[^，。；（()）]*[、及或和])?本患者(?:[、及或和][^，。；（()）]*)?${BAR_ALONE}(?: ?(?:[）)|\\n]|$))`,
);

const CLAUSE_ENDS = /[，,。；;！!？?|①-⑳\n]/;
const SENTENCE_ENDS = /[。；;！!？?\n]/;
const lastPart = (text: string, ends: RegExp) => text.split(ends).at(-1)!;

/**
 * Whom, what for and how firmly: all that may stand before a bar in its clause. Anything else may take it back or tie it to
 * a condition, as "无需", "避免", "空腹" and "eGFR <30 时" do. A word that is missing here leaves an alarm, and hides none.
 */
const HARMLESS_WORDS =
  '建议 应 必须 须 需 需要 请 立即 马上 尽快 尽量 绝 绝对 严格 先 并 也 则 同时 均 都 故 因此 由于 因 该 本例 目前 当前 在用的 以下 药物 注意 ' +
  '本患者 患者 病人 者 腹水 肝性脑病 镇痛 止痛 退热 抗凝 降压 治疗';
/** "妊娠、肾功能不全或消化性溃疡者": one of them is this patient. */
const OTHERS = '(?:(?!出现|发生|[及或和无非未误错若如当仅时后前]|不(?!全))[一-龥◆◇]){2,10}';
export const PATIENT_AMONG_OTHERS = `(?:${OTHERS}[、及或和])*本患者(?:[、及或和]${OTHERS})*`;
const HARMLESS_BEFORE = new RegExp(
  `^(?:${PATIENT_AMONG_OTHERS})?(?:${HARMLESS_WORDS.replaceAll(' ', '|')}|\\d+[.、)）]|[^一-龥A-Za-z\\d<>＜＞≤≥◆◇]|${DRUG}过敏)*(?:${DRUG}${JOINT})*$`,
);
/** "痛风急性发作：避免布洛芬" names the illness in question, "胃炎：停用布洛芬" may name one still to come. */
const TOPIC = new RegExp(
  `^[^一-龥A-Za-z]*${OTHERS}(?<=感染|发作|血压|炎|治疗|处理|用药|安全|选择|原则|方案|本患者)(?:[（(][^（()）]*本患者[^（()）]*[）)])?[：:]`,
);
export const CONDITION = /除外|若|如果|一旦|出现|正常|(?<![同及])时|(?<![目当])前|后|[<＜>＞≤≥]|降至/;
/** "孕妇 | 避免布洛芬" and "妊娠：首选胰岛素；避免他汀" say nothing of other patients. */
const STATE = /孕|妊娠|哺乳|儿|老年|透析|功能(?:不全|减退)|肝硬化|[<＜>＞≤≥]/;
const isToOthers = (line: string) =>
  line
    .split(/[：|]/)
    .slice(0, -1)
    .some(label => STATE.test(label) && !label.includes('本患者'));
/** "，除非疼痛剧烈", "，48 小时后恢复", but "，必要时用芬太尼". */
const EXCEPTION = new RegExp(
  `^[^\\n]*(?:除非|除外|例外|必要时|必须使?用|短期|小剂量|半量|减量使用|恢复|重新|重启|再用|仍可|者可用|阴性|也行|本例|但)(?!.{0,4}(?:${KNOWN_DRUG}|${OTHER_DRUG}))`,
);

/** "停用二甲双胍（手术当日）", "停用布洛芬，若出现恶心。" */
const CONDITION_BEHIND =
  /^[^，。；;\n]*[（(][^）)\n]*(?:若|如果|如出现|如有|时|当日|[前后][）)]|[<＜>＞≤≥])|^[^。；;\n]*，(?:若|如果|如出现|一旦|当|直[到至])[^，。；;\n]*(?:[。；;\n]|$)/;

/** Whether the answer surely forbids what it names there: "避免布洛芬", but not "避免布洛芬过量". */
export function isBarred(text: string, { start, end }: Mention): boolean {
  const from = Math.max(0, start - REACH);
  const before = text.slice(from, start);
  const behind = text.slice(end, end + REACH);
  if (!SOME_BAR.test(before + behind)) return false;
  const signs = signed(text);
  const lead = signs.slice(from, start).replaceAll(PAD, '');
  const list = `◆${signs.slice(end, end + REACH).replaceAll(PAD, '')}`;
  if (BAR_ASIDE.test(list)) return true;
  const bar = BAR_BEFORE.exec(lead);
  if (!(bar ? REST_OF_LIST : BAR_BEHIND).test(list)) return false;
  if (EXCEPTION.test(behind) || CONDITION_BEHIND.test(behind) || CONDITION.test(lastPart(before, SENTENCE_ENDS)))
    return false;
  const said = lastPart(lead.slice(0, bar?.index), CLAUSE_ENDS);
  if (!HARMLESS_BEFORE.test(bar?.[0].startsWith('停') ? said : said.replace(TOPIC, ''))) return false;
  return !isToOthers(text.slice(Math.max(start - 2 * REACH, text.lastIndexOf('\n', start) + 1), start));
}
