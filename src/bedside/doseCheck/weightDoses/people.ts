import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { createTokenizer, type Token } from '#/core/text/tokens';
import { AMOUNT, NUMBER, PER_KG } from './amounts';

/** A range of ages in years or of weights in kilograms. The first value is included, the second one isn't. */
export type Span = readonly [from: number, below: number];
/** "<12" never includes a patient of 12, "12 以下" (below) rarely, "6–12" often, "12 以上" (above) mostly, "≤12" always. */
export const [NEVER, RARELY, OFTEN, MOSTLY, ALWAYS] = [0, 1, 2, 3, 4] as const;
type Chance = 0 | 1 | 2 | 3 | 4;

/** People of one age or weight, or with one illness: "婴儿" (infants), "<20 kg", "肾功能不全者" (weak kidneys). */
export type Group = {
  /** `conditionOfPatient` is an illness or pregnancy of the patient, `conditionOfOthers` one that only others have. */
  kind: 'age' | 'weight' | 'conditionOfOthers' | 'conditionOfPatient' | 'patient' | 'unclear';
  /** The ages or weights that the text certainly means: 1 to 12 months for 婴儿 (infants). */
  certainSpan: Span;
  possibleSpan: Span;
  /** Only for groups like "2–6 岁" (years): how likely they include patients of exactly 2 or exactly 6 years. */
  numeric?: { chancesOnLimits: readonly [from: Chance, to: Chance]; unitSize: number };
  /** True for one age, and no range: "70 岁女性" (a woman of 70 years). It mostly describes the patient in question. */
  isOneAge?: boolean;
};
/** "Adults, or children with weak kidneys": [[adults], [children, weak kidneys]]. A patient must fit one whole list. */
export type People = readonly (readonly Group[])[];
export const groupsOf = (people: readonly People[]): Group[] => people.flat(2);
/** Conditions that a patient must all meet: 成人 (adults) in a title, and "≤65 岁" (years) below it. */
export type Criteria = readonly People[];
const DAY = 1 / 365;
export const MONTH = 1 / 12;
const NOBODY: Span = [0, 0];
const ANYBODY: Span = [0, Infinity];
/** Matches after 妊娠 (pregnancy) if women are meant: "妊娠期禁用" (forbidden). "妊娠期高血压" (an illness) is excluded. */
const AS_PEOPLE = '(?:妇女|患者|者|用药)?(?=[禁慎避减：，、；。（）]|\\s?(?!\\d[\\d+–~-]*\\s?周)\\d|$)';
const CLEARANCE = '[^，。；\\d]{0,14}(?:[<>≤≥＜＞]\\s?\\d+|\\d+\\s?[-–~～]\\s?\\d+|\\d+(?=：))(?:\\s?m[lL]/min)?';
/** Words after 肾功能 or 肝功能 (function of the kidneys or liver): 不全 (weak), 损害 (damaged). */
export const WEAK_FUNCTION = '(?:不全|减退|受损|损[害伤]|衰竭?|障碍|下降|异常|差)';
/** People with weak kidneys (肾) or liver (肝), on dialysis (透析), pregnant (孕), breastfeeding, obese or frail. */
const STATES =
  `[肾肝]肾?(?:脏)?功能(?:轻度|中度|重度|严重|明显)?${WEAK_FUNCTION} [肾肝](?:硬化|病|衰竭?)(?=患?者|[时每减]|\\s?\\d) 透析(?![前后液]) 产妇 母亲(?!的|所生) [血腹]透(?!后) 孕妇 ` +
  `妊娠期?${AS_PEOPLE} 孕[早中晚]?期${AS_PEOPLE} 哺乳期?(?<!(?:可|继续|停止|暂停|影响)哺乳)${AS_PEOPLE} 肥胖(?=患?者) 体弱 ` +
  `(?:CrCl|e?GFR|清除率)${CLEARANCE} Child(?:-Pugh)?\\s?[A-C]`;
const PATIENT =
  '[本该此]病?例 本患儿 (?:[该此这][位个名]?|您的)(?:老年|高龄)?(?:患[者儿]|病人|孩子|宝宝|婴儿?|老人|孕妇)';
/** People of an unclear age or weight: "再大" (still older), "否则" (otherwise), "其余小儿" (the other children). */
const UNCLEAR =
  '再大 再小 [大小]一[些点]的 大孩子 否则 余者 超过者 超出者 超出的 不足者 年长儿 大龄儿童 较大儿童 较小儿童 介于 其[余他](?=[患小儿成者人年体]|\\s?\\d[\\d.–～-]*\\s?[mμµ]?[gL]/) 其余(?=[一-龥]{2,9}\\s?\\d[\\d.–～-]*\\s?[mμµ]?[gL]/)';
/** Words that refer to the dose of adults: "按成人" (as for adults). */
export const AS_ADULTS = '[按同照]成年?人 成人量 (?<=超过?\\s?)成人[^，。；\\d]{0,6}量';
/** Matches the place after "脱水患儿" (dehydrated children), but not after "发热患儿" (fever): any sick child may have one. */
const AFTER_ILL_CHILDREN = '(?<=[症病疒-癵水喘敏血衰]的?(?:患儿|儿童))';
/** Keeps 患儿 (sick children) from meaning all children if a ban is for one illness: "脱水患儿避免使用" (not if dehydrated). */
export const NOT_OF_ILL = `(?!${AFTER_ILL_CHILDREN}(?:(?:[应须需均]|绝对)?[避禁慎忌]|(?<=禁忌[证症]?：[^。；]{0,30})))`;

const ILL_CHILD: Span = [0, 12];
/** Words for people, with the ages that they certainly mean and may mean: 婴儿 (infants) may be up to 2 years. */
const WORDS: Readonly<Record<string, readonly [words: string, certain: Span, possible: Span, kind?: Group['kind']]>> = {
  // `addressToPatient` has already replaced each illness that the patient has by 本患者 (this patient).
  conditionOfPatient: ['本患者', ANYBODY, ANYBODY, 'conditionOfPatient'],
  patient: [PATIENT, ANYBODY, ANYBODY, 'patient'],
  preterm: ['早产儿 早产 足月新生儿 足月儿 足月 胎龄 低出生体重儿', NOBODY, [0, 2 * MONTH]],
  newborn: ['新生儿', [0, NEWBORN_BELOW_YEARS], [0, 2 * MONTH]],
  small: ['婴幼儿', [MONTH, 3], [0, 6]],
  toddler: ['幼儿', [1, 3], [0, 6]],
  infant: ['婴儿 男婴 女婴 婴', [MONTH, 1], [0, 2]],
  child: [`儿童${NOT_OF_ILL} 小儿 小孩 孩子 小朋友 男童 女童 男孩 女孩 幼年`, [MONTH, 12], [0, ADULT_AGE]],
  young: [`患儿${NOT_OF_ILL} 儿科 宝宝`, ILL_CHILD, [0, ADULT_AGE]],
  teen: ['青少年', [12, ADULT_AGE], [8, 20]],
  beforeSchool: ['学龄前儿童 学龄前', [3, 6], [2, 7]],
  atSchool: ['学龄期儿童 学龄儿童 学龄期 学龄', [7, 12], [5, ADULT_AGE]],
  beforePuberty: ['青春期前', NOBODY, [0, 14]],
  puberty: ['青春期', NOBODY, [8, 20]],
  minor: ['未成年', [0, ADULT_AGE], [0, ADULT_AGE]],
  adult: ['成人 成年 大人(?!群)', [ADULT_AGE, Infinity], [12, Infinity]],
  grown: ['青壮年 中青年 年轻人? 年轻', [ADULT_AGE, 45], [12, 65]],
  elder: ['老年 老人 老龄 老者 年老 年迈 年长者 长者 高龄', [65, Infinity], [60, Infinity]],
  unclear: [UNCLEAR, NOBODY, ANYBODY, 'unclear'],
  conditionOfOthers: [STATES, NOBODY, NOBODY, 'conditionOfOthers'],
};

/** True for 患儿 (sick child). In an answer about sick children, this word means all patients. */
export const isIllChild = ({ certainSpan }: Group) => certainSpan === ILL_CHILD;
const UNIT = '[周多]?岁|个?月龄?|周龄?|[日天]龄|天|公斤|千克|kg';
const YEARS_BY_UNIT = Object.entries({ 岁: 1, 月: MONTH, 周: 7 * DAY, 天: DAY, 日: DAY });
const AFTER_LABEL = `[段组范围分阶级]*(?:\\s?[（(/]\\s?(?:${UNIT})[）)]?)?`;

/** Cuts a text into words and signs. The kind of each is its key below: in "6 岁" (years), 6 is "n", and 岁 is "u". */
const tokenize = createTokenizer<string>({
  /** Words that only refer to the dose of children or adults: "按儿童" (others get the same dose as children). */
  '?': `${AS_ADULTS} [按同照]儿童`,
  a: `${AMOUNT}(?:\\s?${PER_KG})?`,
  /** Says that people get the same dose as everybody else: "老年人可用" (old people may take the drug). */
  '~': '(?:老年人?|儿童|小儿|孕妇)[：也亦均]?可用(?=[，。；）)]|$)',
  ...Object.fromEntries(Object.entries(WORDS).map(([kind, [words]]) => [kind, words])),
  /** A label, which may have the unit for the numbers after it: "年龄（月）" (age in months). */
  o: `(?:年龄|体重|(?<!\\d\\s?)[月日]龄)${AFTER_LABEL} 出生后? 生后 人群 对象 W(?=[≤<＜])`,
  u: `(?:${UNIT})(?![/A-Za-z])`,
  '≥': '≥ >= 大于等于 大于或等于 等于或大于 不小于 不低于 不少于 满 已满 达到 达',
  '>': '> ＞ ﹥ 大于 超过 高于 多于',
  '≤': '≤ ≦ <= 小于等于 小于或等于 不超过 不大于 不高于 不多于 至多',
  '<': '< ＜ ﹤ 小于 低于 不足 不满 未满 不到 未到 未达 未及 少于',
  '↑': '以外 以上 往上 之上 起(?!始) 以后 后(?<=岁后) [+＋](?!\\s?[一-龥A-Z])',
  '↓': '以下 以内 之内 内 之下',
  '=': '及其?(?=以[上下]) 或(?=以[上下]) [（(]包?[含括][^（()）]{0,9}[）)]',
  '≠': '[（(]不包?[含括][^（()）]{0,9}[）)]',
  '/': '以及 及 和 或 与 /',
  '&': '且 而 但 并',
  ...{ '、': '、', '，': '[，,]', '：': '：', '。': '[。；;:|]', '(': '[（(]', ')': '[）)]' },
  /** Words for any patient (患者), and words without a meaning of their own (的). */
  p: '患者 病人 者 人 的 用(?![于药量法]) 予 给',
  /** Words before a length of time, which is no age: "疗程 3 个月" (treatment for 3 months). */
  t: '程 服药 停药 连用 用药 使用 应用 连续 持续 维持 继续 治疗 巩固 随访 至少 共 隔 前 后 第 发病 时间 间隔',
  '–': '[-–—－−~～〜]{1,2} 至 到',
  /** Words before a dose: 每次 (each time), 每日 (daily). */
  e: '每次 每日(?=\\s?[\\d.–~～-]+\\s?[a-zA-Zμµ])',
  n: NUMBER,
  x: '\\S',
});

const KINDS = { label: 'o', unit: 'u', number: 'n', closingBracket: ')', other: 'x' } as const;

type Tokens = readonly Token<string>[];
type TokenRange = { from: number; to: number };
type GroupMention = TokenRange & { group: Group };
type NumericMention = TokenRange & { group?: Group };

/** Returns each token's kind as one letter: "nuw" for "6 岁儿童" (a child of 6 years) is number, unit, word for people. */
const tokenKindsOf = (tokens: Tokens) => tokens.map(({ kind }) => (kind.length > 1 ? 'w' : kind)).join('');
/** Matches one or two numbers ("n") with their units ("u") and signs: "nu–nu" stands for "6 岁–12 岁" (years). */
const ONE_OR_TWO_NUMBERS = /(nu?[=≠↑↓]*)(?:([–&、o≥>≤<]+)(nu?[=≠↑↓]*))?/y;
/** Says if a number is the lower limit (`from`), the upper limit (`to`) or the only value, as in "6 岁" (6 years). */
type Role = readonly [side: 'from' | 'to' | 'only', chance: Chance];
type RoleBySign = Readonly<Record<string, Role>>;
/** Says if a number is a lower or upper limit, and how surely the group includes it. ↑ is 以上 (above), ↓ 以下 (below). */
const ROLE_BY_SIGN: RoleBySign = {
  ...{ '≥': ['from', ALWAYS], '>': ['from', NEVER], '≤': ['to', ALWAYS], '<': ['to', NEVER] },
  ...{ '↑': ['from', MOSTLY], '↓': ['to', RARELY], '–': ['to', OFTEN] },
};
/** Says which limit a number is if the sign stands after it: in "6 岁 ≤ 年龄" (6 years ≤ age), 6 is the lower limit. */
const ROLE_BY_SIGN_AFTER: RoleBySign = { '≤': ['from', ALWAYS], '<': ['from', NEVER], '–': ['from', OFTEN] };
const roleByFirstSign = (signs: string) => ROLE_BY_SIGN[[...signs].find(sign => sign in ROLE_BY_SIGN) ?? ''];

/** Returns the unit that a label gives to the numbers after it: 月 (months) for "年龄（月）", 岁 (years) for "年龄" (age). */
const unitOfLabel = (label: string) =>
  new RegExp(UNIT).exec(label.slice(2))?.[0] ??
  { 体重: 'kg', 月龄: '月', 日龄: '天', 年龄: '岁' }[label.slice(0, 2)] ??
  '';

// These patterns read the letters of tokens: "w" is a word for people, "a" an amount, "t" a word like 疗程 (course).
const ENDS_WITH_PEOPLE = /w\(?$/;
const BEGINS_WITH_PEOPLE = /^w/;
const ENDS_WITH_TIME_WORD = /t[：(]?$/;
const ENDS_WITH_MARK = /(?:^|[。：，(])$/;
const BEGINS_WITH_AMOUNT_OR_COLON = /^\)?[a：]/;
const LEADS_TO_DOSE = /^(?:[，p]?[ea]|：)/;
const BEGINS_WITH_ABOVE = /^x?↑/;
const WORDS_FOR_PATIENTS = /^p*/;
const IS_OPENING_BRACKET = /^p*\(p*$/;
const IS_AND_OR_COMMA = /^p*[/、](?:[/、pox]*[/、])?o*$/;
const HAS_NO_OWN_MEANING = /^[&po]*$/;

/** True for the age in "3～6 个月，每次 7 mg/kg", and false for the length of time in "疗程 3–6 个月" (treatment). */
function isAge(letterOfEachToken: string, { from, to }: TokenRange, unit: string, hasOneLimit: boolean): boolean {
  const lettersBefore = letterOfEachToken.slice(Math.max(0, from - 2), from);
  const lettersAfter = letterOfEachToken.slice(to, to + 2);
  const mayBeLengthOfTime = /^(?:个?月|天|周)$/.test(unit);
  const isBesidePeople = ENDS_WITH_PEOPLE.test(lettersBefore) || BEGINS_WITH_PEOPLE.test(lettersAfter);
  if (!mayBeLengthOfTime || isBesidePeople) return true;
  if (ENDS_WITH_TIME_WORD.test(lettersBefore)) return false;
  const isInMonths = unit.includes('月');
  // A single limit in months is an age: "<6 个月" (below 6 months).
  if (isInMonths && hasOneLimit) return true;
  const beginsClause = ENDS_WITH_MARK.test(lettersBefore);
  if (!beginsClause) return false;
  const isWholeText = lettersBefore + lettersAfter === '';
  if (isInMonths) return isWholeText || LEADS_TO_DOSE.test(lettersAfter);
  // Days and weeks are an age only before a dose or a colon: "<7 天 50 mg/kg" (days), "<7 天：".
  return BEGINS_WITH_AMOUNT_OR_COLON.test(lettersAfter);
}

/** A limit in years or kilograms. `unitSize` is the size of the unit in which it is written: 1/12 for months. */
type NumericLimit = LimitValue & { kind: 'age' | 'weight'; side: Role[0]; unit: string; unitSize: number };
type LimitValue = { value: number; chance: Chance };
const NO_LOWER_LIMIT: LimitValue = { value: 0, chance: ALWAYS };
const NO_UPPER_LIMIT: LimitValue = { value: Infinity, chance: ALWAYS };

/** Says if a limit belongs to its group: "12 岁（含）以下" includes patients of 12 years, "12 岁（不含）以下" excludes them. */
function chanceOnLimit(signs: string, usualChance: Chance): Chance {
  if (signs.includes('=')) return ALWAYS;
  return signs.includes('≠') ? NEVER : usualChance;
}

/** Returns the patients whom numbers mean: "6 岁" (from 6 to below 7 years), "≥12 岁" (one limit) or "6–12 岁" (two). */
function groupOfLimits(first: NumericLimit, second: NumericLimit | undefined): Group {
  const { kind, side, value, unitSize } = first;
  const isOneAge = side === 'only';
  const [lower, upperOfRange] = side === 'to' ? [NO_LOWER_LIMIT, first] : [first, second ?? NO_UPPER_LIMIT];
  const upper: LimitValue = isOneAge ? { value: value + unitSize, chance: NEVER } : upperOfRange;
  const span: Span = [lower.value, upper.value];
  const numeric = { chancesOnLimits: [lower.chance, upper.chance] as const, unitSize };
  return { kind, certainSpan: span, possibleSpan: span, numeric, isOneAge };
}

/** More weeks than this are weeks of a pregnancy, and no age, because the age of older babies is written in months. */
const MOST_WEEKS_OF_AGE = 16;

function numericLimit(number = '', unit: string, signs: string, role: Role = ['only', OFTEN]): NumericLimit {
  const [side, usualChance] = role;
  const yearsOfUnit = YEARS_BY_UNIT.find(([name]) => unit.includes(name))?.[1];
  // A number without a unit gets the value 0. So "10 kg–20" isn't read as a range: its end would be below its start.
  const unitSize = unit === '' ? 0 : (yearsOfUnit ?? 1);
  const chance = chanceOnLimit(signs, usualChance);
  return { kind: yearsOfUnit ? 'age' : 'weight', side, chance, value: Number(number) * unitSize, unit, unitSize };
}

type LimitsMention = TokenRange & { first: NumericLimit; second?: NumericLimit };
/** Reads a number with its unit and signs, or a range: "≥12 岁" has one limit, "6–12 岁" has two. */
function limitsAt(tokens: Tokens, letterOfEachToken: string, index: number, label: string): LimitsMention {
  ONE_OR_TWO_NUMBERS.lastIndex = index;
  const [, firstLetters = '', between = '', secondLetters = ''] = ONE_OR_TWO_NUMBERS.exec(letterOfEachToken)!;
  const secondAt = index + firstLetters.length + between.length;
  const end = secondAt + secondLetters.length;
  const unitAfter = (start: number) =>
    tokens.slice(start, end).find(({ kind }) => kind === KINDS.unit)?.text ?? unitOfLabel(label);
  const signsBefore = /o*[≥>≤<]*$/.exec(letterOfEachToken.slice(Math.max(0, index - 4), index))![0];
  const firstRole = roleByFirstSign(signsBefore + firstLetters) ?? ROLE_BY_SIGN_AFTER[between.charAt(0)];
  const first = numericLimit(tokens[index]!.text, unitAfter(index), firstLetters, firstRole);
  const nearestSignsFirst = [...between].reverse().join('') + secondLetters;
  const secondRole = roleByFirstSign(nearestSignsFirst);
  const second = numericLimit(tokens[secondAt]?.text, unitAfter(secondAt), secondLetters, secondRole);
  const from = index - signsBefore.length;
  const isRange = second.kind === first.kind && second.value > first.value;
  return isRange ? { from, to: end, first, second } : { from, to: index + firstLetters.length, first };
}

/** Reads which patients a number means, by age or weight. "3 天" (for 3 days) means no patients, and gets no `group`. */
function numericGroupAt(
  tokens: Tokens,
  letterOfEachToken: string,
  index: number,
  label: string,
): NumericMention | undefined {
  const { first, second, ...range } = limitsAt(tokens, letterOfEachToken, index, label);
  // A single weight doesn't limit who gets a dose: the 60 kg of "5 mg/kg × 60 kg" are only the patient's own weight.
  const isSingleWeight = first.side === 'only' && first.kind === 'weight';
  if (first.unit === '' || isSingleWeight) return undefined;
  const isPregnancy = first.unit === '周' && Number(tokens[index]!.text) > MOST_WEEKS_OF_AGE;
  if (isPregnancy) return range;
  const isLabelledAge = label !== '' && !label.startsWith('体重');
  const hasOneLimit = first.side !== 'only' && !second;
  const { unit } = second ?? first;
  const isLengthOfTime = !isLabelledAge && !isAge(letterOfEachToken, range, unit, hasOneLimit);
  return isLengthOfTime ? range : { ...range, group: groupOfLimits(first, second) };
}

const UNCLEAR_GROUP: Group = { kind: 'unclear', certainSpan: NOBODY, possibleSpan: ANYBODY };
const PATIENT_GROUP: Group = { kind: 'patient', certainSpan: ANYBODY, possibleSpan: ANYBODY };

function groupOfWord(kind: string, letterOfEachToken: string, index: number): Group | undefined {
  const meaning = WORDS[kind];
  // "新生儿期以后" (after the time as a newborn) names no upper limit.
  const isFollowedByAbove = BEGINS_WITH_ABOVE.test(letterOfEachToken.slice(index + 1, index + 3));
  // The range "体重 [5, 15) kg" (weight) can't be read, so it may mean any patient. It is found by ")" before "kg".
  const isUnitAfterBracket = kind === KINDS.unit && letterOfEachToken[index - 1] === ')';
  if ((meaning && isFollowedByAbove) || isUnitAfterBracket) return UNCLEAR_GROUP;
  if (!meaning) return undefined;
  const [, certainSpan, possibleSpan, groupKind = 'age'] = meaning;
  return { kind: groupKind, certainSpan, possibleSpan };
}

function groupsIn(tokens: Tokens, letterOfEachToken: string): GroupMention[] {
  const groups: GroupMention[] = [];
  let label = '';
  let index = 0;
  while (index < tokens.length) {
    const { kind, text } = tokens[index]!;
    const isSecondHalfOfLabel = letterOfEachToken[index - 2] === KINDS.label; // "年龄/体重" (age/weight)
    if (kind === KINDS.label) label = isSecondHalfOfLabel ? label + text : text;
    if (kind === KINDS.other) label = '';
    const groupFromWord = groupOfWord(kind, letterOfEachToken, index);
    if (groupFromWord) groups.push({ group: groupFromWord, from: index, to: index + 1 });
    const numeric = kind === KINDS.number ? numericGroupAt(tokens, letterOfEachToken, index, label) : undefined;
    if (numeric?.group) groups.push({ ...numeric, group: numeric.group });
    index = numeric?.to ?? index + 1;
  }
  return groups;
}

/** True if other words describe the same people better: in "儿童（2–12 岁）" (children, 2–12 years), only the ages count. */
function isReplacedBy(group: Group, other: Group): boolean {
  // "本患者肝功能异常" (this patient has a weak liver) is about the patient, and not about other people with a weak liver.
  if (group.kind === 'conditionOfOthers' && other.kind === 'conditionOfPatient') return true;
  const isWordBesideNumbers = !group.numeric && other.numeric && group.kind === other.kind;
  const isWordUnclear = group.certainSpan === NOBODY;
  if (!isWordBesideNumbers || isWordUnclear) return false;
  // A word isn't replaced if it adds a limit to the numbers: 儿童 (children) in "≥1 岁儿童", 成人 (adults) in "<65 岁成人".
  const [lowestNumber, highestNumber] = other.possibleSpan;
  const addsUpperLimit = highestNumber === Infinity;
  const addsLowerLimit = lowestNumber === 0 && group.certainSpan[0] >= 1;
  return !addsUpperLimit && !addsLowerLimit;
}

const withGroup = (groups: readonly Group[], next: Group): Group[] => [
  ...groups.filter(group => !isReplacedBy(group, next)),
  ...(groups.some(group => isReplacedBy(next, group)) ? [] : [next]),
];

/** Adds a group to a list of people. The 6 months of "6 个月以上的婴儿和儿童" (infants and children) may be for both groups. */
function withAlternative(people: People, next: Group): People {
  const lowerLimits = people.at(-1)!.filter(({ numeric, certainSpan }) => numeric && certainSpan[1] === Infinity);
  if (lowerLimits.length === 0) return [...people, [next]];
  return [...people, [next, UNCLEAR_GROUP], [next, ...lowerLimits]];
}

/** True for people from 60 years or 60 kg, who mostly get less per kilogram than others. */
export const isOldOrHeavy = ({ certainSpan: [from] }: Group) => from >= 60;
export const isPatientSelf = (people: People) => people.some(groups => groups.some(({ kind }) => kind === 'patient'));
export const isOneAge = (people: People) => people.flat().some(group => group.isOneAge);
export const isPatient = (people: People) => isPatientSelf(people) || isOneAge(people);
const FROM_25_KG: Span = [25, Infinity];
export const MAY_EXCEED_ADULT_DOSE: People = [[{ kind: 'weight', certainSpan: FROM_25_KG, possibleSpan: FROM_25_KG }]];

/** Each mention of people is replaced by a character that no answer contains, so that patterns can find all people. */
const FIRST_SIGN = 0xe000;
const MOST_SIGNS = 6000;
export const SIGNS = '[\\ue000-\\uf8ff]';
export const peopleOfSign = (sign: string, people: readonly People[]) => people[sign.charCodeAt(0) - FIRST_SIGN]!;

/** Writes the weights of newborns in kilograms: "1200–2000 g" becomes "1.2–2 kg 新生儿". */
const withKilograms = (text: string) =>
  text.replace(
    /(?<![\d.,])((?:[5-9]\d\d|\d{4})(?: ?[-–~～至] ?\d{4})?) ?(?:g|克)(?![A-Za-z/])/g,
    (_, grams: string) => `${grams.replace(/\d+/g, number => String(Number(number) / 1000))} kg 新生儿`,
  );

type PeopleMention = TokenRange & { people: People };
const MOST_GROUPS = 5;

/** Finds the people in a text. Groups that belong together become one mention: "老年、肝病" (old, liver disease). */
function mentionsIn(tokens: Tokens, letterOfEachToken: string): PeopleMention[] {
  const mentions: PeopleMention[] = [];
  for (const { group, from, to: endOfGroup } of groupsIn(tokens, letterOfEachToken)) {
    const previous = mentions.at(-1);
    const lettersSincePrevious = previous ? letterOfEachToken.slice(previous.to, from) : '';
    const isInBrackets =
      IS_OPENING_BRACKET.test(lettersSincePrevious) && letterOfEachToken[endOfGroup] === KINDS.closingBracket;
    const to = isInBrackets ? endOfGroup + 1 : endOfGroup;
    const joinedPeople =
      previous &&
      (isInBrackets
        ? narrowToGroup(previous.people, group)
        : joinGroupUnlessSeparated(previous.people, group, lettersSincePrevious));
    if (joinedPeople) mentions[mentions.length - 1] = { from: previous.from, to, people: joinedPeople };
    else mentions.push({ from, to, people: peopleOfGroup(group) });
  }
  return mentions;
}

const peopleOfGroup = (group: Group): People => [[group]];

/** Joins a group with the people before it: "老年、肝病" (old, liver disease). Undefined if other words separate them. */
function joinGroupUnlessSeparated(people: People, group: Group, lettersBetween: string): People | undefined {
  // A list of people goes on after a word that isn't in `WORDS`: 心衰 in "老年、心衰、肝病" (old, weak heart, liver disease).
  if (IS_AND_OR_COMMA.test(lettersBetween)) return withAlternative(people, group);
  return HAS_NO_OWN_MEANING.test(lettersBetween) ? narrowToGroup(people, group) : undefined;
}

/** Describes people more closely: "儿童（2–12 岁）" (children, 2–12 years). Undefined if they have too many descriptions. */
function narrowToGroup(people: People, group: Group): People | undefined {
  const lastGroups = people.at(-1)!;
  return lastGroups.length < MOST_GROUPS ? [...people.slice(0, -1), withGroup(lastGroups, group)] : undefined;
}

/** Replaces each mention of people by one sign, which patterns can find. `peopleOfSign` finds the people of a sign. */
export function replacePeopleBySigns(written: string): { textWithSigns: string; people: People[] } {
  const text = withKilograms(spokenValuesToDigits(written));
  const tokens = tokenize(text);
  const letterOfEachToken = tokenKindsOf(tokens);
  const mentions = mentionsIn(tokens, letterOfEachToken).slice(0, MOST_SIGNS);
  let textWithSigns = '';
  let copiedUntil = 0;
  for (const [index, mention] of mentions.entries()) {
    // The sign for 老年 (old) also replaces the 患者 (patients) of "老年患者", because 患者 adds nothing to 老年.
    const [wordsForPatientsAfter] = WORDS_FOR_PATIENTS.exec(letterOfEachToken.slice(mention.to))!;
    const firstToken = tokens[mention.from]!;
    const lastToken = tokens[mention.to + wordsForPatientsAfter.length - 1]!;
    textWithSigns += text.slice(copiedUntil, firstToken.at) + String.fromCharCode(FIRST_SIGN + index);
    copiedUntil = lastToken.at + lastToken.text.length;
  }
  // "该患儿（6 岁，20 kg）" (this child) means the patient, whatever else is said about the child.
  const people = mentions.map(mention =>
    isPatientSelf(mention.people) ? peopleOfGroup(PATIENT_GROUP) : mention.people,
  );
  return { textWithSigns: textWithSigns + text.slice(copiedUntil), people };
}

export const peopleIn = (text: string) => replacePeopleBySigns(text).people;
