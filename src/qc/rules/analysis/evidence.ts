import { distinct } from '#/qc/rules/wording';
import { type FindingItem, type ImpressionItem, onlyDenies, signsIn, undenied } from './items';
import { inOneOrgan, isMass } from './masses';
import { sidesOf } from './sidesOf';
import { DISEASE_SIGNS, type DiseaseSigns, ORGANS, PLAIN_EVIDENCE } from './vocabulary';

export type PairStatus = 'support' | 'partial' | 'none';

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
};

/** How many of the first text's pairs of neighbouring characters occur in the second. */
function overlap(a: string, b: string): number {
  const letters = a.replace(/[^\u4e00-\u9fa5A-Za-z\d]/g, '');
  const pairs = Array.from(letters.slice(1), (_, at) => letters.slice(at, at + 2));
  return distinct(pairs).filter(pair => b.includes(pair)).length;
}

function narrowByWording(conclusion: string, items: FindingItem[]): FindingItem[] {
  const scores = items.map(item => overlap(conclusion, item.text));
  const best = Math.max(...scores);
  return best >= 2 ? items.filter((_, at) => scores[at]! >= best / 2) : items;
}

function narrowBySide(conclusion: string, items: FindingItem[]): FindingItem[] {
  const { left, right, both } = sidesOf(conclusion);
  if (both || !(left || right)) return items;
  const sameSide = items.filter(item => sidesOf(item.text)[left ? 'left' : 'right']);
  return sameSide.length > 0 ? sameSide : items;
}

/** The findings place lymph nodes by the organ beside them, and may call nothing about them abnormal. */
function nodesIn(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  if (!conclusion.split('，')[0]!.includes('淋巴结')) return [];
  const seen = findings.filter(({ text }) => undenied(text, /淋巴[结门]/g).length > 0 && !onlyDenies(text));
  const enlarged = seen.filter(({ abnormal }) => abnormal);
  return enlarged.length > 0 ? enlarged : seen;
}

function plainEvidence(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  const wanted = PLAIN_EVIDENCE.filter(([said]) => said.test(conclusion));
  return findings.filter(({ text }) => wanted.some(([, seen]) => seen.test(text)));
}

export function findEvidence(conclusion: ImpressionItem, findings: readonly FindingItem[]): Evidence {
  const { text, organ } = conclusion;
  if (onlyDenies(text))
    return { conclusion, diseases: [], status: 'support', items: [], related: [], masses: [], denies: true };

  const diseases = DISEASE_SIGNS.filter(({ diagnosis }) => diagnosis.test(text));
  const ownSigns = signsIn(text);
  const abnormal = findings.filter(item => item.abnormal);
  const words = ORGANS.find(([name]) => name === organ)?.[1];
  const candidates = abnormal.filter(
    // "输尿管及肾盂扩张积水" stands under the ureter, and speaks of the kidney too.
    item => !organ || item.organ === organ || words?.test(item.text),
  );
  const fitting = candidates.filter(item =>
    diseases.length > 0
      ? diseases.some(({ signs }) => signs.test(item.text))
      : ownSigns.some(sign => item.text.includes(sign)),
  );
  const supporting =
    [fitting, nodesIn(text, findings), plainEvidence(text, findings)].find(items => items.length > 0) ?? [];

  const found = (status: PairStatus, items: FindingItem[]) => ({
    conclusion,
    diseases,
    status,
    items,
    related: organ ? candidates : supporting,
    masses: abnormal.filter(item => inOneOrgan(conclusion, item) && isMass(item)),
    denies: false,
  });
  if (supporting.length > 0) return found('support', narrowBySide(text, narrowByWording(text, supporting)));
  return organ && candidates.length > 0 ? found('partial', candidates.slice(0, 2)) : found('none', []);
}

export const evidenceText = ({ items }: Evidence) => items.map(item => item.text).join('；');
