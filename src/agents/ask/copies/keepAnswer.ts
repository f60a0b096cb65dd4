import { archiveTurn } from '#/agents/archive/archive';
import { type AgentTurn, phaseOf } from '#/agents/ask/turns';
import { scoresFromTools } from '#/agents/desk/scoresFromTools';
import { scoreText } from '#/agents/deskForm/deskValues';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { localNote, mergeDoseNotes } from '#/bedside/doseCheck/doseNotes';
import type { DoseNote } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { remembered } from '#/core/state/remembered';
import { firstClauses } from '#/core/text/firstClauses';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { operations } from '#/workbench/document/workbench';
import { answerPlain } from './plainAnswer';
import { mentionsDrugOrDose } from './textsForPublication';
import { UNFINISHED, UNSENT } from './unfinished';

const NOT_AS_ASKED = localNote('avoided', '', '本机未按问题里写的年龄、体重、肾功能核对剂量');

/** What the phone has composed only quotes; it is no advice to be held against this patient. */
export const doseNotesOf = remembered((turn: AgentTurn): readonly DoseNote[] => {
  const { mode, siteDose, a, safety, person, otherDose } = turn;
  if (mode === 'local') return [];
  const notes = mergeDoseNotes(siteDose, doseCheck(a, safety, person, !otherDose));
  return otherDose && mentionsDrugOrDose(a) ? [...notes, NOT_AS_ASKED] : notes;
});

export const scoreTextsOf = ({ tools }: AgentTurn): string[] => scoresFromTools(tools).map(scoreText);

/** Copies an agent's answer into the archive and onto the timeline of the patient it was asked about. */
export function saveAnswerCopies(agent: AgentDef, turn: AgentTurn) {
  const { id, q, a, mode, pid, alerts } = turn;
  if (!a || mode === 'local') return;
  void archiveTurn(agent, turn, { doseNotes: doseNotesOf(turn), scores: scoreTextsOf(turn) });
  if (!pid) return;
  const start = firstClauses(answerPlain(a, turn.sources).replace(/\s+/g, ' ').trim(), 90);
  const ref = `${agent.id}:${id}`;
  void operations.logEvent({
    pid,
    kind: 'ask',
    key: `ask:${ref}`,
    ref,
    at: id,
    title: `${agent.name}：${firstClauses(q.trim().replace(/\s+/g, ' '), 50)}`,
    text: joinNonEmpty('\n', [phaseOf(turn) !== 'whole' && UNFINISHED, turn.unsent && UNSENT, start]),
    level: alerts?.length ? 'high' : undefined,
  });
}
