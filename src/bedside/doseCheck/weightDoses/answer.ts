import { type Line, PARAGRAPH_RANK, passagesOf } from './lines';
import { type Answer, addOrder, isDose, type Place, readAmount, readLimit, type Setting } from './orders';
import { type Part, partsOf } from './parts';
import { readRemark } from './remarks';
import { goOn, leftBy, NOTHING_SAID, withPart } from './setting';

/**
 * How an answer is read, by an example:
 *
 *     ### 布洛芬（6 个月以下禁用）
 *     - 每次 10 mg/kg，最大 400 mg；老年人减半
 *
 * 1. Each line has a setting: what is said so far of the drug, the people and so on. Each mark and each amount ends a part.
 * 2. The title has two parts. "布洛芬" goes into the setting. "6 个月以下禁用" becomes an order without a dose for those below
 *    six months, and ends with its bracket: the setting that is left has the drug, and nobody in particular.
 * 3. The item goes on with the setting of its title. "每次 10 mg/kg" becomes an order of 布洛芬 for everybody, "最大 400 mg"
 *    a limit of this order, and "老年人减半" an order without a dose for the old.
 *
 * Only then is chosen whose dose is whose (`choice.ts`): a newborn gets none, since another order is for those below
 * six months.
 *
 * What is said of doses, limits and people without a dose is listed in `words.ts`, the people in `people.ts`, and heads of columns
 * in `lines.ts`.
 */
export function readAnswer(lines: readonly Line[], addressed: (text: string) => string): Answer {
  const answer: Answer = { orders: [], caps: [], found: [] };
  const settings = new Map<Line, Setting>();
  const titles = new Set(lines.map(({ above }) => above));
  const places = new Map(lines.map((line, place) => [line, place]));
  for (const [index, line] of lines.entries()) {
    if (answer.orders.length > MAX_ORDERS) break;
    const left = (line.above && settings.get(line.above)) ?? NOTHING_SAID;
    // Of a paragraph above only the people hold for the next one.
    const isNext = line.rank <= PARAGRAPH_RANK && !line.above?.isTitle;
    const above = { ...(isNext ? NOTHING_SAID : left), whom: left.whom, whomInFront: left.whom };
    const at = { answer, line: index, title: line.above && places.get(line.above), above, isTitle: titles.has(line) };
    for (const passage of passagesOf(line)) settings.set(line, readPassage({ ...at, passage }, addressed));
    // "头孢克洛" over "用法：分 3 次口服" and "剂量：40 mg/kg"
    const { isShared, drug, order } = settings.get(line)!;
    const isOnTitle = isShared && !order && drug !== '' && drug === left.drug;
    if (isOnTitle && line.above) settings.set(line.above, { ...left, isShared });
  }
  return answer;
}

/** No answer that is read by a doctor has more, and each order is held against all others. */
export const MAX_ORDERS = 150;

type PassageAt = Pick<Place, 'answer' | 'line' | 'title' | 'passage' | 'above' | 'isTitle'>;

/** Reads what a passage orders, and gives the setting that it leaves for what stands under it. */
function readPassage(passageAt: PassageAt, addressed: (text: string) => string): Setting {
  const { answer, above, passage } = passageAt;
  const first = answer.orders.length;
  const place: Place = {
    ...passageAt,
    ...{ setting: above, sentence: first, around: [], isAside: false, isLimited: false },
  };
  const parts = partsOf(addressed(passage), answer.found);
  for (const [at, part] of parts.entries()) {
    const previous = parts[at - 1];
    goOn(place, part, previous);
    const here = readSetting(place, part, previous);
    if (part.has('doubt')) for (const order of answer.orders.slice(first)) order.isDoubtful = true;
    place.isLimited = part.has('limit', 'cap') || isFurtherLimit(place, part);
    // "老年人改用胺碘酮 5 mg/kg" says that the drug before isn't theirs.
    if (part.has('instead')) addOrder(place, { ...here, drug: place.setting.drug }, part);
    if (place.isLimited && part.amount) readLimit(place, here, part, previous);
    else if (place.isAside && !(isDose(part) && part.whom.length > 0)) continue;
    else if (part.amount) readAmount(place, here, part);
    else if (!place.around.at(-1)?.isOnPeople) readRemark(place, here, parts, at);
  }
  return leftBy(place, parts);
}

/** The setting with what a part adds to it. Of an exception with a dose, that is the others': "除新生儿外均可用布洛芬 10 mg/kg". */
function readSetting(place: Place, part: Part, previous: Part | undefined): Setting {
  const here = withPart(place, part, previous);
  if (!part.amount || !part.has('except')) return here;
  addOrder(place, here, part);
  const { whom, whomInFront, whomAtMost } = place.setting;
  return { ...here, whom, whomInFront, whomAtMost };
}

/** "最大 3 g/日、1 g/次", "最大 2 g（脑膜炎 4 g）", "（最大 0.5 mg，儿童 0.3 mg）", but not "最大 0.6 g，成人 0.4 g" */
function isFurtherLimit({ around, isLimited }: Place, { amount, whom, before, has }: Part): boolean {
  const isInBracket = around.length > 0 && before !== 'end';
  return isLimited && amount?.kind === 'amount' && !has('least') && (whom.length === 0 || isInBracket);
}
