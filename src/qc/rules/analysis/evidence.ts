import { affirms, isDenied } from '#/qc/rules/denial';
import { distinct, otherSide } from '#/qc/rules/wording';
import { affirmedText, type FindingItem, type ImpressionItem, onlyDenies, signsIn, textOnAllLesions } from './items';
import { isAboutLymphNodes } from './lymphNodes';
import { areInSameOrgan, isMass } from './masses';
import { sidesOf } from './sidesOf';
import { DISEASE_SIGNS, type DiseaseSigns, ORGANS, PLAIN_EVIDENCE } from './vocabulary';

/** `unknown`: the app doesn't know which findings the conclusion needs. */
export type PairStatus = 'support' | 'partial' | 'none' | 'unknown';

/** A conclusion with the findings that support it. */
export type Evidence = {
  conclusion: ImpressionItem;
  diseases: DiseaseSigns[];
  status: PairStatus;
  items: FindingItem[];
  /** All abnormal findings in the conclusion's organ. Without an organ, all findings that support the conclusion. */
  related: FindingItem[];
  /** All masses in the conclusion's organ. */
  masses: FindingItem[];
  /** True if the conclusion only denies something, so that it needs no findings. */
  denies: boolean;
  /** The clause of the findings that says the opposite of the conclusion. */
  denial?: string;
};

/** Returns each pair of neighbouring characters once. */
function characterPairs(text: string): string[] {
  const letters = text.replace(/[^\u4e00-\u9fa5A-Za-z\d]/g, '');
  return distinct(Array.from(letters.slice(1), (_, index) => letters.slice(index, index + 2)));
}

/** Counts the character pairs of the first text that occur in the second, to show how similar the texts are. */
export const overlap = (a: string, b: string) => characterPairs(a).filter(pair => b.includes(pair)).length;

/** Returns the findings whose wording is closest to the conclusion's. If none is close, returns all. */
function closestInWording(conclusion: string, items: FindingItem[]): FindingItem[] {
  // A conclusion with two diagnoses needs a finding for each: "输尿管结石并肾积水" (ureteral stone with hydronephrosis).
  if (/[并伴及和、]/.test(conclusion.split('，')[0]!)) return items;

  const texts = items.map(({ organ, text }) => `${organ ?? ''} ${text}`);
  // Ignores pairs such as 腺右 (gland + right) in "甲状腺右叶", because the findings may only say "右叶" (right lobe).
  const pairs = characterPairs(conclusion).filter(pair => !/[左右]$/.test(pair));
  const sharedPairs = pairs.filter(pair => texts.every(text => text.includes(pair)));
  const distinctivePairs = pairs.filter(pair => !sharedPairs.includes(pair));
  // If the findings lie on different sides, the words that all of them contain add only 1 to the similarity, so that
  // "left" or "right" decides which finding fits the conclusion.
  const mustTellSides = sidesOf(conclusion).first && distinct(texts.map(text => sidesOf(text).first)).length > 1;
  const sharedSimilarity = mustTellSides ? Math.min(1, sharedPairs.length) : sharedPairs.length;
  const similarities = texts.map(
    text => sharedSimilarity + distinctivePairs.filter(pair => text.includes(pair)).length,
  );
  const highestSimilarity = Math.max(...similarities);
  const isNoneClose = highestSimilarity < 2;
  return isNoneClose ? items : items.filter((_, index) => similarities[index]! > highestSimilarity / 2);
}

/** If the conclusion names one side and a finding lies there, removes the findings that lie only on the other side. */
function withoutOtherSide(conclusion: string, items: FindingItem[]): FindingItem[] {
  const { left, right, both } = sidesOf(conclusion);
  if (both || !(left || right)) return items;
  const [side, opposite] = left ? (['left', 'right'] as const) : (['right', 'left'] as const);
  if (!items.some(({ text }) => sidesOf(text)[side])) return items;
  return items.filter(({ text }) => sidesOf(text)[side] || !sidesOf(text)[opposite]);
}

/** If the conclusion is about lymph nodes, returns the findings about them: only the abnormal ones, if any. */
function lymphNodeFindings(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  if (!conclusion.split('，')[0]!.includes('淋巴结')) return [];
  const described = findings.filter(({ text }) => {
    const nodulesAreLymphNodes = isAboutLymphNodes(text);
    const lymphNodeWords = nodulesAreLymphNodes ? /淋巴[结门]|结节/g : /淋巴[结门]/g;
    return affirms(text, lymphNodeWords) && !onlyDenies(text);
  });
  const abnormal = described.filter(finding => finding.abnormal);
  return abnormal.length > 0 ? abnormal : described;
}

/** Returns findings that support a conclusion by a value or plain words: "脾厚约52mm" (52 mm thick) for a large spleen. */
function plainEvidence(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  const rows = PLAIN_EVIDENCE.filter(([conclusionWords]) => conclusionWords.test(conclusion));
  return findings.filter(({ text }) =>
    rows.some(([, findingWords]) => findingWords.test(text) && !isDenied(text, text.search(findingWords))),
  );
}

/** Returns the findings that repeat a conclusion: they contain its last word and most of its other words. */
function repeatedFindings(conclusion: string, findings: readonly FindingItem[]): FindingItem[] {
  const firstClause = conclusion.split('，')[0]!;
  const withoutQualifiers = firstClause.replace(/轻度|少量|明显|多发|可能|考虑|状态$|改变$|形成$/g, '');
  const pairs = characterPairs(withoutQualifiers);
  const lastWord = pairs.at(-1);
  if (!lastWord) return [];
  const affirmsLastWord = (text: string) => affirms(text, new RegExp(lastWord, 'g'));
  const containsMostPairs = (text: string) => pairs.filter(pair => text.includes(pair)).length >= pairs.length * 0.6;
  return findings.filter(({ text }) => !onlyDenies(text) && affirmsLastWord(text) && containsMostPairs(text));
}

/** Returns the clause of the findings that denies the conclusion: "双侧胸腔未见积液" for "右侧少量胸腔积液" (effusion). */
function denialOf(conclusion: ImpressionItem, findings: readonly FindingItem[]): string | undefined {
  const signs = signsIn(affirmedText(conclusion.text));
  const side = sidesOf(conclusion.text).first;
  const isOnlyOtherSide = (clause: string) => {
    const { first, both } = sidesOf(clause);
    return side && !both && first === otherSide(side);
  };
  return findings
    .filter(item => !conclusion.organ || areInSameOrgan(conclusion, item))
    .flatMap(({ text }) => text.split('，'))
    .filter(clause => !isOnlyOtherSide(clause))
    .find(clause => signs.some(sign => clause.includes(sign) && isDenied(clause, clause.indexOf(sign))));
}

/** Conclusions about a size. If the findings give a measurement, only the doctor can judge whether it is too large. */
const CHANGED_SIZE = /增[宽大厚]|扩[张大]/;

const namesOrgan = (text: string, organ: string | null) =>
  ORGANS.some(([name, words]) => name === organ && words.test(text));

export function findEvidence(conclusion: ImpressionItem, findings: readonly FindingItem[]): Evidence {
  const { text, organ } = conclusion;
  if (onlyDenies(text))
    return { conclusion, diseases: [], status: 'support', items: [], related: [], masses: [], denies: true };

  const diseases = DISEASE_SIGNS.filter(({ diagnosis }) => diagnosis.test(text));
  const conclusionSigns = signsIn(text);
  const showsSigns = (finding: FindingItem) =>
    diseases.length > 0
      ? diseases.some(({ signs }) => affirms(finding.text, new RegExp(signs, 'g')))
      : conclusionSigns.some(sign => finding.text.includes(sign));

  const abnormal = findings.filter(item => item.abnormal);
  const inOrgan = abnormal.filter(
    // A finding may name a second organ: "输尿管及肾盂扩张积水" is listed under the ureter, but also names the kidney.
    item => !organ || areInSameOrgan(conclusion, item) || namesOrgan(item.text, organ) || namesOrgan(text, item.organ),
  );
  const withoutOrgan = abnormal.filter(item => organ && !item.organ);
  const supporting =
    [
      [...inOrgan, ...withoutOrgan].filter(showsSigns),
      lymphNodeFindings(text, findings),
      plainEvidence(text, findings),
      repeatedFindings(text, findings),
    ].find(items => items.length > 0) ?? [];

  const evidence = (status: PairStatus, items: FindingItem[]) => ({
    conclusion,
    diseases,
    status,
    items,
    related: organ ? inOrgan : supporting,
    masses: abnormal.filter(item => areInSameOrgan(conclusion, item) && isMass(item)),
    denies: false,
  });
  const allLesions = textOnAllLesions(text);
  if (supporting.length > 0)
    return evidence('support', withoutOtherSide(allLesions, closestInWording(allLesions, supporting)));
  const denial = denialOf(conclusion, findings);
  if (denial) return { ...evidence('none', []), denial };

  const similar = findings.filter(item => overlap(text, item.text) >= 2 && !onlyDenies(item.text));
  const described = withoutOtherSide(text, closestInWording(text, similar));
  const isMeasuredSize = CHANGED_SIZE.test(text) && described.some(item => /\d\s*[cm]m/.test(item.text));
  const isMissingInTables = diseases.length === 0 && (described.length > 0 || conclusionSigns.length === 0);
  const needsPlainEvidence = PLAIN_EVIDENCE.some(([conclusionWords]) => conclusionWords.test(text));
  if (!needsPlainEvidence && (isMeasuredSize || isMissingInTables)) return evidence('unknown', described);

  const closest = organ && inOrgan.length > 0 ? inOrgan : described;
  return closest.length > 0 ? evidence('partial', closest.slice(0, 2)) : evidence('none', []);
}

export const evidenceText = ({ items }: { items: readonly FindingItem[] }) => items.map(item => item.text).join('；');
