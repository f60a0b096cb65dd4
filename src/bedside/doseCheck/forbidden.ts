import { drugsIn, type NamedDrug } from '#/content/drugs/drugsIn';
import type { Mention } from './mentions';

/** This many characters before and after a drug are read to find out if it is forbidden. */
const MAX_DISTANCE = 60;

/** Words before a drug that belong to its name: "盐酸二甲双胍" (metformin hydrochloride). */
const WORDS_BEFORE_NAME = /(?:注射用|(?:[盐硫磷醋乳]|酒石|枸橼|马来|富马|甲磺|苯磺|琥珀|氢溴)酸)+$/;
/** Words after a drug that belong to its name: "青霉素类药物", "哌拉西林他唑巴坦". */
const WORDS_AFTER_NAME =
  /^(?:[-/ ]?(?:他唑巴坦|舒巴坦|克拉维酸)|[钠钾钙]|[缓控]释|肠溶|胶囊|片|注射液|抗生素|抗菌药|药物|[类药])*/;
/** A character in the name of a drug. Words that often stand beside a name are excluded: 避免 (avoid), 或 (or). */
const NAME_CHARACTER =
  '(?:加(?=替)|补(?=[钾钙镁铁])|(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐])[一-龥])';
const NAME_END = '[素唑酮林平嗪胺醇酯酸韦星定宁啶松隆汀尼苷肽芬碱钠]';
/** The name of a drug that isn't in the app's drug register, recognised by its last character. */
export const UNKNOWN_DRUG = `${NAME_CHARACTER}{1,8}${NAME_END}`;
/** The name of a drug or a class that isn't in the app's drug register: "肾毒性药物" (drugs that harm the kidneys). */
export const UNKNOWN_DRUG_OR_CLASS = `${NAME_CHARACTER}{1,8}(?:类|药物?|剂(?!量)|${NAME_END})`;
const UNKNOWN_DRUGS_AND_CLASSES = new RegExp(UNKNOWN_DRUG_OR_CLASS + WORDS_AFTER_NAME.source.slice(1), 'g');

/** The placeholders for names in a text: ◆ for the name of a drug, ◇ for the name of a class of drugs. */
const DRUG_PLACEHOLDER = '[◆◇]';
const ANY_DRUG_PLACEHOLDER = new RegExp(DRUG_PLACEHOLDER);
/** Fills up each placeholder to the length of the replaced name, so that all other characters keep their places. */
const PADDING = '▫';

const placeholderOfSameLength = (name: string) =>
  (/[类药物剂]$|^[A-Z]{3,}s?$/.test(name) ? '◇' : '◆').padEnd(name.length, PADDING);
/** Writes `newText` over the characters from `start` on, so that all other characters keep their places. */
const overwrite = (text: string, start: number, newText: string) =>
  text.slice(0, start) + newText + text.slice(start + newText.length);

/** True if the next drug is the same one under another name, in brackets: "二甲双胍（格华止）". */
function isSameDrugInBrackets(line: string, nameEnd: number, { drugs }: NamedDrug, next: NamedDrug): boolean {
  const isInBrackets = /^[（(]$/.test(line.slice(nameEnd, next.start)) && /^[）)]/.test(line.slice(next.end));
  return isInBrackets && next.drugs.some(drug => drugs.includes(drug));
}

/** Replaces each name of a drug or a class by a placeholder: "避免布洛芬" becomes "避免◆▫▫". */
function drugNamesToPlaceholders(line: string): string {
  let converted = line;
  let endOfLastName = 0;
  const namedDrugs = drugsIn(line);
  for (const [index, drug] of namedDrugs.entries()) {
    if (drug.start < endOfLastName) continue;
    const wordsBefore = WORDS_BEFORE_NAME.exec(line.slice(endOfLastName, drug.start))?.[0] ?? '';
    const wordsAfter = WORDS_AFTER_NAME.exec(line.slice(drug.end))![0];
    const nameStart = drug.start - wordsBefore.length;
    const nameEnd = drug.end + wordsAfter.length;
    const next = namedDrugs[index + 1];
    endOfLastName = next && isSameDrugInBrackets(line, nameEnd, drug, next) ? next.end + 1 : nameEnd;
    const placeholder = placeholderOfSameLength(line.slice(nameStart, nameEnd));
    converted = overwrite(converted, nameStart, placeholder.padEnd(endOfLastName - nameStart, PADDING));
  }
  return converted.replace(UNKNOWN_DRUGS_AND_CLASSES, placeholderOfSameLength);
}

/** Keeps the last converted text, because all drug rules ask about the same text. */
let latest = { text: '', converted: '' };

/** Replaces the drug names in each line that forbids something, because the patterns below are too slow for names. */
function withDrugPlaceholders(text: string): string {
  const convert = () => text.split('\n').map(line => (BAN_WORDS.test(line) ? drugNamesToPlaceholders(line) : line));
  if (latest.text !== text) latest = { text, converted: convert().join('\n') };
  return latest.converted;
}

const partWithPlaceholders = (text: string, from: number, to: number) =>
  withDrugPlaceholders(text).slice(from, to).replaceAll(PADDING, '');

/** Words that forbid a drug, before or after its name. */
export const FORBID_PATTERN =
  '避免|禁用|忌用|勿用|严禁|禁止|不使?用|停用|停药(?=[：:])|不推荐|不(?:宜|要|能|可|应|建议)使?用';
const BAN_WORDS = new RegExp(FORBID_PATTERN);

/** A few characters that name another group of patients: 妊娠 (pregnancy), 消化性溃疡者 (people with an ulcer). */
const OTHER_PEOPLE = '(?:(?!出现|发生|[及或和无非未误错若如当仅时后前]|不(?!全))[一-龥◆◇]){2,10}';
/** A list of groups that contains 本患者 (this patient): "妊娠、本患者或消化性溃疡者". */
export const PATIENT_AMONG_OTHERS = `(?:${OTHER_PEOPLE}[、及或和])*本患者(?:[、及或和]${OTHER_PEOPLE})*`;

/** A list of drugs, as in "避免 NSAIDs（布洛芬）、吗啡". */
const DRUG_LIST = `${DRUG_PLACEHOLDER}(?:(?:、|和|或|及|以及|/|等(?= ?◇)|(?<=◇) ?[（(]如?|[）)](?:、|和|及)) ?${DRUG_PLACEHOLDER})*[）)]?(?: ?等(?:药物?)?)?`;
const MUST_WORDS = '(?:建议|立即|必须|绝对|[应须需均都])*';
/** A clause that only says that one or more drugs are forbidden to the patient. */
const ONLY_FORBIDS_DRUGS = new RegExp(
  `^[^一-龥A-Za-z\\d<>＜＞≤≥◆◇]*(?:(?:建议|注意|处理|意见)：)?(?:${PATIENT_AMONG_OTHERS}(?:本患者)*[者：:]*)?${MUST_WORDS}` +
    `(?:(?:${FORBID_PATTERN})(?:使用)?(?:药物?)?[：: ]*${DRUG_LIST}|${DRUG_LIST} ?[：:]? ?(?:本患者)?${MUST_WORDS}(?:${FORBID_PATTERN})(?:使用)?)[：: ]*$`,
);

/** Words that may allow a forbidden drug in some cases: 如果 (if), 除 (except), 直到 (until). */
export const CONDITION =
  /除|若|如果|一旦|出现|正常|必要|恢复|重[启新]|再|可|仍|但|直[到至]|(?<![同及]|每 ?\d+ ?小)时|(?<![目当])前|后|日|[<＜>＞≤≥]|降至/;

/** The beginning of a line that is only about other patients: "孕妇：" (pregnant women), or a table row "孕妇 |". */
const FOR_OTHER_PATIENTS =
  /(?:^|[：|])(?![^：|]*本患者)[^：|]*(?:孕|妊娠|哺乳|儿|老年|透析|功能(?:不全|减退)|肝硬化|者(?=[：|])|岁|\d ?(?:天|个?月)|[<＜>＞≤≥])[^：|]*[：|]/;

const CLAUSE_END = /[，,。；;！!？?|①-⑳\n]/;
const SENTENCE_END = /[。；;！!\n]/;
/** The beginning of a remark in brackets. Brackets that only contain drugs (◆) or classes of drugs (◇) are excluded. */
const REMARK_IN_BRACKETS = /[（(](?!如?[◆◇](?: ?[、/和或] ?[◆◇])*等?[）)])/;

/** True if the words around a forbidden drug may allow it in some cases: "除急救外禁用" (only in an emergency). */
function hasCondition(restOfClause: string[], otherClauses: string[]): boolean {
  // A condition beside another drug is only about that drug: "避免吗啡，必要时用芬太尼" (no morphine, fentanyl if necessary).
  const clausesWithoutDrug = otherClauses.filter(clause => !ANY_DRUG_PLACEHOLDER.test(clause));
  return CONDITION.test([...restOfClause, ...clausesWithoutDrug].join('，').replace(BAN_WORDS, ''));
}

function isLineForOtherPatients(text: string, drugStart: number): boolean {
  const lineStart = text.lastIndexOf('\n', drugStart) + 1;
  return FOR_OTHER_PATIENTS.test(text.slice(Math.max(drugStart - 2 * MAX_DISTANCE, lineStart), drugStart));
}

/** True if an answer clearly forbids the drug at this place. In doubt, returns false, so that the doctor is warned. */
export function isMentionForbidden(text: string, { start, end }: Mention): boolean {
  const sentenceBefore = text
    .slice(Math.max(0, start - MAX_DISTANCE), start)
    .split(SENTENCE_END)
    .pop()!;
  const sentenceAfter = text.slice(end, end + MAX_DISTANCE).split(SENTENCE_END)[0]!;
  if (!BAN_WORDS.test(sentenceBefore + sentenceAfter)) return false;

  const clausesBefore = partWithPlaceholders(text, start - sentenceBefore.length, start).split(CLAUSE_END);
  const clausesAfter = partWithPlaceholders(text, end, end + sentenceAfter.length).split(CLAUSE_END);
  const clauseStart = clausesBefore.pop()!;
  const clauseEnd = clausesAfter.shift()!;
  const clauseWithDrug = clauseStart + partWithPlaceholders(text, start, end) + clauseEnd.split(REMARK_IN_BRACKETS)[0];
  return (
    ONLY_FORBIDS_DRUGS.test(clauseWithDrug) &&
    !hasCondition([clauseStart, clauseEnd], [...clausesBefore, ...clausesAfter]) &&
    !isLineForOtherPatients(text, start)
  );
}
