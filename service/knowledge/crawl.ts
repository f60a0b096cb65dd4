import { AGENTS } from '#/core/agents/registry/registry';
import { TOPICS } from '../feed/topics';
import { addItem, storedItems } from './knowledgeBase';

export type CrawlSource = { id: number; name: string; url: string; kind: string; enabled: boolean };

/** For each agent: whether its literature search is on, and the websites to which it subscribes. */
export const crawlStates = new Map(
  AGENTS.map(({ id }, index) => [id, { enabled: index % 4 !== 3, sources: [] as CrawlSource[] }]),
);

let lastSourceId = 0;

export function addSource(agent: string, name: string, url: string) {
  const { hostname, pathname } = new URL(url);
  const kind = /rss|feed|\.xml$/i.test(pathname) ? 'rss' : 'web';
  crawlStates.get(agent)?.sources.push({ id: ++lastSourceId, name: name || hostname, url, kind, enabled: true });
}

/** Imitates a search: adds a sample article to the review queue, from the given website or from the literature. */
export function addCrawledItem(agent: string, source?: CrawlSource) {
  const topics = TOPICS.map(([subject, _english, agentId, question]) => ({ subject, agentId, question })).filter(
    ({ agentId }) => agentId === agent,
  );
  const { subject = '临床实践', question = '怎样落实指南的建议' } = topics[storedItems().length % topics.length] ?? {};
  const summary = `演示服务编写的示例，不对应真实的研究。讨论的问题是：${question}。`;
  addItem({
    agent,
    kind: source ? 'article' : 'paper',
    title: `${subject}：${source ? '一篇专家述评' : '一项回顾性队列研究'}（示例）`,
    summary,
    sourceType: source ? 'rss' : 'pubmed',
    sourceName: source?.name ?? '演示期刊',
    ...(source && {
      content: [
        { t: 'p', text: summary },
        { t: 'img', src: '/pictures/shock-steps.svg' },
      ],
    }),
  });
}

for (const [agent, { enabled, sources }] of crawlStates) {
  addSource(agent, '演示期刊', `https://example.com/${agent}/rss.xml`);
  if (enabled) addCrawledItem(agent);
  addCrawledItem(agent, sources[0]);
}
