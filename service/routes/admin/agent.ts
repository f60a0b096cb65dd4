import { isPicture } from '#/core/agents/client/records';
import { AGENTS } from '#/core/agents/registry/registry';
import { asFlag, asText } from '#/core/state/json';
import { bridge, bridgeStatus, pollLogin, QR_PICTURE, startLogin, weread } from '../../knowledge/articleBridge';
import { addSource, crawl, crawls } from '../../knowledge/crawl';
import { brief, countBy, type Item, newest, storedItems } from '../../knowledge/knowledgeBase';
import { failure, json, text } from '../../replies';
import type { Routes } from '../../types';
import { type Action, about, type Body, byAction, refusal, withId } from './calls';
import { REVIEW } from './knowledge';

const queueOf = (agent: unknown) => storedItems().filter(item => item.agent === agent && !item.deleted);
const crawlOf = ({ agent }: Body) => crawls.get(asText(agent));
const imageCount = (item: Item) => item.content.filter(isPicture).length;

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
    pubmedEnabled: crawls.get(id)?.enabled,
  }));

function discoverSource(_crawl: unknown, body: Body) {
  const url = asText(body.url);
  if (!/^https?:/i.test(url) || !URL.canParse(url)) return refusal('请填写以 http 开头的完整地址');
  addSource(asText(body.agent), asText(body.name), url);
}

const BRIDGE_ACTIONS: Record<string, Action> = {
  bridgeStatus: () => json({ bridge: bridgeStatus() }),
  bridgeLogin: () => json(startLogin()),
  wereadLogin: () => json(startLogin()),
  bridgeLoginWait: () => json(pollLogin('bridge')),
  wereadLoginWait: () => json(pollLogin('weread')),
  setBridgeBackend({ backend }) {
    Object.assign(bridge, { backend: asText(backend), loggedIn: false });
    return json({ bridge: bridgeStatus() });
  },
  saveBridge({ base }) {
    bridge.base = asText(base);
    return json({ bridge: bridgeStatus() });
  },
};

/** Each specialty's review queue, its crawl and its subscriptions, and the bridge to official accounts. */
export const agentAdminRoutes: Routes = {
  'GET /api/admin/agent': (_request, { url: { searchParams: query } }) => {
    if (query.get('op') === 'hub') return json({ cards: hubCards() });
    const agent = query.get('agent') ?? '';
    const own = crawls.get(agent);
    if (!own) return failure(404, '没有这个专科');
    return json({
      stats: { byStatus: countsOf(agent), pubmedEnabled: own.enabled },
      weread,
      sources: own.sources,
      items: queueOf(agent)
        .sort(newest)
        .map(item => ({ ...brief(item), imageCount: imageCount(item) })),
    });
  },

  'GET /api/admin/agent/bridge/qr': () => text(QR_PICTURE, 'image/svg+xml'),

  'POST /api/admin/agent': byAction({
    ...BRIDGE_ACTIONS,
    enableAllCrawl() {
      for (const own of crawls.values()) own.enabled = true;
    },
    ...about(crawlOf, {
      ingest: (_own, { agent }) => crawl(asText(agent)),
      setPubmed: (own, { enabled }) => Object.assign(own, { enabled: asFlag(enabled) }),
      discoverSource,
      removeSource: (own, { id }) => Object.assign(own, { sources: own.sources.filter(source => source.id !== id) }),
    }),
    ...about(body => withId(crawlOf(body)?.sources ?? [], body.id), {
      fetchSource: (source, { agent }) => crawl(asText(agent), source),
      toggleSource: (source, { enabled }) => Object.assign(source, { enabled: asFlag(enabled) }),
    }),
    ...about(({ agent, id }) => withId(queueOf(agent), id), {
      ...REVIEW,
      learnImages: item => Object.assign(item, { imagesLearned: imageCount(item) }),
    }),
  }),
};
