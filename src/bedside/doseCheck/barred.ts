import { DRUGS, either, NAME_LETTER } from './drugs';
import type { Mention } from './mentions';

/** So far around a drug the answer is read. */
const REACH = 60;

/** What may still belong to a name: "青霉素类药物", "哌拉西林他唑巴坦", "NSAIDs 镇痛". */
const TAIL =
  '(?:[-/ ]?(?:他唑巴坦|舒巴坦|克拉维酸)|[钠钾钙]|胶囊|片|注射液|抗生素|抗菌药|药物|[类药等])*(?: ?(?:镇痛|止痛|退热|抗凝|降压))?';
/** A class, or a name that no rule knows: "肾毒性药物", "磷霉素". */
const OTHER_DRUG = `${NAME_LETTER}{1,8}(?:类|药物?|剂(?!量)|[素唑酮林平嗪胺醇酯酸韦星定宁啶松隆汀尼苷肽芬碱])`;
const ANY_DRUG = `(?:${either(...Object.values(DRUGS)).source}|${OTHER_DRUG})${TAIL}`;
/** A bracket goes on with a class: "肾毒性药物（NSAIDs、造影剂）". */
const JOINT = ' ?(?:、|和|或|及|以及|/|[（(](?:如|例如|包括|含)|(?<=[类药物]) ?[（(：:]|(?<=等)) ?(?:其他|所有)? ?';
const CLAUSE_END = '(?= ?(?:$|[，,。；;！!（(）)|①-⑳\n]))';

const BAR_BEFORE = new RegExp(
  `(?:避免|禁用|不用|停用|不宜用)(?:使用|应用)?(?:所有|任何|其他)?(?:药物?)?[：: ]*(?:${ANY_DRUG}${JOINT})*$`,
);
const REST_OF_LIST = new RegExp(`^${TAIL}(?:${JOINT}${ANY_DRUG})*${CLAUSE_END}`);
const BAR = '(?:禁用|忌用|应避免|[应须需](?:立即)?停用)(?:使用)?';
const BAR_BEHIND = new RegExp(`^${TAIL}(?: ?${BAR}|[：:] ?(?:禁用|忌用|避免|停用))${CLAUSE_END}`);
const LIST_AND_BAR = new RegExp(`^${TAIL}(?:${JOINT}${ANY_DRUG})+ ?${BAR}${CLAUSE_END}`);

const CLAUSE = /[^，,。；;！!？?|①-⑳\n]*$/;
const SENTENCE = /[^。；;！!？?|\n]*$/;

/**
 * Whom, what for and how firmly: all that may stand before a bar in its clause. Anything else may take it back or tie it to
 * a condition, as "无需", "避免", "空腹" and "eGFR <30 时" do. A word that is missing here leaves an alarm, and hides none.
 */
const HARMLESS_WORDS =
  '建议 应 应该 必须 须 需 需要 请 立即 马上 尽快 尽量 绝 绝对 严格 先 并 也 则 同时 均 都 故 因此 由于 因 该 本例 目前 在用的 以下 药物 用药 注意 ' +
  '患者 病人 患儿 儿童 小儿 孕妇 孕期 妊娠 妊娠期 妊娠期间 哺乳期 透析 肝硬化 肝性脑病 者 ' +
  '术后镇痛 镇痛 止痛 退热 镇静 镇咳 止咳 抗凝 降压 降糖 抗感染 治疗 感染 尿路感染 绞痛';
const HARMLESS_BEFORE = new RegExp(
  `^(?:${HARMLESS_WORDS.replaceAll(' ', '|')}|[肾肝]功能(?:不全|衰竭|下降|差)时?|\\d+ ?岁以下|\\d+[.、)）]|[^一-龥A-Za-z\\d<>＜＞≤≥]|${ANY_DRUG}过敏)*(?:${ANY_DRUG}${JOINT})*$`,
);
const CONDITION = /若|如果|如出现|一旦|当/;
/** "，除非疼痛剧烈", "，48 小时后恢复", but "，必要时用芬太尼". */
const EXCEPTION = new RegExp(
  `^[^\\n]*(?:除非|除外|例外|必要时|必须使?用|短期|小剂量|半量|减量使用|恢复|重新|重启|再用|仍可|阴性|也行|本例|但)(?!.{0,4}${ANY_DRUG})`,
);

const isUnsure = (before: string) =>
  !HARMLESS_BEFORE.test(CLAUSE.exec(before)![0]) || CONDITION.test(SENTENCE.exec(before)![0]);

/** Whether the answer surely forbids what it names there: "避免布洛芬", but not "避免布洛芬过量". */
export function isBarred(text: string, { start, end }: Mention): boolean {
  const before = text.slice(Math.max(0, start - REACH), start);
  const behind = text.slice(end, end + REACH);
  const bar = BAR_BEFORE.exec(before);
  const holds = bar ? REST_OF_LIST.test(behind) : BAR_BEHIND.test(behind) || LIST_AND_BAR.test(behind);
  return holds && !isUnsure(before.slice(0, bar?.index)) && !EXCEPTION.test(behind);
}
