import { type Amount, amountOf, isSpeed, isTime, kindOf, type Period } from './amounts';
import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import { type Part, partsOf, saidOf } from './parts';
import { narrowed } from './patient';
import { GROWN, isSelf, type Whom } from './people';

const VERDICTS = ['none', 'less', 'asAdults', 'instead', 'care', 'same'] as const;
type Verdict = (typeof VERDICTS)[number];
const FORBIDS: readonly Verdict[] = ['none', 'less', 'asAdults'];

/** What a title, an item or a part of a sentence adds to all that stands under it or behind it. */
type Setting = {
  /** All who may be meant, for whoever is to get a dose has to be among all of them. */
  whom: readonly Whom[];
  /** Those of them who are surely meant. */
  surely: readonly Whom[];
  /** The last one that is named, and whether it surely is the one in question. */
  drug: string;
  isNamed: boolean;
  route: string;
  period?: Period;
  /** "潮气量", "按理想体重" */
  isDoubtful: boolean;
  /** What "禁忌：" says of all whom it heads. */
  label?: Verdict;
  /** "新生儿减量：" heads their doses, and "建议减量" speaks of those before. */
  isReduced?: boolean;
  /** The one that what follows speaks of. */
  order?: Order;
  /** What holds again behind the end of the sentence: "老年人减半；一般 5 mg/kg". */
  next?: Setting;
};

/** Whatever is given to somebody: a dose per kilogram, but also "成人 0.5 g", "老年人减半" and "婴儿：—". */
export type Order = Setting & {
  line: number;
  /** What it was read in, as written. */
  passage: string;
  part: Part;
  /** A dose per kilogram that can be worked out. */
  dose?: Amount;
  fixed?: Amount;
  isDivided?: boolean;
  withAdrenaline?: boolean;
};

/** A limit with the dose that it surely belongs to. */
export type Cap = Setting & { line: number; amount: Amount; of?: Order; isSure: boolean; mayBeOnAll: boolean };

export type Answer = {
  orders: Order[];
  caps: Cap[];
  found: Whom[];
};

/** Where none is named, it may be any drug. */
export const mayBeSame = ({ drug }: { drug: string }, { drug: other }: { drug: string }) =>
  drug.includes(other) || other.includes(drug);

/** A place in a passage. */
type Place = {
  answer: Answer;
  line: number;
  passage: string;
  above: Setting;
  setting: Setting;
  /** The number of orders before the sentence. */
  sentence: number;
  /** The settings around the open brackets. */
  around: { setting: Setting; isOnPeople: boolean; isAside: boolean }[];
  /** Whether an example or a solution is spoken of. */
  isAside: boolean;
  /** Whether the part before was a limit. */
  isLimited: boolean;
  /** Whether other lines stand under this one. */
  isTitle: boolean;
};

/** "老年患者：肾功能减退，应减量" may mean either. */
const anyOf = (whom: readonly Whom[]): readonly Whom[] => (whom.length > 1 ? [whom.flat()] : whom);

const isDose = ({ amount }: Part) => amount?.kind === 'dose' || amount?.kind === 'unclear';

/** Goes on behind a mark: what was said in a sentence or in a bracket ends with it. */
function enter(place: Place, part: Part, previous: Part | undefined): void {
  const { above, around, answer } = place;
  if (part.before === 'end') {
    const { whom, drug, isNamed, route, isDoubtful } = place.setting.next ?? place.setting;
    place.setting = { ...above, whom, drug, isNamed, route, isDoubtful };
    place.sentence = answer.orders.length;
  }
  if (part.before === 'open')
    around.push({ setting: place.setting, isOnPeople: Boolean(previous?.whom.length), isAside: place.isAside });
  if (part.before === 'close') {
    const { setting: opened, isAside = false } = around.pop() ?? {};
    place.isAside = isAside;
    // "肾上腺素（静脉）0.01 mg/kg" leads up to the dose, "10 mg/kg（成人 0.5 g）" speaks of it.
    if (opened && place.setting.order) place.setting = opened;
  }
  // "禁用琥珀胆碱（1 mg/kg 可使血钾升高）"
  const isOnBan = part.before === 'open' && previous?.has('none');
  place.isAside = part.has('aside') || isOnBan || (place.isAside && part.before !== 'end');
}

/** The setting with what a part adds to it. */
function below(place: Place, part: Part, previous: Part | undefined): Setting {
  const { setting } = place;
  // "甲药 + 乙药 | 5 mg/kg + 6 mg/kg", "纳洛酮：吗啡呼吸抑制时"
  const isListed = part.before !== 'end' && !part.amount && previous?.drug;
  const isOccasion = part.isVague && setting.drug;
  // "肌注或鼻内 0.2 mg/kg", but not "静注 0.01 mg/kg 或气管内 0.1 mg/kg"
  const isNext = part.amount && (previous?.amount || previous?.before === 'amount');
  const joined = part.before === 'list' && !isNext && previous?.route;
  const drug = part.drug ? (isListed || isOccasion ? '' : part.drug) : setting.drug;
  return {
    ...setting,
    whom: part.whom.reduce(narrowed, setting.whom),
    surely: anyOf(part.whom).reduce(narrowed, setting.surely),
    drug,
    isNamed: drug !== '' && (Boolean(part.drug) || (setting.isNamed && !(part.isVague && isDose(part)))),
    route: [...new Set([joined, part.route])].filter(Boolean).join('、') || setting.route,
    period: part.period ?? setting.period,
    isDoubtful: setting.isDoubtful || part.has('doubt'),
  };
}

function addOrder(
  { answer, line, passage }: Place,
  here: Setting,
  part: Part,
  amounts?: Pick<Order, 'dose' | 'fixed'>,
): Order {
  const order: Order = { ...here, ...amounts, line, passage, part, withAdrenaline: part.has('added') };
  answer.orders.push(order);
  return order;
}

/** Reads a dose per kilogram or an amount that is given as it stands. */
function readAmount(place: Place, here: Setting, part: Part): void {
  const { above, setting } = place;
  const { kind, text } = part.amount!;
  const amount = kind === 'unclear' ? undefined : amountOf(text);
  const isClear = amount && !part.has('less', 'none', 'over');
  const dose = isClear ? { ...amount, period: amount.period ?? here.period } : undefined;
  const order = addOrder(place, here, part, isDose(part) ? { dose } : { fixed: amount });
  // "+ 5% GS 200 mL" names nothing that follows.
  const isSolution = order.fixed && kindOf(order.fixed) === 'volume' && part.drug;
  const unnamed = isSolution && { drug: '', isNamed: false };
  place.setting = { ...here, ...unnamed, surely: above.surely, period: setting.period, order };
}

function readLimit(place: Place, here: Setting, part: Part, previous: Part | undefined): void {
  const { answer, line, setting, sentence } = place;
  const { order } = setting;
  place.setting = { ...here, surely: setting.surely, period: setting.period, order };
  if (isDose(part)) {
    // "最大 100 万 U"
    if (part.amount!.kind === 'unclear' && order) order.dose = undefined;
    // "最大剂量 4.5 mg/kg，加肾上腺素 7 mg/kg"
    if (answer.orders.length === sentence) place.setting.isDoubtful = true;
    return;
  }
  const amount = amountOf(part.amount!.text);
  const ofKind = answer.orders.slice(sentence).findLast(({ dose }) => dose);
  const isOfKind = !order?.dose || kindOf(order.dose) === kindOf(amount);
  const of = part.drug ? undefined : isOfKind ? order : ofKind;
  const ofDose = of && !of.isDivided && !isSpeed(of.dose?.period) ? (of.dose?.period ?? '次') : undefined;
  // "成人 10 mg/kg，儿童 15 mg/kg，最大 600 mg"
  const mayBeOnAll = part.before === 'mark' && answer.orders.length > sentence + 1;
  const surely = of && !mayBeOnAll ? anyOf(part.whom).reduce(narrowed, of.surely) : here.surely;
  // "每日不超过 60 mg/kg，且不超过 4 g", but not "每分钟不超过 1 mg/kg，最大 1 g"
  const byWeight = previous?.has('limit') && previous.amount?.kind === 'dose' ? previous : undefined;
  const ofLimit = byWeight && (amountOf(byWeight.amount!.text).period ?? byWeight.period);
  const period = amount.period ?? part.period ?? (isSpeed(ofLimit) ? ofDose : (ofLimit ?? ofDose));
  answer.caps.push({ ...here, surely, line, amount: { ...amount, period }, of, isSure: part.isPlain, mayBeOnAll });
}

/** A drug without a known name, which is none of those that are named. */
const UNKNOWN = '?';

/** Reads what is said of people without an amount: that the dose before is theirs, or isn't. */
function readPeople(place: Place, here: Setting, parts: readonly Part[], at: number): void {
  const { answer, line, above, setting, sentence, isTitle } = place;
  const { orders } = answer;
  const { order } = setting;
  const part = parts[at]!;
  const said = part.whom.length > 0 ? saidOf(parts, at) : [part];
  const says = (...kinds: Parameters<Part['has']>) => said.some(one => one.has(...kinds));
  const told = said.find(one => one.has(...(part.whom.length > 0 ? VERDICTS : FORBIDS)));
  // What leads to an amount or heads other lines says nothing yet.
  const isBehind = part.whom.length > 0 && !isTitle && orders.length > 0 && !said.some(({ amount }) => amount);
  const verdict = VERDICTS.find(kind => told?.has(kind)) ?? (isBehind ? here.label : undefined);
  const groups = part.whom.flat(2);
  const isOnAge = groups.some(({ of }) => of !== 'own' && of !== 'self' && of !== 'state');
  const isOnSelf = part.whom.some(isSelf);
  // "儿童重症哮喘" behind a dose says whose it is, "老年患者剂量宜小" and "2 岁以下需咨询" don't.
  const isWhose =
    says('scope') ||
    (order && groups.every(({ surely: [from] }) => from > 0 && from < 60)) ||
    said.every(one => one.isPlain && !one.drug && !one.has('limit', 'size'));
  const isOpen =
    isBehind &&
    !verdict &&
    !isWhose &&
    isOnAge &&
    (orders.some(other => other.dose && other.line === line) || said.some(one => one.isDosing));
  if (isOpen || (verdict && FORBIDS.includes(verdict))) {
    // "2 mg/kg 不适用"
    const isOnDose = part.before === 'amount' && !part.has('whom', 'letter');
    // What is said of the patient in a line of its own is about the last dose, but for "托吡酯：本例禁用" and "本例不推荐：".
    const isOnLast = isOnSelf && !isTitle && !part.isVague;
    const last = orders.findLast(other => (isOnLast || other.line === line) && other.part.amount);
    const drug = told?.drug ?? (here.drug || (last ? last.drug || UNKNOWN : ''));
    const before = orders.length > sentence ? orders.slice(sentence) : orders.filter(other => other.line === line);
    const isReduced = said.some(one => one.isReduced);
    if (told?.drug || !(isOnSelf || isOnDose)) addOrder(place, { ...here, drug, isReduced }, part);
    else if (before.length > 0) for (const other of before) other.dose = undefined;
    else if (last) addOrder(place, { ...here, drug }, part);
  }
  if (verdict === 'asAdults') addOrder(place, { ...here, whom: [GROWN], surely: [GROWN] }, part);
  if (isBehind && !verdict && isWhose) {
    const isMeant = (other: Order) => mayBeSame(other, here) || other.line === line;
    // "负荷 2 mg/kg，维持 1 mg/kg（成人）" may mean both.
    for (const other of orders.length > sentence || !isOnAge ? orders.slice(sentence) : orders.filter(isMeant)) {
      const isOwn = place.around.length > 0 && other === order;
      if (isOwn || (other.whom === above.whom && !isOnSelf)) other.whom = [...other.whom, ...part.whom];
      if (isOwn) other.surely = [...other.surely, ...part.whom];
    }
  }
  const label = ((part.has('colon') || isTitle) && VERDICTS.find(kind => part.has(kind))) || here.label;
  // "儿童慎用，必要时 0.2 mg/kg" and "儿童不给负荷量，0.1 mg/kg/h" give a child's dose.
  place.setting = verdict
    ? { ...here, surely: setting.surely, isReduced: verdict === 'less', next: setting, label }
    : { ...here, whom: order && isOnSelf ? setting.whom : here.whom, label };
}

/** Reads what is said without an amount: of the dose before, or of people. */
function readRemark(place: Place, here: Setting, parts: readonly Part[], at: number): void {
  const { setting, sentence } = place;
  const { orders } = place.answer;
  const { order } = setting;
  const part = parts[at]!;
  const shared = order ?? (orders.length === sentence && here.drug === orders.at(-1)?.drug ? orders.at(-1) : undefined);
  if (shared && (part.has('shared') || (part.before !== 'mark' && isTime(part.period)))) {
    if (!shared.dose?.period) shared.dose = undefined;
    shared.isDivided = true;
  }
  // "30 mL/kg 晶体液" and "15 mg/kg（对乙酰氨基酚）"
  const isNaming = part.before === 'amount' || (part.before === 'open' && part.isPlain);
  if (order && isNaming && part.drug && !order.isNamed) Object.assign(order, { drug: part.drug, isNamed: true });
  if (order && part.has('added')) order.withAdrenaline = true;
  // "0.01 mg/kg，气管内（1:1000）0.1 mg/kg"
  const next =
    part.before === 'amount' ? undefined : parts.slice(at + 1).find(one => one.before === 'end' || isDose(one));
  const isOnRoute = order && part.route && (!next || next.before === 'end');
  if (isOnRoute) order.route = here.route;
  readPeople(place, isOnRoute ? { ...here, route: setting.route } : here, parts, at);
}

/** Reads what a passage orders, and gives the setting that it leaves for what stands under it. */
function readPassage(
  passageAt: Pick<Place, 'answer' | 'line' | 'passage' | 'above' | 'isTitle'>,
  addressed: (text: string) => string,
): Setting {
  const { answer, above, passage } = passageAt;
  const first = answer.orders.length;
  const start = { setting: above, sentence: first, around: [], isAside: false, isLimited: false };
  const place: Place = { ...passageAt, ...start };
  const parts = partsOf(addressed(passage), answer.found);
  for (const [at, part] of parts.entries()) {
    const previous = parts[at - 1];
    enter(place, part, previous);
    const here = below(place, part, previous);
    if (part.has('doubt')) for (const order of answer.orders.slice(first)) order.isDoubtful = true;
    // "最大 1 g/次，3 g/日", "最大 2 g（脑膜炎 4 g）", "最大：甲药 2 g，乙药 1 g"
    const isFurther = place.isLimited && part.whom.length === 0;
    const isLimit = part.has('limit', 'cap') || (part.amount?.kind === 'amount' && isFurther);
    place.isLimited = isLimit;
    // "老年人改用胺碘酮 5 mg/kg" says that the drug before isn't theirs.
    if (part.has('instead')) addOrder(place, { ...here, drug: place.setting.drug }, part);
    if (isLimit && part.amount) readLimit(place, here, part, previous);
    else if (place.isAside && !(isDose(part) && part.whom.length > 0)) continue;
    else if (part.amount) readAmount(place, here, part);
    else if (!place.around.at(-1)?.isOnPeople) readRemark(place, here, parts, at);
  }
  // What "儿童禁用" heads is the others'.
  const { isReduced, next, ...own } = place.setting;
  const left = isReduced ? own : next ? { ...next, label: own.label } : own;
  const last = parts.at(-1);
  // "局麻药极量：" and "本例应避免：" over doses
  const isBound =
    last?.has('limit') || (parts.length === 1 && last?.has('none') && !last.drug && last.whom.every(isSelf));
  return isBound && !parts.some(({ amount }) => amount) ? { ...left, isDoubtful: true } : left;
}

/** No answer that is read by a doctor has more, and each order is held against all others. */
export const MAX_ORDERS = 150;

const NOBODY_SAID: Setting = { whom: [], surely: [], drug: '', isNamed: false, route: '', isDoubtful: false };

/** The orders of an answer: each line goes on with the setting of the one that it stands under. */
export function readLines(lines: readonly Line[], addressed: (text: string) => string): Answer {
  const answer: Answer = { orders: [], caps: [], found: [] };
  const settings = new Map<Line, Setting>();
  const titles = new Set(lines.map(({ above }) => above));
  for (const [index, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const title = (line.above && settings.get(line.above)) ?? NOBODY_SAID;
    const isOnAll = line.rank <= PARAGRAPH_RANK && !line.above?.isTitle;
    const above = isOnAll ? { ...NOBODY_SAID, whom: title.whom } : { ...title, next: undefined };
    const isTitle = titles.has(line);
    for (const passage of passagesOf(line))
      settings.set(line, readPassage({ answer, line: index, passage, above, isTitle }, addressed));
  }
  return answer;
}
