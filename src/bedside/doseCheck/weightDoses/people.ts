import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { spokenValuesToDigits } from '#/core/text/numerals';
import { createTokenizer, type Token } from '#/core/text/tokens';
import { AMOUNT, NUMBER, PER_KG } from './amounts';

/** From a value up to, but without, another: years of age or kilograms. */
export type Span = readonly [from: number, below: number];
/** How firmly a text counts those on a limit in: not at all in "<12 岁", surely in "≤12 岁". */
type Claim = 0 | 1 | 2 | 3 | 4;
/** People of an age or a weight, or in a state: whom a text surely means by them, and whom at most. */
export type Group = {
  kind: 'age' | 'weight' | 'state' | 'own' | 'self' | 'unread';
  certain: Span;
  possible: Span;
  /** Of a group that is named in figures, with the size of their unit. */
  boundClaims?: readonly [from: Claim, to: Claim, unit: number];
  /** "70 岁女性" */
  isOneAge?: boolean;
};
/** Alternatives, each of groups that have to hold together: "成人及 6～12 岁儿童". */
export type People = readonly (readonly Group[])[];

const DAY = 1 / 365;
export const MONTH = 1 / 12;
const NOBODY: Span = [0, 0];
const ANYBODY: Span = [0, Infinity];
const [AGE, WEIGHT] = ['age', 'weight'] as const;

/** "妊娠期 12 mg/kg", but neither "妊娠期高血压" nor "妊娠 28 周". */
const ADDRESSED = '(?:妇女|患者|者|用药)?(?=[禁慎避减：，、；。（）]|\\s?(?!\\d[\\d+–~-]*\\s?周)\\d|$)';
const CLEARANCE = '[^，。；\\d]{0,14}(?:[<>≤≥＜＞]\\s?\\d+|\\d+\\s?[-–~～]\\s?\\d+|\\d+(?=：))(?:\\s?m[lL]/min)?';

const STATES =
  '[肾肝]肾?(?:脏)?功能(?:轻度|中度|重度|严重|明显)?(?:不全|减退|受损|损[害伤]|衰竭?|障碍|下降|异常|差) [肾肝](?:硬化|病|衰竭?)(?=患?者|[时每减]|\\s?\\d) 透析(?![前后液]) 产妇 母亲(?!的|所生) [血腹]透(?!后) 孕妇 ' +
  `妊娠期?${ADDRESSED} 孕[早中晚]?期${ADDRESSED} 哺乳期?(?<!(?:可|继续|停止|暂停|影响)哺乳)${ADDRESSED} 肥胖(?=患?者) 体弱 ` +
  `(?:CrCl|e?GFR|清除率)${CLEARANCE} Child(?:-Pugh)?\\s?[A-C]`;
/** Comparisons and remainders that no figure tells. */
const UNREAD =
  '再大 再小 [大小]一[些点]的 大孩子 否则 余者 超过者 超出者 超出的 不足者 年长儿 大龄儿童 较大儿童 较小儿童 介于 其[余他](?=[患小儿成者人年体]|\\s?\\d[\\d.–～-]*\\s?[mμµ]?[gL]/) 其余(?=[一-龥]{2,9}\\s?\\d[\\d.–～-]*\\s?[mμµ]?[gL]/)';

/** A dose that refers to the adults' one. */
export const AS_ADULTS = '[按同照]成年?人 成人量 (?<=超过?\\s?)成人[^，。；\\d]{0,6}量';

/** But neither 发热患儿 nor 肺炎患儿, who are all patients of an answer on fever or an infection. */
const ILL = '(?<=[症病疒-癵水喘敏血衰]的?(?:患儿|儿童))';
/** "脱水患儿避免使用" and "禁忌：青霉素过敏的儿童" are said of the ill, and of no age. */
export const NOT_OF_ILL = `(?!${ILL}(?:(?:[应须需均]|绝对)?[避禁慎忌]|(?<=禁忌[证症]?：[^。；]{0,30})))`;

/** Whom a word surely means and whom at most. Of the patients between, nobody can tell. */
const WORDS: Readonly<Record<string, readonly [words: string, surely: Span, atMost: Span, of?: Group['kind']]>> = {
  own: ['本患者', ANYBODY, ANYBODY, 'own'],
  self: [
    '[本该此]病?例 本患儿 (?:[该此这][位个名]?|您的)(?:老年|高龄)?(?:患[者儿]|病人|孩子|宝宝|婴儿?|老人|孕妇)',
    ANYBODY,
    ANYBODY,
    'self',
  ],
  preterm: ['早产儿 早产 足月新生儿 足月儿 足月 胎龄 低出生体重儿', NOBODY, [0, 2 * MONTH]],
  newborn: ['新生儿', [0, NEWBORN_BELOW_YEARS], [0, 2 * MONTH]],
  small: ['婴幼儿', [MONTH, 3], [0, 6]],
  toddler: ['幼儿', [1, 3], [0, 6]],
  infant: ['婴儿 男婴 女婴 婴', [MONTH, 1], [0, 2]],
  child: [`儿童${NOT_OF_ILL} 小儿 小孩 孩子 小朋友 男童 女童 男孩 女孩 幼年`, [MONTH, 12], [0, ADULT_AGE]],
  young: [`患儿${NOT_OF_ILL} 儿科 宝宝`, [0, 12], [0, ADULT_AGE]],
  teen: ['青少年', [12, ADULT_AGE], [8, 20]],
  beforeSchool: ['学龄前儿童 学龄前', [3, 6], [2, 7]],
  atSchool: ['学龄期儿童 学龄儿童 学龄期 学龄', [7, 12], [5, ADULT_AGE]],
  beforePuberty: ['青春期前', NOBODY, [0, 14]],
  puberty: ['青春期', NOBODY, [8, 20]],
  minor: ['未成年', [0, ADULT_AGE], [0, ADULT_AGE]],
  adult: ['成人 成年 大人(?!群)', [ADULT_AGE, Infinity], [12, Infinity]],
  grown: ['青壮年 中青年 年轻人? 年轻', [ADULT_AGE, 45], [12, 65]],
  elder: ['老年 老人 老龄 老者 年老 年迈 年长者 长者 高龄', [65, Infinity], [60, Infinity]],
  unread: [UNREAD, NOBODY, ANYBODY, 'unread'],
  state: [STATES, NOBODY, NOBODY, 'state'],
};

/** "患儿" is whom an answer speaks of, where "儿童" may be told from adults. */
export const isIllChild = ({ certain }: Group) => certain === WORDS.young![1];

const UNIT = '[周多]?岁|个?月龄?|周龄?|[日天]龄|天|公斤|千克|kg';
/** The units of an age, in years. All others are kilograms. */
const YEARS = Object.entries({ 岁: 1, 月: MONTH, 周: 7 * DAY, 天: DAY, 日: DAY });

const LABEL = `[段组范围分阶级]*(?:\\s?[（(/]\\s?(?:${UNIT})[）)]?)?`;

/** What can be part of a span, or tells it from a length of time, has one sign for its kind. */
const cut = createTokenizer<string>({
  /** These refer to another's dose. */
  '?': `${AS_ADULTS} [按同照]儿童`,
  a: `${AMOUNT}(?:\\s?${PER_KG})?`,
  /** They are among those who get the usual dose. */
  '~': '(?:老年人?|儿童|小儿|孕妇)[：也亦均]?可用(?=[，。；）)]|$)',
  ...Object.fromEntries(Object.entries(WORDS).map(([kind, [words]]) => [kind, words])),
  /** "年龄（月）" gives bare figures their unit. */
  o: `(?:年龄|体重|(?<!\\d\\s?)[月日]龄)${LABEL} 出生后? 生后 人群 对象 W(?=[≤<＜])`,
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
  '、': '、',
  '&': '且 而 但 并',
  '，': '[，,]',
  '(': '[（(]',
  ')': '[）)]',
  '：': '：',
  '。': '[。；;:|]',
  p: '患者 病人 者 人 的 用(?![于药量法]) 予 给',
  /** Before a number of days or months, these make it a length of time. */
  t: '程 服药 停药 连用 用药 使用 应用 连续 持续 维持 继续 治疗 巩固 随访 至少 共 隔 前 后 第 发病 时间 间隔',
  '–': '[-–—－−~～〜]{1,2} 至 到',
  e: '每次 每日(?=\\s?[\\d.–~～-]+\\s?[a-zA-Zμµ])',
  n: NUMBER,
  x: '\\S',
});

type Cut = Token<string>;
/** What a text names between two of its tokens. */
type Place = { from: number; to: number };
type Named = Place & { group: Group; isWord: boolean };

/** The kinds of a text's tokens, with "w" for a word for people. */
const signsOf = (tokens: readonly Cut[]) => tokens.map(({ kind }) => (kind.length > 1 ? 'w' : kind)).join('');

/** "10", "≥10 且 <33 kg", "12 岁及以上", "15 kg ≤ 体重 < 40 kg" */
const SPAN = /(nu?[=≠↑↓]*)(?:([–&、o≥>≤<]+)(nu?[=≠↑↓]*))?/y;

type Bound = readonly [side: 'from' | 'to' | 'at', claim: Claim];
const BOUNDS: Readonly<Record<string, Bound>> = {
  ...{ '≥': ['from', 4], '>': ['from', 0], '≤': ['to', 4], '<': ['to', 0] },
  ...{ '↑': ['from', 3], '↓': ['to', 1], '–': ['to', 2] },
};
/** What the sign behind a figure makes of it: "6 岁 ≤ 年龄" says what "≥6 岁" does. */
const TURNED: Readonly<Record<string, Bound>> = { '≤': ['from', 4], '<': ['from', 0], '–': ['from', 2] };
const boundOf = (signs: string) => BOUNDS[[...signs].find(sign => sign in BOUNDS) ?? ''];

/** The unit that "体重（kg）" gives to the bare figures behind it. */
const unitOfLabel = (label: string) =>
  new RegExp(UNIT).exec(label.slice(2))?.[0] ??
  { 体重: 'kg', 月龄: '月', 日龄: '天', 年龄: '岁' }[label.slice(0, 2)] ??
  '';

/** Days and months are also lengths of time: "疗程 3–6 个月", but "3～6 个月，每次 7 mg/kg" and "<7 天 50 mg/kg". */
function isAge(signs: string, { from, to }: Place, unit: string, side: Bound[0], isRange: boolean): boolean {
  const before = signs.slice(Math.max(0, from - 2), from);
  const behind = signs.slice(to, to + 2);
  if (!/^(?:个?月|天|周)$/.test(unit) || behind.startsWith('w') || /w\(?$/.test(before)) return true;
  const isLed = /(?:^|[。：，(])$/.test(before);
  if (/t[：(]?$/.test(before)) return false;
  if (!unit.includes('月')) return isLed && /^\)?[a：]/.test(behind);
  return (side !== 'at' && !isRange) || (isLed && (/^(?:[，p]?[ea]|：)/.test(behind) || before + behind === ''));
}

/** More weeks than these are a pregnancy's, as an older baby's age is told in months. */
const MOST_WEEKS_OLD = 16;

/** The group that begins with the figure at a place; none for a length of time. */
function figureAt(
  tokens: readonly Cut[],
  signs: string,
  at: number,
  label: string,
): (Place & { group?: Group }) | undefined {
  SPAN.lastIndex = at;
  const [all = '', first = '', joint = '', second = ''] = SPAN.exec(signs) ?? [];
  const end = at + all.length;
  const endAt = (from: number, part: string, bound: Bound = ['at', 2]) => {
    const unit = tokens.slice(from, end).find(({ kind }) => kind === 'u')?.text ?? unitOfLabel(label);
    const years = YEARS.find(([name]) => unit.includes(name))?.[1];
    const [of, size] = years ? [AGE, years] : [WEIGHT, Number(unit !== '')];
    const claim = part.includes('=') ? 4 : part.includes('≠') ? 0 : bound[1];
    return { unit, of, size, side: bound[0], claim, value: Number(tokens[from]?.text) * size };
  };
  const lead = /o*[≥>≤<]*$/.exec(signs.slice(Math.max(0, at - 4), at))![0];
  const low = endAt(at, first, boundOf(lead + first) ?? TURNED[joint.charAt(0)]);
  const high = endAt(end - second.length, second, boundOf([...joint].reverse().join('') + second));
  const { of, size, side, value } = low;
  // A single weight is the patient's own, or one to work with: "× 60 kg".
  if (size === 0 || (side === 'at' && of === WEIGHT)) return undefined;

  const isRange = high.of === of && high.value > value;
  const place = { from: at - lead.length, to: isRange ? end : at + first.length };
  // "孕妇（28 周）"
  if (low.unit === '周' && Number(tokens[at]!.text) > MOST_WEEKS_OLD) return place;
  const isLabelled = label !== '' && !label.startsWith('体重');
  if (!isLabelled && !isAge(signs, place, isRange ? high.unit : low.unit, side, isRange)) return place;
  const from = side === 'to' ? { value: 0, claim: 4 as const } : low;
  const open = { value: Infinity, claim: 4 as const };
  const to = { from: isRange ? high : open, to: low, at: { value: value + size, claim: 0 as const } }[side];
  const span: Span = [from.value, to.value];
  const claims = [from.claim, to.claim, size] as const;
  return { ...place, group: { kind: of, certain: span, possible: span, boundClaims: claims, isOneAge: side === 'at' } };
}

/** The groups that a text names, in words and in figures. */
function namedIn(tokens: readonly Cut[], signs: string): Named[] {
  const named: Named[] = [];
  let label = '';
  for (let at = 0; at < tokens.length; at++) {
    const { kind, text } = tokens[at]!;
    // "年龄/体重"
    if (kind === 'o') label = signs[at - 2] === 'o' ? label + text : text;
    if (kind === 'x') label = '';
    // "体重 [5, 15) kg" and "新生儿期以后" are left unread, and may be anybody.
    const isOpen = WORDS[kind] ? /^x?↑/.test(signs.slice(at + 1, at + 3)) : kind === 'u' && signs[at - 1] === ')';
    const word = isOpen ? WORDS.unread : WORDS[kind];
    if (word) {
      const [, surely, atMost, of = AGE] = word;
      named.push({ group: { kind: of, certain: surely, possible: atMost }, from: at, to: at + 1, isWord: true });
    }
    const figure = kind === 'n' ? figureAt(tokens, signs, at, label) : undefined;
    if (figure?.group) named.push({ ...figure, group: figure.group, isWord: false });
    if (figure) at = figure.to - 1;
  }
  return named;
}

/** "儿童（2–12 岁）" are those of 2 to 12 years, "≥1 岁儿童" those whom both mean. */
function both(all: readonly Named[], next: Named): Named[] {
  const isTold = ({ group, isWord }: Named, { group: other, isWord: isOther }: Named) =>
    // "本患者肝功能异常，应减量"
    (group.kind === 'state' && other.kind === 'own') ||
    (isWord &&
      !isOther &&
      group.kind === other.kind &&
      group.certain[1] > 0 &&
      other.possible[1] < Infinity &&
      (other.possible[0] > 0 || group.certain[0] < 1));
  return [...all.filter(one => !isTold(one, next)), ...(all.some(one => isTold(next, one)) ? [] : [next])];
}

/** "6 个月以上的婴儿和儿童" may mean that of both, and "4 岁以上、<50 kg" only those who are both. */
function eitherOf(whom: readonly Named[][], next: Named): Named[][] {
  const last = whom.at(-1)!;
  const isShared = ({ group, isWord }: Named) => !isWord && group.certain[1] === Infinity;
  const shared = last.filter(isShared);
  const doubt: Named = { ...next, group: { kind: 'unread', certain: NOBODY, possible: ANYBODY } };
  if (shared.length === 0) return [...whom, [next]];
  return [...whom.slice(0, -1), last, [next, doubt], [next, ...shared]];
}

export const isPatientSelf = (people: People) => people.some(all => all.some(({ kind }) => kind === 'self'));
/** "70 岁女性" */
export const isOneAge = (people: People) => people.flat().some(group => group.isOneAge);
export const isPatient = (people: People) => isPatientSelf(people) || isOneAge(people);

/** Whose dose by weight may be over an adult's. */
export const GROWN: People = [[{ kind: WEIGHT, certain: [25, Infinity], possible: [25, Infinity] }]];

/** Signs that stand for whom a text names. */
const FIRST_SIGN = 0xe000;
const MOST_SIGNS = 6000;
const MOST_TOGETHER = 5;
export const SIGNS = '[\\ue000-\\uf8ff]';
export const whomOf = (sign: string, found: readonly People[]) => found[sign.charCodeAt(0) - FIRST_SIGN]!;

/** "1200–2000 g" is a newborn's weight, and no drug's. */
const withKilos = (text: string) =>
  text.replace(
    /(?<![\d.,])((?:[5-9]\d\d|\d{4})(?: ?[-–~～至] ?\d{4})?) ?(?:g|克)(?![A-Za-z/])/g,
    (_, grams: string) => `${grams.replace(/\d+/g, number => String(Number(number) / 1000))} kg 新生儿`,
  );

/** The text with one sign for each phrase that names people, who are added to those found. */
export function withSigns(written: string, found: People[]): string {
  const text = withKilos(spokenValuesToDigits(written));
  const tokens = cut(text);
  const signs = signsOf(tokens);
  const phrases: (Place & { whom: Named[][] })[] = [];
  for (const next of namedIn(tokens, signs)) {
    const last = phrases.at(-1);
    const between = last ? signs.slice(last.to, next.from) : 'x';
    // Also with others between: "老年、心衰、肝病".
    const isOr = /^p*[/、](?:[/、pox]*[/、])?o*$/.test(between);
    const isInBracket = /^p*\(p*$/.test(between) && signs[next.to] === ')';
    const isBoth = isInBracket || /^[&po]*$/.test(between);
    const to = next.to + Number(isInBracket);
    if (last && isOr) last.whom = eitherOf(last.whom, next);
    else if (last && isBoth && last.whom.at(-1)!.length < MOST_TOGETHER) last.whom.push(both(last.whom.pop()!, next));
    else phrases.push({ from: next.from, to, whom: [[next]] });
    phrases.at(-1)!.to = to;
  }
  return phrases.slice(0, MOST_SIGNS - found.length).reduceRight((rest, { from, to, whom }) => {
    const last = tokens[signs.slice(to).search(/[^p]|$/) + to - 1]!;
    const sign = String.fromCharCode(FIRST_SIGN + found.length);
    const groups = whom.map(all => all.map(({ group }) => group));
    // "该患儿（6 岁，20 kg）"
    found.push(
      groups.flat().some(({ kind }) => kind === 'self')
        ? [[{ kind: 'self', certain: ANYBODY, possible: ANYBODY }]]
        : groups,
    );
    return rest.slice(0, tokens[from]!.at) + sign + rest.slice(last.at + last.text.length);
  }, text);
}
