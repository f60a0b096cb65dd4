import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { withDigits } from '#/core/text/numerals';
import { cutBy, type Token } from '#/core/text/tokens';
import { AMOUNT, NUMBER, PER_KG } from './amounts';

/** From a value up to, but without, another: years of age or kilograms. */
export type Span = readonly [from: number, below: number];
/** How firmly a text counts those on a limit in: not at all in "<12 岁", surely in "≤12 岁". */
type Claim = 0 | 1 | 2 | 3 | 4;
/** People of an age or a weight, or in a state: whom a text surely means by them, and whom at most. */
export type Group = {
  of: 'age' | 'weight' | 'state' | 'own' | 'unread';
  surely: Span;
  atMost: Span;
  /** Of a group that is named in figures, with the size of their unit. */
  claims?: readonly [from: Claim, to: Claim, unit: number];
};
/** Alternatives, each of groups that have to hold together: "成人及 6～12 岁儿童". */
export type Whom = readonly (readonly Group[])[];

const DAY = 1 / 365;
export const MONTH = 1 / 12;
const NOBODY: Span = [0, 0];
const ANYBODY: Span = [0, Infinity];
const [AGE, WEIGHT] = ['age', 'weight'] as const;

/** "妊娠期 5 mg/kg", but not "妊娠期高血压". */
const ADDRESSED = '(?:妇女|患者|者|用药)?(?=[禁慎避减：，、；。（）]|\\s?\\d|$)';
const CLEARANCE = '[^，。；\\d]{0,14}(?:[<>≤≥＜＞]\\s?\\d+|\\d+\\s?[-–~～]\\s?\\d+)(?:\\s?m[lL]/min)?';

/** Whom a word surely means and whom at most. Of the patients between, nobody can tell. */
const WORDS: Readonly<Record<string, readonly [words: string, surely: Span, atMost: Span, of?: Group['of']]>> = {
  own: ['本患者', ANYBODY, ANYBODY, 'own'],
  preterm: ['早产儿 早产 足月新生儿 足月儿 足月 胎龄 低出生体重儿', NOBODY, [0, 2 * MONTH]],
  newborn: ['新生儿', [0, NEWBORN_BELOW_YEARS], [0, 2 * MONTH]],
  small: ['婴幼儿', [MONTH, 3], [0, 6]],
  toddler: ['幼儿', [1, 3], [0, 6]],
  infant: ['婴儿 婴', [MONTH, 1], [0, 2]],
  child: ['儿童 小儿', [MONTH, 12], [0, ADULT_AGE]],
  young: ['患儿 儿科 孩子 宝宝', [0, 12], [0, ADULT_AGE]],
  teen: ['青少年', [12, ADULT_AGE], [8, 20]],
  beforeSchool: ['学龄前儿童 学龄前', [3, 6], [2, 7]],
  atSchool: ['学龄期儿童 学龄儿童 学龄期 学龄', [7, 12], [5, ADULT_AGE]],
  beforePuberty: ['青春期前', NOBODY, [0, 14]],
  puberty: ['青春期', NOBODY, [8, 20]],
  minor: ['未成年', [0, ADULT_AGE], [0, ADULT_AGE]],
  adult: ['成人 成年', [ADULT_AGE, Infinity], [12, Infinity]],
  elder: ['老年 老人 高龄', [65, Infinity], [60, Infinity]],
  /** Comparisons and remainders that no figure tells. */
  unread: [
    '否则 余者 超过者 超出者 超出的 不足者 年长儿 大龄儿童 较大儿童 较小儿童 介于 其[余他](?=[患小儿成者人年体]|\\s?\\d[\\d.–～-]*\\s?[mμµ]?[gL]/)',
    NOBODY,
    ANYBODY,
    'unread',
  ],
  state: [
    '[肾肝]肾?(?:脏)?功能(?:不全|减退|受损|损[害伤]|衰竭?|障碍|下降|异常|差) [肾肝](?:硬化|病|衰竭?)(?=患?者) 透析(?![前后液]) [血腹]透(?!后) 孕妇 ' +
      `妊娠期?${ADDRESSED} 孕[早中晚]?期${ADDRESSED} 哺乳期?(?<!(?:可|继续|停止|暂停|影响)哺乳)${ADDRESSED} 肥胖(?=患?者) 体弱 ` +
      `CrCl${CLEARANCE} eGFR${CLEARANCE} GFR${CLEARANCE} 清除率${CLEARANCE} Child(?:-Pugh)?\\s?[A-C]`,
    NOBODY,
    NOBODY,
    'state',
  ],
};

const UNITS: Readonly<Record<string, readonly [of: Group['of'], size: number]>> = {
  周岁: [AGE, 1],
  岁: [AGE, 1],
  个月龄: [AGE, MONTH],
  月龄: [AGE, MONTH],
  个月: [AGE, MONTH],
  月: [AGE, MONTH],
  周龄: [AGE, 7 * DAY],
  日龄: [AGE, DAY],
  天龄: [AGE, DAY],
  天: [AGE, DAY],
  周: [AGE, 7 * DAY],
  公斤: [WEIGHT, 1],
  千克: [WEIGHT, 1],
  kg: [WEIGHT, 1],
};
const UNIT = Object.keys(UNITS).join('|');

const cut = cutBy<string>({
  /** These refer to another's dose. */
  like: '[按同照]成年?人 [按同照]儿童 成人量',
  amount: `${AMOUNT}(?:\\s?${PER_KG})?`,
  ...Object.fromEntries(Object.entries(WORDS).map(([kind, [words]]) => [kind, words])),
  /** "年龄（月）" gives bare figures their unit. */
  of: `${['年龄', '月龄', '日龄', '体重'].map(of => `${of}(?<!\\d\\s?${of})[段组范围分阶级]*(?:\\s?[（(/]\\s?(?:${UNIT})[）)]?)?`).join(' ')} 出生后? 生后 人群 对象 W(?=[≤<＜])`,
  unit: Object.keys(UNITS)
    .map(unit => `${unit}(?![/A-Za-z])`)
    .join(' '),
  from: '≥ >= 大于等于 大于或等于 等于或大于 不小于 不低于 不少于 满 已满 达到 达',
  over: '> ＞ ﹥ 大于 超过 高于 多于',
  upTo: '≤ ≦ <= 小于等于 小于或等于 不超过 不大于 不高于 不多于 至多',
  below: '< ＜ ﹤ 小于 低于 不足 不满 未满 不到 未到 未达 未及 少于',
  up: '以上 往上 之上 起(?!始) 以后 [+＋](?!\\s?[一-龥A-Z])',
  upIn: '及以上 或以上 及其以上',
  down: '以下 以内 之内 内 之下',
  downIn: '及以下 或以下',
  counted: '[（(]包?[含括][^（()）]{0,9}[）)]',
  left: '[（(]不包?[含括][^（()）]{0,9}[）)]',
  or: '以及 及 和 或 与 /',
  list: '、',
  and: '且 而 但 并',
  comma: '[，,]',
  open: '[（(]',
  close: '[）)]',
  mark: '[。；;：:|]',
  people: '患者 病人 者 人 的',
  /** Before a number of days or months, these make it a length of time. */
  lasting: '程 服药 连用 用药 使用 应用 连续 持续 维持 继续 治疗 巩固 随访 至少 共 隔 前 后 第 发病 时间 间隔',
  to: '[-–—－−~～〜]{1,2} 至 到',
  each: '每次 每日(?=\\s?[\\d.–~～-]+\\s?[a-zA-Zμµ])',
  number: NUMBER,
  other: '\\S',
});

type Cut = Token<string>;
/** What a text names between two of its tokens. */
type Place = { from: number; to: number };
type Named = Place & { group: Group; isWord: boolean };
type Limit = { value: number; claim: Claim };
type End = Place & Limit & { of: Group['of']; side: 'from' | 'to' | 'at'; unit: number };

type Bound = readonly [side: End['side'], claim: Claim];
/** What a comparison says of the figure behind it, and a word of the figure before it. */
const BEFORE: Readonly<Record<string, Bound>> = {
  from: ['from', 4],
  over: ['from', 0],
  upTo: ['to', 4],
  below: ['to', 0],
};
const BEHIND: Readonly<Record<string, Bound>> = {
  up: ['from', 3],
  upIn: ['from', 4],
  down: ['to', 1],
  downIn: ['to', 4],
};
/** "6 岁 ≤ 年龄" says of the age what "≥6 岁" does. */
const TURNED: Readonly<Record<string, Bound>> = { upTo: ['from', 4], below: ['from', 0] };
const JOINTS = ['to', 'and', 'comma', 'list', 'of'];

/** The unit that a bare figure shares with the next one: "3–6 个月", "≥10 且 <33 kg". */
const unitBehind = (tokens: readonly Cut[], at: number) =>
  tokens.slice(at, at + 6).find(({ kind }) => !JOINTS.includes(kind) && !(kind in BEFORE) && kind !== 'number');

/** The unit that "体重（kg）" gives to the bare figures behind it. */
const unitOfLabel = (label: string) =>
  Object.keys(UNITS).find(unit => label.slice(2).includes(unit)) ??
  { 体重: 'kg', 月龄: '月龄', 日龄: '日龄', 年龄: '岁' }[label.slice(0, 2)];

function endAt(tokens: readonly Cut[], at: number, label: string): End | undefined {
  const kindAt = (place: number) => tokens[place]?.kind ?? '';
  const shared = unitBehind(tokens, at + 1);
  const name = shared?.kind === 'unit' ? shared.text : unitOfLabel(label);
  if (!name) return undefined;
  const [of, unit] = UNITS[name]!;

  let to = at + (kindAt(at + 1) === 'unit' ? 2 : 1);
  const behind: string[] = [];
  while (['counted', 'left'].includes(kindAt(to)) || kindAt(to) in BEHIND) behind.push(kindAt(to++));
  let from = at;
  while (kindAt(from - 1) === 'of' || (kindAt(from - 1) in BEFORE && kindAt(from) !== 'of')) from--;
  const before = tokens.slice(from, at).find(({ kind }) => kind in BEFORE)?.kind ?? kindAt(from - 1);
  const word = behind.find(kind => kind in BEHIND);
  const isEnd = before === 'to' && ['number', 'unit', 'counted', ...Object.keys(BEHIND)].includes(kindAt(from - 2));
  const alone: Bound = isEnd ? ['to', 2] : [kindAt(to) === 'to' ? 'from' : 'at', 2];
  const [side, claim] =
    BEFORE[before] ?? (kindAt(to + 1) === 'of' ? TURNED[kindAt(to)] : undefined) ?? (word ? BEHIND[word]! : alone);
  const counted = behind.includes('counted') ? 4 : behind.includes('left') ? 0 : claim;
  return { of, side, value: Number(tokens[at]!.text) * unit, claim: counted, unit, from, to };
}

/** Days and months are also lengths of time: "疗程 3～6 个月", but "3～6 个月，每次 7 mg/kg". */
function isAge(tokens: readonly Cut[], { from, to }: Place, isBound: boolean, label: string): boolean {
  const unit = tokens.slice(from, to).findLast(({ kind }) => kind === 'unit')?.text ?? '';
  if ((label && (!label.startsWith('体重') || label.includes('龄'))) || !/^(?:个?月|天|周)$/.test(unit)) return true;
  const isPerson = (token?: Cut) => token !== undefined && token.kind in WORDS && token.kind !== 'state';
  if (isPerson(tokens[to]) || isPerson(tokens[from - (tokens[from - 1]?.kind === 'open' ? 2 : 1)])) return true;
  const before = tokens[from - 1];
  if (tokens[from - (before?.text === '：' ? 2 : 1)]?.kind === 'lasting' || !unit.includes('月')) return false;
  const next = tokens[to]?.kind === 'comma' ? tokens[to + 1] : tokens[to];
  const isLed = !before || ['mark', 'comma', 'open'].includes(before.kind);
  return isBound || (isLed && (next ? ['each', 'amount'].includes(next.kind) || next.text === '：' : !before));
}

/** The group that begins with the figure at a place: "≥10 kg", "3–6 个月", "10 kg 以上、33 kg 以下"; none for a length of time. */
function figureAt(tokens: readonly Cut[], at: number, label: string): (Place & { group?: Group }) | undefined {
  const low = endAt(tokens, at, label);
  if (!low) return undefined;
  const { of, side, value, unit, from } = low;
  let next = low.to;
  // "体重 10 kg 以上，50 kg 以下", but not "用于 2 岁以上，12 岁以下减半".
  const isLabelled = label !== '' || (tokens[from]?.kind ?? '') in BEFORE;
  while (
    (tokens[next]?.kind === 'comma' ? isLabelled : JOINTS.includes(tokens[next]?.kind ?? '')) ||
    (tokens[next]?.kind ?? '') in BEFORE
  )
    next++;
  const high = low.side === 'from' && tokens[next]?.kind === 'number' ? endAt(tokens, next, label) : undefined;
  const isRange = high?.side === 'to' && high.of === low.of && high.value > low.value;
  // A single weight is the patient's own, or one to work with: "× 60 kg".
  if (side === 'at' && of === WEIGHT) return undefined;
  const start = isRange || side !== 'to' ? low : undefined;
  const end = isRange ? high : { from: undefined, to: low, at: { value: value + unit, claim: 0 as const } }[side];
  const place = { from, to: isRange ? high.to : low.to };
  if (!isAge(tokens, place, side !== 'at' && !isRange, label)) return place;
  const span: Span = [start?.value ?? 0, end?.value ?? Infinity];
  const group: Group = { of, surely: span, atMost: span, claims: [start?.claim ?? 4, end?.claim ?? 4, unit] };
  return { ...place, group };
}

/** The groups that a text names, in words and in figures. */
function namedIn(tokens: readonly Cut[]): Named[] {
  const named: Named[] = [];
  let label = '';
  for (let at = 0; at < tokens.length; at++) {
    const { kind, text } = tokens[at]!;
    // "年龄/体重"
    if (kind === 'of') label = tokens[at - 2]?.kind === 'of' ? label + text : text;
    if (kind === 'other' || kind === 'amount') label = '';
    // "体重 [5, 15) kg" is left unread, and may be anybody.
    const word = WORDS[kind] ?? (kind === 'unit' && tokens[at - 1]?.kind === 'close' ? WORDS.unread : undefined);
    if (word) {
      const [, surely, atMost, of = AGE] = word;
      named.push({ group: { of, surely, atMost }, from: at, to: at + 1, isWord: true });
    }
    const figure = kind === 'number' ? figureAt(tokens, at, label) : undefined;
    if (figure?.group) named.push({ ...figure, group: figure.group, isWord: false });
    if (figure) at = figure.to - 1;
  }
  return named;
}

/** "儿童（2–12 岁）" are those of 2 to 12 years, "≥1 岁儿童" those whom both mean. */
function both(all: readonly Named[], next: Named): Named[] {
  const isTold = ({ group, isWord }: Named, { group: other, isWord: isOther }: Named) =>
    isWord &&
    !isOther &&
    group.of === other.of &&
    group.surely[1] > 0 &&
    (other.atMost[1] < Infinity || group.atMost[1] === Infinity) &&
    (other.atMost[0] > 0 || group.surely[0] < 1);
  const named = [...all.filter(one => !isTold(one, next)), ...(all.some(one => isTold(next, one)) ? [] : [next])];
  // "≥12 岁儿童" may be as old as anybody who is called one.
  const oldest = Math.max(...named.map(({ group }) => group.surely[0]));
  return named.map(one =>
    one.group.surely[1] <= oldest && one.isWord && one.group.surely[1] > 0
      ? { ...one, group: { ...one.group, surely: one.group.atMost } }
      : one,
  );
}

/** "6 个月以上的婴儿和儿童" may mean that of both. */
const sharedBy = (all: readonly Named[], { isWord }: Named) =>
  all
    .filter(({ group: { surely }, isWord: isOther }) => isWord && !isOther && surely[1] === Infinity)
    .map(one => ({ ...one, group: { ...one.group, atMost: ANYBODY, claims: undefined } }));

const JOINS = ['or', 'list'];

export const ADULTS: Whom = [[{ of: AGE, surely: [ADULT_AGE, Infinity], atMost: [ADULT_AGE, Infinity] }]];

/** Signs that stand for whom a text names. */
const FIRST_SIGN = 0xe000;
const MOST_SIGNS = 6000;
export const SIGNS = '[\\ue000-\\uf8ff]';
export const whomOf = (sign: string, found: readonly Whom[]) => found[sign.charCodeAt(0) - FIRST_SIGN]!;

/** The text with one sign for each phrase that names people, who are added to those found. */
export function withSigns(written: string, found: Whom[]): string {
  const text = withDigits(written);
  const tokens = cut(text);
  const phrases: (Place & { whom: Named[][] })[] = [];
  for (const next of namedIn(tokens)) {
    const last = phrases.at(-1);
    const between = last ? tokens.slice(last.to, next.from).map(({ kind }) => kind) : ['other'];
    // Also with others between: "老年、心衰、肝功能不全者".
    const isOr =
      JOINS.includes(between.find(kind => kind !== 'people') ?? '') &&
      JOINS.includes(between.findLast(kind => kind !== 'of') ?? '') &&
      between.every(kind => [...JOINS, 'people', 'of', 'other'].includes(kind));
    const isInBracket =
      between.filter(kind => kind !== 'people').join() === 'open' && tokens[next.to]?.kind === 'close';
    const isBoth = isInBracket || between.every(kind => ['and', 'people', 'of'].includes(kind));
    const to = next.to + Number(isInBracket);
    if (last && isOr) last.whom.push([next, ...sharedBy(last.whom.at(-1)!, next)]);
    else if (last && isBoth) last.whom.push(both(last.whom.pop()!, next));
    else phrases.push({ from: next.from, to, whom: [[next]] });
    phrases.at(-1)!.to = to;
  }
  let end = 0;
  let said = '';
  for (const { from, to, whom } of phrases.slice(0, MOST_SIGNS - found.length)) {
    let last = to;
    while (tokens[last]?.kind === 'people') last++;
    said += text.slice(end, tokens[from]!.at) + String.fromCharCode(FIRST_SIGN + found.length);
    found.push(whom.map(all => all.map(({ group }) => group)));
    end = tokens[last - 1]!.at + tokens[last - 1]!.text.length;
  }
  return said + text.slice(end);
}
