import { archiveTurn } from '#/agents/archive/archive';
import { type AgentTurn, phaseOf } from '#/agents/ask/turns';
import { scoresFromTools } from '#/agents/desk/scoresFromTools';
import { scoreText } from '#/agents/deskForm/deskValues';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { localNote, mergeDoseNotes } from '#/bedside/doseCheck/doseNotes';
import type { DoseNote } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { memoizeByObject } from '#/core/state/memoize';
import { firstClauses } from '#/core/text/firstClauses';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { operations } from '#/workbench/document/workbench';
import { UNFINISHED, UNSENT } from './answerWarnings';
import { answerPlain } from './plainAnswer';
import { mentionsDrugOrDose } from './textsForPublication';

const MAX_EXCERPT_LENGTH = 90;
const MAX_TITLE_LENGTH = 50;

const NOT_CHECKED_AS_ASKED = localNote('avoided', '', '本机没有按问题里写的年龄、体重、肾功能核对剂量，请自行核对');

/** Returns the dose check's findings in an answer. Offline answers have none, because they only quote other texts. */
export const doseNotesOf = memoizeByObject((turn: AgentTurn): readonly DoseNote[] => {
  const { mode, siteDose, a, safety, person, otherDose } = turn;
  if (mode === 'local') return [];
  // A total dose, such as 10 mg/kg × 60 kg, can't be checked if the question gives another weight than the record.
  const areTotalsChecked = !otherDose;
  const notes = mergeDoseNotes(siteDose, doseCheck(a, safety, person, areTotalsChecked));
  return otherDose && mentionsDrugOrDose(a) ? [...notes, NOT_CHECKED_AS_ASKED] : notes;
});

export const scoreTextsOf = ({ tools }: AgentTurn): string[] => scoresFromTools(tools).map(scoreText);

/** Stores an agent's answer in the archive and, if it is about a ward patient, in the patient's timeline. */
export function saveAnswerCopies(agent: AgentDef, turn: AgentTurn) {
  const { id: askedAt, q, a, mode, pid, alerts } = turn;
  const isComposedByPhone = mode === 'local';
  if (!a || isComposedByPhone) return;
  void archiveTurn(agent, turn, { doseNotes: doseNotesOf(turn), scores: scoreTextsOf(turn) });
  if (!pid) return;
  const excerpt = firstClauses(answerPlain(a, turn.sources).replace(/\s+/g, ' ').trim(), MAX_EXCERPT_LENGTH);
  const ref = `${agent.id}:${askedAt}`;
  void operations.logEvent({
    pid,
    kind: 'ask',
    key: `ask:${ref}`,
    ref,
    at: askedAt,
    title: `${agent.name}：${firstClauses(q.trim().replace(/\s+/g, ' '), MAX_TITLE_LENGTH)}`,
    text: joinNonEmpty('\n', [phaseOf(turn) !== 'whole' && UNFINISHED, turn.unsent && UNSENT, excerpt]),
    level: alerts?.length ? 'high' : undefined,
  });
}
