import type { WardPatient } from '#/workbench/patients/patient';
import { withChildNamed } from './calledIn';
import { asHerself, type Described, describedIn } from './describedIn';
import type { Description } from './description';
import { withPlainNumbers } from './plainNumbers';
import { type Told, toldIn } from './toldValues';

/** What a question says: whom it is about, and what it tells of them. */
export type QuestionRead = { who: Described; told: Told };

const NOTHING_TOLD: Told = { params: {}, unclear: [], alerting: {}, allergies: [] };

/** A creatinine that is told as a change speaks for nobody else. */
const CHANGED = /[升降涨掉][到至高低]|复查|→|->|变[成为]|[又也]/;

/** An imaging workflow's question. It begins another examination, and the doctor has said whose. */
export const isWorkflow = (question: string): boolean => question.startsWith('【工作流·');

/** Two people in one question: nothing in it is said of one alone. */
export const isOfSeveral = ({ called = [] }: Description): boolean => called.length > 1;

/** To a paediatrician "8个月发烧" begins with an age, and "3个月疗程" doesn't. */
const INFANT_FIRST =
  /^((?:.{0,5}个)?\s*(?:小儿|[男女]性?)?[，,\s]*[\d一二两三四五六七八九十]+\s*)个[多半]?月(?!来|余|[一1]次|瘦了|的?疗程|(?:激素)?减|[没未]?再?(?:复[查诊发]|随访)|[没未]再?发作)/;

/** Each key asks for all of a conversation's questions and adds the one being typed: more than a night has. */
const MOST_KEPT = 500;
const kept = new Map<string, QuestionRead>();
let keptFor: readonly WardPatient[] | undefined;

/** Reads each once for the ward as it is: several ask about the same one at every key. */
export function readQuestion(question: string, ward: readonly WardPatient[], agentId: string): QuestionRead {
  if (keptFor !== ward) kept.clear();
  keptFor = ward;
  const key = `${agentId} ${question}`;
  const read = kept.get(key) ?? reading(question, ward, agentId);
  // The one that was asked for last goes last.
  kept.delete(key);
  kept.set(key, read);
  if (kept.size > MOST_KEPT) kept.delete(kept.keys().next().value!);
  return read;
}

function reading(typed: string, ward: readonly WardPatient[], agentId: string): QuestionRead {
  if (isWorkflow(typed)) return { who: { introduces: false }, told: NOTHING_TOLD };
  const question = withChildNamed(withPlainNumbers(typed), ward);
  const who = describedIn(agentId === 'peds' ? question.replace(INFANT_FIRST, '$1月龄') : question, ward);
  if (isOfSeveral(who)) return { who, told: NOTHING_TOLD };
  const told = toldIn(who.isMother ? asHerself(question) : question);
  if (CHANGED.test(question)) return { who, told };
  const { cr } = told.params;
  return { who: { ...who, cr: cr === undefined ? [] : [Number(cr)], allergy: told.allergies }, told };
}
