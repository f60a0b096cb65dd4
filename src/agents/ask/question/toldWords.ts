import { A_TIME } from '#/core/text/withoutTimes';

/** By which words a question tells whose a value is, of when, and whether it is one at all. In small letters. */

const CHANGED_TO = '→|->|[上下恢飙骤猛陡]?[升降涨跌掉增减退回复落加调飙蹿窜][高低了]?[到至成为]';

/** "慢慢升到", "突然掉到" */
const HOW = '慢慢|逐[渐步]|渐渐?|[突忽骤猛]然|一下子?|一路|一点点|很快|快速|迅速|缓慢|急剧|进行性';

const SPAN = `${A_TIME}[前后内]?|[\\d一二两三四五六七八九十几]+\\s*[点次]`;

const TIME_OF_DAY = '凌?晨|[早中晚]上?|[上中下]?午|[半夜][夜里]';

const BETWEEN = new RegExp(
  `^(?:[\\s:=+*(−-]|${CHANGED_TO}|[为是约才仅只都就已又仍还有也的达升降涨跌掉在了很太偏高低快慢测查报示值从由设抽采的]|大[约概]|[竟居仍]然|${HOW}|持续|一直|反复|最新|现在?|刚刚?|今[天日晨早晚]|增高|正常|平?稳定?|还行|[还尚]?可以?|不[高低]|入院时?|[一-龥]{1,4}[前后中]|水平|浓度|计数|结果|回报|提示|复查|${TIME_OF_DAY}|${SPAN})*$`,
);

const GOES_ON = new RegExp(
  `^(?:[\\s.:、(到至-]|${CHANGED_TO}|${HOW}|[又再已约是为了的]|昨[天日晚夜]?|前[天日晚]|今[天日晨早晚]?|${TIME_OF_DAY}|后来|现在?|刚[才测]?|最新|[复再重][测查抽]|[我本外]院|${SPAN}|[一-龥]{0,4}[前后]|入院时?|基[线础]|原来|上次)+$`,
);

/** Longer ones say something else, and would keep the pattern busy. */
const MOST_BETWEEN = 16;

/** Whether only such words stand between a name and its value as leave it one. */
export const isJoined = (between: string): boolean => between.length <= MOST_BETWEEN && BETWEEN.test(between);

/** Whatever was done before it: "，补了 2000 ml 现在 2.1". */
const AGAIN = /(?:后|(?<![出发表])现在?|目前|这次|今[天日晨早晚]|[复再重][测查抽])\s*$/;

const ONLY_TIME = new RegExp(`^(?:[\\s.:]|${TIME_OF_DAY}|(?:[一-龥]{2})?${A_TIME})+$`);

/**
 * Whether the last value is told at another time, or its change: "，现在 423", "→240", "（昨天 81）", "、240". A time alone
 * may go on from another thing's figure: "血钾 4.5，TnI 8:00 0.02，11:00 2.2".
 */
export const goesOnFrom = (since: string, isBehindOther: boolean): boolean =>
  AGAIN.test(since) ||
  (since.length <= MOST_BETWEEN && GOES_ON.test(since) && !(isBehindOther && ONLY_TIME.test(since)));

/** 86→152→240: what is changed is no longer so. */
export const CHANGE = new RegExp(`${CHANGED_TO}|^[\\s再又]*[到至]`);
/** Without it, "110 到 130" is a range. */
export const FROM = /[从由自]/;
export const BY_AMOUNT = /[升降涨跌掉增减高低少加]了$/;
/** "Hb↓20" tells the change, but a laboratory's "Hb ↓ 38" the value. */
export const TREND = /(?:降低|升高|增加|减少|[升降涨跌掉]了?)\s*$|↓$/;

const LIMIT_BEFORE = /[<>≤≥]|[低高大小多少]于|[不能别要]超|至[少多]/;
const LIMIT_BEHIND = /^\s*(?:±|以[上下内外]|[及或]以|才[能可升降输]|的?时|的话|者)/;
const AIM =
  /目标|每|把|补[到至]|控制(?![不差欠])|(?<!只能|[强胺素甲药])维持(?![下中着])|保持|(?:(?<!反)应该?|(?<![主重])要|需)(?:[^,]{0,3}[降升补控维达保把在到]|求?\s*$)|希望|正常[人值范上下]|等.{0,6}[到至]|直到|多[久快少]/;

/** A limit or an aim: `near` is the name with the words that touch it. */
export const isLimit = (near: string, between: string, behind: string): boolean =>
  LIMIT_BEFORE.test(between) || LIMIT_BEHIND.test(behind) || AIM.test(near);

/** "血糖降到 13.9 后换什么" may speak of a state to come, and "血氧 80 多" of no number. */
export const INEXACT = /^\s*(?:多(?![久少巴])|[后几余+])/;
/** "酮体 3+" */
export const GRADE = /^[1-4]\+/;

const BEFORE_NAME = /(?:(?:[白素氮]|bun)\/|[补输给予用滴注服泵含]|微量|直接|间接|结合|经皮|维生素\s*|vit\s*)$/;

const BEHIND_NAME =
  /^(?:差|呼气|比(?![昨前上入之])|变异|科|困难|介素|脱氢|清除|机|\s*质控|(?:平均)?体积|压积|分布|\/球)/;

/** What is given, or measured otherwise, has the name of a value in its own: 氯化钾, 肌酐比值. */
export const isOtherThing = (head: string, between: string): boolean =>
  BEFORE_NAME.test(head) || BEHIND_NAME.test(between);

/** All but the mother, who may be the one that is asked about. */
export const RELATIVES =
  '父亲|爸爸?|爷爷|(?<!老)奶奶|外公|外婆|姥姥|姥爷|丈夫|老公|妻子|老婆|爱人|老伴|配偶|哥哥?|弟弟?|姐姐?|妹妹?|儿子|女儿|祖[父母]|叔叔|姑[姑妈]|(?<!阿)姨妈?|舅舅';
export const RELATIVE = new RegExp(
  `(?:${RELATIVES}|母亲|其[父母]|(?<!大)妈妈?|家族(?!性)|供[体者肝肾])(?!.{0,3}[说诉述测发抱背带陪送喂打]|.*(?:\\s[他她]|患[者儿]|病人|[宝孩儿]|[病癌瘤史压梗死后]\\s))`,
);
export const IF = /如果|假如|要是|万一|一旦|(?<![一-龥])若/;

/** Another body or specimen, right before a name. */
export const ELSEWHERE =
  /(?:胎儿?|(?<![少无多血利没白导夜排沫色])尿|[腹胸][水腔]|[积脊节滑流刺洗胃囊]液|csf|引流|脐带?[动静]?脉?血?|羊水|[粪大]便|[心合]静脉血?|肺动脉|理想|预测|校正|质控品?\s*|供[体者肝肾])(?:常规|生化|检查|[示中内里的血:气])*$/;
export const FLUID = /[腹胸]水|[积脊节滑流刺洗]液|csf/;
/** "引流液 肌酐 860" */
export const COLLECTED = /(?:引流|[析透换])液\s*$/;
const SALT = '(?:[钠钾氯]|碳酸氢[根盐]|na|k|cl|hco3)(?:离子)?';
/** "透析液钠 140，钾": only amounts stand between, and a salt that it names again is the patient's. */
export const DIALYSATE = new RegExp(
  `(?:析|置换)液[中内里的]*(?!.*(?:[钾k].*[钾k]|(?:钠|na).*(?:钠|na)|[钠钾钙].*,\\s*[a-z]))(?:[\\s:,、]*(?:${SALT}|[钙镁]|ca|mg)(?:浓度|[+-])*[\\s:]*[\\d.]+\\s*(?:mmol/l)?)*[\\s:,、]*${SALT}$`,
);
/** Named only where they were examined: what stands behind them is theirs, also behind commas. */
const FLUID_SAMPLE =
  'csf|腰穿|[脊节滑刺洗]液|(?:[腹胸]水|[积流]液)(?:常规|生化|检[查验]|化验|结果|总?蛋白|淀粉酶|[:白葡]|\\s*(?:糖|ph|ldh|wbc))|(?<![一-龥])[腹胸]水\\s葡萄糖';
const URINE_SAMPLE = '尿液?(?:生化|电解质|:)';
/** Not where it is normal or only listed, "完善血常规、尿常规，WBC 15", and no longer behind a 血糖. */
const URINE_STRIP = '(?<!血)(?:尿液?|小便)(?:常规|检|分析|沉渣)(?!.?(?:正常|阴性|未见|无)|[,、](?!\\.)|.*血糖)';
/** One of these, or else blood. The last one named counts. */
export const SAMPLE = new RegExp(`(${FLUID_SAMPLE})|(${URINE_SAMPLE})|(${URINE_STRIP})|血(?:常规|气|生化)`, 'g');

const DATE_OR_FRAME = /\d{1,4}(?:[-/.:年月]\d+)+日?|[\s()[\]【】]|:(?!\s*$)/g;
const SPECIMEN = 'csf|腰穿|[腹胸]水|尿液?';
const EXAMINATION = '[脊节滑刺洗]液|常规|生化|检[查验]|化验|电解质|气|分析|功能?|沉渣';
const EXAMINED = `(?:${EXAMINATION}|结果|回报|报告|提示|[示单+、])`;
const ALONE = new RegExp(`^(?:${SPECIMEN}|[标样]本(?:类型|种类)?(?:${SPECIMEN}|.{1,3}液|.{0,2}血清?))$`);
const HEADING = new RegExp(`^[\\d一二三四]?[.、]?[一-龥a-z]{1,5}(?:${EXAMINATION})${EXAMINED}*:?$`);
/** "老师您好，腹水：" and "看下这个尿常规", but neither "完善血常规、尿常规：" nor "肝硬化伴腹水：" or "用了速尿：". */
const HEADING_BEHIND = new RegExp(
  `(?<=(?:^|(?<!规),\\.?|[个下看的者日天]|[复检抽]查))(?:${SPECIMEN}|(?:脑?脊|关?节|滑|穿?刺|灌?洗)液|血)(?:${EXAMINED}+:?|:)$`,
);

/**
 * What says of what the rows below are: 胸水 alone on its line, with or without a date, 血气 or "1.尿常规". "2.腹水" is a
 * diagnosis, and 常规 or 生化 by itself a part of what stands above.
 */
export function headingIn(sentence: string, line: string): string | undefined {
  const bare = sentence.replace(DATE_OR_FRAME, '');
  const isWhole = HEADING.test(bare) || (sentence === line && ALONE.test(bare));
  const heading = isWhole ? sentence : line.endsWith(sentence) && HEADING_BEHIND.exec(bare)?.[0];
  return heading ? `${heading}:,` : undefined;
}

const EARLIER =
  /昨|前[天晚日夜]|[天日周月年以之疗析药液血病孕]前|入院(?!后|\s*[某\d])|起病(?!后|\s*[某\d])|最[高低]|上[次周月]|原[来先为本]|曾|基[线础]|既往|平[时素]|出院|去年/g;
const NOW = /(?<![出发表])现|这次|[我本]院|[目当]前|今|刚|最新/g;
/** "Hb 术后第 1 天 58" is dated, but "，术后第 1 天 80" later than the value before. */
const NOW_IF_UNDATED = new RegExp(`${CHANGED_TO}|[复再重][测查抽]|(?<![餐饭产]|\\S\\s?术(?=后\\s*${A_TIME}))后`);
const JUST_BEFORE = /术前|[时钟h]前|刚才|外院/;

const placeOfLast = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].at(-1)?.index ?? -1;

type Time = 'earlier' | 'justBefore' | 'now';

/** Of when a value is, by the words before it. */
export function timeIn(text: string): Time | undefined {
  const [earlier, now] = [placeOfLast(text, EARLIER), placeOfLast(text, NOW)];
  if (JUST_BEFORE.test(text)) return 'justBefore';
  if (earlier >= 0 || now >= 0) return earlier > now ? 'earlier' : 'now';
  return NOW_IF_UNDATED.test(text) ? 'now' : undefined;
}
