import { agentApi } from '#/agents/client/agentApi';
import { mdToPlain } from '#/agents/client/answerText';
import { readContent } from '#/agents/client/readRecords';
import { type ContentBlock, isPicture } from '#/agents/client/records';
import { IMAGING } from '#/agents/registry/imagingAgent';
import { asText, asTexts, fieldsOf } from '#/core/state/json';
import { offlineStore } from '#/square/offline/offlineStore';
import type { ArticleBlock } from './articleBlocks';

const readItem = fieldsOf({
  title: asText,
  summary: asText,
  keyPoints: asTexts,
  sourceType: asText,
  sourceName: asText,
  url: asText,
  content: readContent,
});

export type FullItem = {
  item: ReturnType<typeof readItem>;
  canEdit: boolean;
  /** Set when it is the phone's copy: whether the site has a newer one. */
  offline?: 'fresh' | 'stale';
};

/** The item from the service, else the phone's copy of it; null when there is neither. */
export async function loadFullItem(id: number): Promise<FullItem | null> {
  const reply = await agentApi(IMAGING)
    .knowledge(id)
    .catch(() => null);
  if (reply) return { item: readItem(reply.item), canEdit: reply.canEdit };
  const copy = await offlineStore.cachedKbItem(id).catch(() => null);
  return copy && { item: readItem(copy.item), canEdit: false, offline: copy.stale ? 'stale' : 'fresh' };
}

/** The item's own paragraphs and pictures, for when its page on the site can't be had. */
export const ownBody = (content: readonly ContentBlock[]): ArticleBlock[] =>
  content.flatMap((block): ArticleBlock[] => {
    if (isPicture(block)) return [{ t: 'img', src: block.src }];
    const text = block.t === 'p' && mdToPlain(block.text);
    return text ? [{ t: 'p', text }] : [];
  });
