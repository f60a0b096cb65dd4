import { affirmed, isDenied } from '#/qc/rules/denial';
import { distinct, otherSide } from '#/qc/rules/wording';
import { affirmedText, type FindingItem, type ImpressionItem, lesionsMeant, onlyDenies, signsIn } from './items';
import { isAmongNodes } from './lymphNodes';
import { areInSameOrgan, isMass } from './masses';
import { sidesOf } from './sidesOf';
import { DISEASE_SIGNS, type DiseaseSigns, ORGANS, PLAIN_EVIDENCE } from './vocabulary';

/** `unknown`: no table tells what the findings would need. */
export type PairStatus = 'support' | 'partial' | 'none' | 'unknown';

/** A conclusion with the findings that speak for it. One that only `denies` needs none. */
export type Evidence = {
  conclusion: ImpressionItem;
  diseases: DiseaseSigns[];
  status: PairStatus;
  items: FindingItem[];
  /** All that is abnormal in its organ; where it names none, all that fits it. */
  related: FindingItem[];
  /** The masses of its organ. */
  masses: FindingItem[];
  denies: boolean;
  /** Where the findings say the opposite. */
  denial?: string;
};

/** The pairs of neighbouring characters. */
function pairsOf(text: string): string[] {
  const letters = text.replace(/[^\u4e00-\u9fa5A-Za-z\d]/g, '');
  return distinct(Array.from(letters.slice(1), (_, at) => letters.slice(at, at + 2)));
}

/** How many of the first text's pairs occur in the second. */
export const overlap = (a: string, b: string) => pairsOf(a).filter(pair => b.includes(pair)).length;

function narrowByWording(conclusion: string, items: FindingItem[]): FindingItem[] {
  // "输尿管结石并肾积水" and "心包及胸腔积液" rest on a finding each.
  if (/[并伴及和、]/.test(conclusion.split('，')[0]!)) return items;
  const texts = items.map(({ organ, text }) => `${organ ?? ''} ${text}`);
  // "甲状腺右叶" is "右叶".
  const pairs = pairsOf(conclusion).filter(pair => !/[左右]$/.test(pair));
  const isOneOfTwo = sidesOf(conclusion).first && distinct(texts.map(text => sidesOf(text).first)).length > 1;
  // What both sides share counts once, or the organ's name would hide what they differ in.
  const shared = isOneOfTwo ? pairs.filter(pair => texts.every(text => text.includes(pair))).slice(1) : [];
  const scores = texts.map(text => pairs.filter(pair => text.includes(pair)).length - shared.length);
  const best = Math.max(...scores);
  return best >= 2 ? items.filter((_, at) => scores[at]! > best / 2) : items;
}

function narrowBySide(conclusion: string, items: FindingItem[]): FindingItem[] {
  const { left, right, both } = sidesOf(conclusion);
  if (both || !(left || right)) return items;
  const [own, other] = left ? (['left', 'right'] as const) : (['right', 'left'] as const);
  const sides = new Map(items.map(item => [item, sidesOf(item.text)]));
  if (![...sides.values()].some(side => side[own])) return items;
  return items.filter(item => sides.get(item)![own] || !sides.get(item)![other]);
}

/** The findings place lymph nodes by the organ beside them, and may call nothing about them abnormal. */
function nodesIn(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  if (!conclusion.split('，')[0]!.includes('淋巴结')) return [];
  const seen = findings.filter(
    ({ text }) =>
      affirmed(text, isAmongNodes(text) ? /淋巴[结门]|结节/g : /淋巴[结门]/g).length > 0 && !onlyDenies(text),
  );
  const enlarged = seen.filter(({ abnormal }) => abnormal);
  return enlarged.length > 0 ? enlarged : seen;
}

function plainEvidence(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  const wanted = PLAIN_EVIDENCE.filter(([said]) => said.test(conclusion));
  return findings.filter(({ text }) =>
    wanted.some(([, seen]) => seen.test(text) && !isDenied(text, text.search(seen))),
  );
}

/** What a conclusion repeats nearly word for word, its last word without fail: "脾大", "左肾动脉起自假腔". */
function repeated(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  const pairs = pairsOf(conclusion.split('，')[0]!.replace(/轻度|少量|明显|多发|可能|考虑|状态$|改变$|形成$/g, ''));
  const last = pairs.at(-1);
  if (!last) return [];
  return findings.filter(
    ({ text }) =>
      !onlyDenies(text) &&
      affirmed(text, new RegExp(last, 'g')).length > 0 &&
      pairs.filter(pair => text.includes(pair)).length >= pairs.length * 0.6,
  );
}

/** "双侧胸腔未见积液", where "右侧少量胸腔积液" is concluded. */
function denialOf(conclusion: ImpressionItem, findings: readonly FindingItem[]): string | undefined {
  const signs = signsIn(affirmedText(conclusion.text));
  const side = sidesOf(conclusion.text).first;
  return findings
    .filter(item => !conclusion.organ || areInSameOrgan(conclusion, item))
    .flatMap(({ text }) => text.split('，'))
    .filter(clause => !side || sidesOf(clause).both || sidesOf(clause).first !== otherSide(side))
    .find(clause => signs.some(sign => clause.includes(sign) && isDenied(clause, clause.indexOf(sign))));
}

/** Whether a measured part is too large is for the doctor to say, but not whether it holds a stone. */
const CHANGED_SIZE = /增[宽大厚]|扩[张大]/;

const names = (text: string, organ: string | null) =>
  ORGANS.some(([name, words]) => name === organ && words.test(text));

export function findEvidence(conclusion: ImpressionItem, findings: readonly FindingItem[]): Evidence {
  const { text, organ } = conclusion;
  if (onlyDenies(text))
    return { conclusion, diseases: [], status: 'support', items: [], related: [], masses: [], denies: true };

  const meant = lesionsMeant(text);
  const diseases = DISEASE_SIGNS.filter(({ diagnosis }) => diagnosis.test(text));
  const ownSigns = signsIn(text);
  const abnormal = findings.filter(item => item.abnormal);
  const candidates = abnormal.filter(
    // "输尿管及肾盂扩张积水" stands under the ureter, and speaks of the kidney too.
    item => !organ || areInSameOrgan(conclusion, item) || names(item.text, organ) || names(text, item.organ),
  );
  const fitting = [...candidates, ...abnormal.filter(item => organ && !item.organ)].filter(item =>
    diseases.length > 0
      ? diseases.some(({ signs }) => affirmed(item.text, new RegExp(signs, 'g')).length > 0)
      : ownSigns.some(sign => item.text.includes(sign)),
  );
  const supporting =
    [fitting, nodesIn(text, findings), plainEvidence(text, findings), repeated(text, findings)].find(
      items => items.length > 0,
    ) ?? [];

  const found = (status: PairStatus, items: FindingItem[]) => ({
    conclusion,
    diseases,
    status,
    items,
    related: organ ? candidates : supporting,
    masses: abnormal.filter(item => areInSameOrgan(conclusion, item) && isMass(item)),
    denies: false,
  });
  if (supporting.length > 0) return found('support', narrowBySide(meant, narrowByWording(meant, supporting)));
  const denial = denialOf(conclusion, findings);
  if (denial) return { ...found('none', []), denial };
  const mentions = findings.filter(item => overlap(text, item.text) >= 2 && !onlyDenies(item.text));
  const described = narrowBySide(text, narrowByWording(text, mentions));
  const isMeasured = CHANGED_SIZE.test(text) && described.some(item => /\d\s*[cm]m/.test(item.text));
  const isUntabled = diseases.length === 0 && (described.length > 0 || ownSigns.length === 0);
  const hasValue = PLAIN_EVIDENCE.some(([said]) => said.test(text));
  if (!hasValue && (isMeasured || isUntabled)) return found('unknown', described);
  const near = organ && candidates.length > 0 ? candidates : described;
  return near.length > 0 ? found('partial', near.slice(0, 2)) : found('none', []);
}

export const evidenceText = ({ items }: Evidence) => items.map(item => item.text).join('；');
