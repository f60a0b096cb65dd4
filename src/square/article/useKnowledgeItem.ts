import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { mdToPlain } from '#/core/agents/client/answerText';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { getAgent, itemWebPath } from '#/core/agents/registry/registry';
import { useLoad } from '#/core/state/useLoad';
import { hubStore, peekHubItem } from '#/square/hub/hubStore';
import { offlineStore } from '#/square/offline/offlineStore';
import { itemBodyBlocks, keepCopy, loadFullItem, loadOfflineItem } from './fullItem';
import { savedEdits } from './saveEdit';
import { sourceLine } from './sourceLine';
import { fetchWebArticle, keptWebArticle, onKeptArticles } from './webArticles';

/** The item is drawn first. */
const REMEMBER_DELAY = 800;
/** On a network that hangs, the phone's copy is shown after this long, while the service is still awaited. */
const KEPT_COPY_DELAY = 2500;

export type ShownItem = ReturnType<typeof useKnowledgeItem>;

/** An item as far as it is known: from the link to it, the hub's slim copy, the full item and its page on the site. */
export function useKnowledgeItem(link: { id?: string; agent?: string; via?: string; title?: string }) {
  const id = Number(link.id);
  const slim = useSyncExternalStore(hubStore.state.subscribe, () => peekHubItem(id));
  const agent = getAgent(link.agent || slim?.agents[0]) ?? IMAGING;
  const path = itemWebPath(agent, { id, via: link.via });
  const edits = useSyncExternalStore(savedEdits.subscribe, savedEdits.get);
  const { data: answer, reload: reloadItem } = useLoad(`${id}:${edits}`, () => loadFullItem(id));
  const { data: kept } = useLoad(answer ? null : `${id}:${edits}`, () => loadOfflineItem(id), {
    pauseMs: KEPT_COPY_DELAY,
  });
  const full = answer ? answer.full : kept;
  const reading = useLoad(`${path}:${edits}`, () => fetchWebArticle(path).catch(() => null));
  const page = reading.data;
  const formerPage = useSyncExternalStore(onKeptArticles, () => keptWebArticle(path));
  const article = page ?? formerPage;

  // A copy of anything else might bring back what the service is about to call withdrawn.
  const served = answer?.full?.offline ? null : answer?.full;
  useEffect(() => {
    if (!served) return;
    const timer = setTimeout(() => void keepCopy(id, served), REMEMBER_DELAY);
    return () => clearTimeout(timer);
  }, [id, served]);

  /** A renewed copy has dropped the page: this screen may have been open since before the correction. */
  const followCopy = useEffectEvent(() => {
    if (!page || reading.loading || keptWebArticle(path)) return;
    void reloadItem();
    void reading.reload();
  });
  useEffect(() => offlineStore.onCasChange(() => followCopy()), []);

  const text = (field: 'title' | 'summary' | 'sourceType' | 'sourceName' | 'url') =>
    full?.item[field] || slim?.[field] || '';
  return {
    id,
    via: link.via,
    agent,
    path,
    slim,
    title: text('title') || link.title || '',
    summary: mdToPlain(text('summary')),
    keyPoints: (full?.item.keyPoints.length ? full.item.keyPoints : (slim?.keyPoints ?? [])).map(mdToPlain),
    source: sourceLine({ sourceType: text('sourceType'), sourceName: text('sourceName') }),
    url: text('url'),
    body: article ?? itemBodyBlocks(full?.item.content ?? []),
    hasArticle: Boolean(article),
    offline: full?.offline,
    canEdit: full?.canEdit ?? false,
    failed: answer?.full === null,
    withdrawn: answer?.withdrawn ?? false,
    settled: answer !== undefined && page !== undefined,
  };
}
