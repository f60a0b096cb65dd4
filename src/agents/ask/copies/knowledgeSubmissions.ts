import { type AgentTurn, type KnowledgeMarks, namelessTurn } from '#/agents/ask/turns';
import { agentApi } from '#/core/agents/client/agentApi';
import type { SubmitReply } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { rememberMine } from '#/square/hub/myKnowledge';
import { findQaId, showFullAnswer } from './knowledgeEntry';
import { namelessWithDoseWarning } from './textsForPublication';

/** Stores with a question whether its answer was added to the knowledge base, and whether it is complete there. */
type MarkTurn = (turn: AgentTurn, marks: KnowledgeMarks) => void;

const findItemId = async (agent: AgentDef, q: string, knownId?: number) => knownId ?? findQaId(agentApi(agent), q);

/** Adds what is missing of an answer in its knowledge article. Resolves to true if the whole answer is there now. */
async function completeItemIfShortened(
  agent: AgentDef,
  turn: AgentTurn,
  kbId: number,
  mark: MarkTurn,
): Promise<boolean> {
  const kbFull = (await showFullAnswer(agentApi(agent), kbId, namelessWithDoseWarning(turn))) === 'full';
  mark(turn, { kbId, kbFull });
  return kbFull;
}

/** Adds an answer to the agent's knowledge base. Returns a message for the doctor. */
export async function submitAnswer(agent: AgentDef, turn: AgentTurn, mark: MarkTurn): Promise<string> {
  const { q, a, sources } = namelessWithDoseWarning(turn);
  const reply = await agentApi(agent).submitQa(
    q,
    a,
    sources.flatMap(({ id }) => id || []),
  );
  mark(turn, { kb: reply.duplicate ? 'dup' : 'ok' });
  let isItemComplete = false;
  try {
    const id = await findItemId(agent, q, reply.id);
    if (id) {
      void rememberMine({ id, title: q.slice(0, 80), agent: agent.id, kind: 'qa' });
      isItemComplete = await completeItemIfShortened(agent, turn, id, mark);
    }
  } catch {
    // `completeShortenedItems` tries again when the conversation is opened next time.
  }
  const completeness = isItemComplete ? '，条目里显示完整回答' : '';
  return reply.duplicate
    ? `已在知识库中${completeness}`
    : `已提交知识库${completeness}，审核通过后所有${agent.copy.audience}都能查到`;
}

/** Completes the knowledge articles made from these answers if the service has stored only a part of an answer. */
export async function completeShortenedItems(
  agent: AgentDef,
  turns: readonly AgentTurn[],
  mark: MarkTurn,
): Promise<void> {
  const incomplete = turns.filter(({ kb: isSubmitted, kbFull: isWhole, q, a }) => isSubmitted && !isWhole && q && a);
  for (const turn of incomplete) {
    await findItemId(agent, namelessTurn(turn).q, turn.kbId)
      .then(id => (id ? completeItemIfShortened(agent, turn, id, mark) : false))
      .catch(() => {});
  }
}

/** Adds an article to the knowledge base by its address, and lists it among the doctor's own submissions. */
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
