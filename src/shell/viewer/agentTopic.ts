import { askWithoutPatient, openAgent } from '#/core/agents/openAgent';
import { getAgent, SLUG_AGENT } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { router } from '#/core/navigation/router';
import { firstChars } from '#/core/text/firstChars';

/** The topic that a page of the site sends with a question. The fields are unchecked, so each may contain anything. */
export type TopicInfo = { q?: unknown; title?: unknown; kind?: unknown; subs?: unknown };

const TOPIC_LENGTH = 120;

const textOf = (value: unknown) => (typeof value === 'string' ? value : '');

function topicOf(title: string, question: string): string {
  return firstChars(title || (/「([\s\S]+?)」/.exec(question)?.[1] ?? ''), TOPIC_LENGTH);
}

function topicParams({ id, tax }: AgentDef, topic: string, info: TopicInfo) {
  const kind = [...tax.kinds].find(([, label]) => label === info.kind)?.[0];
  const labels: unknown[] = Array.isArray(info.subs) ? info.subs : [];
  const subs = labels.flatMap(label => tax.subs.find(sub => sub.label === label)?.key ?? []).join(',');
  return { id, topic, ...(kind && { kind }), ...(subs && { subs }) };
}

/** Opens the agent whose name on the site is `slug`. Sends the page's topic, or the question if there is no topic. */
export function openAgentTopic(slug: string, info: TopicInfo) {
  const agent = getAgent(SLUG_AGENT.get(slug));
  if (!agent) return;
  const question = textOf(info.q);
  const topic = topicOf(textOf(info.title), question);
  if (topic) router.push({ pathname: '/agent/[id]', params: topicParams(agent, topic, info) });
  else if (question) askWithoutPatient(agent.id, question);
  else openAgent(agent.id);
}
