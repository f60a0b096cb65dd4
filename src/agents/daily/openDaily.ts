import { type Href, router } from 'expo-router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import type { DailyItem } from './dailyItem';

const UNTITLED = '每日知识点';
const UNTITLED_SOURCE = '原始知识点';

const knowledge = (id: string, agent: string, title: string): Href => ({
  pathname: '/kb/[id]',
  params: { id, agent, title },
});

/** Opens the full note where the card has it: on the phone, on the site, or in the knowledge base. */
export function openNote({ id, content, path, title, knowledgeId, agentId }: DailyItem) {
  if (content) router.push({ pathname: '/daily/[id]', params: { id } });
  else if (path) router.push(viewerRoute(path, title || UNTITLED));
  else if (knowledgeId) router.push(knowledge(knowledgeId, agentId, title));
}

export function openNotePage({ path, title }: DailyItem) {
  router.push(viewerRoute(path, title || UNTITLED));
}

export const hasSource = ({ sourceKbId, sourcePath }: DailyItem) => Boolean(sourceKbId || sourcePath);

/** Opens the knowledge item that the note was written from. */
export function openSource({ sourceKbId, sourcePath, sourceTitle, agentId }: DailyItem) {
  const title = sourceTitle || UNTITLED_SOURCE;
  router.push(sourceKbId ? knowledge(sourceKbId, agentId, title) : viewerRoute(sourcePath, title));
}
