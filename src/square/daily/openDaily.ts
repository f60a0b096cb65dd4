import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { openItem } from '#/square/article/openItem';
import type { DailyItem } from './dailyItem';

const UNTITLED = '每日知识点';
const UNTITLED_SOURCE = '原始知识点';

/** Opens the AI's full daily teaching note: the phone's copy, else a page of the site, else a knowledge article. */
export function openNote(note: DailyItem) {
  if (note.content) router.push({ pathname: '/daily/[id]', params: { id: note.id } });
  else if (note.path) openNotePage(note);
  else if (note.knowledgeId) openItem({ id: note.knowledgeId, title: note.title }, note.agentId);
}

export function openNotePage({ path, title }: DailyItem) {
  router.push(viewerRoute(path, title || UNTITLED));
}

export const hasSource = ({ sourceKbId, sourcePath }: DailyItem) => Boolean(sourceKbId || sourcePath);

/** Opens the knowledge article from which the AI wrote its daily teaching note. */
export function openSource({ sourceKbId, sourcePath, sourceTitle, agentId }: DailyItem) {
  const title = sourceTitle || UNTITLED_SOURCE;
  if (sourceKbId) openItem({ id: sourceKbId, title }, agentId);
  else router.push(viewerRoute(sourcePath, title));
}
