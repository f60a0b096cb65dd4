import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { mdToPlain } from '#/core/agents/client/answerText';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { getAgent, itemWebPath } from '#/core/agents/registry/registry';
import { useLoad } from '#/core/state/useLoad';
import { hubStore, peekHubItem } from '#/square/hub/hubStore';
import { offlineStore } from '#/square/offline/offlineStore';
import { itemBodyBlocks, loadFullItem, loadOfflineItem, storeOfflineCopy } from './fullItem';
import { saveCount } from './saveEdit';
import { sourceLine } from './sourceLine';
import { cachedWebArticle, fetchWebArticle, subscribeToCachedArticles } from './webArticles';

/** The offline copy is stored after this pause, because the app should first draw the article on the screen. */
const STORE_COPY_DELAY_MS = 800;
/** If the service needs longer than this, the app shows the phone's copy of the article until the answer arrives. */
const SHOW_COPY_DELAY_MS = 2500;

export type ShownItem = ReturnType<typeof useKnowledgeItem>;

/** Loads a knowledge article and its web page. Returns the copies on the phone until the new versions arrive. */
export function useKnowledgeItem(link: { id?: string; agent?: string; via?: string; title?: string }) {
  const id = Number(link.id);
  const slim = useSyncExternalStore(hubStore.state.subscribe, () => peekHubItem(id));
  const agent = getAgent(link.agent || slim?.agents[0]) ?? IMAGING;
  const path = itemWebPath(agent, { id, via: link.via });
  const edits = useSyncExternalStore(saveCount.subscribe, saveCount.get);
  const { data: answer, reload: reloadItem } = useLoad(`${id}:${edits}`, () => loadFullItem(id));
  const { data: offlineCopy } = useLoad(answer ? null : `${id}:${edits}`, () => loadOfflineItem(id), {
    pauseMs: SHOW_COPY_DELAY_MS,
  });
  const full = answer ? answer.full : offlineCopy;
  const pageLoad = useLoad(`${path}:${edits}`, () => fetchWebArticle(path).catch(() => null));
  const page = pageLoad.data;
  const cachedPage = useSyncExternalStore(subscribeToCachedArticles, () => cachedWebArticle(path));
  const article = page ?? cachedPage;

  // Stores only an article from the service, because storing an old copy again could bring back a deleted article.
  const itemFromService = answer?.full?.offline ? null : answer?.full;
  useEffect(() => {
    if (!itemFromService) return;
    const timer = setTimeout(() => void storeOfflineCopy(id, itemFromService), STORE_COPY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [id, itemFromService]);

  /** Loads the article again if its cached page is gone. An update removes the pages of changed articles. */
  const reloadIfCorrected = useEffectEvent(() => {
    if (!page || pageLoad.loading || cachedWebArticle(path)) return;
    void reloadItem();
    void pageLoad.reload();
  });
  useEffect(() => offlineStore.onCasChange(() => reloadIfCorrected()), []);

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
