import type { agentApi } from '#/core/agents/client/agentApi';
import { scrub } from '#/core/text/scrubber';
import { answerToBlocks, plainSummary, type Source } from './plainAnswer';

type AgentApi = ReturnType<typeof agentApi>;

/** Finds the knowledge article made from a submitted answer. Its title is the question without personal data. */
export async function findQaId(api: Pick<AgentApi, 'search'>, question: string): Promise<number | null> {
  const sentQuestion = scrub(question).trim();
  const title = sentQuestion.length > 80 ? `${sentQuestion.slice(0, 77)}…` : sentQuestion;
  const { items } = await api.search({ q: title.replace(/…$/, '').slice(0, 60) });
  return items.find(item => item.sourceType === 'qa' && item.title === title)?.id ?? null;
}

/** If the service has stored only a part of a submitted answer, writes the whole answer into its knowledge article. */
export async function showFullAnswer(
  api: Pick<AgentApi, 'knowledge' | 'saveKnowledge'>,
  id: number | string,
  turn: { a: string; sources?: readonly Source[] },
): Promise<'full' | 'noedit'> {
  const reply = await api.knowledge(id);
  if (!reply) return 'noedit';
  const { title, answer: storedAnswer = '', content = [] } = reply.item;
  const wholeLength = turn.a.trim().length;
  const isAtMostOneTenthMissing = wholeLength - storedAnswer.length <= wholeLength / 10;
  const wasCompletedBefore = content.some(block => block.t === 'p' && block.text);
  if (isAtMostOneTenthMissing || wasCompletedBefore) return 'full';
  if (!reply.canEdit) return 'noedit';
  await api.saveKnowledge(id, {
    title,
    summary: scrub(plainSummary(turn.a)),
    keyPoints: [],
    content: answerToBlocks(turn.a, turn.sources).map(block => ({ ...block, text: scrub(block.text) })),
  });
  return 'full';
}
