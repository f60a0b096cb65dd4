import { type AgentTurn, isAboutSubject } from '#/agents/ask/turns';
import type { ContextChoice } from '#/agents/ask/useQuestionDraft';
import { deskStore } from '#/agents/desk/deskStore';
import { cardStore } from '#/core/agents/profile/bedsideCard';
import { subjectId } from '#/core/agents/profile/subject';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinNonEmpty, joinWithDots } from '#/core/text/joinTexts';
import { workbench } from '#/workbench/document/workbench';
import { currentPatient } from '#/workbench/document/workbenchDoc';
import { patientLabel, shortLabel } from '#/workbench/patients/patientLabel';
import { lastOffWardEntryAt } from './contextInputs';
import { type AskedQuestion, offWardSummarySince } from './questionContext';
import { subjectOfQuestion } from './subjectOfQuestion';

/** The links at the end of the line above the question box. A tap on a link decides whose values are sent. */
export const CONTEXT_LINE_LINKS = {
  add: { label: '带上', choice: { subject: 'currentPatient' } },
  remove: { label: '去掉', choice: { subject: 'newPerson' } },
  /** Shown while the typed question seems to be about a new patient. Sends the previous patient's values with it. */
  restore: { label: '取回', choice: { subject: 'atDesk' } },
  /** Brings back and sends the previous patient's values, which were hidden when the doctor asked about a new one. */
  resume: { label: '取回', choice: { subject: 'atDesk' } },
} as const satisfies Readonly<Record<string, { label: string; choice: ContextChoice }>>;

type LineLink = keyof typeof CONTEXT_LINE_LINKS;

/**
 * The texts of the line above the question box:
 * - `ticked`: the current patient's record is sent. The doctor can remove the tick.
 * - `notSent`: the current patient's record is not sent.
 * - `sent`: values of a person without a patient record are sent.
 * - `previous`: values of the previous person without a patient record are not sent.
 */
type LineKind = 'ticked' | 'notSent' | 'sent' | 'previous';

const encodeLine = (kind: LineKind, text: string, ...links: (LineLink | '')[]) =>
  `${kind}|${joinNonEmpty(' ', links)}|${text}`;

export function parseContextLine(line: string) {
  const [kind, links = '', ...text] = line.split('|');
  return { kind: kind as LineKind | '', links: links.split(' ').filter(Boolean) as LineLink[], text: text.join('|') };
}

type Subscribable = { subscribe: (listener: () => void) => () => void };

/** Returns a function that subscribes to everything that can change the line above the question box. */
export function contextSubscriber(
  agent: AgentDef,
  pid: string | undefined,
  draft: Subscribable,
  conversation: Subscribable,
): Subscribable['subscribe'] {
  const subjects = [{ agent }, ...(pid ? [{ agent, pid }] : [])];
  const sources = [
    draft,
    conversation,
    workbench.document,
    ...subjects.flatMap(subject => [deskStore(subject), cardStore(subjectId(subject))]),
  ];
  return listener => {
    const unsubscribers = sources.map(({ subscribe }) => subscribe(listener));
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  };
}

/** Splits a summary at its commas, but not within brackets: "肌酐 90 µmol/L（eGFR 85，CrCl 70 mL/min）" is one fact. */
const factsIn = (summary: string) => summary.split(/，(?![^（]*）)/).filter(Boolean);

/** Returns the facts of `summary` that are missing in `otherSummary`. Estimates in brackets are not compared. */
const factsNotIn = (otherSummary: string, summary: string) =>
  factsIn(summary)
    .filter(fact => !factsIn(otherSummary).some(otherFact => fact.startsWith(otherFact)))
    .join('，');

/** Writes "过敏：青霉素" (allergy: penicillin) as "青霉素过敏" (penicillin allergy). */
const withShortAllergies = (summary: string) => summary.replace(/过敏：([^，]+)/, '$1过敏');

/** Returns the line that says whose values are sent. It is a string, because a new object would always be redrawn. */
export function encodedContextLine(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  asked: AskedQuestion & ContextChoice,
): string {
  const { question, attach, subject: choice, begunAt } = asked;
  const doc = workbench.document.get();
  const current = currentPatient(doc);
  const { patient, episodeStart } = subjectOfQuestion(agent, question, turns, choice, begunAt);
  if (patient) return encodeLine('ticked', `带上在管患者 ${joinWithDots(patientLabel(patient), patient.dx.trim())}`);

  const summarySince = (since?: number) => withShortAllergies(offWardSummarySince(agent, attach, since));
  const ownSummary = summarySince(episodeStart);
  const sentText = ownSummary && `已带：${ownSummary}`;
  if (current) {
    const notSentText = `未带 ${shortLabel(current, doc.patients, '在管患者')}`;
    const isBecauseOfQuestion = !choice && subjectOfQuestion(agent, '', turns).patient !== null;
    const reason = isBecauseOfQuestion ? '（问的像是另一位患者）' : '';
    return encodeLine('notSent', joinNonEmpty('，', [notSentText + reason, sentText]), 'add');
  }

  const desk = deskStore({ agent }).get();
  const hasEpisodeBegun = episodeStart === desk.episodeStart;
  const previousStart = hasEpisodeBegun ? desk.previousEpisodeStart : (desk.episodeStart ?? 0);
  const wasAskedAbout = (start?: number) => turns.some(turn => isAboutSubject(turn, start));
  // The previous person's values can be brought back if nothing new was typed. They can also be brought back before the
  // first question with new values, because these may only be corrections.
  const isNothingTyped = lastOffWardEntryAt(agent) < (episodeStart ?? 0);
  const mayBeCorrection = wasAskedAbout(previousStart || undefined) && !wasAskedAbout(episodeStart);
  const isPreviousKept = previousStart !== undefined && (isNothingTyped || mayBeCorrection);
  const previousSummary = isPreviousKept ? factsNotIn(ownSummary, summarySince(previousStart || undefined)) : '';

  const text = joinNonEmpty('；', [sentText, previousSummary && `没带上一位患者的：${previousSummary}`]);
  const linkToPrevious = previousSummary && (hasEpisodeBegun ? 'resume' : 'restore');
  if (previousSummary && (isNothingTyped || !sentText)) return encodeLine('previous', text, linkToPrevious);
  return text && encodeLine('sent', text, 'remove', linkToPrevious);
}
