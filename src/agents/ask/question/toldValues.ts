import type { PatientBlock } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { within } from '#/bedside/numbers/decimal';
import { round } from '#/tools/kit/round';
import { PARAM_NAMES, type ParamName } from './paramNames';
import { toldAllergies } from './toldAllergies';

type Params = PatientBlock['params'];

export type Told = {
  /** Plainly told present values of the person asked about. */
  params: Params;
  /** Told in several values, or in another unit: neither they nor older ones enter a dose or score. Holds the keys. */
  unclear: readonly string[];
  /** Of the unclear ones the value that would alert, for the critical check alone. */
  alerting: Params;
  /** Labels of `ALLERGY_GROUPS` where one fits, else the drug's own name. */
  allergies: readonly string[];
};

type Param = keyof typeof PARAM_NAMES;
const ROWS: Readonly<Record<Param, ParamName>> = PARAM_NAMES;
const PARAMS = Object.keys(PARAM_NAMES) as Param[];

/** A name in Latin letters is none inside a word. */
const asWord = (name: string) =>
  `${/^[a-z]/.test(name) ? '(?<![a-z])' : ''}${name}${/[a-z?]$/.test(name) ? '(?![a-z])' : ''}`;

const NAME = new RegExp(
  PARAMS.flatMap(param => ROWS[param].names.split('|'))
    .sort((a, b) => b.length - a.length)
    .map(asWord)
    .join('|'),
  'g',
);

const paramOf = new Map<string, Param>();

function paramCalled(word: string): Param | undefined {
  const param =
    paramOf.get(word) ??
    PARAMS.find(key => new RegExp(`^(?:${ROWS[key].names.replace(/\(\?[=!<].*?\)/g, '')})$`).test(word));
  if (param) paramOf.set(word, param);
  return param;
}

const CHANGED_TO = '→|->|[升降涨跌掉增减退回落][高低了]?[到至成]';

/** What may stand between a name and its value. */
const BETWEEN = new RegExp(
  `^(?:[\\s:=+*(−-]|${CHANGED_TO}|[为是约才仅只都就已又仍还有也达在了很太偏高低快慢测查报示值从由]|大约|大概|竟然|居然|突然|仍然|最新|现在?|目前|当前|刚刚?|今[天日晨早晚]|低至|升高|增高|水平|浓度|计数|结果|回报|提示|复查|[\\d.一二两三四五六七八九十几半]+\\s*个?(?:天|日|周|小时|分钟|h)[前后内]?)*$`,
);

/** Tells of the last value at another time, or of its change: "，现在 423", "→240", "（昨天 81）", "、240". */
const GOES_ON = new RegExp(
  `^(?:[\\s:、(到至]|${CHANGED_TO}|[又再已约是为了]|昨[天日晚夜]?|前[天日晚]|今[天日晨早晚]?|现在?|目前|当前|刚才?|最新|复查|\\d+\\s*(?:天|日|周|小时|分钟|h)|[一-龥]{0,4}[前后]|入院时?|基[线础]|原来|上次)+$`,
);

const CHANGE = new RegExp(`${CHANGED_TO}|^\\s*[到至]`);
const BY_AMOUNT = /[升降涨跌掉增减高低少加]了\s*$/;
const TREND = /(?:下降|降低|上升|升高|增加|减少)\s*$/;

const LIMIT_BEFORE = /[<>≤≥]|[低高大小多少]于|超过?|不[到足]|至[少多]/;
const LIMIT_BEHIND = /^\s*(?:以[上下内外]|[及或]以|为界|才[能可]|时|的时候|的话|者)/;
const AIM =
  /目标|控制(?![不差欠])|维持(?![下中着])|保持|达标|(?<![反相效感适])应(?!激)|(?<![主重])要|需|争取|希望|参考|正常(?:值|范围|上限|下限)|等|直到|多[久快少]|内[升降]/;
const IF = /如果|假如|假设|倘若|要是|万一|一旦|(?<![一-龥])若(?!干)|^\s*当(?![前天日地班时])/;
const GIVEN =
  /(?:[补输给予用滴注服泵含]|氯化|枸橼酸|门冬氨酸|葡萄糖酸|糖化|微量|直接|间接|结合|经皮|维生素\s*|vit\s*)$/;

const RELATIVE =
  /(?:父亲|母亲|妈妈?|爸爸?|爷爷|奶奶|外[公婆]|姥[姥爷]|哥哥?|弟弟|姐姐?|妹妹|兄弟|丈夫|妻子|爱人|配偶|老[公婆]|儿子|女儿|家族|供[体者肝肾]|捐献者)(?!.{0,3}[说诉述测发抱带送])/;
const OTHER_BODY =
  /(?:胎儿?|(?<![少无多排血有利没不])尿|[腹胸][水腔]|积液|脑脊液|csf|关节液|滑液|引流液?|穿刺液|灌洗液|脐带?[动静]?脉?血?|羊水|透析液|置换液|[粪大]便|胃液|骨髓|囊液|[心合]静脉血?|肺动脉|理想|预测|校正|供[体者肝肾])(?:常规|生化|沉渣|检查|[示中内里的血:气])*$/;
const FLUID = /[腹胸]水|积液|脑脊液|csf|关节液|滑液|引流液|穿刺液|灌洗液/;
const IN_FLUIDS: readonly Param[] = ['wbc', 'glu', 'alb', 'cl', 'ph', 'lactate', 'na', 'k'];

const EARLIER =
  /昨|前[天晚日夜]|[天日周月年]前|入院(?!后|\s*第?\s*\d)|起病(?!后|\s*\d)|最[高低]|(?:治疗|透析|用药|补液|输[血液]|病|孕)前|上[次周月回]|以前|之前|原[来先为本]|曾|一度|基[线础]|既往|平[时素]|出院|去年|年初/g;
const NOW = /(?<![出发表])现|目前|当前|今|刚|最新/g;
const NOW_IF_UNDATED = new RegExp(`${CHANGED_TO}|复查|(?<![餐饭产])后`);
const JUST_BEFORE = /术前|[时钟h]前/;

/** A number before one of these counts something else, unless the parameter has it for a unit. */
const COUNTS_ELSE =
  /^\s*(?:[mμunpk]?g|ml|l|u|iu|单位|支|片|瓶|袋|粒|[天日周月年岁倍型级期床号个点项种人例次]|小时|h|分|min|cm|mm|m|s|导联|度|%|\/\s*(?:\d|hp))(?![a-z])/;

/** How much a value counts beside others of its kind: only the highest do. */
const RANK = { none: 0, vague: 1, justBefore: 2, plain: 3, now: 4 } as const;
type Rank = (typeof RANK)[keyof typeof RANK];
type Telling = { value: number | undefined; rank: Rank };

const placeOfLast = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].at(-1)?.index ?? -1;

function timeIn(text: string): Rank | undefined {
  const [earlier, now] = [placeOfLast(text, EARLIER), placeOfLast(text, NOW)];
  if (earlier >= 0 || now >= 0) return earlier > now ? RANK.none : RANK.now;
  if (NOW_IF_UNDATED.test(text)) return RANK.now;
  return JUST_BEFORE.test(text) ? RANK.justBefore : undefined;
}

const unitPatterns = new Map<string, RegExp>();

/** How long the unit is with which a text begins; 0 where it is none of these. */
function unitLength(text: string, spellings: string): number {
  const pattern = unitPatterns.get(spellings) ?? new RegExp(`^\\s*(?:${spellings})(?![a-z])`);
  unitPatterns.set(spellings, pattern);
  return pattern.exec(text)?.[0].length ?? 0;
}

type Measured = { value: number | undefined; isClear: boolean; length: number };

/** A figure in the app's unit; nothing where it counts something else. */
function measured(param: Param, figure: number, behind: string): Measured | undefined {
  const { bounds, units = '', others = {} } = ROWS[param];
  const own = units ? unitLength(behind, units) : 0;
  if (own > 0) return { value: within(figure, bounds), isClear: true, length: own };
  const inOther = (factor: number) => within(round(figure * factor, 2), bounds);
  for (const [unit, factor] of Object.entries(others)) {
    const length = unitLength(behind, unit);
    if (length > 0) return { value: inOther(factor), isClear: false, length };
  }
  if (COUNTS_ELSE.test(behind)) return undefined;
  if (within(figure, bounds) !== undefined) return { value: figure, isClear: true, length: 0 };
  const value = Object.values(others)
    .map(inOther)
    .find(converted => converted !== undefined);
  return value === undefined ? undefined : { value, isClear: false, length: 0 };
}

const FIGURE = /\d+(?:\.\d+)?/g;
const LOWER_PRESSURE = /^\s*\/\s*(\d{2,3})(?![\d.])/;
const RANGE = /^\s*[-~–—]\s*\d+(?:\.\d+)?/;

/** Reads one sentence by its clauses. What one says of another time or person may hold for the next ones. */
function readSentence(sentence: string, tellings: Map<Param, Telling[]>): void {
  let param: Param | undefined;
  let carried: Rank = RANK.plain;
  let inFluid = false;

  const tell = (key: Param, telling: Telling) => void tellings.set(key, [...(tellings.get(key) ?? []), telling]);

  for (const clause of sentence.split(',')) {
    let read = 0;
    let inherited: Rank = carried;
    FIGURE.lastIndex = 0;
    for (let match = FIGURE.exec(clause); match; match = FIGURE.exec(clause)) {
      const [figure] = match;
      const gap = clause.slice(read, match.index);
      const name = [...gap.matchAll(NAME)].at(-1);
      const behind = clause.slice(match.index + figure.length);
      const isNext = !name && param !== undefined && GOES_ON.test(gap);
      const key = name ? paramCalled(name[0]) : isNext ? param : /^\s*°c/.test(behind) ? 'temp' : undefined;
      if (!key) continue;

      const lower = key === 'sbp' ? LOWER_PRESSURE.exec(behind) : null;
      const rest = behind.slice(lower?.[0].length ?? 0);
      const value = measured(key, Number(figure), rest);
      if (!value) continue;
      param = key;

      const head = name ? clause.slice(0, read + name.index) : '';
      const between = name ? gap.slice(name.index + name[0].length) : gap;
      const near = head.slice(head.lastIndexOf(' ') + 1).slice(-6) + between;
      const range = RANGE.exec(rest.slice(value.length));
      read = match.index + figure.length + (lower?.[0].length ?? 0) + value.length + (range?.[0].length ?? 0);
      FIGURE.lastIndex = read;

      // A blank stands between Chinese and Latin letters anyway.
      const isElsewhere = OTHER_BODY.test(/^[a-z]/.test(name?.[0] ?? '') && !FLUID.test(head) ? head.trimEnd() : head);
      inFluid ||= isElsewhere && FLUID.test(head);
      if (isElsewhere || (inFluid && IN_FLUIDS.includes(key) && !name?.[0].startsWith('血'))) continue;
      if (GIVEN.test(head) || LIMIT_BEFORE.test(between) || LIMIT_BEHIND.test(clause.slice(read)) || AIM.test(near))
        continue;

      const before = clause.slice(0, match.index);
      inherited = RELATIVE.test(before) || IF.test(before) ? RANK.none : (timeIn(gap) ?? inherited);
      carried = inherited === RANK.none ? RANK.vague : RANK.plain;
      // 86→152→240
      if (isNext && CHANGE.test(gap))
        for (const past of [key, 'dbp'] as const) if (past === key || lower) tellings.delete(past);
      const isAmount = BY_AMOUNT.test(between);
      const isVague =
        !value.isClear || range || isAmount || (TREND.test(between) && !lower) || (name && !BETWEEN.test(between));
      const rank = isVague && inherited > RANK.vague ? RANK.vague : inherited;
      tell(key, { value: isAmount ? undefined : value.value, rank });
      if (lower) tell('dbp', { value: within(Number(lower[1]), ROWS.dbp.bounds), rank });
    }
  }
}

/** The one that alerts, or else the highest, for limits that depend on the person. */
const alertingOf = (param: Param, values: readonly number[]): number | undefined =>
  values.find(value => criticalHits({ [param]: value }).some(({ level }) => level === 'critical')) ??
  (values.length > 0 ? Math.max(...values) : undefined);

/** What a question tells of the values and allergies of the person whom it is about. */
export function toldIn(question: string): Told {
  const text = question
    .normalize('NFKC')
    .toLowerCase()
    .replace(/\([^()\d]*\)/g, '');
  const tellings = new Map<Param, Telling[]>();
  if (/\d/.test(text)) for (const sentence of text.split(/[。;!?\n]/)) readSentence(sentence, tellings);

  const params: Record<string, number> = {};
  const alerting: Record<string, number> = {};
  const unclear: string[] = [];
  for (const [param, all] of tellings) {
    const told = all.filter(({ rank }) => rank > RANK.none);
    const top = Math.max(...told.map(({ rank }) => rank));
    const values = [...new Set(told.filter(({ rank }) => rank === top).map(({ value }) => value))];
    if (told.length === 0) continue;
    if (top > RANK.vague && values.length === 1 && values[0] !== undefined) params[param] = values[0];
    else {
      unclear.push(param);
      const value = alertingOf(
        param,
        told.flatMap(telling => telling.value ?? []),
      );
      if (value !== undefined) alerting[param] = value;
    }
  }
  if (params.lvef !== undefined) params.ef = params.lvef;
  // A creatinine of before would speak against the renal function that is told.
  if ((params.egfr ?? params.crcl) !== undefined && params.cr === undefined && !unclear.includes('cr'))
    unclear.push('cr');
  return { params, unclear, alerting, allergies: toldAllergies(text) };
}
