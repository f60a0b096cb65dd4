import { useState, useSyncExternalStore } from 'react';
import { followContext } from '#/agents/ask/context/contextLine';
import { beginBeside } from '#/agents/ask/context/situationFor';
import { type Take, whoseValues } from '#/agents/ask/context/whoseValues';
import { conversationWith } from '#/agents/ask/conversation';
import { type AgentTurn, storedTurns } from '#/agents/ask/turns';
import type { Asking } from '#/agents/ask/useAsking';
import { deskSince } from '#/agents/desk/typedSince';
import { usePatientDesk } from '#/agents/desk/usePatientDesk';
import type { Subject } from '#/core/agents/profile/subject';
import { useBedsideCard } from '#/core/agents/profile/useBedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { whileSame } from '#/core/state/remembered';
import type { WardPatient } from '#/workbench/patients/patient';

/**
 * All that was typed at an agent about one person. For somebody new, nobody's desk is shown as it stands `since` then,
 * and their case begins with the first thing that is typed.
 */
function useTyped(subject: Subject, since = 0) {
  const desk = usePatientDesk(subject);
  const { clearedAt = 0, setValues, setOnset, setSafety } = desk;
  const begins = since > clearedAt;
  const { cardReady, card, setCard } = useBedsideCard(subject, subject.pid ? undefined : Math.max(since, clearedAt));
  const ready = desk.ready && cardReady;
  if (!begins) return { desk, card, setCard, ready };
  const first =
    <Edit extends unknown[], Told>(change: (...edit: Edit) => Told) =>
    (...edit: Edit) => {
      beginBeside(subject.agent, since);
      return change(...edit);
    };
  const changes = { setValues: first(setValues), setOnset: first(setOnset), setSafety: first(setSafety) };
  return { desk: { ...desk, ...deskSince(desk, since), ...changes }, card, setCard: first(setCard), ready };
}

/**
 * Whose desk stands above the question being typed: null for that of the ward's current patient, else since when nobody's
 * counts at least. Where this question alone is about somebody else, that is since it was begun.
 */
function useSubject(agent: AgentDef, { draft, chosen }: Asking, active: WardPatient | null): number | null {
  const conversation = conversationWith(agent);
  // By a number that is half typed a patient seems another one, and the desk would leave the doctor's hand.
  const [whoseNow] = useState(() =>
    whileSame(
      (
        question: string,
        turns: readonly AgentTurn[],
        take: Take | undefined,
        begunAt: number,
        _isNext: boolean,
        _id?: string,
      ) => whoseValues(agent, question, turns, take, begunAt),
    ),
  );
  // A key is drawn first.
  const settled = { subscribe: (tell: () => void) => draft.subscribe(() => void setTimeout(tell)) };
  return useSyncExternalStore(followContext(agent, undefined, settled, conversation), () => {
    const question = draft.get();
    const { take, begunAt = 0 } = chosen(question);
    const { loaded, turns } = conversation.get();
    const asked = loaded ? turns : storedTurns(agent);
    const isNext = whoseValues(agent, '', asked, take).patient !== null;
    if (!question) return isNext ? null : 0;
    const { patient, since = 0 } = whoseNow(question, asked, take, begunAt, isNext, active?.id);
    if (patient) return null;
    return take ? 0 : Math.min(since, begunAt);
  });
}

/** The desk and the bedside card of the person whom the question being typed is about, and nobody's for what needs them. */
export function useWhoseDesk(agent: AgentDef, asking: Asking, active: WardPatient | null) {
  const begun = useSubject(agent, asking, active);
  const patient = begun === null ? active : null;
  const since = begun ?? 0;
  // Both stay open: a question sent right after a change of the tick would otherwise find the other still loading.
  const nobodys = useTyped({ agent }, since);
  const patients = useTyped({ agent, pid: active?.id });
  return { patient, since, nobodys, typed: patient ? patients : nobodys, ready: nobodys.ready && patients.ready };
}
