import { AMOUNT, PER_KG } from '#/bedside/doseCheck/weightDoses/amounts';
import { type Line, linesAbove, linesOf } from '#/bedside/doseCheck/weightDoses/lines';
import { claimsOf, membershipOf, NO, type PatientSpans } from '#/bedside/doseCheck/weightDoses/patient';
import { type People, SIGNS, withSigns } from '#/bedside/doseCheck/weightDoses/people';
import { drugsIn, withDrugs } from '#/content/drugs/drugsIn';
import type { DoseNote, SafetyContext } from '#/core/agents/client/records';
import { localNote } from './doseNotes';
import { OTHER_DRUG, OTHER_NAME } from './forbidden';
import { isAllergy, isOneOf } from './mentions';
import { addressToPatient, patientStateMatcher } from './ownStates';

const MAX_QUOTES = 8;
const MAX_QUOTE = 120;
const MAX_CONTEXT = 50;

/** What forbids a drug to the people whom it names, but not "不用减量", "不可突然停用", "不应因高龄延误" or "不得超过 3 g". */
const BARS =
  /(?:禁(?![食水饮])|[忌慎勿]|避免|不(?:[宜用应能可]|[得要](?=.{0,2}[用给服注])|推荐|建议)|停用(?<!(?:(?:[无不][需必要应能可得宜]|勿).{0,2}|骤)停用)|未确[立定]|医嘱)(?!因|[^，]{0,2}[停减断调超])/;

/** "妊娠不是溶栓的禁忌", "不能被透析清除" */
const FORBIDS_NOTHING = /(?:(?:不是|并非).{0,12}|[非无没]有?(?:绝对|特殊)?)禁忌|不能被/g;
const forbids = (text: string) => /❌|停止哺乳/.test(text) || BARS.test(text.replace(FORBIDS_NOTHING, ''));
/** "禁忌：脱水；血透" forbids both. */
const LABEL = /([^，。；|（：]{0,6}禁[忌用][^，。：|]{0,4})：[^。|]*$/;

const DOSE = new RegExp(PER_KG);
/** "成人 10 mg/kg，孕妇禁用": whom a dose is for says nothing of the ban. */
const UP_TO_AMOUNT = new RegExp(`.*${AMOUNT}`);

/** A text with a sign for each drug that the register knows, as long as before. */
const signed = (text: string) => withDrugs(text, ({ word }) => '◆'.padEnd(word.length, '▫'));
const KNOWN = '◆▫*(?!▫)';
const NAMES = new RegExp(`${KNOWN}类?|(?![本该此以])${OTHER_DRUG}`, 'g');
/** "孕妇禁用，改用头孢曲松" */
const INSTEAD = new RegExp(`(${BARS.source})(.{0,40}?)(?:[改换选]|可用)[^，；。]*`, 'g');
const withoutOthers = (text: string) => text.replace(INSTEAD, '$1$2');
function namesIn(written: string): string[] {
  const text = withoutOthers(written);
  return [...signed(text).matchAll(NAMES)]
    .map(({ 0: sign, index }) => ({ start: index, end: index + sign.length }))
    .filter(place => !isAllergy(text, place))
    .map(({ start, end }) => text.slice(start, end));
}
const namesSome = (text: string) => signed(text).search(NAMES) >= 0;

/** A drug or a class whose members are known, alone: not "喹诺酮、四环素孕妇禁用", "抗生素" or "青霉素过敏者". */
const ONE = `${KNOWN}类?(?!.{0,4}过敏)`;
const OTHER = `(?!抗生素)${OTHER_NAME}`;
const ALONE = '(?! ?(?:[、/和或及与]|等))';
const OPENS = `^[^一-龥A-Za-z◆]*(?:${ONE}|${OTHER}(?=[\\d：（、/ 在妊孕哺肾肝透禁慎]|$))`;
const OPENS_WITH_DRUG = new RegExp(OPENS);
const OPENS_WITH_ONE = new RegExp(OPENS + ALONE);
const FORBIDS_DRUG = new RegExp(`(?:${BARS.source})[^，、。]{0,4}?(?:${ONE}|${OTHER})${ALONE}`);

const NO_TOPIC = new RegExp(`${SIGNS}|用[药量法]|剂量`, 'g');
const MARKS = /^(?:#+|[-+•·*]|>(?! ?\d)|\d+[.、)）](?!\d)) ?|[：:]$/g;
const plain = (text: string) => text.replace(MARKS, '').trim();

/** So much of a text, with what stands at `index`. */
function around(text: string, index: number, most: number): string {
  const start = Math.max(0, Math.min(index - most / 2, text.length - most));
  return text.slice(start, start + most);
}

type Said = {
  text: string;
  /** The titles that its line stands under, the outermost first. */
  titles: readonly string[];
  /** What a table's row is about: its drug where a column has them, else its first cell. */
  subject?: string;
  /** What was last said of a drug: before it in its line or row, or in what that is nested under. */
  drug: string;
  /** All that it may stand under. */
  above: string[];
};

const DRUG_COLUMN = /(?<!用)药[物品]?(?:名称?)?(?:[（(].*)?$/;

/** The sentences of an answer, and the cells of its tables. */
function saidIn(answer: string): Said[] {
  const drugs = new Map<Line, string>();
  return linesOf(answer).flatMap(line => {
    const around = linesAbove(line);
    const titles = around.filter(({ isTitle }) => isTitle).map(({ text }) => text);
    const { heads = [], cells = [] } = line.row ?? {};
    const column = heads.findIndex(head => DRUG_COLUMN.test(head));
    const subject = line.row && (cells[column] || cells[0]);
    const ofRow = subject && (column >= 0 || namesSome(subject)) ? subject : '';
    let earlier = '';
    return line.text
      .split(/[。；;]/)
      .filter(text => text.trim())
      .flatMap(sentence => {
        const label = LABEL.exec(earlier)?.[1];
        earlier = sentence;
        const above = [...titles, column >= 0 ? undefined : subject, label].filter(title => title !== undefined);
        return sentence.split(' | ').map(text => {
          const drug =
            drugs.get(line) || ofRow || around.map(other => drugs.get(other)).findLast(Boolean) || titles.at(-1) || '';
          if (column < 0 && (DOSE.test(text) || OPENS_WITH_DRUG.test(signed(text)))) drugs.set(line, text);
          return { text: text.trim(), titles, subject, drug, above };
        });
      });
  });
}

/** Tells of a drug whether it, or one of its class, has a dose per kilogram in the answer. */
function dosedIn(answer: Said[]): (drug: string) => boolean {
  const dosed = answer
    .filter(({ text }) => DOSE.test(text))
    .flatMap(({ text, titles, drug }) => [...titles, namesSome(text) ? '' : drug, text])
    .join();
  const dosedDrugs = drugsIn(dosed);
  return drug =>
    dosed.includes(drug) ||
    drugsIn(drug).some(({ drugs, classes }) => dosedDrugs.some(other => isOneOf(other, [...drugs, ...classes])));
}

/**
 * What an answer itself says against giving the patient a drug. Its words don't tell surely enough which one a ban means: they
 * are quoted above the totals. A total is withheld elsewhere (`weightDoses`), as where the ban stands behind its dose.
 */
export function restrictionsIn(answer: string, ctx: SafetyContext, patient: PatientSpans): DoseNote[] {
  const isTheirState = patientStateMatcher(ctx);
  const mayBeTheirs = (clause: string) => {
    const found: People[] = [];
    withSigns(clause, found);
    const claims = claimsOf(found);
    return isTheirState(clause) || found.some(people => membershipOf([people], patient, claims) !== NO);
  };
  const isMeant = (text: string) =>
    addressToPatient(text, ctx)
      .split(/[，,（()）]/)
      .some(clause => mayBeTheirs(forbids(clause) ? clause : clause.replace(UP_TO_AMOUNT, '')));
  /** "孕妇用药", "透析" and "妊娠期禁用药物", but not "妊娠期肺炎" or "儿童发热". */
  const isAddress = (title: string) =>
    isMeant(title) &&
    (forbids(title) ||
      !/[一-龥]/.test(withSigns(addressToPatient(title, ctx), []).replace(NO_TOPIC, '')) ||
      (plain(title).length < 5 && isTheirState(title)));

  const sentences = saidIn(answer);
  const hasDose = dosedIn(sentences);

  const quotes = sentences.flatMap(({ text, subject, drug, above }, index) => {
    const ban = forbids(text) ? text : above.findLast(forbids);
    const whom = ban && (isMeant(text) ? text : above.findLast(isAddress));
    if (!whom) return [];
    const clause = text.split('，').find(clause => forbids(clause) && isMeant(clause)) ?? text;
    const place = text.indexOf(clause) + clause.search(BARS);
    const named = namesIn(around(text, place, MAX_QUOTE));

    // "妊娠期禁用药物" is quoted with each drug below it, and with nothing else.
    const next = sentences[index + 1];
    const isOver = next?.titles.includes(text) && (namesSome(next.text) || DOSE.test(next.text));
    if (named.length === 0 && (isOver || (ban !== text && whom !== text && !DOSE.test(text)))) return [];

    const inLongSentence = subject === undefined ? namesIn(text.slice(0, place)).at(-1) : undefined;
    const ofWhat = subject === undefined && named.length > 0 ? '' : (inLongSentence ?? plain(drug));
    const told = ofWhat || withoutOthers(text);
    const isOfOne = OPENS_WITH_ONE.test(signed(told)) || FORBIDS_DRUG.test(signed(told));
    if (isOfOne && !DOSE.test(text) && ![...named, ...namesIn(ofWhat)].some(hasDose)) return [];

    const context = [ofWhat, ...above.filter(title => title === ban || title === whom).map(plain)];
    const lead = [...new Set(context)]
      .filter(Boolean)
      .map(part => `${around(part, part.search(DOSE), MAX_CONTEXT)}：`)
      .join('');
    return lead + around(plain(text), place, MAX_QUOTE - lead.length);
  });
  return [...new Set(quotes)].slice(0, MAX_QUOTES).map(quote => localNote('warn', '原文限制', quote));
}
