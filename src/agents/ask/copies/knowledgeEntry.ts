import type { agentApi } from '#/core/agents/client/agentApi';
import { scrub } from '#/core/text/scrubber';
import { answerToBlocks, plainSummary, type Source } from './plainAnswer';

type AgentApi = ReturnType<typeof agentApi>;

/** The knowledge item that was made of a question; the service titles it by the question as it was sent, scrubbed. */
export async function findQaId(api: Pick<AgentApi, 'search'>, question: string): Promise<number | null> {
  const asked = scrub(question).trim();
  const title = asked.length > 80 ? `${asked.slice(0, 77)}…` : asked;
  const { items } = await api.search({ q: title.replace(/…$/, '').slice(0, 60) });
  return items.find(item => item.sourceType === 'qa' && item.title === title)?.id ?? null;
}

/** Writes the whole answer into its knowledge item, where the service has kept only a part of it. */
export async function showFullAnswer(
  api: Pick<AgentApi, 'knowledge' | 'saveKnowledge'>,
  id: number | string,
  turn: { a: string; sources?: readonly Source[] },
): Promise<'full' | 'noedit'> {
  const reply = await api.knowledge(id);
  if (!reply) return 'noedit';
  const { title, answer, content = [] } = reply.item;
  const nearlyWhole = typeof answer === 'string' && 10 * answer.length >= 9 * turn.a.trim().length;
  if (nearlyWhole || content.some(block => block.t === 'p' && block.text)) return 'full';
  if (!reply.canEdit) return 'noedit';
  await api.saveKnowledge(id, {
    title,
    summary: scrub(plainSummary(turn.a)),
    keyPoints: [],
    content: answerToBlocks(turn.a, turn.sources).map(block => ({ ...block, text: scrub(block.text) })),
  });
  return 'full';
}
