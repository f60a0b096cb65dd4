import type { AnswerSource, DoseNote, PatientBlock, SafetyContext, ToolRun } from '#/agents/client/records';
import type { AgentDef } from '#/agents/registry/types';
import { storage } from '#/platform/storage';

const MAX_TURNS = 20;

/** One question and its answer in an agent's conversation. */
export type AgentTurn = {
  /** When the question was sent, in milliseconds; unique within the conversation, which it orders. */
  id: number;
  /** The question as typed. */
  q: string;
  /** The answer's Markdown so far. */
  a: string;
  sources: readonly AnswerSource[];
  /** Empty until the service says how it answers; "local" for an answer composed on the phone. */
  mode: string;
  notice: string;
  /** The service cut the answer short. */
  truncated?: boolean;
  /** The answer has ended, well or not. */
  done: boolean;
  /** The answer broke off and can be continued. */
  cut?: boolean;
  error?: string;
  tools: ToolRun | null;
  /** The context sentence shown above the question. */
  prefix: string;
  withCard: boolean;
  params?: PatientBlock['params'];
  /** Critical-value warnings. */
  alerts?: readonly string[];
  safety?: SafetyContext;
  /** How many pieces of personal data were hidden from the question. */
  phi?: number;
  siteDose?: readonly DoseNote[];
  /** The workbench patient whom the question is about. */
  pid?: string;
  /** The turn was added to the knowledge base, or was there already. */
  kb?: 'ok' | 'dup';
  kbId?: number;
  /** The knowledge item shows the full answer. */
  kbFull?: boolean;
};

const turnsKey = (agent: AgentDef) => `qv.agent.${agent.id}.chat.v1`;

const lastDone = (turns: readonly AgentTurn[]) => turns.filter(turn => turn.done).slice(-MAX_TURNS);

export async function loadTurns(agent: AgentDef): Promise<AgentTurn[]> {
  try {
    return lastDone(JSON.parse((await storage.get(turnsKey(agent))) ?? '[]'));
  } catch {
    return [];
  }
}

/** Stores the finished turns only; see `freezeTurns` for one that is still being answered. */
export async function saveTurns(agent: AgentDef, turns: readonly AgentTurn[]): Promise<void> {
  await storage.set(turnsKey(agent), JSON.stringify(lastDone(turns))).catch(() => {});
}

/** The turns as they stand when the app or the screen goes away in the middle of an answer. */
export function freezeTurns(turns: readonly AgentTurn[]): AgentTurn[] {
  return turns.map(turn => {
    if (turn.done) return turn;
    return turn.a
      ? { ...turn, done: true, cut: true, error: '回答被中断。可以点「继续回答」接着往下写。' }
      : { ...turn, done: true, error: '回答被中断，请点「重新回答」。' };
  });
}
