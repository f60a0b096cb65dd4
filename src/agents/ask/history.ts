import { isWorkflowQuestion } from '#/agents/ask/question/readQuestion';
import type { AskRequest } from '#/core/agents/client/records';
import { staleTimePrefix } from '#/workbench/patients/valueTimes';
import { wasStopped } from './turnSteps';
import { type AgentTurn, isRecentTurn, namelessTurn, subjectKeyOf } from './turns';

const MAX_TURNS = 3;
const MAX_ANSWER_LENGTH = 1500;

const wasAnsweredByService = ({ a, mode }: AgentTurn) => a && mode !== 'local';

const withoutBed = ({ q }: AgentTurn) => q.replace(/\s|\d+床/g, '');
const withoutNumbers = ({ q }: AgentTurn) => q.replace(/[\s\d.]/g, '');

/** True if the next question corrects the stopped one: it has the same words, but another bed or other numbers. */
function corrects(next: AgentTurn, stopped: AgentTurn): boolean {
  // An old question that is asked again is no correction.
  if (next.again) return false;
  const isSameSubject = subjectKeyOf(next) === subjectKeyOf(stopped);
  const containsStoppedQuestion = withoutBed(next).includes(withoutBed(stopped));
  const differsOnlyInNumbers = withoutNumbers(next) === withoutNumbers(stopped);
  return containsStoppedQuestion || (isSameSubject && differsOnlyInNumbers);
}

/**
 * True if the doctor stopped a question and then sent a corrected one. The correction is the next question that got an
 * answer. If there is none yet, the correction may be `lastTurn`, whose answer is still to come.
 */
export const wasReplacedByCorrection = (turn: AgentTurn, turns: readonly AgentTurn[], lastTurn: AgentTurn): boolean =>
  wasStopped(turn) && corrects(turns.find(later => later.id > turn.id && later.a) ?? lastTurn, turn);

/**
 * Returns the earlier questions and answers that are sent with a question: the last three about the same person and the
 * same examination. For an off-ward person, they must be recent. Withdrawn and unanswered questions are left out.
 */
export function historyBefore(next: AgentTurn, turns: readonly AgentTurn[], now = Date.now()): AskRequest['history'] {
  if (next.topic) return [];
  const earlierTurns = turns.filter(turn => turn.id < next.id);
  const isAboutSamePerson = (turn: AgentTurn) =>
    subjectKeyOf(turn) === subjectKeyOf(next) && (next.pid || isRecentTurn(turn, next.id));
  // Earlier questions about an article are also sent, but only those after the last question about a person.
  const lastIndexAboutPerson = earlierTurns.findLastIndex(({ topic: isAboutNoPatient }) => !isAboutNoPatient);
  const relatedTurns = earlierTurns.filter((turn, index) =>
    turn.topic ? index > lastIndexAboutPerson : isAboutSamePerson(turn),
  );
  const examinationStart = [...relatedTurns, next].findLastIndex(({ q }) => isWorkflowQuestion(q));
  const turnsOfSameExamination = relatedTurns.slice(Math.max(examinationStart, 0));
  return turnsOfSameExamination
    .filter(wasAnsweredByService)
    .filter(turn => !wasReplacedByCorrection(turn, earlierTurns, next))
    .slice(-MAX_TURNS)
    .map(namelessTurn)
    .map(({ id, pid, q, a }) => ({
      q: (pid ? staleTimePrefix(id, now) : '') + q,
      a: a.slice(0, MAX_ANSWER_LENGTH),
    }));
}
