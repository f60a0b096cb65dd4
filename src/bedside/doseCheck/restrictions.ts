import { AMOUNT, PER_KG } from '#/bedside/doseCheck/weightDoses/amounts';
import { type Line, linesAbove, linesOf } from '#/bedside/doseCheck/weightDoses/lines';
import { chancesByLimitOf, membershipOf, NO, type PatientSpans } from '#/bedside/doseCheck/weightDoses/patient';
import { peopleIn, replacePeopleBySigns, SIGNS } from '#/bedside/doseCheck/weightDoses/people';
import { drugsIn, type NamedDrug, replaceDrugs } from '#/content/drugs/drugsIn';
import type { DoseNote, SafetyContext } from '#/core/agents/client/records';
import { localNote } from './doseNotes';
import { UNKNOWN_DRUG, UNKNOWN_DRUG_OR_CLASS } from './forbidden';
import { belongsToAny, isNamedAsAllergy } from './mentions';
import { patientStateMatcher, replaceGroupsByThisPatient } from './patientGroups';

const MAX_QUOTES = 8;
const MAX_QUOTE = 120;
const MAX_CONTEXT = 50;

/**
 * Words that forbid or restrict a drug. Advice to go on is excluded: "不用减量" (no smaller dose), "不可突然停用" (don't stop).
 */
const RESTRICTION =
  /(?:禁(?![食水饮])|[忌慎勿]|避免|不(?:[宜用应能可]|[得要](?=.{0,2}[用给服注])|推荐|建议)|停用(?<!(?:(?:[无不][需必要应能可得宜]|勿).{0,2}|骤)停用)|未确[立定]|医嘱)(?!因|[^，]{0,2}[停减断调超])/;

/** Phrases that only seem to restrict a drug: "妊娠不是溶栓的禁忌" (pregnancy doesn't forbid thrombolysis). */
const NO_RESTRICTION = /(?:(?:不是|并非).{0,12}|[非无没]有?(?:绝对|特殊)?)禁忌|不能被/g;
const hasRestriction = (text: string) => /❌|停止哺乳/.test(text) || RESTRICTION.test(text.replace(NO_RESTRICTION, ''));
/** The label of a ban: 禁忌 (forbidden for). The ban also holds after a semicolon: "禁忌：脱水；血透" names two groups. */
const BAN_LABEL = /([^，。；|（：]{0,6}禁[忌用][^，。：|]{0,4})：[^。|]*$/;

const DOSE_PER_KG = new RegExp(PER_KG);
/** In "成人 10 mg/kg，孕妇禁用", the words up to the dose only say who gets the dose, not for whom the drug is forbidden. */
const RECIPIENTS_AND_DOSE = new RegExp(`.*${AMOUNT}`);
const withoutRecipientsOfDose = (clause: string) =>
  hasRestriction(clause) ? clause : clause.replace(RECIPIENTS_AND_DOSE, '');

/** Replaces each drug that the app knows by a placeholder of the same length. */
const drugsToPlaceholders = (text: string) => replaceDrugs(text, ({ word }) => '◆'.padEnd(word.length, '▫'));
const DRUG_PLACEHOLDER = '◆▫*(?!▫)';
const DRUG_NAMES = new RegExp(`${DRUG_PLACEHOLDER}类?|(?![本该此以])${UNKNOWN_DRUG_OR_CLASS}`, 'g');
/** A restriction with the drug to give instead: "孕妇禁用，改用头孢曲松" (instead, use ceftriaxone). */
const DRUG_INSTEAD = new RegExp(`(${RESTRICTION.source})(.{0,40}?)(?:[改换选]|可用)[^，；。]*`, 'g');
const withoutDrugInstead = (text: string) => text.replace(DRUG_INSTEAD, '$1$2');
function drugNamesIn(written: string): string[] {
  const text = withoutDrugInstead(written);
  return [...drugsToPlaceholders(text).matchAll(DRUG_NAMES)]
    .map(({ 0: name, index }) => ({ start: index, end: index + name.length }))
    .filter(name => !isNamedAsAllergy(text, name))
    .map(({ start, end }) => text.slice(start, end));
}
const hasDrugName = (text: string) => drugsToPlaceholders(text).search(DRUG_NAMES) >= 0;

const REGISTERED_DRUG = `${DRUG_PLACEHOLDER}类?(?!.{0,4}过敏)`;
const UNREGISTERED_DRUG = `(?!抗生素)${UNKNOWN_DRUG}`;
const NOT_IN_LIST = '(?! ?(?:[、/和或及与]|等))';
const DRUG_AT_START = `^[^一-龥A-Za-z◆]*(?:${REGISTERED_DRUG}|${UNREGISTERED_DRUG}(?=[\\d：（、/ 在妊孕哺肾肝透禁慎]|$))`;
const STARTS_WITH_DRUG = new RegExp(DRUG_AT_START);
const STARTS_WITH_SINGLE_DRUG = new RegExp(DRUG_AT_START + NOT_IN_LIST);
const RESTRICTS_SINGLE_DRUG = new RegExp(
  `(?:${RESTRICTION.source})[^，、。]{0,4}?(?:${REGISTERED_DRUG}|${UNREGISTERED_DRUG})${NOT_IN_LIST}`,
);

/** Words in a title that don't narrow its subject: 用药 (medication), 剂量 (dose). */
const GENERAL_WORDS = new RegExp(`${SIGNS}|用[药量法]|剂量`, 'g');
const LIST_MARKS = /^(?:#+|[-+•·*]|>(?! ?\d)|\d+[.、)）](?!\d)) ?|[：:]$/g;
const withoutMarks = (text: string) => text.replace(LIST_MARKS, '').trim();

function excerpt(text: string, index: number, maxLength: number): string {
  const start = Math.max(0, Math.min(index - maxLength / 2, text.length - maxLength));
  return text.slice(start, start + maxLength);
}

/** A sentence of an answer, or the cell of a table. */
type Statement = {
  text: string;
  /** The titles above the statement, the outermost first. */
  titles: readonly string[];
  /** The drug of a table row, or the row's first cell if no column has drugs. */
  rowSubject?: string;
  /** An earlier text with a drug's name. If the statement itself names no drug, it is about this drug. */
  precedingDrugText: string;
  /** The titles and labels before `text`. 母乳喂养 (breast-feeding) is a ban only below the title 禁忌 (forbidden for). */
  contexts: string[];
};

const DRUG_COLUMN = /(?<!用)药[物品]?(?:名称?)?(?:[（(].*)?$/;

function statementsIn(answer: string): Statement[] {
  const drugTextByLine = new Map<Line, string>();
  const isAboutDrug = (text: string) => DOSE_PER_KG.test(text) || STARTS_WITH_DRUG.test(drugsToPlaceholders(text));
  return linesOf(answer).flatMap(line => {
    const parentLines = linesAbove(line);
    const titles = parentLines.filter(({ isTitle }) => isTitle).map(({ text }) => text);
    const drugCell = line.row?.find(({ head }) => DRUG_COLUMN.test(head));
    const rowSubject = drugCell?.text || line.row?.[0]?.text;
    const rowDrug = rowSubject && (drugCell || hasDrugName(rowSubject)) ? rowSubject : '';
    const findPrecedingDrugText = () =>
      drugTextByLine.get(line) ||
      rowDrug ||
      parentLines.map(parent => drugTextByLine.get(parent)).findLast(Boolean) ||
      titles.at(-1) ||
      '';

    let previousSentence = '';
    return line.text
      .split(/[。；;]/)
      .filter(sentence => sentence.trim())
      .flatMap(sentence => {
        const label = BAN_LABEL.exec(previousSentence)?.[1];
        previousSentence = sentence;
        const contexts = [...titles, drugCell ? undefined : rowSubject, label].filter(context => context !== undefined);
        return sentence.split(' | ').map(text => {
          const precedingDrugText = findPrecedingDrugText();
          if (!drugCell && isAboutDrug(text)) drugTextByLine.set(line, text);
          return { text: text.trim(), titles, rowSubject, precedingDrugText, contexts };
        });
      });
  });
}

/** Returns a function that says if a drug, or another drug of its class, has a dose per kilogram in the answer. */
function dosedDrugMatcher(statements: Statement[]): (drug: string) => boolean {
  const dosedStatements = statements.filter(({ text }) => DOSE_PER_KG.test(text));
  const textWithDosedDrugs = dosedStatements
    .flatMap(({ text, titles, precedingDrugText }) => [...titles, hasDrugName(text) ? '' : precedingDrugText, text])
    .join();
  const dosedDrugs = drugsIn(textWithDosedDrugs);
  const isOfSameClassAsDosedDrug = ({ drugs, classes }: NamedDrug) =>
    dosedDrugs.some(dosedDrug => belongsToAny(dosedDrug, [...drugs, ...classes]));
  return drug => textWithDosedDrugs.includes(drug) || drugsIn(drug).some(isOfSameClassAsDosedDrug);
}

/** True if a clause names a group of people by age or weight that may include the patient. */
function namesGroupOfPatient(clause: string, patient: PatientSpans): boolean {
  const groups = peopleIn(clause);
  const chancesByLimit = chancesByLimitOf(groups);
  return groups.some(group => membershipOf([group], patient, chancesByLimit) !== NO);
}

const withoutPeopleAndGeneralWords = (title: string) =>
  replacePeopleBySigns(title).textWithSigns.replace(GENERAL_WORDS, '');

/** Returns two functions. They say if a text or a title may be about this patient. */
function patientMatchers(ctx: SafetyContext, patient: PatientSpans) {
  const mentionsPatientState = patientStateMatcher(ctx);
  const mayMeanPatient = (text: string) =>
    replaceGroupsByThisPatient(text, ctx)
      .split(/[，,（()）]/)
      .map(withoutRecipientsOfDose)
      .some(clause => mentionsPatientState(clause) || namesGroupOfPatient(clause, patient));

  /** True if a title is only about people like the patient: "孕妇用药" (in pregnancy), but not "妊娠期肺炎" (pneumonia). */
  const isTitleForPatient = (title: string) => {
    if (!mayMeanPatient(title)) return false;
    const otherWords = withoutPeopleAndGeneralWords(replaceGroupsByThisPatient(title, ctx));
    const namesOnlyPeople = !/[一-龥]/.test(otherWords);
    const isTooShortForOtherSubject = withoutMarks(title).length < 5;
    const namesOnlyState = mentionsPatientState(title) && isTooShortForOtherSubject;
    return hasRestriction(title) || namesOnlyPeople || namesOnlyState;
  };
  return { mayMeanPatient, isTitleForPatient };
}

/**
 * Quotes what an answer says against a drug for this patient. The doctor sees the quotes above the calculated doses,
 * because it is not always clear which drug a quote is about. If it is clear, `weightDoses` calculates no dose.
 */
export function restrictionsIn(answer: string, ctx: SafetyContext, patient: PatientSpans): DoseNote[] {
  const { mayMeanPatient, isTitleForPatient } = patientMatchers(ctx, patient);
  const statements = statementsIn(answer);
  const hasDose = dosedDrugMatcher(statements);

  const quotes = statements.flatMap(({ text, rowSubject, precedingDrugText, contexts }, index) => {
    const restriction = hasRestriction(text) ? text : contexts.findLast(hasRestriction);
    const people = restriction && (mayMeanPatient(text) ? text : contexts.findLast(isTitleForPatient));
    if (!people) return [];
    const clause = text.split('，').find(part => hasRestriction(part) && mayMeanPatient(part)) ?? text;
    const place = text.indexOf(clause) + clause.search(RESTRICTION);
    const namedDrugs = drugNamesIn(excerpt(text, place, MAX_QUOTE));

    // A title such as "妊娠期禁用药物" (forbidden in pregnancy) is quoted with each drug below it, but never alone.
    const next = statements[index + 1];
    const isTitleOfDrugs = next?.titles.includes(text) && (hasDrugName(next.text) || DOSE_PER_KG.test(next.text));
    const isOnlyBelowTitle = restriction !== text && people !== text && !DOSE_PER_KG.test(text);
    if (namedDrugs.length === 0 && (isTitleOfDrugs || isOnlyBelowTitle)) return [];

    // The doctor sees `text` as a quote. If the drug's name isn't in the quote, the name is put before the quote.
    const isRow = rowSubject !== undefined;
    const drugBefore = isRow ? undefined : drugNamesIn(text.slice(0, place)).at(-1);
    const missingDrug = !isRow && namedDrugs.length > 0 ? '' : (drugBefore ?? withoutMarks(precedingDrugText));

    // A restriction of a single drug is quoted only if the answer has a dose for this drug.
    const withPlaceholders = drugsToPlaceholders(missingDrug || withoutDrugInstead(text));
    const isOnSingleDrug =
      STARTS_WITH_SINGLE_DRUG.test(withPlaceholders) || RESTRICTS_SINGLE_DRUG.test(withPlaceholders);
    const isDosed = DOSE_PER_KG.test(text) || [...namedDrugs, ...drugNamesIn(missingDrug)].some(hasDose);
    if (isOnSingleDrug && !isDosed) return [];

    const titles = contexts.filter(context => context === restriction || context === people).map(withoutMarks);
    const beginning = [...new Set([missingDrug, ...titles])]
      .filter(Boolean)
      .map(part => `${excerpt(part, part.search(DOSE_PER_KG), MAX_CONTEXT)}：`)
      .join('');
    return beginning + excerpt(withoutMarks(text), place, MAX_QUOTE - beginning.length);
  });
  return [...new Set(quotes)].slice(0, MAX_QUOTES).map(quote => localNote('warn', '原文限制', quote));
}
