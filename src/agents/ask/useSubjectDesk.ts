import { useState, useSyncExternalStore } from 'react';
import { contextSubscriber } from '#/agents/ask/context/contextLine';
import { ensureEpisodeSince } from '#/agents/ask/context/questionContext';
import { type SubjectChoice, subjectOfQuestion } from '#/agents/ask/context/subjectOfQuestion';
import { deskEntriesSince } from '#/agents/desk/deskEntriesSince';
import { usePatientDesk } from '#/agents/desk/usePatientDesk';
import type { Subject } from '#/core/agents/profile/subject';
import { useBedsideCard } from '#/core/agents/profile/useBedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { memoizeLast } from '#/core/state/remembered';
import type { WardPatient } from '#/workbench/patients/patient';
import { conversationWith } from './conversation';
import { type AgentTurn, storedTurns } from './turns';
import type { QuestionDraft } from './useQuestionDraft';

/**
 * All that was typed at an agent about one person. For somebody new, nobody's desk is shown as it stands `episodeStart` then,
 * and their case begins with the first thing that is typed.
 */
function useTyped(subject: Subject, since = 0) {
  const desk = usePatientDesk(subject);
  const { episodeStart = 0, setValues, setOnset, setSafety } = desk;
  const begins = since > episodeStart;
  const { cardReady, card, setCard } = useBedsideCard(subject, subject.pid ? undefined : Math.max(since, episodeStart));
  const ready = desk.ready && cardReady;
  if (!begins) return { desk, card, setCard, ready };
  const first =
    <Edit extends unknown[], Told>(change: (...edit: Edit) => Told) =>
    (...edit: Edit) => {
      ensureEpisodeSince(subject.agent, since);
      return change(...edit);
    };
  const changes = { setValues: first(setValues), setOnset: first(setOnset), setSafety: first(setSafety) };
  return { desk: { ...desk, ...deskEntriesSince(desk, since), ...changes }, card, setCard: first(setCard), ready };
}

/**
 * Whose desk stands above the question being typed: null for that of the ward's current patient, else since when nobody's
 * counts at least. Where this question alone is about somebody else, that is since it was begun.
 */
function useSubject(agent: AgentDef, { draft, chosen }: QuestionDraft, current: WardPatient | null): number | null {
  const conversation = conversationWith(agent);
  // By a number that is half typed a patient seems another one, and the desk would leave the doctor's hand.
  const [whoseNow] = useState(() =>
    memoizeLast(
      (
        question: string,
        turns: readonly AgentTurn[],
        choice: SubjectChoice | undefined,
        begunAt: number,
        _isNext: boolean,
        _id?: string,
      ) => subjectOfQuestion(agent, question, turns, choice, begunAt),
    ),
  );
  // A key is drawn first.
  const settled = { subscribe: (tell: () => void) => draft.subscribe(() => void setTimeout(tell)) };
  return useSyncExternalStore(contextSubscriber(agent, undefined, settled, conversation), () => {
    const question = draft.get();
    const { subject, begunAt = 0 } = chosen(question);
    const { loaded, turns } = conversation.get();
    const asked = loaded ? turns : storedTurns(agent);
    const isNext = subjectOfQuestion(agent, '', asked, subject).patient !== null;
    if (!question) return isNext ? null : 0;
    const { patient, episodeStart = 0 } = whoseNow(question, asked, subject, begunAt, isNext, current?.id);
    if (patient) return null;
    return subject ? 0 : Math.min(episodeStart, begunAt);
  });
}

/** The desk and the bedside card of the person whom the question being typed is about, and nobody's for what needs them. */
export function useSubjectDesk(agent: AgentDef, asking: QuestionDraft, current: WardPatient | null) {
  const begun = useSubject(agent, asking, current);
  const patient = begun === null ? current : null;
  const since = begun ?? 0;
  // Both stay open: a question sent right after a change of the tick would otherwise find the other still loading.
  const nobodys = useTyped({ agent }, since);
  const patients = useTyped({ agent, pid: current?.id });
  return {
    patient,
    since,
    offWard: nobodys,
    typed: patient ? patients : nobodys,
    ready: nobodys.ready && patients.ready,
  };
}
