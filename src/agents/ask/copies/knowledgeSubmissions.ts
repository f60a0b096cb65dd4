import { type AgentTurn, type KnowledgeMarks, namelessTurn } from '#/agents/ask/turns';
import { agentApi } from '#/core/agents/client/agentApi';
import type { SubmitReply } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { rememberMine } from '#/square/hub/myKnowledge';
import { findQaId, showFullAnswer } from './knowledgeEntry';
import { namelessWithDoseWarning } from './textsForPublication';

type Mark = (turn: AgentTurn, marks: KnowledgeMarks) => void;

const itemIdOf = async (agent: AgentDef, q: string, known?: number) => known ?? findQaId(agentApi(agent), q);

async function fillItem(agent: AgentDef, turn: AgentTurn, kbId: number, mark: Mark): Promise<boolean> {
  const kbFull = (await showFullAnswer(agentApi(agent), kbId, namelessWithDoseWarning(turn))) === 'full';
  mark(turn, { kbId, kbFull });
  return kbFull;
}

/** Adds an answer to the agent's knowledge base; gives what to tell the doctor. */
export async function submitAnswer(agent: AgentDef, turn: AgentTurn, mark: Mark): Promise<string> {
  const { q, a, sources } = namelessWithDoseWarning(turn);
  const reply = await agentApi(agent).submitQa(
    q,
    a,
    sources.flatMap(({ id }) => id || []),
  );
  mark(turn, { kb: reply.duplicate ? 'dup' : 'ok' });
  let full = false;
  try {
    const id = await itemIdOf(agent, q, reply.id);
    if (id) {
      void rememberMine({ id, title: q.slice(0, 80), agent: agent.id, kind: 'qa' });
      full = await fillItem(agent, turn, id, mark);
    }
  } catch {
    // The answer is in; `completeSubmittedItems` makes up for the rest.
  }
  const shown = full ? '，条目里显示完整回答' : '';
  return reply.duplicate
    ? `已在知识库中${shown}`
    : `已提交知识库${shown}，审核通过后所有${agent.copy.audience}都能查到`;
}

/** Sees to it that the answers added earlier show in full in their items. */
export async function completeSubmittedItems(agent: AgentDef, turns: readonly AgentTurn[], mark: Mark): Promise<void> {
  for (const turn of turns.filter(({ kb, kbFull, q, a }) => kb && !kbFull && q && a)) {
    await itemIdOf(agent, namelessTurn(turn).q, turn.kbId)
      .then(id => (id ? fillItem(agent, turn, id, mark) : false))
      .catch(() => {});
  }
}

/** Adds an article by its address and counts it among the doctor's own, also when the screen has closed by then. */
export async function submitLink(
  agent: AgentDef,
  url: string,
  note: string,
  onProgress: (message: string) => void,
): Promise<SubmitReply> {
  if (!/^https?:\/\/\S/i.test(url)) throw new Error('请粘贴以 http(s):// 开头的文章链接');
  const reply = await agentApi(agent).submit(url, note, onProgress);
  const { id, title, duplicate } = reply;
  if (id && !duplicate) await rememberMine({ id, title: title || url, agent: agent.id, kind: 'link' });
  return reply;
}
