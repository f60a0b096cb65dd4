import { agentApi } from '#/core/agents/client/agentApi';
import { mdToPlain } from '#/core/agents/client/answerText';
import { NOT_ONLINE_TEXT } from '#/core/agents/client/call';
import { readContent } from '#/core/agents/client/readRecords';
import { type ContentBlock, isPicture } from '#/core/agents/client/records';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { ApiError } from '#/core/server/request';
import { asText, asTexts, fieldsOf } from '#/core/state/json';
import { hubStore } from '#/square/hub/hubStore';
import { offlineStore } from '#/square/offline/offlineStore';
import type { ArticleBlock } from './articleBlocks';
import { forgetWebArticle } from './webArticles';

const readItem = fieldsOf({
  title: asText,
  summary: asText,
  keyPoints: asTexts,
  sourceType: asText,
  sourceName: asText,
  url: asText,
  content: readContent,
  answer: asText,
});

export type FullItem = {
  item: ReturnType<typeof readItem>;
  canEdit: boolean;
  /** Set if the article comes from the phone. "stale" means that the site has a newer version. */
  offline?: 'fresh' | 'stale';
};

export async function loadOfflineItem(id: number): Promise<FullItem | null> {
  const copy = await offlineStore.cachedKbItem(id).catch(() => null);
  return copy && { item: readItem(copy.item), canEdit: false, offline: copy.stale ? 'stale' : 'fresh' };
}

/** Joins the article's texts, to compare two versions. Skips pictures, because an offline copy has other addresses. */
function textsOf({ item: { title, summary, keyPoints, content } }: FullItem): string {
  const paragraphs = content.map(block => (isPicture(block) ? '' : block.text));
  return JSON.stringify([title, summary, keyPoints, paragraphs]);
}

/** Stores an opened article for offline use. If the old copy differs, first asks the site for newer versions. */
export async function storeOfflineCopy(id: number, full: FullItem) {
  const copy = await loadOfflineItem(id);
  if (copy && textsOf(copy) !== textsOf(full)) await offlineStore.casSync(true).catch(() => {});
  await offlineStore.rememberKbItem(id);
}

/** True if the article was deleted. `NOT_ONLINE_TEXT` means instead that the site lacks the agent's service. */
const isItemGone = (failure: unknown) =>
  failure instanceof ApiError && failure.status === 404 && failure.message !== NOT_ONLINE_TEXT;

/** The texts that the service last sent for each opened article. */
const latestTexts = new Map<number, string>();

/** The cached web page of a changed article may still have the old text. */
function forgetWebPageIfItemChanged(id: number, full: FullItem) {
  const texts = textsOf(full) + full.item.answer;
  const hasChanged = latestTexts.has(id) && latestTexts.get(id) !== texts;
  if (hasChanged) forgetWebArticle(id);
  latestTexts.set(id, texts);
}

const serviceForItemsOfAllAgents = agentApi(IMAGING);

/** Loads an article from the service, or else from the phone. If it was withdrawn, deletes the phone's copy. */
export async function loadFullItem(id: number): Promise<{ full: FullItem | null; withdrawn?: boolean }> {
  try {
    const reply = await serviceForItemsOfAllAgents.knowledge(id);
    if (!reply) return { full: await loadOfflineItem(id) };
    void hubStore.revise(id, reply.item);
    const full = { item: readItem(reply.item), canEdit: reply.canEdit };
    forgetWebPageIfItemChanged(id, full);
    return { full };
  } catch (failure) {
    if (!isItemGone(failure)) return { full: await loadOfflineItem(id) };
    void hubStore.withdraw(id);
    // If the copy can't be deleted now, the next check of the offline copies deletes it.
    offlineStore.forgetKbItem(id).catch(() => {});
    return { full: null, withdrawn: true };
  }
}

/** Turns the article's own paragraphs and pictures into rows, which are shown if its web page doesn't load. */
export const itemBodyBlocks = (content: readonly ContentBlock[]): ArticleBlock[] =>
  content.flatMap((block): ArticleBlock[] => {
    if (isPicture(block)) return [{ t: 'img', src: block.src }];
    const text = block.t === 'p' && mdToPlain(block.text);
    return text ? [{ t: 'p', text }] : [];
  });
