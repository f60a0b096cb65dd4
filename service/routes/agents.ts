/*
 * Answers the requests under `/api/agent`: reading and editing knowledge items, keeping profiles,
 * taking in links and question-answer pairs, and running searches, tools and questions. Paths with
 * `:agent` go through `forLiveAgent`, which settles whether the agent may answer before the
 * handler runs. A link takes two kinds of request: the POST only records a job, and a later GET
 * with its `jobId` works out the progress from the time that has passed and adds the item at the
 * end. Profiles and jobs live in maps of this module, so they last as long as the process.
 */
import type { PatientValues } from '#/core/agents/client/records';
import { getAgent } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import { answerEvents, FAILURE_WORDS, itemsAbout } from '../knowledge/answer';
import { drugCardSeeds, runTools } from '../knowledge/bedsideTools';
import {
  addedWithin,
  addItem,
  allItems,
  categoryOf,
  countBy,
  findItem,
  type Item,
  isApproved,
  isoNow,
  itemsOf,
  search,
  withoutText,
} from '../knowledge/knowledgeBase';
import { patientFields } from '../knowledge/patientFields';
import { itemPath, todaysPicks } from '../knowledge/pushes';
import { bodyOf, eventStream, failure, json } from '../replies';
import type { Account, Context, Handler, Routes } from '../types';

type Body = Record<string, unknown>;

/**
 * Anything that isn't a string counts as empty text, so callers need one falsy test for missing,
 * wrongly typed and blank input.
 */
const trimmedText = (value: unknown) => (typeof value === 'string' ? value.trim() : '');
const notFound = () => new Response(null, { status: 404 });

/** Makes a route for agents with a service of their own. For every other agent the reply is "not found". */
const forLiveAgent =
  (answer: (agent: string, request: Request, context: Context) => Response | Promise<Response>): Handler =>
  (request, context) => {
    const { agent = '' } = context.params;
    // An unknown agent makes the condition undefined, so it gets the same 404 as a known agent
    // that isn't live.
    return getAgent(agent)?.live ? answer(agent, request, context) : notFound();
  };

/**
 * The saved profiles by `profileId`. An account has a separate profile for each agent: account 7
 * and agent `imaging` give the key `7:imaging`.
 */
const profiles = new Map<string, Body>();
const profileId = ({ id }: Account, agent: string) => `${id}:${agent}`;

/**
 * The messages shown while a job runs, in order. Their number also sets how long a job takes: 3
 * steps of 2500 ms make 7500 ms.
 */
const JOB_STEPS = ['正在读取文章…', '正在整理要点…', '正在入库…'];
const JOB_STEP_MS = 2500;
/**
 * `item` stays unset until a status request arrives after the last step. From then on it ties the
 * job to the one item made from it.
 */
type Job = { startedAt: number; agent: string; url: string; note: string; author?: number; item?: Item };
const jobs = new Map<string, Job>();

function submitLink(agent: string, url: string, note: string, author?: number): Response {
  // Both tests are needed: `URL.canParse` also accepts schemes such as `mailto:`, and the pattern
  // alone accepts `https:` with nothing after it. `jobStatus` relies on this check, because `new
  // URL` throws on an address that can't be parsed.
  if (!/^https?:/i.test(url) || !URL.canParse(url)) return failure(400, '请粘贴完整的文章链接');
  // Compares the exact text of the address with the items of all agents, so another spelling of
  // the same address counts as new.
  const existing = allItems().find(item => item.url === url);
  if (existing) return json({ id: existing.id, title: existing.title, duplicate: true });
  // The ids are "1", "2" and so on. They stay unique only as long as no job is removed from the
  // map.
  const jobId = String(jobs.size + 1);
  jobs.set(jobId, { startedAt: Date.now(), agent, url, note, author });
  return json({ jobId, status: 'running', message: JOB_STEPS[0] });
}

function submitAnswer(agent: string, question: string, answer: string, author?: number): Response {
  if (!question || !answer) return failure(400, '问题和回答不能为空');
  // The question is the item's title, so the same question counts as a duplicate even if another
  // agent holds it or the new answer differs.
  const existing = allItems().find(item => item.sourceType === 'qa' && item.title === question);
  if (existing) return json({ id: existing.id, title: existing.title, duplicate: true });
  // The summary keeps the first 200 characters, while `answer` keeps the whole text.
  const { id, title } = addItem({
    agent,
    title: question,
    summary: answer.slice(0, 200),
    sourceType: 'qa',
    answer,
    author,
  });
  return json({ id, title, duplicate: false });
}

/** Returns the progress of a submitted link. An address that contains "error" fails, so that this can be tried. */
function jobStatus(job: Job): Response {
  // No timer runs, as the step follows from the clock. After 6000 ms it is floor(2.4) = 2, the
  // third message; from 7500 ms on it is 3, which is past the list and means the job has ended.
  const step = Math.floor((Date.now() - job.startedAt) / JOB_STEP_MS);
  if (step < JOB_STEPS.length) return json({ status: 'running', message: JOB_STEPS[step] });
  if (job.url.includes('error')) return json({ status: 'error', error: '文章读取失败：页面需要登录' });
  const { hostname, pathname } = new URL(job.url);
  // `??=` adds the item at the first request after the last step and reuses it for later ones, so
  // repeated polling makes no second item. The title is the note's first 60 characters or, without
  // a note, the host and path without the query.
  job.item ??= addItem({
    agent: job.agent,
    title: job.note.slice(0, 60) || `${hostname}${pathname}`,
    summary: job.note || '演示服务不读取网页，这里只记下了链接。',
    sourceType: 'link',
    sourceName: hostname,
    url: job.url,
    author: job.author,
  });
  const { id, title, summary } = job.item;
  return json({ status: 'done', id, title, summary, aiGenerated: false, images: 0, failedImages: 0 });
}

/**
 * Staff may edit every item, other accounts only items they submitted. An item without an author
 * is therefore open to staff alone.
 */
const canEdit = (item: Item, account: Account | null) =>
  account !== null && (account.staff || item.author === account.id);

export const agentRoutes: Routes = {
  'GET /api/agent/kb/today': (_request, { url }) => {
    const picks = todaysPicks(url.searchParams.get('agent') ?? '');
    return json({
      day: isoNow().slice(0, 10),
      items: picks.map(({ item, tag }) => ({
        id: item.id,
        title: item.title,
        summary: item.summary,
        path: itemPath(item),
        tag,
      })),
    });
  },

  'GET /api/agent/kb/stats': (_request, { url }) => {
    // A missing or empty `agent` gives the figures for the whole knowledge base.
    const agent = url.searchParams.get('agent');
    const items = agent ? itemsOf(agent) : allItems();
    return json({
      total: items.length,
      last7: addedWithin(items, 7).length,
      byAgent: countBy(items, item => item.agent),
      byKind: countBy(items, categoryOf),
    });
  },

  'GET /api/agent/kb/hub-items': () => json({ total: allItems().length, items: allItems().map(withoutText) }),

  'POST /api/agent/suggest-chips': async request => {
    const { agent: id, profile, n } = await bodyOf(request);
    const agent = getAgent(trimmedText(id));
    if (!agent) return notFound();
    // The profile comes from the request body, not from `profiles`, so this also works without a
    // login.
    const subs = (profile as { subs?: unknown } | undefined)?.subs;
    // A subspecialty without questions of its own adds nothing to the list.
    const ofSubspecialties = Array.isArray(subs) ? subs.flatMap(sub => agent.questions.get(sub) ?? []) : [];
    // The order matters: the set keeps the first copy of a repeated question, so questions for the
    // doctor's subspecialties come before the agent's general ones, and those before the rest.
    const candidates = [
      ...new Set([...ofSubspecialties, ...agent.fallbackQuestions, ...[...agent.questions.values()].flat()]),
    ];
    // An agent whose role names a host looks for items under the host's id instead of its own.
    const withBestItem = candidates.map(question => ({
      question,
      best: itemsAbout(question, agent.role?.host ?? agent.id)[0],
    }));
    // First the questions with a written knowledge article, then those with one made from a pathway (`archived`).
    const rankOf = ({ best }: (typeof withBestItem)[number]) => (best ? Number(best.archived ?? false) : 2);
    // Questions without an item have rank 2 and go last. Sorting is stable, so questions of equal
    // rank keep the order of `candidates`.
    const questions = withBestItem.sort((a, b) => rankOf(a) - rankOf(b)).map(({ question }) => question);
    // A missing, zero or non-numeric `n` gives 4 questions.
    return json({ questions: questions.slice(0, Number(n) || 4), seed: isoNow().slice(0, 10), mode: 'pick' });
  },

  'GET /api/agent/imaging/knowledge/:id': (_request, { params, account }) => {
    const item = findItem(params.id!);
    if (!item) return failure(404, '这条知识不存在或已下架');
    item.views++;
    // The author's id stays out of the reply. The app learns from `canEdit` whether to offer
    // editing.
    const { author: _, ...visibleItem } = item;
    return json({ item: visibleItem, canEdit: canEdit(item, account) });
  },

  'PUT /api/agent/imaging/knowledge/:id': async (request, { params, account }) => {
    const item = findItem(params.id!);
    if (!item) return failure(404, '这条知识不存在或已下架');
    // 401 asks the reader to sign in; 403 tells a signed-in account that this item isn't theirs to
    // change.
    if (!canEdit(item, account)) return failure(account ? 403 : 401, account ? '只能编辑自己投稿的知识' : '请先登录');
    // The cast checks nothing at run time, so the fields are tested one by one before they reach
    // the item.
    const { title, summary, keyPoints, content, answer } = (await bodyOf(request)) as Partial<Item>;
    if (!trimmedText(title)) return failure(400, '标题不能为空');
    if (typeof summary !== 'string' || !Array.isArray(keyPoints) || !Array.isArray(content)) {
      return failure(400, '内容不完整');
    }
    // `answer` is left out when it wasn't sent, because assigning undefined would wipe the stored
    // answer.
    Object.assign(item, { title, summary, keyPoints, content }, answer === undefined ? {} : { answer });
    return json({ ok: true });
  },

  'POST /api/agent/imaging/knowledge/:id/share': (_request, { params }) => {
    const item = findItem(params.id!);
    if (!item) return failure(404, '这条知识不存在或已下架');
    item.shares++;
    return json({ ok: true });
  },

  'GET /api/agent/:agent/profile': forLiveAgent((agent, _request, { account }) =>
    json({
      loggedIn: account !== null,
      profile: (account && profiles.get(profileId(account, agent))) ?? null,
      doctorName: account?.name ?? '',
    }),
  ),

  'POST /api/agent/:agent/profile': forLiveAgent(async (agent, request, { account }) => {
    // A visitor without an account gets a normal reply that says nothing was kept, not an error.
    if (!account) return json({ persisted: false });
    const { profile, resetLearned } = await bodyOf(request);
    // `learned` comes last so that a reset wins over the value in the sent profile. The result
    // replaces the saved profile as a whole; fields that weren't sent are gone.
    const savedProfile = { ...(profile as Body), ...(resetLearned ? { learned: {} } : {}) };
    profiles.set(profileId(account, agent), savedProfile);
    return json({ persisted: true, profile: savedProfile });
  }),

  'POST /api/agent/:agent/brief': forLiveAgent(async (agent, request) => {
    const { days } = await bodyOf(request);
    // Missing, zero or non-numeric `days` means one day.
    const newItems = addedWithin(itemsOf(agent), Number(days) || 1);
    const newItemsOfKind = (...kinds: string[]) => newItems.filter(({ kind }) => kinds.includes(kind)).map(withoutText);
    const cards = itemsOf(agent).filter(item => isApproved(item) && item.kind !== 'paper');
    // The count of whole days picks the card, so it stays the same for a day and then moves on:
    // day 20000 with 7 cards gives index 1. Without cards the index is NaN and the reply's `card`
    // is null.
    const card = cards[Math.floor(Date.now() / DAY) % cards.length];
    return json({
      guidelines: newItemsOfKind('guideline'),
      papers: newItemsOfKind('paper'),
      articles: newItemsOfKind('article'),
      card: card ? withoutText(card) : null,
      totalNew: newItems.length,
      lastRunAt: `${isoNow().slice(0, 10)} 00:30:00`,
      last7: addedWithin(itemsOf(agent), 7).length,
    });
  }),

  'GET /api/agent/:agent/search': forLiveAgent((agent, _request, { url }) => json(search(agent, url.searchParams))),

  'POST /api/agent/:agent/submit': forLiveAgent(async (agent, request, { account }) => {
    const { url, note, question, answer } = await bodyOf(request);
    // Only a missing `question` makes this a link. An empty one still goes to `submitAnswer`,
    // which refuses it.
    return question === undefined
      ? submitLink(agent, trimmedText(url), trimmedText(note), account?.id)
      : submitAnswer(agent, trimmedText(question), trimmedText(answer), account?.id);
  }),

  'GET /api/agent/:agent/submit': forLiveAgent((_agent, _request, { url }) => {
    const job = jobs.get(url.searchParams.get('jobId') ?? '');
    return job ? jobStatus(job) : failure(404, '没有这个投稿任务');
  }),

  'GET /api/agent/:agent/tools': forLiveAgent(() => json({ seeds: drugCardSeeds() })),

  'POST /api/agent/:agent/tools': forLiveAgent(async (_agent, request) => {
    const { patient, text: note } = await bodyOf(request);
    return json(runTools(patient as Partial<PatientValues>, trimmedText(note)));
  }),

  'GET /api/agent/:agent/patient-fields': forLiveAgent((agent, request) => {
    const fields = patientFields(agent);
    if (!fields) return notFound();
    // The tag holds the agent and the version of its fields, so a new version must change
    // `version` or clients keep their old copy.
    const headers = { ETag: `"pf-${agent}-${fields.version}"` };
    // A client that sends back the current tag gets a 304 without a body and goes on using its
    // copy.
    const isUnchanged = request.headers.get('if-none-match') === headers.ETag;
    return isUnchanged ? new Response(null, { status: 304, headers }) : json(fields, 200, headers);
  }),

  'POST /api/agent/:agent/ask': forLiveAgent(async (agent, request) => {
    const ask = await bodyOf(request);
    if (!trimmedText(ask.q)) return failure(400, '请先写下问题');
    // A question with this word gets the 404 of an agent that isn't live, which lets that case be
    // tried on a live one.
    return trimmedText(ask.q).includes(FAILURE_WORDS.notOnline) ? notFound() : eventStream(answerEvents(agent, ask));
  }),
};
