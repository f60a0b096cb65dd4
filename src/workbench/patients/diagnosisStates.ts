import { valueWithin } from '#/bedside/numbers/decimal';
import type { SafetyRecord } from '#/bedside/safety/safetyRecord';
import { countWordsToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';
import { datesAsSpans } from './datesAsSpans';

/** The end of a clause: punctuation, or the space before a heading such as "孕周：" (weeks of pregnancy). */
const CLAUSE_END = /[，,。；;\n（）()]+|\s(?=[一-龥]{2,6}(?<![育产娠术]史)[:：])/;

const anyOf = (...sources: string[]) => new RegExp(sources.join('|'), 'g');

/** Returns a pattern for a denied finding: "妊娠：否" (pregnancy: no). "透析（无尿）" (dialysis, no urine) is excluded. */
const deniedPattern = (finding: string, denial = '否认?|无|没有|不详|阴性') =>
  `${finding}(?:病?史|状态|情况|治疗|患者)?\\s*(?:(?:否|[:：]\\s*(?:${denial}|未))(?![一-龥])|[（(]\\s*(?:${denial}|未|[-－−])\\s*[）)，,])`;

/** Ways to give birth. A new word works only if one of its characters also stands in `ANY_PREGNANCY_WORD`. */
const DELIVERY = '剖[宫腹]产|分娩|[顺平]产|(?:产钳|胎吸|吸引)助产';
const DELIVERY_DETAIL = '急诊|急症|足月|自然|经|阴道|头位|单胎';
const BIRTH = `(?:${DELIVERY}|(?<![A-Z])C/?S术后|引产术?后|已引产|终止妊娠后|(?<!流)产后|产褥|(?<!非)哺乳期)`;
/** A miscarriage or an abortion (人流). "病人流涕" (the patient has a runny nose) is excluded. */
const LOSS = '(?:流产|(?<![病老])人流|药流|清宫)';
const PREGNANCY_END = `(?:${BIRTH}|${LOSS})`;
/** Words for an earlier birth or illness. 头胎 (first child) is excluded: "头胎顺产后3天" is the present birth. */
const EARLIER = '(?:既往|以往|前次|上次|[上前]1\\s?胎|曾)';
const HISTORY_START = `${EARLIER}(?!体健)\\s{0,2}`;
const YEARS_AGO = '\\d{1,4}\\s?年前';
/** Words where earlier illnesses end and the present begins: 剖宫产 in "既往高血压 剖宫产术后第2天" (caesarean 2 days ago). */
const PRESENT_STATE =
  '[现今此]|[\\s、](?:(?:剖[宫腹]产术?|[顺平]?产)(?:后第?\\s?\\d|\\s?\\d+天)|\\d\\d?天前)|\\s(?:产后出血|先兆流产|哺乳期)';
const PRESENT_PREGNANCY = '孕\\s*\\d|[\\s、](?:妊娠\\s?\\d+(?![\\d\\s]*次)|停经\\s?\\d|[早中晚]孕|宫内孕|孕妇)';

/**
 * Matches the words between an illness and 史 (history), which make it a past illness: "子痫前期/早产史" (pre-eclampsia and
 * preterm birth in the past). Stops at a space: in "子痫前期 青霉素过敏史", only the allergy to penicillin (青霉素过敏) is past,
 * but the pre-eclampsia (子痫前期) is present.
 */
const upToHistoryWord = (maxLength: number, listContinues = '史') =>
  `(?:(?![\\s、+](?!病?史|${listContinues})|/(?!妊|子痫|GDM|PIH|早产|巨大儿|.?胎|${PREGNANCY_END}))[^\\d]){0,${maxLength}}史`;

/** Pregnancies to ignore: earlier, planned and denied ones, those of relatives, and those outside the womb. */
const OTHER_PREGNANCIES = anyOf(
  '(?:母[亲孕]|[妻姐妹]|爱人|老婆|[他她]的?妈(?!妈?[说诉述告问]))\\S*',
  `(?:${HISTORY_START}|${YEARS_AGO})(?:(?!${PRESENT_STATE}).){0,60}?(?:${PREGNANCY_END}|早产)+`,
  `${HISTORY_START}(?:(?!${PRESENT_STATE}|${PRESENT_PREGNANCY}).)*`,
  // A finding from years ago, up to the next space. In "甲亢2023年 妊娠28周" only the thyroid illness (甲亢) is old.
  `(?:^\\s*${YEARS_AGO}|${YEARS_AGO}(?!${PRESENT_STATE}|${PRESENT_PREGNANCY}))\\s{0,2}(?:(?!\\s|${PRESENT_STATE}|${PRESENT_PREGNANCY}).)*`,
  '(?:异位|输卵管|宫角|(?:剖宫产.{0,4})?瘢痕处?)妊娠',
  `${PREGNANCY_END}(?:\\s*(?:[×xX]\\s*\\d|\\d+\\s*次)|${upToHistoryWord(4, PREGNANCY_END)}|(?:切口)?(?:瘢痕|憩室))`,
  `(?:妊娠|妊高|子痫|GDM|胎)${upToHistoryWord(8)}|(?<!终止|继续)(?:怀孕|妊娠)(?:需求|打算|滋养|意愿)|有(?:怀孕|妊娠)计划|怀孕计划中`,
  '(?:[未无非不没备避拟]|没有|否认|排除|除外|计划|准备)(?:怀孕|妊娠|孕)',
  '(?:想要?|希望|要求|打算)(?:怀孕(?![\\d期早中晚])|妊娠(?![一-龥\\d]))',
  `(?:否认|[无未]|没有)(?:人工|自然)?${PREGNANCY_END}`,
);

/** Denied pregnancies, illnesses of pregnancy and losses: "妊娠/哺乳：否", "妊娠期糖尿病：无", "流产：否" (abortion: no). */
const DENIED_PREGNANCY = anyOf(
  deniedPattern('(?:(?:妊娠|[怀早]?孕|哺乳)[期妇]?(?:糖尿病|高血压)?(?:[/、及或和]哺乳期?)?|子痫前期|GDM)'),
  deniedPattern(PREGNANCY_END),
);

/** The bracket before a time, as in "孕（28周）". The bracket is removed, because it would end the clause. */
const BRACKET_BEFORE_TIME = /(?<=[孕娠]周?|停经)[（(]\s*(?=\d)|[（(]\s*(?=\d+\s*\S{1,2}前\s*[）)])/g;

/** Weeks in front of the word for pregnancy: "28周孕". "停药3月孕酮低" is excluded, because 孕酮 is progesterone. */
const WEEKS_BEFORE_PREGNANCY = /(\d{1,2}(?:[+＋]\d?)?\s*(?:周|个?月))(?=(?:宫内)?孕(?:妇|合并|[^一-龥\d]|$))/g;

const PLANNABLE_END = `(?:剖[宫腹]产(?:术?的?分娩)?|分娩|${LOSS})`;

/** Births and losses that have not happened: "拟剖宫产" (planned caesarean), "先兆流产" (threatened miscarriage). */
const NOT_HAPPENED = anyOf(
  `(?:拟|待|准备|(?<![昨已].{0,2})择期(?!行?剖宫产术?分娩(?!前|指征|时机|.{0,2}术前))|选择(?!性)|建议|要|是否|是不是|计划|明[日天早晨]|下周)(?:(?![天日周月年]前).){0,8}?${PLANNABLE_END}(?!术?后)`,
  `先兆流产|${PREGNANCY_END}(?:镇痛|麻醉)|无痛分娩|[到至]产后`,
);

const DAYS_PER_UNIT: Readonly<Record<string, number>> = { 天: 1, 日: 1, d: 1, 周: 7, w: 7, 月: 30, 年: 365 };

/** The length of a pregnancy: "孕28+3周", "停经 56 天", "G2P1 39W". */
const PREGNANCY_LENGTH =
  /(?:孕|妊娠|停经|(?:孕\s*\d+\s*产|G\d+P)\s*\d+[^后]{0,8}?)\s*[约已满:：]?\s*(\d+)\s*(?:[+＋余多个\s]*(周|w|[天日月](?!前(?!来)))|[+＋])/i;
const NEW_PREGNANCY = /(?:再次?|又)(?:妊娠|怀?孕)|[早中晚]孕|孕[早中晚足]|宫内孕|先兆流产/;
const mentionsPregnancy = (text: string) => NEW_PREGNANCY.test(text) || PREGNANCY_LENGTH.test(text);
/** Illnesses and other signs of a pregnancy, which may still stand in the diagnosis after the birth. */
const PREGNANCY_SIGN =
  /妊娠|怀孕|[Hh]CG\s*弱?阳|孕(?:产?妇|[期周])|怀.{0,3}胎|妊高|GDM|子痫|HELLP|早产(?![史儿])|胎膜早破|PROM(?![A-Z])|前置胎盘|胎盘(?:早剥|植入)|宫缩|胎儿|胎动|羊水|产[前检]|宫口|待产|临产|预产|的分娩方式/;

const TIME_SPAN = '(?<count>\\d{1,4})[\\s+＋余多个]*(?<unit>分钟|小时|h|天|日|d|周|月|年)';
/** The end of a pregnancy, then the time since: "剖宫产术后第2天". In "剖宫产术后 5年前阑尾炎" the time belongs to the appendicitis. */
const END_THEN_TIME = new RegExp(
  `(${PREGNANCY_END}(?:手?术)?后?(?:日期|时间)?[^\\d前]{0,2}${TIME_SPAN})(?:前(?!\\S)|(?!前))`,
  'i',
);
/** A time, then the end of a pregnancy: "3天前在当地医院顺产". In "10月1日入院 剖宫产术后" the date belongs to 入院 (admission). */
const TIME_THEN_END = new RegExp(
  `${TIME_SPAN}前\\s*(?:(?![天日周月年]前|[昨今][日天晨])[^\\s、]){0,15}?${PREGNANCY_END}`,
  'i',
);

const LAST_END = new RegExp(`^(.*)(${PREGNANCY_END})(.*)`);
const LOSS_PATTERN = new RegExp(LOSS);
const RECENTLY = /[今昨刚已]|不全|稽留/;

/** Problems after a birth or a miscarriage. A mere risk is excluded, as in "出血风险" (risk of bleeding). */
const PROBLEM_AFTER_END =
  '(?:出血|休克|感染|[发高][热烧]|寒战|[痛疼吐]|抽搐|子痫|抑郁|贫血|高血压|尿潴留|恶露|[涨胀]奶|[伤切]口|会阴侧切|裂伤|血肿|栓塞|DIC|宫缩乏力|子宫切除|胎盘[残滞粘不]|转入|转I|术后第?\\d+[天日小h]|血压\\s?\\d|血红蛋白)(?!.{0,4}(?:预防|风险|高危))';
/** Words for a birth or miscarriage that has happened: "昨日剖宫产" (caesarean yesterday), not "可以顺产" (may give birth). */
const HAS_HAPPENED = new RegExp(
  [
    // The weeks, then the birth of a living child (活): "孕39周 LOA 顺产一活婴".
    '周[^，]{0,60}产[^，]{0,4}活',
    // A completed birth: "剖宫产术后" (after a caesarean), "顺产了" (has given birth). "能顺产了吗" (can she?) is excluded.
    `(?:${PREGNANCY_END}手?|引产|C/?S)术后|已引产|(?<![快该能以要上].{0,4})${PREGNANCY_END}[了完](?!吗)|产术?分娩|(?:不全|完全|难免|稽留)流产`,
    // A past day, then a birth: "昨日在外院剖宫产". "昨天产检说可以顺产" is excluded, because 可以 only means "possible".
    `(?:昨|前天|今[晨早]|凌晨|刚|已)(?:(?!(?<!社)会(?![诊阴])|[说可能要待拟备议虑算想定检约签否未等])\\S){0,12}?${PREGNANCY_END}`,
    // Breast-feeding or the weeks after birth: "现哺乳期", "产褥感染". "哺乳期能吃吗" (may she take it?) is excluded.
    '(?:^|[^一-龥]|现)(?:产褥期?|哺乳期)(?:[\\s，]|感染|乳腺)',
    // A problem after the birth: "产后大出血" (heavy bleeding). "预防产后出血" (to prevent bleeding) is excluded.
    `(?<![防惕免怕会担].{0,3})[产娩流宫娠]后(?:[\\s，]*[^会防]?${PROBLEM_AFTER_END}|(?<!引产后)[\\s，])`,
    // A birth, then a problem: "孕39周顺产，出血" (bleeding). "头胎顺产，出血" is excluded: the first child (头胎) may be years old.
    `(?:^|[^一-龥]|\\d[周天])(?:${DELIVERY_DETAIL}|今[日天]){0,2}(?:${DELIVERY}|${LOSS})[\\s，]+[^防惕免怕担]{0,6}?${PROBLEM_AFTER_END}`,
    // A birth at the end of the diagnosis: "孕39周 剖宫产". "周三剖宫产" (caesarean on Wednesday) is excluded: it may be planned.
    `(?:(?<!周\\d)\\s|\\d[周天])(?:${DELIVERY_DETAIL}){0,2}(?:${DELIVERY})，$`,
  ].join('|'),
);

/** A child that was born: "单胎活产", "剖宫产一女婴". "单胎活产率" is excluded, because it is the rate of live births. */
const BORN_CHILD = either(
  '[单双]胎活产(?!率)|[单双]活[男女]?婴',
  `(?:${DELIVERY}|娩出?)\\s?\\d?\\s?活?[男女]?活?婴`,
  // "顺产1女" (bore 1 girl) right after the week of pregnancy. Elsewhere it may mean an earlier child.
  `(?<=周\\s?)(?:${DELIVERY})1\\s?[男女](?![一-龥])`,
  '(?:头位|单胎)顺产(?=[\\s，]|$)',
);
const PREGNANCY_THEN_CHILD = new RegExp(
  `^(?<before>.*?)(?<pregnancy>(?:孕|妊娠|停经)周?[:：\\s]*(?<weeks>\\d\\d)(?:\\s?[+＋]\\s?\\d)?\\s?[周W+＋\\d天]*|足月妊娠|孕足月)(?<between>.{0,60}?)${BORN_CHILD}(?<after>.*)`,
  's',
);
/** Words that may stand between "孕39周" (39th week) and this child's birth. "孕2产1" is excluded: an earlier birth. */
const DETAILS_OF_THIS_BIRTH = anyOf(
  '[\\s，、]|\\d[.、]|[LR]O[ATP]位?|(?:G|孕)\\s?(\\d)\\s?(?:P|产)\\s?(?:\\1|0)',
  `${DELIVERY}|${DELIVERY_DETAIL}|(?:第1\\s?|头)胎，`,
  ...'臀位 横位 双胎 早产 择期 因 行 术 会阴 侧切 胎头 催产素 引产后 引产 失败'.split(' '),
  ...'胎膜早破 重度 子痫前期 妊娠期 糖尿病 高血压 妊高症 GDM ICP 羊水过少 羊水过多 羊水.{0,2}污染'.split(' '),
  ...'过期妊娠 前置胎盘 胎盘早剥 胎儿窘迫 头盆不称 胎位不正 脐带脱垂 脐带绕颈 巨大儿'.split(' '),
);
/** Words which show that the child was born long ago: "孕38周，顺产一女婴，现5岁" (now 5 years old). */
const OLDER_CHILD = /体健|(?<!\d)\d\s?岁/;
export const TERM_WEEKS = 37;

type PregnancyThenChild = { before?: string; weeks?: string; between?: string; after?: string };

/** False if the child may come from an earlier pregnancy. */
function isChildOfThisPregnancy({ before = '', weeks, between = '', after = '' }: PregnancyThenChild): boolean {
  if (OLDER_CHILD.test(after) || [before, after].some(mentionsPregnancy)) return false;
  const mentionsOtherThings = between.replace(DETAILS_OF_THIS_BIRTH, '') !== '';
  if (mentionsOtherThings) return false;
  const isTermPregnancy = weeks === undefined || Number(weeks) >= TERM_WEEKS;
  const describesBirth = between.replace('足月', '').trim() !== '，';
  return isTermPregnancy || describesBirth;
}

/** Turns "单胎活产" (live child) into "已顺产" (has given birth), which ends the pregnancy. Excludes an earlier child. */
function withBirthAsDone(text: string): string {
  const found = PREGNANCY_THEN_CHILD.exec(text)?.groups;
  return found && isChildOfThisPregnancy(found) ? `${found.before}${found.pregnancy}，已顺产${found.after}` : text;
}

/** If the pregnancy is shorter than this, a birth in the same text must be that of an earlier child. */
const SHORTEST_BIRTH_DAYS = 24 * 7;
const LONGEST_PREGNANCY_DAYS = 43 * 7;

export const PUERPERIUM_DAYS = 42;

/** The end of a pregnancy. `days` is the time between the end and the day on which the text was written. */
type PregnancyEnd = {
  ended: 'birth' | 'loss';
  days: number;
  /** True if this may be the end of an earlier pregnancy: a caesarean or miscarriage that is long past or undated. */
  mayBeEarlierPregnancy: boolean;
};

function pregnancyDaysIn(clause: string): number | undefined {
  const [, count, unit] = PREGNANCY_LENGTH.exec(clause) ?? [];
  if (!count) return undefined;
  return valueWithin(Number(count) * DAYS_PER_UNIT[unit?.toLowerCase() || '周']!, [1, LONGEST_PREGNANCY_DAYS]);
}

/** Returns the days from the end of a pregnancy to the writing of the text. Undefined if the clause has no time. */
function daysSinceEndIn(clause: string): number | undefined {
  const { count, unit } = (END_THEN_TIME.exec(clause) ?? TIME_THEN_END.exec(clause))?.groups ?? {};
  return unit === undefined ? undefined : Number(count) * (DAYS_PER_UNIT[unit.toLowerCase()] ?? 0);
}

/** Returns the last birth or miscarriage in a clause. Without a time, it counts only if `hasHappened` is true. */
function lastEndIn(
  clause: string,
  pregnancyDays: number | undefined,
  hasHappened: () => boolean,
): PregnancyEnd | undefined {
  const [, wordsBefore = '', endWord = '', wordsAfter = ''] = LAST_END.exec(clause.replace(NOT_HAPPENED, ' ')) ?? [];
  if (!endWord || mentionsPregnancy(wordsAfter)) return undefined;
  const isLoss = LOSS_PATTERN.test(endWord);
  const isInduced = endWord.includes('引产');
  const isTooEarlyForBirth = pregnancyDays !== undefined && pregnancyDays < SHORTEST_BIRTH_DAYS;
  if (isTooEarlyForBirth && !isLoss && !isInduced) return undefined;
  const days = daysSinceEndIn(clause);
  const mayStillBePlanned = days === undefined && !hasHappened();
  if (mayStillBePlanned) return undefined;
  const isRecent = days === undefined ? RECENTLY.test(wordsBefore) : days <= PUERPERIUM_DAYS;
  const isCaesarean = endWord.startsWith('剖');
  const isStillNotedYearsLater = isLoss || isCaesarean;
  const mayBeEarlierPregnancy = isStillNotedYearsLater && !isRecent;
  return { ended: isLoss ? 'loss' : 'birth', days: days ?? 0, mayBeEarlierPregnancy };
}

/** A text about a pregnancy always contains one of these words. Checking this first keeps the ward list fast. */
const ANY_PREGNANCY_WORD = /[孕妊产娩胎经流宫痫乳羊]|G\d|GDM|HELLP|PROM|[Hh]CG|C\/?S术/;

/** Returns the clauses of a diagnosis. Writes dates as the patterns above need them, such as "1天前" (1 day ago). */
const clausesOf = (diagnosis: string, writtenAt?: number): string[] =>
  datesAsSpans(countWordsToDigits(diagnosis.replace(/(?<!停经)半年/g, '6月')), writtenAt)
    .replace(DENIED_PREGNANCY, ' ')
    .replace(BRACKET_BEFORE_TIME, ' ')
    .replace(WEEKS_BEFORE_PREGNANCY, '孕$1')
    .split(CLAUSE_END);

/** False if the pregnancy began after this birth, as in "孕10周，顺产后2年" (10 weeks pregnant, 2 years after a birth). */
const isEndOfThisPregnancy = (pregnancyDays: number | undefined, end: PregnancyEnd): boolean =>
  pregnancyDays === undefined ? !end.mayBeEarlierPregnancy : pregnancyDays > end.days;

/** Returns 'goesOn' during a pregnancy. In the six weeks after a pregnancy, returns how and when it ended. */
export function pregnancyIn(diagnosis: string, writtenAt?: number): 'goesOn' | PregnancyEnd | undefined {
  if (!ANY_PREGNANCY_WORD.test(diagnosis)) return undefined;
  const excludesPregnancy = /绝经|更年期|(?:HCG|试[验纸])\s*[:：]?\s*(?:阴性|[（(]\s*[-−－])/i.test(diagnosis);
  if (excludesPregnancy) return undefined;
  // Removes 前 (ago) from "剖宫产 6年前 胎膜早破" (caesarean 6 years ago, ruptured membranes). With 前, the next step would
  // delete the ruptured membranes as old, too.
  const patientsClauses = clausesOf(diagnosis, writtenAt).map(clause =>
    clause.replace(END_THEN_TIME, '$1').replace(OTHER_PREGNANCIES, ' '),
  );
  const clauses = withBirthAsDone(patientsClauses.join('，')).split('，');
  const hasPregnancy = clauses.some(
    clause => pregnancyDaysIn(clause) || NEW_PREGNANCY.test(clause) || PREGNANCY_SIGN.test(clause),
  );

  let state: 'goesOn' | PregnancyEnd | undefined;
  let pregnancyDays: number | undefined;
  for (const [index, clause] of clauses.entries()) {
    const daysInClause = pregnancyDaysIn(clause);
    pregnancyDays = daysInClause ?? pregnancyDays;
    const withNextClause = `${clause}，${clauses[index + 1] ?? ''}`;
    const hasHappened = () => !hasPregnancy || HAS_HAPPENED.test(withNextClause.replace(NOT_HAPPENED, ' '));
    const end = lastEndIn(clause, pregnancyDays, hasHappened);
    const hasEndedRecently = end !== undefined && end.days <= PUERPERIUM_DAYS;
    const hasEndedLongAgo = end !== undefined && !hasEndedRecently && isEndOfThisPregnancy(pregnancyDays, end);
    const saysPregnantNow = daysInClause || NEW_PREGNANCY.test(clause);
    const isKnownToBeOver = typeof state === 'object' && !state.mayBeEarlierPregnancy;
    if (hasEndedRecently) state = end;
    else if (hasEndedLongAgo) state = undefined;
    else if (saysPregnantNow && !isKnownToBeOver) state = 'goesOn';
    else if (PREGNANCY_SIGN.test(clause)) state ??= 'goesOn';
  }
  return state;
}

/** Words for dialysis. HD, PD and 血液净化 need a word beside them, because they can also mean something else. */
const DIALYSIS = either(
  // Excludes "渗血透" (soaked with blood) and a fluoroscopy: "腹透见膈下游离气体" (free gas).
  '(?:血液|腹膜)?透析|(?<!渗出?|浸)血透|腹透(?![视示]|未?见(?:膈下|游离|多个|气液|肠梗阻|(?:明显)?异常))|血滤|血液滤过|APD|MHD|CRRT|CVVH|CKD ?G?5 ?D',
  // HD and PD mean dialysis after a word such as 规律 (regular): "规律HD". In "规律HDL监测", HDL is a blood fat.
  '(?<=(?:规律性?|维持性?|长期|每周.次|尿毒症|CKD ?5期?)行?\\s?)(?:[HP]D(?![A-Z-])|血液净化)',
  // Before 中 (during), HD and PD mean dialysis: "PD中". In "PD中期" and "PD中药治疗", PD is Parkinson's disease.
  '(?<![A-Z])[HP]D\\s?中(?![期晚医重药度]|转[移开])',
);
const DIALYSIS_PATTERN = new RegExp(DIALYSIS);
const DENIED_DIALYSIS = anyOf(deniedPattern(DIALYSIS, '否认?|无|没有|不详|未[行做]'));

/** A denial in front of a finding: "肾功能：无AKI". In "糖尿病：无 血透3年" the 无 denies the diabetes, not the dialysis. */
const DENIAL_BEFORE = '(?<![:：](?=(?:.有?|否认)\\s))(?:[未无非不没]|否认)';

/** Words that end a dialysis: "2 周后已停" (stopped after 2 weeks). "停用二甲双胍" is excluded: a drug was stopped. */
const DIALYSIS_IS_OVER =
  '(?:.{0,8}(?:(?<![骤跳])停用?(?:[机止透掉了后]|\\s|$)|[下撤]机|肾功能?已?恢复)|(?:治疗)?[^一-龥A-Z、]{0,4}[一二两三几数多个]?[次天周月]?后已?恢复)';

/** Dialysis to ignore: that of relatives, and dialysis that is earlier, planned, refused or over. */
const OTHER_DIALYSIS = anyOf(
  '[父母夫妻兄弟姐妹].*',
  // An earlier dialysis: "曾行 CRRT" (once had). "既往规律血透" (regularly until now) is excluded, because it goes on.
  `(?!既往(?:\\S{0,8}(?:规律|维持|长期|透析?\\s?\\d+\\s?年(?!前))|CKD))(?:${EARLIER}|考虑)\\s*[^\\s、]{0,5}?(?:(?:[行予做]|AKI|急性肾损伤)[\\s、]*)?${DIALYSIS}`,
  // A planned dialysis. "是否透析：是" (dialysis: yes) is excluded.
  `(?:移植前|拟|准备|建议|计划|是否|必要时|需).{0,5}?${DIALYSIS}(?!\\s*[:：]\\s*是)`,
  `(?:${DENIAL_BEFORE}|待|不同意|不愿|拒绝|暂[缓不]|脱离|停止?)(?:[有行予]|开始|进入|接受)?\\s*${DIALYSIS}`,
  `^.*${DIALYSIS}${DIALYSIS_IS_OVER}.*`,
  `${DIALYSIS}(?:前|指征|.{0,2}管拔)`,
);

/** Words after 肾移植 (kidney transplant) if the transplanted kidney doesn't work. */
const TRANSPLANT_FAILED = '(?:.{0,3}失败|.*(?:失功|移植肾(?:功能)?(?:丧失|衰竭|切除)))';
/** Words before the time of a planned transplant: 拟 in "拟2周后肾移植". */
const PLANNED = '(?:拟|待|将|定[于在]|预约|预计|计划|准备|打算|明[天日年])\\s?[^\\s，,。；;]{0,12}';
/** A past time: "2019年5月", "3月前" (3 months ago). "5年前" is excluded, because the new kidney may have failed since. */
const PAST_TIME = '(?:[月周天]前|\\d{4}年(?:\\d{1,2}月)?(?:\\d{1,2}日)?)';
/** A kidney transplant that was done. "2周前肾移植评估" is excluded: the patient was only assessed for one (评估). */
const DONE_TRANSPLANT = `(?:肾移植术?后|(?<!${PLANNED})(?:[后已]|${PAST_TIME})行?(?:同种异体)?肾移植(?:手?术|治疗)?(?![一-龥]))`;

/** Text to ignore, because a kidney transplant ended the dialysis. It may name the past dialysis: "肾移植术后 既往血透". */
const UNTIL_KIDNEY_TRANSPLANT = new RegExp(
  `^.*${DONE_TRANSPLANT}(?!${TRANSPLANT_FAILED})(?:[^透滤]*(?:既往(?:史[:：])?|术前)(?:规律|维持性?|长期)?${DIALYSIS})?`,
  's',
);

export const mentionsDialysis = (diagnosis: string): boolean =>
  DIALYSIS_PATTERN.test(diagnosis) &&
  diagnosis
    .replace(UNTIL_KIDNEY_TRANSPLANT, '')
    .replace(DENIED_DIALYSIS, ' ')
    .split(CLAUSE_END)
    .some(clause => DIALYSIS_PATTERN.test(clause.replace(OTHER_DIALYSIS, ' ')));

/** An acute kidney injury, or a sign of it. Excludes a creatinine that has been rising for years. */
const KIDNEY_INJURY = either(
  '急性肾(?:脏|功能)?(?:损伤|衰竭?|不全)|急性肾小管坏死|急性(?:肾小管)?间质性肾炎|急进性肾(?:小球肾)?炎|肝肾综合[征症]|\\bAKI',
  '慢性肾(?:脏?病|衰竭?|功能(?:不全|衰竭))[（(CKD\\d期）)\\s]{0,8}急性加重|肌酐进行性(?:升高|上升)(?!\\s?[近\\d半两十数多余几]+\\s?年(?!前))',
);
/** The stage of an injury, such as "（KDIGO 3 期）". */
const INJURY_STAGE = '(?:AKI|KDIGO|[一二三]?期|[^一-龥A-HJ-Z]){0,30}';
const OVER_OR_FEARED = '(?:已?恢复期?|病?史|后|高危|风险|待排除?|已?排除)';

/** A past or feared injury: "预防AKI" (prevent). Not "AKI，排除梗阻", because only an obstruction (梗阻) is ruled out. */
const OTHER_KIDNEY_INJURY = anyOf(
  deniedPattern(KIDNEY_INJURY),
  `${KIDNEY_INJURY}(?:${OVER_OR_FEARED}|${INJURY_STAGE}${OVER_OR_FEARED}(?![一-龥]))`,
  `(?:${EARLIER}|${DENIAL_BEFORE}|预防|警惕|不考虑|(?<!已)排除|除外)[患有发生过见 ]*${KIDNEY_INJURY}|(?:高危|待排)${KIDNEY_INJURY}`,
);

const KIDNEY_INJURY_PATTERN = new RegExp(KIDNEY_INJURY);

export const mentionsAcuteKidneyInjury = (diagnosis: string): boolean =>
  KIDNEY_INJURY_PATTERN.test(diagnosis) && KIDNEY_INJURY_PATTERN.test(diagnosis.replace(OTHER_KIDNEY_INJURY, ' '));

/** Returns a function that looks for an illness in a diagnosis, and ignores it if it was ruled out: "排除HIT". */
function mentionsUnlessDenied(illness: string): (diagnosis: string) => boolean {
  const pattern = new RegExp(illness);
  const denied = anyOf(
    deniedPattern(illness),
    `(?:${DENIAL_BEFORE}(?:有|见|伴|明显)?|不考虑|(?<![不未待能法全])(?:排除|除外))\\s*${illness}`,
    `${illness}[^，,。；;]{0,4}(?:阴性|[（(][-－−]|已排除|不考虑|可能性(?:小|低|不大))`,
  );
  return diagnosis => pattern.test(diagnosis) && pattern.test(diagnosis.replace(denied, ' '));
}

/** Heparin-induced thrombocytopenia (HIT), also if it is only suspected: "HIT待排". */
export const mentionsHeparinThrombocytopenia = mentionsUnlessDenied(
  '(?:肝素(?:诱导|诱发|相关)性?的?血小板减少症?(?:\\s*[（(]HIT[）)])?|(?<![A-Za-z])HIT(?![A-SU-Za-z])(?:抗体)?)',
);

/**
 * Illnesses that the patient doesn't have: "否认高血压、慢阻肺" (denied), "父亲慢阻肺" (the father's), "慢阻肺家族史" (in the family).
 * Excludes 无创 (non-invasive), 无力 (weakness), 无尿 (no urine) and 无诱因 (without a cause).
 */
const OTHER_ILLNESSES = anyOf(
  '(?:否认|未(?:见|出现|合并|探及|提示)|没有|不伴|不是|不像|不支持|误诊|无(?![创力尿]|(?:明显)?诱因))[^\\s，,。；;]*',
  '(?:父|母亲|其母|[兄弟姐妹哥舅]|丈夫|妻子|爱人|老伴|爷爷|奶奶|外公|外婆)(?:(?!患[儿者])[^\\s，,。；;诉述说])*',
  '[^\\s，,。；;、（(]{0,10}家族史[^\\s，,。；;]*',
);

/** Like `mentionsUnlessDenied`, but also ignores lists of denied illnesses, and illnesses of relatives. */
function mentionsOwn(illness: string): (diagnosis: string) => boolean {
  const isMentioned = mentionsUnlessDenied(illness);
  return diagnosis => {
    const text = diagnosis.toUpperCase();
    return isMentioned(text) && isMentioned(text.replace(OTHER_ILLNESSES, ' '));
  };
}

/** An inherited illness, also called 蚕豆病 (favism). Some drugs, such as rasburicase, then destroy red blood cells. */
export const mentionsG6pdDeficiency = mentionsOwn(
  '(?:(?:葡萄糖-?6-?磷酸脱氢酶(?:[（(]G-?6-?PD[）)])?|G-?6-?PD)酶? ?缺[乏陷]症?|蚕豆病)',
);

const mentionsCopd = mentionsOwn('(?:慢阻肺|慢性阻塞性?肺(?:疾?病|气肿)?|COPD)(?!/哮喘|[已可]除外|依据不足|高危)');
const mentionsAsthma = mentionsOwn('(?:哮喘|支哮)');
const mentionsHighCo2 = mentionsOwn(
  '(?:(?:II|Ⅱ|2|二)\\s?型呼(?!吸道)|(?:CO[2₂]|二氧化碳)\\s?潴留|(?<!允许性)高碳酸血症?)',
);

/**
 * True if the patient retains CO₂, as in COPD. Asthma without COPD is excluded: a high CO₂ then means exhaustion, and
 * the patient needs the usual oxygen. "慢阻肺/哮喘" is excluded, too: on a form, it means either COPD or asthma.
 */
export const mentionsCo2Retention = (diagnosis: string): boolean =>
  mentionsCopd(diagnosis) || (mentionsHighCo2(diagnosis) && !mentionsAsthma(diagnosis));

export const mentionsCirrhosis = mentionsOwn('肝硬化');

const UNTIL_LIVER_TRANSPLANT = /^.*肝移植术?后/s;

/**
 * Finds 失代偿 (decompensated) beside a word for the liver, and liver failure (肝衰竭). Excludes 肝素 (heparin), and 失代偿
 * beside a word for the heart, the lungs, the kidneys, a shock, acid or base.
 */
const mentionsLiverFailure = mentionsUnlessDenied(
  '(?:肝(?!素)[^，心肺肾休酸碱无未非]{0,12}，?失代偿(?!性|期?心)|失代偿[^，心肺肾酸碱]{0,8}肝(?:硬化|病)|肝(?:功能?)?衰竭?(?!减))',
);
/** Finds illnesses that only a failed liver causes. */
const mentionsSignOfLiverFailure = mentionsOwn('(?<!预防|警惕|注意)(?:肝性脑病|肝肾综合[征症])(?!风险|高危|待排)');
/** Finds ascites, which shows with a cirrhosis that the liver has failed. */
const mentionsAscites = mentionsOwn('(?:腹水|[自原]发性(?:细菌性)?腹膜炎)');

/** True if the liver has failed: "肝硬化失代偿期". "心衰失代偿" is about the heart. A transplant replaces the failed liver. */
export const mentionsDecompensatedLiver = (diagnosis: string): boolean =>
  !/肝移植术?后/.test(diagnosis) &&
  (mentionsLiverFailure(diagnosis) ||
    mentionsSignOfLiverFailure(diagnosis) ||
    (mentionsCirrhosis(diagnosis) && mentionsAscites(diagnosis)));

/** The Child-Pugh class or points: "Child-Pugh C 级", "Child-Pugh 评分 11 分". "CTPA" is excluded: it is a CT scan. */
const CHILD_PUGH =
  /(?:Child(?:[-–\s]*Pugh)?|CTP(?![A-Z]))(?:\s*肝功能)?(?:\s*(?:分[级期]|评[分级]))?[\s:()=为]*(?:[A-C]\s*[-~/→>至到]+\s*)?(?:(?<childPughClass>[A-C])(?![A-Z])|(?<points>\d+)\s*分)|肝功能?(?:分级)?[\s:]*(?<liverFunctionClass>[A-C])\s*级/i;

/** A word such as 现 (now) before a liver class without the name Child-Pugh: "现 C 级". Excludes NYHA classes (heart). */
const WORD_BEFORE_UNNAMED_CLASS = /(?<!(?:NYHA|心功能|食管炎).{0,3})(?:现在?|目前|治疗后|[→至到为])\s*(?=[A-C]\s*级)/gi;
const PRESENT_CHILD_PUGH = '目前Child-Pugh ';
const PRESENT_PART = /(?:(?<!发)现|目前|→)[^,;。\n]*/g;
const EARLIER_PART = anyOf(`(?:${EARLIER}|[术疗天周月年]前)[^,;。\\n]*`);
const ADMISSION_PART = /入院[^,;。\n]*/g;

function classOfPoints(points: number): SafetyRecord['liver'] {
  if (points >= 10) return 'C';
  return points >= 7 ? 'B' : 'A';
}

/** Returns the Child-Pugh class of the liver, or an empty text. If the text has several, returns the present one. */
export function childPughIn(text: string): SafetyRecord['liver'] {
  if (!/Child|CTP|肝功/i.test(text)) return '';
  const aboutPresentLiver = text.normalize('NFKC').replace(UNTIL_LIVER_TRANSPLANT, '');
  // "现 C 级" (now C) becomes "目前Child-Pugh C 级", so that one pattern finds all classes.
  const wholeText = aboutPresentLiver.replace(WORD_BEFORE_UNNAMED_CLASS, PRESENT_CHILD_PUGH);
  const presentPart = wholeText.match(PRESENT_PART)?.join() ?? '';
  const withoutEarlierParts = wholeText.replace(EARLIER_PART, ' ');
  const sinceAdmission = withoutEarlierParts.replace(ADMISSION_PART, ' ');

  const newestTextFirst = [presentPart, sinceAdmission, withoutEarlierParts, wholeText];
  const newestMatch = newestTextFirst.map(text => CHILD_PUGH.exec(text)).find(Boolean);
  const { childPughClass, points, liverFunctionClass } = newestMatch?.groups ?? {};
  if (points) return classOfPoints(Number(points));
  const liverClass = childPughClass ?? liverFunctionClass ?? '';
  return liverClass.toUpperCase() as SafetyRecord['liver'];
}
