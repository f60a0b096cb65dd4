import { ADULT_AGE, NEWBORN_BELOW_YEARS } from '#/bedside/critical/person';
import { type NamedDrug, withDrugs } from '#/content/drugs/drugsIn';
import type { SafetyContext } from '#/core/agents/client/records';
import { allergensIn, isAllergyTo, rulesOf } from './allergyEntry';
import { isOneOf, OF_CLASS } from './mentions';
import { NOT_OF_ILL } from './weightDoses/people';

/** "eGFR <30 mL/min 者", and "eGFR 25" as the patient's own. */
const KIDNEY_VALUE =
  /(e?GFR|CrCl|肌酐清除率)[ *]*([<＜≤]|低于|小于)?[ *]*(\d+)(?![\d.])(?: ?m[lL][*]*\/min(?:\/1\.73 ?m[²2])?)?(?: ?(?:的?患者|者|时))? ?/g;
const AGE_BOUND = /(?:(\d+) ?岁以下|(?:[<＜]|未满|小于) ?(\d+) ?岁)(?:的?(?:儿童|患儿|患者|者))?/g;

const PEOPLE = '(?:患者|病人|妇女|者|时)?';
const RENAL_FAILURE = `(?:肾功能(?:不全|减退|下降|差)|肾(?:功能)?衰竭)${PEOPLE}`;
const LIVER_FAILURE = `(?:失代偿期?|中重度|明显)?(?:肝硬化|肝病|肝功能(?:不全|减退|差)|肝衰竭)(?:失代偿期?)?${PEOPLE}`;

/** Words for whom a rule is, and the patients who surely are meant. The longer of two that end alike comes first. */
const STATES: readonly { words: RegExp; areTheirs: (ctx: SafetyContext) => boolean }[] = [
  {
    words: new RegExp(`(?:严重|重度)肝?${RENAL_FAILURE}`, 'g'),
    areTheirs: ({ renal, egfr = Infinity }) => renal === 'dialysis' || egfr < 30,
  },
  {
    words: new RegExp(`(?<!(?:严重|重度)肝?)${RENAL_FAILURE}`, 'g'),
    areTheirs: ({ renal, egfr = Infinity }) => renal !== undefined || egfr < 60,
  },
  {
    // "透析" alone means the patients only before a dose: "透析：维持 5 mg/kg".
    words: /(?:(?:血液|腹膜)?透析|[血腹]透)(?:患者|病人|者|(?=[ ：，|][^。；，\d]{0,12}[\d.–-]+ ?[mμ]?[gU]\/kg))/g,
    areTheirs: ({ renal }) => renal === 'dialysis',
  },
  { words: /(?:急性肾损伤|AKI)(?:患者|者|时)?/g, areTheirs: ({ renal }) => renal === 'aki' },
  { words: /(?:Child(?:-Pugh)?|肝功能) ?B(?:[/、和或]C)? ?级?(?:患者|者)?/g, areTheirs: ({ liver }) => liver === 'B' },
  { words: /(?:Child(?:-Pugh)?|肝功能) ?(?:B[/、和或])?C ?级?(?:患者|者)?/g, areTheirs: ({ liver }) => liver === 'C' },
  { words: new RegExp(LIVER_FAILURE, 'g'), areTheirs: ({ liver }) => liver === 'B' || liver === 'C' },
  {
    words:
      /孕妇|(?:妊娠|孕)(?:期间?|[早中晚]期(?=[^，。；无不]{0,4}[减改]))|妊娠(?:患者|妇女|者|(?= ?[：:|、及或和]))/g,
    areTheirs: ({ preg }) => preg === 'preg',
  },
  { words: /哺乳(?:期间?|妇女|者|(?= ?[：:|]))(?:妇女)?/g, areTheirs: ({ preg }) => preg === 'lact' },
  { words: new RegExp(`(?:儿童|小儿|患儿)${NOT_OF_ILL}`, 'g'), areTheirs: ({ age = Infinity }) => age < ADULT_AGE },
  { words: /(?:老年|高龄)(?:患者|病人|[人者])/g, areTheirs: ({ age = 0 }) => age >= 65 },
  { words: /新生儿/g, areTheirs: ({ age = Infinity }) => age < NEWBORN_BELOW_YEARS },
];

/** Puts in ‹› what the patient is allergic to, where a text speaks of allergies. */
function withAllergens(text: string, { allergies }: SafetyContext): string {
  if (allergies.length === 0 || !text.includes('过敏')) return text;
  const allergens = allergies.flatMap(allergensIn);
  const rules = allergies.flatMap(rulesOf);
  const isTheirs = (drug: NamedDrug) =>
    allergens.some(allergen => isAllergyTo(allergen, drug)) || rules.some(({ drugs }) => isOneOf(drug, drugs));
  const marked = withDrugs(text, drug => (isTheirs(drug) ? `‹${drug.word}›` : drug.word), true);
  return allergens.reduce((read, { word, known }) => (known ? read : read.replaceAll(word, `‹${word}›`)), marked);
}

const ALLERGIC_PEOPLE = new RegExp(`‹[^›]*›${OF_CLASS}过敏(?:的?患者|者|(?= ?：))`, 'g');

/** "青霉素过敏者禁用", for the drugs that an answer forbids. */
export const allergicPeopleToPatient = (text: string, ctx: SafetyContext): string =>
  withAllergens(text, ctx).replace(ALLERGIC_PEOPLE, '本患者').replace(/[‹›]/g, '');

/** "eGFR <30 者禁用" reads "本患者禁用" for those whom it means, and stays a condition for all others. */
export function addressToPatient(text: string, ctx: SafetyContext): string {
  const { age = Infinity, renal, egfr = Infinity, crcl = egfr } = ctx;
  const isTheirs = (value: number, below: string | undefined, said: number) =>
    below ? renal === 'dialysis' || value < said : Math.round(value) === said;
  return STATES.filter(({ areTheirs }) => areTheirs(ctx))
    .reduce((read, { words }) => read.replace(words, '本患者'), text)
    .replace(KIDNEY_VALUE, (said, of, below, value) =>
      isTheirs(of.endsWith('GFR') ? egfr : crcl, below, Number(value)) ? '本患者' : said,
    )
    .replace(AGE_BOUND, (said, below, under) => (age < Number(below ?? under) ? '本患者' : said));
}

/** What only names an organ: "监测肾功能", "肾上腺素", "肝素", "肾毒性药物". */
const NO_STATE = /(?:监测|复查).*|肾上腺|肝素|[肾肝]毒性|避孕/g;
/** "严重心、肾功能不全", but not "中重度肾功能不全". */
const GRAVE = '(?:严重|(?<!中[、至到]?)重度|终末)';

/** Whether a clause may speak of a state of the patient's: by the root of its name, since wordings have no end. */
export function patientStateMatcher(ctx: SafetyContext): (clause: string) => boolean {
  const { preg, renal, egfr = Infinity, liver } = ctx;
  const roots = [
    '本患者|本[例病]|任何患者',
    preg === 'preg' && '孕|妊|胎|近足月',
    preg === 'lact' && '哺|母乳',
    renal || egfr < 30 ? '肾|尿毒|无尿' : egfr < 60 && `肾(?<!${GRAVE}.{0,9})`,
    renal === 'dialysis' && '透析|[血腹]透',
    (liver === 'B' || liver === 'C') && `肝|${liver} ?级`,
    '›.{0,4}过敏',
  ];
  const theirs = new RegExp(roots.filter(Boolean).join('|'));
  return clause => theirs.test(withAllergens(clause, ctx).replace(NO_STATE, ''));
}
