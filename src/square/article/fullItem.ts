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
  /** Set when it is the phone's copy: whether the site has a newer one. */
  offline?: 'fresh' | 'stale';
};

/** The phone's verified copy. */
export async function loadOfflineItem(id: number): Promise<FullItem | null> {
  const copy = await offlineStore.cachedKbItem(id).catch(() => null);
  return copy && { item: readItem(copy.item), canEdit: false, offline: copy.stale ? 'stale' : 'fresh' };
}

/** What the phone's copy shows, without the pictures: it may have other addresses for them. */
function textsOf({ item: { title, summary, keyPoints, content } }: FullItem): string {
  const paragraphs = content.map(block => (isPicture(block) ? '' : block.text));
  return JSON.stringify([title, summary, keyPoints, paragraphs]);
}

/** Keeps a copy of what the service has just given. One that says otherwise doesn't wait for the next check. */
export async function keepCopy(id: number, full: FullItem) {
  const copy = await loadOfflineItem(id);
  if (copy && textsOf(copy) !== textsOf(full)) await offlineStore.casSync(true).catch(() => {});
  await offlineStore.rememberKbItem(id);
}

/** A 404 without a reply comes from a site that lacks the service, and says nothing about the item. */
const saysWithdrawn = (failure: unknown) =>
  failure instanceof ApiError && failure.status === 404 && failure.message !== NOT_ONLINE_TEXT;

/** What the service said last of each item that was opened. */
const served = new Map<number, string>();

/** A page that was read before a correction is no longer shown, even where the corrected one can't be had. */
function followCorrection(id: number, full: FullItem) {
  const texts = textsOf(full) + full.item.answer;
  if ((served.get(id) ?? texts) !== texts) forgetWebArticle(id);
  served.set(id, texts);
}

/** The item from the service, else the phone's copy of it; null when there is neither. A withdrawn one leaves the phone. */
export async function loadFullItem(id: number): Promise<{ full: FullItem | null; withdrawn?: boolean }> {
  try {
    const reply = await agentApi(IMAGING).knowledge(id);
    if (!reply) return { full: await loadOfflineItem(id) };
    void hubStore.revise(id, reply.item);
    const full = { item: readItem(reply.item), canEdit: reply.canEdit };
    followCorrection(id, full);
    return { full };
  } catch (failure) {
    if (!saysWithdrawn(failure)) return { full: await loadOfflineItem(id) };
    void hubStore.withdraw(id);
    // A copy that can't be deleted now goes with the next manifest.
    offlineStore.forgetKbItem(id).catch(() => {});
    return { full: null, withdrawn: true };
  }
}

/** The item's own paragraphs and pictures, for when its page on the site can't be had. */
export const itemBodyBlocks = (content: readonly ContentBlock[]): ArticleBlock[] =>
  content.flatMap((block): ArticleBlock[] => {
    if (isPicture(block)) return [{ t: 'img', src: block.src }];
    const text = block.t === 'p' && mdToPlain(block.text);
    return text ? [{ t: 'p', text }] : [];
  });
