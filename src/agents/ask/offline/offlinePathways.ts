import { bigrams, overlap } from '#/agents/archive/search';
import { escapeRegExp } from '#/core/text/patterns';
import { pathwayList } from '#/tools/catalogue/catalogueIndex';
import type { OfflineQuestion } from './offlineQuestion';
import { PATHWAY_NAMES } from './pathwayNames';
import { PATHWAY_SIGNS, PATHWAY_VALUES } from './pathwaySigns';

type Pathway = ReturnType<typeof pathwayList>[number];

/** What a title says besides the disease. */
const AROUND_NAME =
  /^(?:急性|疑似|成人|小儿|儿童|症状性|自发性|大面积|意外|良性|早期|局限|原发性)+|(?:的?(?:识别与处理|诊断与治疗|危险分层与治疗|危险分层|再灌注策略|再灌注|暴露后预防|经验处理|急诊处理|处理|诊治|诊断|处置|决策|评估|影像|分期|分级|鉴别诊断|超声|路径))+$/g;

/** Abbreviations that mean a vital sign or an everyday word first. */
const AMBIGUOUS = /^(?:SBP|MRI|LAST|CAP|PAS|TEF|GBS|PEP|Bundle)$/;

/** Parts of a title that name no disease of their own, as "阿司匹林" of "水杨酸（阿司匹林）中毒". */
const TOO_COMMON =
  /^(?:中毒|过量|脓肿|囊肿|气道|产后|胎儿|加拿大|吞服|甲减|甲亢|卵巢|扁桃体|阿司匹林|异烟肼|苯二氮䓬|免疫|非免疫|外阴|囊性|发育不良|诊断流程|通畅性)$/;

/** "糖尿病酮症酸中毒" and "DKA" of "糖尿病酮症酸中毒（DKA）处理路径". */
function namesIn(title: string): string[] {
  return title
    .replace(/·.*/, '')
    .split(/[/（）()、·]|\s+\/\s+|\s(?=[A-Z])/)
    .map(part => part.trim().replace(AROUND_NAME, '').trim())
    .filter(name => (/[\u4e00-\u9fff]/.test(name) ? name.length >= 2 : /^[A-Z][A-Za-z-]{2,}$/.test(name)))
    .filter(name => !AMBIGUOUS.test(name) && !TOO_COMMON.test(name));
}

const asPattern = (names: readonly string[]) =>
  names.length > 0
    ? new RegExp(
        names.map(name => (/^[\w-]+$/.test(name) ? `(?<![A-Za-z])${name}(?![A-Za-z])` : escapeRegExp(name))).join('|'),
        'i',
      )
    : undefined;

type Named = { pathway: Pathway; patterns: readonly RegExp[]; signs?: RegExp; words: ReadonlySet<string> };

let named: readonly Named[] | undefined;

const readNames = (): readonly Named[] =>
  pathwayList().map(pathway => ({
    pathway,
    patterns: [asPattern(namesIn(pathway.title)), PATHWAY_NAMES[pathway.key]].filter(pattern => pattern !== undefined),
    signs: PATHWAY_SIGNS[pathway.key],
    words: bigrams(pathway.title + pathway.summary),
  }));

/** The first of a pathway's specialties; drowning only has the paediatricians among others. */
const CHILDRENS_SPECIALTY = /^(?:儿科|新生儿)/;

const OF_OPERATION = /手术|术式|切除|[开切]刀|保守/;
const OF_IMAGE = /MRI|超声|影像|分期|片/;

/** The pathways that a value calls for, right behind its name. */
const calledByValue = (question: string) =>
  PATHWAY_VALUES.filter(({ name, low = -Infinity, high = Infinity }) => {
    // "维生素 K 10 mg" and "血糖 2 小时测一次" tell none.
    const value = `(?<![A-Z]|素 ?|维)(?:${name})[ :：高低]*(\\d+(?:\\.\\d+)?)(?![\\d.]| ?[小天次周])`;
    const [, figure] = new RegExp(value, 'i').exec(question) ?? [];
    return Number(figure) < low || Number(figure) >= high;
  });

/** By adults' scores and doses; the others say what a child gets. */
const FOR_ADULTS: readonly string[] = [
  ...['cap_dispo', 'dka', 'hhs', 'hyperk', 'meningitis', 'sepsis_h1', 'pyelonephritis', 'ct_head', 'htn_emergency'],
  ...['stroke', 'stemi', 'nste_acs'],
];

/** A newborn's glucose is lower, and its respiratory distress another disease. */
const NOT_FOR_NEWBORNS: readonly string[] = ['hypoglycemia', 'ards'];

/** Their trees leave a child's doses to the children's emergency card. */
export const WITH_CHILDRENS_CARD: readonly string[] = [
  ...['cardiac_arrest', 'svt', 'bradycardia', 'vt_wct', 'asthma_ex', 'hypoglycemia', 'adrenal_crisis', 'opioid_od'],
];

/** A pathway on an operation, an image or a child's disease, where the question is about none. */
const isBeside = ({ specialty }: Pathway, question: string, child: boolean) =>
  (specialty.startsWith('外科术式') && !OF_OPERATION.test(question)) ||
  (specialty.startsWith('影像') && !OF_IMAGE.test(question)) ||
  (CHILDRENS_SPECIALTY.test(specialty) && !child);

/** What somebody has had before what is asked about: "哮喘病人吃虾后…", "有房颤，黑便". */
const BACKGROUND =
  /[^，。；、？\s]{2,8}\s?(?:病人|患者)(?=\s?[^，。；？\s]{2})|(?<=^|[，。；、\s])有[^，。；、？\s]{2,6}(?=[，。；])/g;

const NAMED = 100;
const BESIDE = 50;
const BY_LAB = 48;
const BY_SIGN = 40;
const AS_BACKGROUND = 15;
const BY_VITAL_SIGN = 10;

const SIGNS_IN_ORDER = Object.keys(PATHWAY_SIGNS);

/** The pathways whose disease the question names, then those whose signs it tells, the most fitting first. */
export function matchingPathways({ text: asked, person, isAboutChild: child }: OfflineQuestion): Pathway[] {
  const askedWords = bigrams(asked);
  const background = (asked.match(BACKGROUND) ?? []).join('，');
  const mother = /孕|妊娠|产后/.test(asked);
  const byValue = calledByValue(asked).map(({ key, ...value }) => ({
    ...value,
    key: (mother && key === 'htn_emergency' && 'eclampsia') || (child && key === 'dka' && 'ped_dka') || key,
  }));

  /** What a value tells, or a sign: more than the other, and always less than a name. */
  function rankUnnamed({ pathway: { key }, signs }: Named): number {
    const place = byValue.findIndex(value => value.key === key);
    const byItsValue = place < 0 ? 0 : (byValue[place]!.isVital ? BY_VITAL_SIGN : BY_LAB) - place;
    return Math.max(byItsValue, signs?.test(asked) ? BY_SIGN - SIGNS_IN_ORDER.indexOf(key) / 4 : 0);
  }

  function rankOf(entry: Named): number {
    const { pathway, patterns, words } = entry;
    const { key, specialty } = pathway;
    if (child && FOR_ADULTS.includes(key)) return 0;
    if (!child && person.age !== undefined && CHILDRENS_SPECIALTY.test(specialty)) return 0;
    if (asked.includes('新生儿') && NOT_FOR_NEWBORNS.includes(key)) return 0;
    const names = patterns.flatMap(pattern => pattern.exec(asked)?.[0] ?? []);
    const beside = isBeside(pathway, asked, child);
    const unnamed = rankUnnamed(entry);
    if (names.length === 0) return beside ? 0 : unnamed;
    if (names.every(name => background.includes(name))) return Math.max(AS_BACKGROUND, unnamed);
    const byName = NAMED + 3 * Math.max(...names.map(name => name.length));
    return byName + unnamed - (beside ? BESIDE : 0) + overlap(askedWords, words);
  }

  named ??= readNames();
  return named
    .map(entry => ({ pathway: entry.pathway, rank: rankOf(entry) }))
    .filter(({ rank }) => rank > 0)
    .sort((a, b) => b.rank - a.rank)
    .map(({ pathway }) => pathway);
}
