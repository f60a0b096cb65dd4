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
const JOINT = ' ?(?:、|和|或|及|以及|/|[（(](?:如|例如|包括|含)|(?<=[类药物]) ?[（(]|(?<=等)) ?(?:其他|所有)? ?';
const CLAUSE_END = '(?= ?(?:$|[，,。；;！!（(）)|①-⑳\n]))';

const BAR_BEFORE = new RegExp(
  `(避免|禁用|不用|停用|不宜用)(?:使用|应用)?(?:所有|任何|其他)?(?:药物?)?[：: ]*(?:${ANY_DRUG}${JOINT})*$`,
);
const REST_OF_LIST = new RegExp(`^${TAIL}(?:${JOINT}${ANY_DRUG})*${CLAUSE_END}`);
const BAR = '(?:禁用|忌用|应避免|[应须需](?:立即)?停用)(?:使用)?';
const BAR_BEHIND = new RegExp(`^${TAIL}(?: ?${BAR}|[：:] ?(?:禁用|忌用|避免|停用))${CLAUSE_END}`);
const LIST_AND_BAR = new RegExp(`^${TAIL}(?:${JOINT}${ANY_DRUG})+ ?${BAR}${CLAUSE_END}`);

const CLAUSE = /[^，,。；;！!？?|①-⑳\n]*$/;
const SENTENCE = /[^。；;！!？?|\n]*$/;
const LIST_MARK = /^[- \d.*+•]*$/;

/** These neither deny nor set a condition. */
const HARMLESS = /功能不全[者时]?|[术产]后|同时|目前/g;
/** "无需避免", "勿自行停用", "出现皮疹时禁用", "eGFR <30 禁用": a bar that doesn't hold, or not surely. */
const TAKES_BACK = /[不无未没勿否何误已自免可仍若当时前后<>＜＞≤≥]|以往|过去|认为|主张|(?<!需)要$/;
const CONDITION = /若|如果|如出现|一旦|当/;
/** What is stopped is in use until then, so anything else before the word may say when: "禁食期间停用". */
const STOP = '停用';
const AT_ONCE =
  /^(?:[- \d.*+•]|建议|应该?|必?须|需要?|请|立即|马上|尽快|先|并|也|同时|均|故|因此|妊娠期?间?|本例|患者)*$/;
/** "，除非疼痛剧烈", "，48 小时后恢复", but "，必要时用芬太尼". */
const EXCEPTION = new RegExp(
  `^[^\\n]*(?:除非|除外|例外|必要时|短期|小剂量|恢复|重新|重启|再用|仍可|阴性|也行|但)(?!.{0,4}${ANY_DRUG})`,
);

/** Whether the text up to a bar takes it back, or ties it to a condition. */
function isUnsure(before: string, bar: string | undefined): boolean {
  const clause = CLAUSE.exec(before)![0];
  if (bar === STOP && !AT_ONCE.test(clause)) return true;
  return TAKES_BACK.test(clause.replace(HARMLESS, '')) || CONDITION.test(SENTENCE.exec(before)![0]);
}

/** Whether the answer surely forbids what it names there: "避免布洛芬", but not "避免布洛芬过量". */
export function isBarred(text: string, { start, end }: Mention): boolean {
  const before = text.slice(Math.max(0, start - REACH), start);
  const behind = text.slice(end, end + REACH);
  const bar = BAR_BEFORE.exec(before);
  const holds = bar
    ? REST_OF_LIST.test(behind)
    : BAR_BEHIND.test(behind) || (LIST_AND_BAR.test(behind) && LIST_MARK.test(CLAUSE.exec(before)![0]));
  return holds && !isUnsure(before.slice(0, bar?.index), bar?.[1]) && !EXCEPTION.test(behind);
}
