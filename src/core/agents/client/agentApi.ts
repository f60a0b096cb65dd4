import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { ApiError } from '#/core/server/request';
import { scrub } from '#/core/text/scrubber';
import { encodeUrlPart, wellFormed } from '#/core/text/wellFormed';
import { sleep } from '#/core/time/sleep';
import { call } from './call';
import {
  readBrief,
  readKbPage,
  readKnowledge,
  readProfileReply,
  readProfileSaved,
  readSubmitReply,
  readTodayPicks,
  readToolRun,
  readToolSeeds,
} from './readRecords';
import type {
  AgentBrief,
  KbPage,
  KbQuery,
  KnowledgeEdit,
  KnowledgeReply,
  PatientValues,
  ProfileReply,
  ProfileSaved,
  SubmitReply,
  TodayPicks,
  ToolRun,
  ToolSeeds,
} from './records';
import { roleBrief, roleSearch } from './roleSearch';
import { withSaneDate } from './saneDate';

const IMAGING_API = '/api/agent/imaging';
const EMERGENCY_API = '/api/agent/emergency';

const POLL_INTERVAL_MS = 2500;
const MAX_POLLS = 80;

/** All requests to an agent's service except the question itself. They fail with an `ApiError`. */
export function agentApi(agent: AgentDef) {
  const { api, role } = agent;
  const roleField = role && { role: { id: agent.id, name: agent.name } };

  return {
    async profile(): Promise<ProfileReply> {
      return readProfileReply(role ? null : await call(`${api}/profile`));
    },

    async saveProfile(profile: AgentProfile, resetLearned = false): Promise<ProfileSaved> {
      return readProfileSaved(role ? null : await call(`${api}/profile`, { profile, resetLearned }));
    },

    brief: (profile: AgentProfile, days: number): Promise<AgentBrief | null> =>
      role ? roleBrief(agent, profile, days) : ownBrief(api, profile, days),

    search: (query: KbQuery): Promise<KbPage> => (role ? roleSearch(agent, query) : searchOwnKnowledge(api, query)),

    async submitQa(question: string, answer: string, sources: readonly number[] = []): Promise<SubmitReply> {
      const body = {
        question: scrub(role ? `【${agent.name}】${question}` : question),
        answer: scrub(answer),
        sources,
        ...roleField,
      };
      return withFallback(api, EMERGENCY_API, base => call(`${base}/submit`, body).then(readSubmitReply));
    },

    /** Adds the article at `url` to the knowledge base. `onProgress` gets the service's messages while it works. */
    submit: (url: string, note: string, onProgress?: (message: string) => void): Promise<SubmitReply> =>
      withFallback(api, IMAGING_API, async base => {
        const isOwnService = !role && base === api;
        const body = { url, note: isOwnService ? note : `【${agent.name}智能体投稿】${note.trim()}`, ...roleField };
        const reply = readSubmitReply(await call(`${base}/submit`, body));
        const { jobId, duplicate, id } = reply;
        return !jobId || duplicate || id ? reply : followJob(base, jobId, onProgress);
      }),

    knowledge: async (itemId: number | string): Promise<KnowledgeReply | null> =>
      readKnowledge(await call(knowledgePath(itemId))) ?? null,

    /** Sends the texts unchanged. The caller must first hide the personal data in all texts that the doctor wrote. */
    saveKnowledge: (itemId: number | string, edit: KnowledgeEdit) => call(knowledgePath(itemId), edit, 'PUT'),

    /** Reports that the doctor has shared the article: with the system's share sheet ("sys") or by copying ("cp"). */
    shareKnowledge: (itemId: number | string, channel: 'sys' | 'cp' = 'sys') =>
      call(`${knowledgePath(itemId)}/share`, { channel }),

    async todayPicks(): Promise<TodayPicks> {
      return readTodayPicks(role ? null : await call(`/api/agent/kb/today?agent=${encodeUrlPart(agent.id)}`));
    },

    async tools(patient: PatientValues, text?: string): Promise<ToolRun | null> {
      return readToolRun(await call(`${api}/tools`, { patient, ...(text ? { text: scrub(text) } : {}) })) ?? null;
    },

    toolSeeds: (): Promise<ToolSeeds> => call(`${api}/tools`).then(readToolSeeds),
  };
}

export function sendFeedback(content: string, contact: string) {
  return call('/api/labs/feedback', { content: scrub(content), contact, source: 'App · 智能体' });
}

async function ownBrief(api: string, profile: AgentProfile, days: number): Promise<AgentBrief | null> {
  const brief = readBrief(await call(`${api}/brief`, { profile, days }));
  if (!brief) return null;
  return {
    ...brief,
    guidelines: brief.guidelines.map(withSaneDate),
    papers: brief.papers.map(withSaneDate),
    articles: brief.articles.map(withSaneDate),
    card: brief.card && withSaneDate(brief.card),
  };
}

async function searchOwnKnowledge(api: string, { q, sub, kind, sort, page = 1 }: KbQuery): Promise<KbPage> {
  const query = new URLSearchParams();
  const typedWords = q?.trim();
  if (typedWords) query.set('q', wellFormed(scrub(typedWords)));
  if (sub) query.set('sub', sub);
  if (kind) query.set('kind', kind);
  if (sort) query.set('sort', sort);
  query.set('page', String(page));
  const reply = readKbPage(await call(`${api}/search?${query}`));
  return {
    total: reply.total,
    page: reply.page || page,
    pageSize: reply.pageSize ?? 20,
    sort: reply.sort,
    items: reply.items.map(withSaneDate),
  };
}

/** Sends a request to the agent's own service. If that doesn't know the request, the `fallback` service gets it. */
async function withFallback<T>(api: string, fallback: string, send: (base: string) => Promise<T>): Promise<T> {
  try {
    return await send(api);
  } catch (error) {
    const isUnsupported = error instanceof ApiError && (error.status === 404 || error.status === 405);
    if (!isUnsupported || fallback === api) throw error;
    return send(fallback);
  }
}

async function followJob(
  base: string,
  jobId: number | string,
  onProgress?: (message: string) => void,
): Promise<SubmitReply> {
  for (let poll = 0; poll < MAX_POLLS; poll++) {
    await sleep(POLL_INTERVAL_MS);
    // If this request fails, the error gets the status 0. After a 404, `withFallback` would submit the article's link a
    // second time, to another agent.
    const reply = await call(`${base}/submit?jobId=${encodeUrlPart(jobId)}`).then(readSubmitReply, error => {
      throw new ApiError(error.message || '查询失败', 0);
    });
    if (reply.message) onProgress?.(reply.message);
    if (reply.status === 'error') throw new ApiError(reply.error || '入库失败', 0);
    if (reply.status === 'done' || reply.status === 'duplicate') {
      return { ...reply, duplicate: reply.duplicate || reply.status === 'duplicate' };
    }
  }
  throw new ApiError('后台还在处理，稍后到「知识库」里查看', 0);
}

/** The imaging agent's path serves the shared knowledge articles of all agents. */
const knowledgePath = (itemId: number | string) => `${IMAGING_API}/knowledge/${encodeUrlPart(itemId)}`;
