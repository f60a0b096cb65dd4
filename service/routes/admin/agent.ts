/*
 * Serves the staff's screens for each agent: an overview of all agents, one agent's review queue
 * with its crawl settings, and the login to the article bridge. Reads go through the GET route,
 * where `op` chooses between the overview and a single agent. Changes go through one POST route,
 * where the body's `action` picks the function and `onRecord` first finds the crawl state, source
 * or item it works on. The actions change these shared objects in place, so the next read shows
 * the result.
 */
import { isPicture } from '#/core/agents/client/records';
import { AGENTS } from '#/core/agents/registry/registry';
import { asFlag, asText } from '#/core/state/json';
import { demoBridge, demoBridgeStatus, pollLogin, QR_PICTURE, startLogin, weread } from '../../knowledge/articleBridge';
import { addCrawledItem, addSource, crawlStates } from '../../knowledge/crawl';
import { countBy, type Item, newestFirst, storedItems, withoutText } from '../../knowledge/knowledgeBase';
import { failure, json, text } from '../../replies';
import type { Routes } from '../../types';
import { type Action, type Body, byAction, findById, onRecord, refuse } from './calls';
import { REVIEW_ACTIONS } from './knowledge';

/**
 * `filter` makes a new array, so the route below can sort the queue without reordering the stored
 * items.
 */
const queueOf = (agent: unknown) => storedItems().filter(item => item.agent === agent && !item.deleted);
const crawlOf = ({ agent }: Body) => crawlStates.get(asText(agent));
const imageCount = (item: Item) => item.content.filter(isPicture).length;

/**
 * The zeros come first so that a status with no items is still reported as 0. The real counts then
 * replace them.
 */
const countsOf = (agent: string) => ({
  pending: 0,
  approved: 0,
  rejected: 0,
  ...countBy(queueOf(agent), item => item.status),
});

const hubCards = () =>
  AGENTS.map(({ id, name, tagline }) => ({
    id,
    name,
    desc: tagline,
    ...countsOf(id),
    pubmedOptIn: true,
    pubmedEnabled: crawlStates.get(id)?.enabled,
  }));

function discoverSource(_crawl: unknown, body: Body) {
  const url = asText(body.url);
  if (!/^https?:/i.test(url) || !URL.canParse(url)) return refuse('请填写以 http 开头的完整地址');
  addSource(asText(body.agent), asText(body.name), url);
}

const BRIDGE_ACTIONS: Record<string, Action> = {
  bridgeStatus: () => json({ bridge: demoBridgeStatus() }),
  bridgeLogin: () => json(startLogin()),
  wereadLogin: () => json(startLogin()),
  bridgeLoginWait: () => json(pollLogin('bridge')),
  wereadLoginWait: () => json(pollLogin('weread')),
  setBridgeBackend({ backend }) {
    // A login belongs to the chosen backend, so changing the backend always ends it.
    Object.assign(demoBridge, { backend: asText(backend), loggedIn: false });
    return json({ bridge: demoBridgeStatus() });
  },
  saveBridge({ base }) {
    demoBridge.base = asText(base);
    return json({ bridge: demoBridgeStatus() });
  },
};

/** Manages each agent's review queue, literature search and subscriptions, and the program that collects articles. */
export const agentAdminRoutes: Routes = {
  'GET /api/admin/agent': (_request, { url: { searchParams: query } }) => {
    if (query.get('op') === 'hub') return json({ cards: hubCards() });
    const agent = query.get('agent') ?? '';
    const crawlState = crawlStates.get(agent);
    if (!crawlState) return failure(404, '没有这个专科');
    return json({
      stats: { byStatus: countsOf(agent), pubmedEnabled: crawlState.enabled },
      weread,
      sources: crawlState.sources,
      items: queueOf(agent)
        .sort(newestFirst)
        .map(item => ({ ...withoutText(item), imageCount: imageCount(item) })),
    });
  },

  'GET /api/admin/agent/bridge/qr': () => text(QR_PICTURE, 'image/svg+xml'),

  'POST /api/admin/agent': byAction({
    ...BRIDGE_ACTIONS,
    // This action concerns all agents at once, so it stands outside `onRecord` and needs no
    // `agent` in the body.
    enableAllCrawl() {
      for (const crawlState of crawlStates.values()) crawlState.enabled = true;
    },
    ...onRecord(crawlOf, {
      ingest: (_crawlState, { agent }) => addCrawledItem(asText(agent)),
      setPubmed: (crawlState, { enabled }) => Object.assign(crawlState, { enabled: asFlag(enabled) }),
      discoverSource,
      // The list is replaced, not shortened in place. An id that is not in it changes nothing and
      // still gets `{ ok: true }`.
      removeSource: (crawlState, { id }) =>
        Object.assign(crawlState, { sources: crawlState.sources.filter(source => source.id !== id) }),
    }),
    ...onRecord(body => findById(crawlOf(body)?.sources ?? [], body.id), {
      fetchSource: (source, { agent }) => addCrawledItem(asText(agent), source),
      toggleSource: (source, { enabled }) => Object.assign(source, { enabled: asFlag(enabled) }),
    }),
    ...onRecord(({ agent, id }) => findById(queueOf(agent), id), {
      ...REVIEW_ACTIONS,
      // Stores how many pictures the item has now. Pictures added later are not included until the
      // action runs again.
      learnImages: item => Object.assign(item, { imagesLearned: imageCount(item) }),
    }),
  }),
};
