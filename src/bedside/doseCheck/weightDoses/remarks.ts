import { AN_AMOUNT, amountOf } from './amounts';
import type { Dose } from './doses';
import { isSurelyIn, type Patient, withoutGroups } from './groups';
import type { Cap } from './limits';
import { withoutOtherAmounts, withoutPeriods } from './periods';
import { givesDose, type Piece, type Statement } from './pieces';
import { routesIn } from './routes';
import { isWayOfGiving } from './wayOfGiving';

/** A cap that stands apart from the doses. */
export type Remark = {
  cap: Cap;
  piece: Piece;
  /** The drug and the purpose that it names: "甲药最大 2 g", "脑膜炎最大 4 g", "肝功能不全者，甲药最大 1 g". */
  drug: string;
  purpose: string;
  /** Those of the table above it. Where it names nothing, it is on all rows. */
  heads?: readonly string[];
  titles: readonly string[];
};

/** "**注意事项**", but not "### 成人" */
const TITLE_OF_REMARKS = /注(?!射)|说明|最大/;
const FOR_SOME = /[者时若如]/;

/** What a text names beside the way of giving a drug. */
export const purposeIn = (text: string) =>
  isWayOfGiving(text) ? '' : (/[一-龥A-Za-z]{2,}/.exec(withoutPeriods(text))?.[0] ?? text);

/** The remarks of a sentence, on the drugs and the purposes of the answer's doses or on the table above it. */
function remarksIn(
  { text, titles, pieces }: Statement,
  drugs: readonly string[],
  purposes: string,
  heads: Remark['heads'],
  drug: string,
): Remark[] {
  let cap: Cap | undefined;
  return pieces.flatMap((piece, place): Remark[] => {
    const { limit, groups, rest } = piece;
    // "最大 2 g（脑膜炎 4 g）", "最大：甲药 2 g，乙药 4 g"
    const further = cap && !limit ? AN_AMOUNT.exec(rest) : null;
    const [, inLimit = ''] = /[：（](\D*)/.exec(limit ? text.slice(limit.start, limit.end) : '') ?? [];
    const said = `${withoutGroups(inLimit)} ${rest.slice(0, further?.index)}`;
    // "最大 50 mg（甲药）"
    const inBracket = /^\D+[）)]$/.exec(pieces[place + 2]?.text ?? '')?.[0] ?? '';
    const named = drugs.find(name => (said + inBracket).includes(name)) ?? '';
    drug = named || drug;
    if (limit?.says === 'cap') cap = limit.cap;
    else if (further) cap = { ...cap, ...amountOf(further[1]!, further[2], further[3]!) };
    else return [];

    const before = pieces[place - 1]?.rest ?? '';
    const who = isWayOfGiving(said) || FOR_SOME.test(before) ? before : '';
    const purpose = purposeIn(`${who} ${said}`.replaceAll(named, ''));
    // "成人最大 2 g，首剂 1 g"
    if (further && !named && !purpose && groups.length === 0) return [];
    const isRemark = drug || (purpose ? purposes.includes(purpose) : heads);
    return isRemark ? [{ cap, piece, drug, purpose, heads, titles }] : [];
  });
}

/** Takes the remarks out of the statements. What is left speaks of the dose before it. */
export function partRemarks<T extends Statement>(read: T[]): { statements: T[]; remarks: Remark[] } {
  const withDoses = read.filter(({ doses }) => doses.length > 0);
  // "阿莫西林克拉维酸" is found before "阿莫西林".
  const drugs = [...new Set(withDoses.flatMap(({ doses }) => doses.map(({ drug }) => drug)))]
    .filter(Boolean)
    .sort((a, b) => b.length - a.length);
  const purposes = withDoses.map(({ text }) => text).join('\n');
  const remarks: Remark[] = [];
  let heads: Remark['heads'];
  let found: Remark[] = [];
  const statements = read.map(statement => {
    const { line, opensLine, pieces } = statement;
    if (line.heads || givesDose(pieces)) {
      heads = line.heads;
      found = [];
      return statement;
    }
    // "甲药单次最大 90 mg；每日最大 300 mg"
    const earlier = (!opensLine && found.at(-1)?.drug) || '';
    found = remarksIn(statement, drugs, purposes, heads, earlier);
    remarks.push(...found);
    return { ...statement, pieces: pieces.filter(other => !found.some(({ piece }) => piece === other)) };
  });
  return { statements, remarks };
}

const STAGES = /负荷|维持/g;

/** The remarks on a dose, but for those on another way or stage: "口服最大 800 mg", "负荷量最大 2 g". */
export function remarksOn(dose: Dose, own: Statement, remarks: Remark[], patient: Patient): Remark[] {
  const label = withoutOtherAmounts(own.text.slice(0, dose.start));
  const stage = label.match(STAGES)?.at(-1) ?? '';
  const isOnDose = ({ piece: { text, groups }, drug, purpose, heads, titles }: Remark) =>
    (drug ? drug === dose.drug : heads === own.line.heads) &&
    label.includes(purpose) &&
    titles.every(title => own.titles.includes(title) || TITLE_OF_REMARKS.test(title)) &&
    (!routesIn(text) || routesIn(text).includes(dose.route)) &&
    (text.search(STAGES) < 0 || text.includes(stage)) &&
    isSurelyIn(groups, patient);
  // "最大 300 mg（<20 kg 最大 150 mg）"
  return remarks.filter(isOnDose).sort((a, b) => b.piece.groups.length - a.piece.groups.length);
}
