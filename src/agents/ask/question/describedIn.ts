import { ADULT_AGE, CHILD_BELOW_YEARS, type Maternity, type Person } from '#/bedside/critical/person';
import { inFigures, withDigits } from '#/core/text/numerals';
import { pregnancyIn } from '#/workbench/patients/diagnosisStates';
import type { WardPatient } from '#/workbench/patients/patient';
import { calledIn, isNewcomer, OF_UNBORN } from './calledIn';
import type { Description, Span } from './description';
import { RELATIVES } from './toldWords';

/** Whom a question is about, in its own words. */
export type Described = Description & {
  /** It says who that is, where "宝宝" and "孕妇" only go with some and not with others, and "他" with whoever it was. */
  introduces: boolean;
  /** Whoever was asked about before, "下个 6岁" is somebody else. */
  begins?: boolean;
  /** "他" is whoever was asked about before, however well a weight would fit another. */
  goesOn?: boolean;
  /** "妈妈" is she who is asked about, and no relative. */
  isMother?: boolean;
  /** The weeks of a pregnancy are told, or how it ended; nothing is left of one that was lost. */
  maternity?: Maternity | '';
};

const SAME_ONE = /(?:^|[，,。；;：\s那给让替])[他她](?![汀克莫们尼唑达])/;

/** A title may name a disease of children, and describes nobody. */
const QUOTED = /「[^」]*」/g;

const MOTHER = '妈妈|母亲|宝妈';
/** The same one, where a value is read. */
export const asHerself = (question: string) => question.replace(new RegExp(MOTHER, 'g'), '她');

const OTHER_RELATIVE = `${RELATIVES}|父母|[头一上]胎|家属|家人`;
const RELATIVE = `${MOTHER}|${OTHER_RELATIVE}`;
const TELLS = '代?[诉说讲称述]|[带抱送]来';

/** What is said of a relative up to the end of the clause, with the next one where the first is the word alone. */
const OF_RELATIVE = new RegExp(
  `(?:孩子|宝宝)?(?:${RELATIVE})(?:(?:${TELLS})[^，。；：:\\d]{0,3}[，,：:\\s]*|[，,]?[^，,。；;：:？?]*)`,
  'g',
);

/** A mother about whom her baby's doctor asks, not one who belongs to the baby's history: "母亲乙肝阳性". */
const MOTHER_ASKS = new RegExp(
  `(?<![他她])(?:${MOTHER})(?!${TELLS}|有|是|\\s*\\d|[^，,。；;？?]*(?:[阳阴]性|型|史|体重|身高|携带|患|孕|妊娠|抱))[^，,。；;？?]`,
);
/** "爸爸咳嗽吃什么" */
const RELATIVE_ASKS = new RegExp(
  `(?<![^他她的，,。；;\\s])(?:${OTHER_RELATIVE})(?!${TELLS})[^，,。；;？?]*(?:[吃用服打喝][^，,。；;？?]*(?:什么|吗|多少)|怎么[办治])`,
);
/** "他姐姐 6 岁也烧": what is asked is her dose. */
const RELATIVE_IS_ILL = new RegExp(
  `(?:${OTHER_RELATIVE}|[他她]的?(?:${MOTHER}))(?!${TELLS})[^。；？?]{0,12}?(?:被(?:传染|感染)|(?:也(?![有是患得])|自己)[^，,。；]{0,4}(?:[烧热咳吐泻拉痛疼痒疹晕喘毒]|感冒|感染|阳了|血[压糖]))`,
);
/** Said of her who feeds a baby, or of one that isn't born. */
const OF_MOTHER = new RegExp(`${OF_UNBORN}|胎儿|哺乳(?!后)|羊水(?!吸入|污染)`);

const NOT_FOR = '(?<!对|影响|预防|准备|试管|有|(?<![新出])生)';
/** "生后第5天", but not "骨折发生后第3天" or "吃花生后 2 小时". */
const SINCE_BIRTH = '(?:出生|(?<![发花])生后)后?(?:\\s*第)?';
const NEWBORN = new RegExp(
  `${NOT_FOR}(?:新生儿(?!科)|早产儿|足月儿)|${SINCE_BIRTH}\\s*\\d+\\s*(?:天|小时|分钟)|日龄|脐炎|(?:光疗|光照|蓝光)(?<!(?:银屑|白癜|湿疹|瘙痒|皮).*)`,
);
/** The first that holds says most. */
const AGE_WORDS: readonly (readonly [Span, RegExp])[] = [
  [[0, 0.25], NEWBORN],
  [[0, 3], new RegExp(`${NOT_FOR}婴`)],
  [[0, 10], new RegExp(`${NOT_FOR}(?:娃|宝宝|小家伙|幼儿(?!园))`)],
  [
    [0, ADULT_AGE],
    /患儿|小孩|小朋友|[男女][孩宝]|(?:^|[，。,；\s])孩子|[儿男女学]童(?!期|年|时|医院)|小儿(?!子|科|麻痹)/,
  ],
  [[6, 30], /学生|[高初]中生/],
  [[14, 45], /(?<!中)青年|年轻|小伙/],
  [[35, 65], /中年/],
  [[ADULT_AGE, 120], /成年?人(?!T)|大人/],
  [[55, 120], /老太|大爷|老爷|老头|老奶奶|老年[男女]|老大[妈娘]|(?<!家里)老人/],
];

const EXPECTING =
  /(?:(?<![备避不未])孕(?![前酮激母周])|妊娠)(?![^，。]{0,6}史)|停经\s*\d[\d+\s]*[周天个月]|产妇|产后(?!.*史)|宫缩|临产|宫口|破水|见红/;
export const CHILDBEARING: Span = [12, 55];

/** Of a newborn's history, or of a birth that is over: not "孕38周拟剖宫产". */
const BORN_AT =
  /孕\s*\d+\s*(?:\+\s*\d\s*)?周?\s*(?:\+\s*\d\s*)?[^，。；\d拟待备明要能]{0,2}(?:[早顺]产|[生娩]|剖(?!宫产(?:术后|史)))/g;
/** A woman who has given birth is in no week any more. */
const DELIVERED = /产(?:术?后|褥期?)\s*第?\s*\d+\s*(?:天|小时|日)/;
/** "要不要剖宫产" and "今天剖宫产", not "昨日剖宫产". */
const BIRTH_TO_COME =
  /(?<!(?:昨|今[晨早]|刚|已|[天日时]前)[^，。；要能不]{0,4})(?:剖[宫腹]产|分娩|[顺引]产|人流|清宫)(?!术?后|了)/g;
const WEEKS =
  /(?:(?:孕妇?|妊娠|停经|宫内)[\s，,]*|(?<![\d.+])(?=[\d\s+]+(?:周|[wW])的?\s*(?:孕|妊娠|[初经]产|产妇|胎膜|破水|见红|宫缩|临产)))(\d{1,2})(?:\s*(?:周|[wW])?\s*\+\s*(\d))?\s*(?:周|[wW])/g;

const WOMAN = /(?<![子儿孙侄甥])女(?!性?激素|[儿友方朋婿医护])|姑娘|老太|大妈|阿姨|奶奶/;
const MAN = /男(?!性?激素|[友方朋科医护])|小伙|大爷|老爷|老头/;

/** These go with one sex, and introduce nobody. */
const OF_WOMEN = /月经|经期|痛经|卵巢|子宫|宫[颈腔]|阴道|输卵管|白带/;
const OF_MEN = /前列腺(?!素)|睾丸|附睾|阴囊|精索|阴茎|包皮/;

/** A figure that is a limit, the end of a range or a change is nobody's age or weight. */
const ALONE = String.raw`(?<![\d.百]|[<>≥≤＜＞~～–±-]\s*|[大小高低超多少]于\s*|(?:[降减增加多少轻瘦胖涨掉]|[减增]重|超滤|(?<![泻吐稀岁月度热].{0,5})脱水|握力)了?约?\s*|(?:既往|曾经?|骨龄(?:[^，,\s\d]{0,5}[示约为是于：:])?)\s*|骨龄[^，,\s\d]{1,5})`;
/** "45 岁做过支架", "8 个月大时抽搐过". */
const ONCE = String.raw`(?!\s*(?:以[上下前后内来]|及以|之?[前后内]|[时起至到就~～–-]|那年|开始|确诊|诊断(?!\s*[：:])|[发患]病|[^，。；、\s男女]{1,3}过(?![敏程量多高低度])))`;
const YEARS = new RegExp(
  String.raw`${ALONE}(\d+(?:\.\d+)?)\s*([多来几余])?\s*(?:岁|y(?:o|rs?)?(?![a-z]))(?:\s*零?\s*(\d+)\s*个?月)?${ONCE}`,
  'gi',
);
const NO_UNIT = String.raw`(?!\d|\s*(?:[-–~～+.:/%μu余型级度导片瓶楼层米胎斤天日周分次床号]|年(?!龄)|支(?![气原])|粒(?!细)|[kcm][gm]|[wW](?![A-Za-z])|公斤|千克|市斤|个?月|小时))`;
/** "年龄：70", "67 女", "男，60", "M/45" and "45F DKA", but not "肌酐 88，女", "HR 88 女" and "28F 胸管". */
const BARE_YEARS = new RegExp(
  [
    String.raw`年龄[：:\s]*(\d{1,3})(?!\d|\s*[岁以及–~～±-])`,
    String.raw`(?:^|[，,。；;：:]|(?<![A-Za-z](?<!CU|cu)|[重高酐压率钾钠糖氧])\s|患者|病人)(1[01]\d|\d\d?)\s*[，,、/]?\s*[男女](?![儿友方朋婿])`,
    String.raw`(?:^|[，,。；;：:\s])[男女]性?\s*[，,、/]?\s*(1[01]\d|\d\d|\d(?=[，,、/。；\s]|$))${NO_UNIT}`,
    String.raw`(?<![A-Za-z])[MF]/(\d{1,3})(?!\d)`,
    String.raw`^(?:(\d\d)\s?[MF]|[MF]\s?(\d\d))(?=[\s，,])(?!.{0,6}管)`,
  ].join('|'),
  'g',
);
const CHILD = '(?:宝宝|新生儿|婴幼?儿|幼儿|患儿|孩子|小孩|娃娃?|[男女][孩婴宝童])';
const MONTHS = new RegExp(
  [
    String.raw`(?<![\d.]|[岁零]\s*)(\d+(?:\.\d+)?)\s*(?:(?:月龄|个?月大)${ONCE}|个?月的?\s*(?:${CHILD}|[男女](?=性?(?:[，,、。；\s]|$))))`,
    String.raw`${CHILD}\s*[，,]?\s*(\d+(?:\.\d+)?)\s*个月${ONCE}`,
    String.raw`(?:^|[男女]\s*[，,]?)\s*(\d+(?:\.\d+)?)\s*个月(?=[，,。；\s]|$)`,
  ].join('|'),
  'g',
);
const DAYS = new RegExp(
  [
    String.raw`(?:${SINCE_BIRTH}|(?:日龄|${CHILD})后?)\s*[，,]?\s*(?![2-4]\d\s*周)(\d+)\s*(天|小时|周)(?!\s*[前来没未不])`,
    String.raw`(?<![\d+])(?![2-4]\d\s*周)(\d+)\s*(天|小时|周)[大龄]?的?\s*${CHILD}`,
  ].join('|'),
  'g',
);
const DAYS_IN: Readonly<Record<string, number>> = { 天: 1, 周: 7, 小时: 1 / 24 };

const WORKED_OUT = '理想|校正|调整|瘦|预测|标准|目标|胎儿|干|[ILP]BW';
const LIFTED = '[抬搬扛举]起?|硬拉';
const BEFORE = '出生时?|去年|前年|上(?:次|周|个?月)|[年月孕产病以之]前|原来|平时|[入出]院时|入院(?=体重)';
/** "体重65", but not "按体重 20 mL/kg", "体重90多斤" or "体重 70 降到 65"; from 100 on it may be in 斤. */
const BARE_WEIGHT = new RegExp(
  String.raw`(?<![按斤克g])体重[是为约=：:\s]*\d\d?(?:\.\d+)?${NO_UNIT}(?!\s*(?:岁|ml|多(?:[公斤，,。；\s]|$)|.?[到至→—]))`,
  'gi',
);
const WEIGHT = new RegExp(
  String.raw`(?=\d)(?<!(?:${WORKED_OUT}|${BEFORE}|${LIFTED}|估重|每|超过|不[足到满])(?:体重)?[了是为约=：:（(\s]*)${ALONE}(\d+(?:\.\d+)?)\s*(kg|公斤|千克|(?<=\d\d\s*)市?斤)(?!\s*(?:[/·者]|[及或]?以[上下内]))`,
  'gi',
);
const COUNT = '[零一二两三四五六七八九十百]+';
/** "一百二十斤", "零点九公斤", but not the hour in "今晨零点三公斤患儿送来". */
const WEIGHT_IN_WORDS = new RegExp(`(?:(?<![晨早晚夜日上午])${COUNT}点)?${COUNT}\\s*(?:kg|公斤|千克|市?斤)`, 'gi');
/** Lighter than this nobody is grown up. */
const CHILDREN_KG = 25;
const LIGHT: Span = [0, 14];

const figures = (text: string, pattern: RegExp) =>
  [...text.matchAll(pattern)].map(([, ...groups]) => Number(groups.find(group => group !== undefined)));

function yearSpans(text: string): Span[] {
  const told = [...text.matchAll(YEARS)].map(([, years, about, months]): Span => {
    const from = Number(years) + Number(months ?? 0) / 12;
    if (about) return [from, from + 9];
    return [from, months || !Number.isInteger(from) ? from + 1 / 12 : from + 0.99];
  });
  // "男，60 岁" tells it once.
  const years = told.length > 0 ? told : figures(text, BARE_YEARS).map((age): Span => [age, age + 0.99]);
  const months = figures(text, MONTHS).map((age): Span => [age / 12, (age + 1) / 12]);
  const days = [...text.matchAll(DAYS)].map(([, a, unitA, b, unitB]): Span => {
    const age = (Number(a ?? b) * DAYS_IN[(unitA ?? unitB)!]!) / 365;
    return [age, age];
  });
  return [...years, ...months, ...days];
}

/** Reads whom a question describes; the ward's patients are known by their beds and names. */
export function describedIn(question: string, ward: readonly WardPatient[] = []): Described {
  const whole = question.replace(QUOTED, '');
  const text = inFigures(whole.replace(WEIGHT_IN_WORDS, withDigits).replace(BARE_WEIGHT, '$&公斤'));
  const lastBaby = Math.max(text.lastIndexOf('宝宝'), text.lastIndexOf('孩子'), text.lastIndexOf('新生儿'));
  const isMother = text.search(MOTHER_ASKS) > lastBaby;
  const ofMother = isMother || (OF_MOTHER.test(text) && !NEWBORN.test(text));
  const own = text.replace(OF_RELATIVE, ' ').trim();
  const said = own.replace(BORN_AT, '');

  const weight = [...own.matchAll(WEIGHT)].map(([, figure, unit]) => Number(figure) / (/^市?斤/.test(unit!) ? 2 : 1));
  const ages = ofMother ? [] : yearSpans(own);
  const ageWords = ofMother ? undefined : AGE_WORDS.find(([, words]) => words.test(own))?.[0];
  const isChild = ageWords !== undefined && ageWords[1] <= ADULT_AGE;
  const pregnancy = pregnancyIn(said.replace(BIRTH_TO_COME, ' '));
  const ended = typeof pregnancy === 'object' ? pregnancy.ended : undefined;
  const expecting = ofMother || (!isChild && (ended !== undefined || EXPECTING.test(said)));
  const weeks = DELIVERED.test(said)
    ? [0]
    : ended
      ? []
      : [...said.matchAll(WEEKS)].map(([, count, days]) => Number(count) + Number(days ?? 0) / 7);
  const broad =
    ageWords ?? (weight.some(kg => kg < CHILDREN_KG) ? LIGHT : undefined) ?? (expecting ? CHILDBEARING : undefined);
  const [isWoman, isMan] = [WOMAN.test(own), MAN.test(own)];
  const woman = isWoman || expecting || (!isMan && OF_WOMEN.test(own));
  const man = isMan || (!isWoman && OF_MEN.test(own));
  const called = [
    ...calledIn(whole, ward),
    ...(RELATIVE_ASKS.test(text) || RELATIVE_IS_ILL.test(text) ? ['家属'] : []),
  ];

  const isHers =
    !isChild && !man && ages.every(([from]) => from >= CHILDBEARING[0]) && !weight.some(kg => kg < CHILDREN_KG);
  const maternity = ended === 'loss' ? '' : ended ? 'post' : weeks.length > 0 ? 'preg' : undefined;

  const goesOn = called.length === 0 && SAME_ONE.test(whole);
  return {
    isMother,
    maternity: isHers ? maternity : undefined,
    begins: called.includes('另一位') && isNewcomer(whole),
    goesOn,
    called,
    age: ages.length > 0 ? ages : broad ? [broad] : [],
    sex: [...(woman ? (['F'] as const) : []), ...(man ? (['M'] as const) : [])],
    weight,
    weeks,
    introduces: !goesOn && (called.length + ages.length + weeks.length > 0 || isWoman !== isMan),
  };
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const spans = describedIn(question).age ?? [];
  const named = spans.filter(([from, to]) => to - from <= 1);
  if (named.length === 0 && age !== undefined) return age < CHILD_BELOW_YEARS;
  const said = named.length > 0 ? named : spans;
  return said.length > 0
    ? said.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE)
    : question.includes('孩子');
}
