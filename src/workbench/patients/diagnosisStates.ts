import { valueWithin } from '#/bedside/numbers/decimal';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { countWordsToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';
import { datesAsSpans } from './datesAsSpans';

/** A clause ends where the next finding begins, or another field, "既往史：高血压 孕周：28周", unless it tells of earlier births. */
const CLAUSE = /[，,。；;\n（）()]+|\s(?=[一-龥]{2,6}(?<![育产娠术]史)[:：])/;

const anyOf = (...sources: string[]) => new RegExp(sources.join('|'), 'g');

/**
 * "妊娠：否", "妊娠（-）" and "透析（否认）", but not "透析（无尿）". A denial is its own word's: "孕39周，高危妊娠：否" is a
 * pregnancy.
 */
const denied = (finding: string, denial = '否认?|无|没有|不详|阴性') =>
  `${finding}(?:史|状态|情况|治疗|患者)?\\s*(?:(?:否|[:：]\\s*(?:${denial}|未))(?![一-龥])|[（(]\\s*(?:${denial}|未|[-－−])\\s*[）)，,])`;

/** A further word, 卸货, needs one of its signs in `OF_PREGNANCY`, too. */
const DELIVERY = '剖[宫腹]产|分娩|[顺平]产|(?:产钳|胎吸|吸引)助产';
const WAY = '急诊|急症|足月|自然|经|阴道|头位|单胎';
const BIRTH = `(?:${DELIVERY}|(?<![A-Z])C/?S术后|引产术?后|已引产|终止妊娠后|(?<!流)产后|产褥|(?<!非)哺乳期)`;
/** Not "病人流涕" and "老人流血". */
const LOSS = '(?:流产|(?<![病老])人流|药流|清宫)';
const ENDING = `(?:${BIRTH}|${LOSS})`;
/** Of births and illnesses. 头胎 and 老大 are none of them: "头胎顺产后3天" is this birth. */
const EARLIER = '(?:既往|以往|前次|上次|[上前]1\\s?胎|曾)';
const HISTORY = `${EARLIER}(?!体健)\\s{0,2}`;
const YEARS_AGO = '\\d{1,4}\\s?年前';
/** A blank behind an earlier illness ends it where this follows: "既往高血压 剖宫产术后第2天", "5年前脑出血 3天前剖宫产" */
const PRESENT =
  '[现今此]|[\\s、](?:(?:剖[宫腹]产术?|[顺平]?产)(?:后第?\\s?\\d|\\s?\\d+天)|\\d\\d?天前)|\\s(?:产后出血|先兆流产|哺乳期)';
const PREGNANT = '孕\\s*\\d|[\\s、](?:妊娠\\s?\\d+(?![\\d\\s]*次)|停经\\s?\\d|[早中晚]孕|宫内孕|孕妇)';

/**
 * Up to the word for a history. Behind a gap another one begins, "子痫前期 青霉素过敏史", unless the list goes on; behind a
 * slash it does with another pregnancy's, "妊高症/子痫前期史".
 */
const historyWithin = (length: number, goesOn = '史') =>
  `(?:(?![\\s、+](?!病?史|${goesOn})|/(?!妊|子痫|GDM|PIH|早产|巨大儿|.?胎|${ENDING}))[^\\d]){0,${length}}史`;

/** Pregnancies of others, earlier ones, and those that are only thought of or grow where no child can. */
const NOT_HERS = anyOf(
  '(?:母[亲孕]|[妻姐妹]|爱人|老婆|[他她]的?妈(?!妈?[说诉述告问]))\\S*',
  `(?:${HISTORY}|${YEARS_AGO})(?:(?!${PRESENT}).){0,60}?(?:${ENDING}|早产)+`,
  `${HISTORY}(?:(?!${PRESENT}|${PREGNANT}).)*`,
  // Up to the next blank: "2025年3月甲状腺术后 妊娠剧吐", "甲亢2023年 妊娠28周", but "2021年 早孕 胎停"
  `(?:^\\s*${YEARS_AGO}|${YEARS_AGO}(?!${PRESENT}|${PREGNANT}))\\s{0,2}(?:(?!\\s|${PRESENT}|${PREGNANT}).)*`,
  '(?:异位|输卵管|宫角|(?:剖宫产.{0,4})?瘢痕处?)妊娠',
  `${ENDING}(?:\\s*(?:[×xX]\\s*\\d|\\d+\\s*次)|${historyWithin(4, ENDING)}|(?:切口)?(?:瘢痕|憩室))`,
  `(?:妊娠|妊高|子痫|GDM|胎)${historyWithin(8)}|(?:怀孕|妊娠)(?:需求|打算|滋养)`,
  '(?:[未无非不没备避拟]|没有|否认|排除|除外|计划|准备)(?:怀孕|妊娠|孕)',
  `(?:否认|[无未]|没有)(?:人工|自然)?${ENDING}`,
);

/** "妊娠：否", "妊娠/哺乳：否", "妊娠期糖尿病：无", "流产：否" */
const DENIED_PREGNANCY = anyOf(
  denied('(?:(?:妊娠|[怀早]?孕|哺乳)[期妇]?(?:糖尿病|高血压)?(?:[/、及或和]哺乳期?)?|子痫前期|GDM)'),
  denied(ENDING),
);

/** "孕（28周）" and "剖宫产（12月31日）" as one clause, but not "剖宫产（39周）" */
const ITS_TIME = /(?<=[孕娠]周?|停经)[（(]\s*(?=\d)|[（(]\s*(?=\d+\s*\S{1,2}前\s*[）)])/g;

/** "28周孕" and "28周孕妇", but not "停药3月孕酮低" */
const WEEKS_FIRST = /(\d{1,2}(?:[+＋]\d?)?\s*(?:周|个?月))(?=(?:宫内)?孕(?:妇|合并|[^一-龥\d]|$))/g;

const TO_COME = `(?:剖[宫腹]产(?:术?的?分娩)?|分娩|${LOSS})`;

/** What is still to come or being averted, or only names a way of giving birth. */
const NOT_YET = anyOf(
  `(?:拟|待|准备|(?<![昨已].{0,2})择期(?!行?剖宫产术?分娩(?!前|指征|时机|.{0,2}术前))|选择(?!性)|建议|要|是否|是不是|计划|明[日天早晨]|下周)(?:(?![天日周月年]前).){0,8}?${TO_COME}(?!术?后)`,
  `先兆流产|${ENDING}(?:镇痛|麻醉)|无痛分娩|[到至]产后`,
);

const DAYS_IN: Readonly<Record<string, number>> = { 天: 1, 日: 1, d: 1, 周: 7, w: 7, 月: 30, 年: 365 };

/** "孕28+3周", "停经 56 天", "G2P1 39W": how long the pregnancy has gone on. */
const LENGTH =
  /(?:孕|妊娠|停经|(?:孕\s*\d+\s*产|G\d+P)\s*\d+[^后]{0,8}?)\s*[约已满:：]?\s*(\d+)\s*(?:[+＋余多个\s]*(周|w|[天日月](?!前(?!来)))|[+＋])/i;
const BEGUN = /(?:再次?|又)(?:妊娠|怀?孕)|[早中晚]孕|孕[早中晚足]|宫内孕|先兆流产/;
/** Whether a pregnancy is told there. */
const beginsIn = (text: string) => BEGUN.test(text) || LENGTH.test(text);
/** Complications outlast the pregnancy in a diagnosis. */
const COMPLICATED =
  /妊娠|怀孕|[Hh]CG\s*弱?阳|孕(?:产?妇|[期周])|怀.{0,3}胎|妊高|GDM|子痫|HELLP|早产(?![史儿])|胎膜早破|PROM(?![A-Z])|前置胎盘|胎盘(?:早剥|植入)|宫缩|胎儿|胎动|羊水|产[前检]|宫口|待产|临产|预产|的分娩方式/;

const SPAN = '(\\d{1,4})[\\s+＋余多个]*(分钟|小时|h|天|日|d|周|月|年)';
/** "剖宫产术后第2天" and "顺产 6年前", but not "剖宫产术后 5年前阑尾炎" */
const SINCE = new RegExp(`(${ENDING}(?:手?术)?后?(?:日期|时间)?[^\\d前]{0,2}${SPAN})(?:前(?!\\S)|(?!前))`, 'i');
/** "3天前在当地医院顺产", but not "10月1日入院 剖宫产术后" */
const AGO = new RegExp(`${SPAN}前\\s*(?:(?![天日周月年]前|[昨今][日天晨])[^\\s、]){0,15}?${ENDING}`, 'i');

const LAST_ENDING = new RegExp(`^(.*)(${ENDING})(.*)`);
const OF_LOSS = new RegExp(LOSS);

/** What is told of somebody whose pregnancy is over. */
const AFTERMATH = `${either(
  ...'出血 休克 感染 [发高][热烧] 寒战 [痛疼吐] 抽搐 子痫 抑郁 贫血 高血压 尿潴留 恶露 [涨胀]奶 [伤切]口 会阴侧切 裂伤 血肿 栓塞 DIC 宫缩乏力 子宫切除 胎盘[残滞粘不] 转入 转I 术后第?\\d+[天日小h] 血压\\s?\\d 血红蛋白'.split(
    ' ',
  ),
)}(?!.{0,4}(?:预防|风险|高危))`;
/**
 * Where a text tells of a pregnancy, a birth or a loss has ended it only if it is told as done: "昨日剖宫产" and "顺产，出血", but
 * not "昨天产检说可以顺产" or "产后要换药吗".
 */
const DONE = new RegExp(
  [
    // "孕39周 LOA 顺产一活婴"
    '周[^，]{0,60}产[^，]{0,4}活',
    // "剖宫产术后", "顺产了", "剖宫产分娩", but not "能顺产了吗"
    `(?:${ENDING}手?|引产|C/?S)术后|已引产|(?<![快该能以要上].{0,4})${ENDING}[了完](?!吗)|产术?分娩|(?:不全|完全|难免|稽留)流产`,
    // "昨日在外院剖宫产", but not "昨天产检说可以顺产"
    `(?:昨|前天|今[晨早]|凌晨|刚|已)(?:(?!(?<!社)会(?![诊阴])|[说可能要待拟备议虑算想定检约签否未等])\\S){0,12}?${ENDING}`,
    // "现哺乳期", "产褥感染", but not "哺乳期能吃吗"
    '(?:^|[^一-龥]|现)(?:产褥期?|哺乳期)(?:[\\s，]|感染|乳腺)',
    // "产后，", "产后大出血", but not "预防产后出血" or "引产后宫口开3cm"
    `(?<![防惕免怕会担].{0,3})[产娩流宫娠]后(?:[\\s，]*[^会防]?${AFTERMATH}|(?<!引产后)[\\s，])`,
    // "孕39周顺产，出血", but not "头胎顺产，出血" or "剖宫产，预防出血"
    `(?:^|[^一-龥]|\\d[周天])(?:${WAY}|今[日天]){0,2}(?:${DELIVERY}|${LOSS})[\\s，]+[^防惕免怕担]{0,6}?${AFTERMATH}`,
    // "孕39周 剖宫产" as a whole diagnosis, but not "孕33周，孕2产1，顺产" or "周三剖宫产"
    `(?:(?<!周\\d)\\s|\\d[周天])(?:${WAY}){0,2}(?:${DELIVERY})，$`,
  ].join('|'),
);

/** "单胎活产", "单活婴", "剖宫产一女婴" and "头位顺产，", but not "单胎活产率" or "头位顺产要准备什么" */
const CHILD = either(
  '[单双]胎活产(?!率)|[单双]活[男女]?婴',
  `(?:${DELIVERY}|娩出?)\\s?\\d?\\s?活?[男女]?活?婴`,
  // Behind anything else "顺产一女" may be an earlier child.
  `(?<=周\\s?)(?:${DELIVERY})1\\s?[男女](?![一-龥])`,
  '(?:头位|单胎)顺产(?=[\\s，]|$)',
);
const WEEKS_TO_CHILD = new RegExp(
  `^(.*?)((?:孕|妊娠|停经)周?[:：\\s]*(\\d\\d)(?:\\s?[+＋]\\s?\\d)?\\s?[周W+＋\\d天]*|足月妊娠|孕足月)(.{0,60}?)${CHILD}(.*)`,
  's',
);
/** What may stand between them and is told of this birth: "G2P2" counts it, but "孕2产1" and "瘢痕子宫" tell of an earlier one. */
const OF_THIS_BIRTH = anyOf(
  '[\\s，、]|\\d[.、]|[LR]O[ATP]位?|(?:G|孕)\\s?(\\d)\\s?(?:P|产)\\s?(?:\\1|0)',
  `${DELIVERY}|${WAY}|(?:第1\\s?|头)胎，`,
  ...'臀位 横位 双胎 早产 择期 因 行 术 会阴 侧切 胎头 催产素 引产后 引产 失败'.split(' '),
  ...'胎膜早破 重度 子痫前期 妊娠期 糖尿病 高血压 妊高症 GDM ICP 羊水过少 羊水过多 羊水.{0,2}污染'.split(' '),
  ...'过期妊娠 前置胎盘 胎盘早剥 胎儿窘迫 头盆不称 胎位不正 脐带脱垂 脐带绕颈 巨大儿'.split(' '),
);
/** Of an earlier child: "孕38周，顺产一女婴，现5岁" */
const GROWN_CHILD = /体健|(?<!\d)\d\s?岁/;
export const TERM_WEEKS = 37;

/** "孕39周，单胎活产" as "孕39周，已顺产". Before term "孕33周，顺产1女婴" may tell of an earlier child. */
function withBirthTold(text: string): string {
  const [, before = '', pregnancy, weeks = TERM_WEEKS, between = '', rest = ''] = WEEKS_TO_CHILD.exec(text) ?? [];
  const isThisOne =
    !between.replace(OF_THIS_BIRTH, '') &&
    (Number(weeks) >= TERM_WEEKS || between.replace('足月', '').trim() !== '，') &&
    ![before, rest].some(beginsIn) &&
    !GROWN_CHILD.test(rest);
  return pregnancy && isThisOne ? `${before}${pregnancy}，已顺产${rest}` : text;
}

/** Below them a birth was an earlier one. */
const BORN_FROM_DAYS = 24 * 7;
const LONGEST_DAYS = 43 * 7;

export const PUERPERIUM_DAYS = 42;

/** How long before it was written a pregnancy has ended. */
type Ending = {
  ended: 'birth' | 'loss';
  days: number;
  /** A section or a loss, told as long past or without its time, need not have ended this pregnancy. */
  maybeEarlier: boolean;
};

/** In days, as far as a clause counts them. */
function lengthIn(clause: string): number | undefined {
  const [, count, unit] = LENGTH.exec(clause) ?? [];
  return count ? valueWithin(Number(count) * DAYS_IN[unit?.toLowerCase() || '周']!, [1, LONGEST_DAYS]) : undefined;
}

/** The last ending in a clause, of a pregnancy that was so long. One without its time has to be told as done. */
function endingIn(clause: string, length = BORN_FROM_DAYS, isDone: () => boolean): Ending | undefined {
  const [, before = '', word = '', rest = ''] = LAST_ENDING.exec(clause.replace(NOT_YET, ' ')) ?? [];
  const isLoss = OF_LOSS.test(word);
  const isAtAnyLength = isLoss || word.includes('引产');
  if (!word || (length < BORN_FROM_DAYS && !isAtAnyLength) || beginsIn(rest)) return undefined;

  const [count, unit] = (SINCE.exec(clause) ?? AGO.exec(clause))?.slice(-2) ?? [];
  if (!unit && !isDone()) return undefined;
  const days = unit ? Number(count) * (DAYS_IN[unit.toLowerCase()] ?? 0) : 0;
  const isPast = unit ? days > PUERPERIUM_DAYS : !/[今昨刚已]|不全|稽留/.test(before);
  return { ended: isLoss ? 'loss' : 'birth', days, maybeEarlier: isPast && (isLoss || word.startsWith('剖')) };
}

/** Every wording above has one of these. The ward's first picture waits for all its diagnoses, and few have any. */
const OF_PREGNANCY = /[孕妊产娩胎经流宫痫乳羊]|G\d|GDM|HELLP|PROM|[Hh]CG|C\/?S术/;

/** Its clauses, with each time where the patterns above look for it. */
const clausesOf = (diagnosis: string, writtenAt?: number): string[] =>
  datesAsSpans(countWordsToDigits(diagnosis.replace(/(?<!停经)半年/g, '6月')), writtenAt)
    .replace(DENIED_PREGNANCY, ' ')
    .replace(ITS_TIME, ' ')
    .replace(WEEKS_FIRST, '孕$1')
    .split(CLAUSE);

/** What a diagnosis says of a pregnancy: that it goes on, or has ended lately. */
export function pregnancyIn(diagnosis: string, writtenAt?: number): 'goesOn' | Ending | undefined {
  if (!OF_PREGNANCY.test(diagnosis)) return undefined;
  if (/绝经|更年期|(?:HCG|试[验纸])\s*[:：]?\s*(?:阴性|[（(]\s*[-−－])/i.test(diagnosis)) return undefined;
  let found: 'goesOn' | Ending | undefined;
  let length: number | undefined;
  // "顺产 6年前" is since then, and no earlier one's beginning.
  const told = clausesOf(diagnosis, writtenAt).map(clause => clause.replace(SINCE, '$1').replace(NOT_HERS, ' '));
  const clauses = withBirthTold(told.join('，')).split('，');
  const isTold = clauses.some(clause => lengthIn(clause) || BEGUN.test(clause) || COMPLICATED.test(clause));
  for (const [at, clause] of clauses.entries()) {
    const counted = lengthIn(clause);
    length = counted ?? length;
    const withNext = `${clause}，${clauses[at + 1] ?? ''}`;
    const ending = endingIn(clause, length, () => !isTold || DONE.test(withNext.replace(NOT_YET, ' ')));
    if (ending && ending.days <= PUERPERIUM_DAYS) found = ending;
    // What was told before it is over, unless it goes on since an earlier section.
    else if (ending && (length === undefined ? !ending.maybeEarlier : length > ending.days)) found = undefined;
    else if (counted || BEGUN.test(clause)) {
      if (typeof found !== 'object' || found.maybeEarlier) found = 'goesOn';
    } else if (COMPLICATED.test(clause)) found ??= 'goesOn';
  }
  return found;
}

/** HD and PD are also Huntington's and Parkinson's disease, and a purified blood need not be a kidney's. */
const DIALYSIS = either(
  '(?:血液|腹膜)?透析|血透|腹透|血滤|血液滤过|APD|MHD|CRRT|CVVH|CKD ?G?5 ?D',
  // "规律HD", "尿毒症 PD", but not "规律HDL监测"
  '(?<=(?:规律性?|维持性?|长期|每周.次|尿毒症|CKD ?5期?)行?\\s?)(?:[HP]D(?![A-Z-])|血液净化)',
  // "PD中", but not "PD中期" or "PD中药治疗"
  '(?<![A-Z])[HP]D\\s?中(?![期晚医重药度])',
);
const ON_DIALYSIS = new RegExp(DIALYSIS);
const DENIED_DIALYSIS = anyOf(denied(DIALYSIS, '否认?|无|没有|不详|未[行做]'));

/** "肾功能：无AKI", but "糖尿病：无 血透3年" denies what stands before it. */
const DENIAL_BEFORE = '(?<![:：](?=(?:.有?|否认)\\s))(?:[未无非不没]|否认)';

/** "2 周后已停", "停机后", "2 次后肾功能恢复", but not "中呼吸骤停", " 停用二甲双胍" or "3年 脑梗死恢复期" */
const NO_MORE =
  '(?:.{0,8}(?:(?<![骤跳])停用?(?:[机止透掉了后]|\\s|$)|[下撤]机|肾功能?已?恢复)|(?:治疗)?[^一-龥A-Z、]{0,4}[一二两三几数多个]?[次天周月]?后已?恢复)';

/** Of others, earlier, planned, refused or over. */
const NOT_DIALYSED = anyOf(
  '[父母夫妻兄弟姐妹].*',
  // Up to the next blank, "既往2型糖尿病 规律血透", but for "曾行 CRRT" and "既往AKI CRRT". What lasts for years goes on,
  // "既往史：血透3年", and so do "既往规律血透" and "既往CKD5期血透".
  `(?!既往(?:\\S{0,8}(?:规律|维持|长期|透析?\\s?\\d+\\s?年(?!前))|CKD))(?:${EARLIER}|考虑)\\s*[^\\s、]{0,5}?(?:(?:[行予做]|AKI|急性肾损伤)[\\s、]*)?${DIALYSIS}`,
  // "是否透析：是" is one.
  `(?:移植前|拟|准备|建议|计划|是否|必要时|需).{0,5}?${DIALYSIS}(?!\\s*[:：]\\s*是)`,
  `(?:${DENIAL_BEFORE}|待|不同意|不愿|拒绝|暂[缓不]|脱离|停止?)(?:[有行予]|开始|进入|接受)?\\s*${DIALYSIS}`,
  `^.*${DIALYSIS}${NO_MORE}.*`,
  `${DIALYSIS}(?:前|指征|.{0,2}管拔)`,
);

/** A new kidney ends what is told before it, and the "既往规律血透4年" behind it. */
const UNTIL_TRANSPLANT = new RegExp(
  `^.*(?:肾移植术?后|(?:[后已]|\\d{4}年)行?肾移植)(?!.*失功)(?:[^透滤]*(?:既往(?:史[:：])?|术前)(?:规律|维持性?|长期)?${DIALYSIS})?`,
  's',
);

export const mentionsDialysis = (diagnosis: string): boolean =>
  ON_DIALYSIS.test(diagnosis) &&
  diagnosis
    .replace(UNTIL_TRANSPLANT, '')
    .replace(DENIED_DIALYSIS, ' ')
    .split(CLAUSE)
    .some(clause => ON_DIALYSIS.test(clause.replace(NOT_DIALYSED, ' ')));

const INJURY = '(?:急性肾(?:脏|功能)?(?:损伤|衰竭?|不全)|\\bAKI)';
/** "（KDIGO 3 期）" */
const ITS_STAGE = '(?:AKI|KDIGO|[一二三]?期|[^一-龥A-HJ-Z]){0,30}';
const NO_LONGER = '(?:已?恢复期?|病?史|后|高危|风险|待排除?|已?排除)';

/** Over, or only feared. In "AKI 后壁心梗", "AKI，排除梗阻" and "肺栓塞待排 AKI" the word is another finding's. */
const NOT_INJURED = anyOf(
  denied(INJURY),
  `${INJURY}(?:${NO_LONGER}|${ITS_STAGE}${NO_LONGER}(?![一-龥]))`,
  `(?:${EARLIER}|${DENIAL_BEFORE}|预防|警惕|不考虑|(?<!已)排除|除外)[患有发生过见 ]*${INJURY}|(?:高危|待排)${INJURY}`,
);

const INJURED = new RegExp(INJURY);

export const mentionsAcuteKidneyInjury = (diagnosis: string): boolean =>
  INJURED.test(diagnosis) && INJURED.test(diagnosis.replace(NOT_INJURED, ' '));

const UNTIL_NEW_LIVER = /^.*肝移植术?后/s;

/** "Child-Pugh C 级", "Child B-C", "Child-Pugh（B 级）", "Child-Pugh 评分 11 分", but not "CTPA" */
const CHILD_PUGH =
  /(?:Child(?:[-–\s]*Pugh)?|CTP(?![A-Z]))(?:\s*肝功能)?(?:\s*(?:分[级期]|评[分级]))?[\s:()=为]*(?:[A-C]\s*[-~/→>至到]+\s*)?(?:([A-C])(?![A-Z])|(\d+)\s*分)|肝功能?(?:分级)?[\s:]*([A-C])\s*级/i;

/** "Child-Pugh 入院时 A 级，现 C 级", "Child-Pugh A级→C级", "Child-Pugh 由 C 级降至 B 级", but not "NYHA 现 C 级" */
const CLASS_NOW = /(?<!(?:NYHA|心功能|食管炎).{0,3})(?:现在?|目前|治疗后|[→至到为])\s*(?=[A-C]\s*级)/gi;
const NOW = /(?:(?<!发)现|目前|→)[^,;。\n]*/g;
const BEFORE = anyOf(`(?:${EARLIER}|[术疗天周月年]前)[^,;。\\n]*`);
const AT_ADMISSION = /入院[^,;。\n]*/g;

/** The class of a failing liver: the present one where an earlier is told, too. */
export function childPughIn(text: string): SafetyRecord['liver'] {
  if (!/Child|CTP|肝功/i.test(text)) return '';
  const told = text.normalize('NFKC').replace(UNTIL_NEW_LIVER, '').replace(CLASS_NOW, '→Child-Pugh ');
  const lately = told.replace(BEFORE, ' ');
  const newestFirst = [told.match(NOW)?.join() ?? '', lately.replace(AT_ADMISSION, ' '), lately, told];
  const found = newestFirst.map(words => CHILD_PUGH.exec(words)).find(Boolean);
  const [, stated, points, ofFunction] = found ?? [];
  if (points) return Number(points) >= 10 ? 'C' : Number(points) >= 7 ? 'B' : 'A';
  return ((stated ?? ofFunction)?.toUpperCase() ?? '') as SafetyRecord['liver'];
}
