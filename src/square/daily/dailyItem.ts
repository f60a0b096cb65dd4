import { asText, isRecord, oneOf, type Reader, recordOf } from '#/core/state/json';
import { beijingDate } from '#/core/time/time';

/** A request for the daily teaching note that an AI writes. An empty `specialty` means all specialties. */
export type DailyRequest = { date: string; specialty: string; subspecialty: string; agentId: string };

type DailyStatus = 'ready' | 'withdrawn' | 'failed' | 'unavailable';

export type DailyItem = {
  id: string;
  status: DailyStatus;
  title: string;
  /** Markdown, like `content`. */
  summary: string;
  content: string;
  sourceKbId: string;
  sourceTitle: string;
  /** The web page of the article behind the AI's daily teaching note. `path` is the web page of the note itself. */
  sourcePath: string;
  path: string;
  specialty: string;
  subspecialty: string;
  date: string;
  category: string;
  agentId: string;
  knowledgeId: string;
  disclaimer: string;
};

export const DAILY_DISCLAIMER = 'AI生成 · 仅供执业医师参考，不替代临床判断与原始指南。';

const CATEGORY = 'AI专家说';
const readStatus = oneOf<DailyStatus>(['ready', 'withdrawn', 'failed', 'unavailable'], 'failed');
const MAX_SUBS = 3;
/** If the AI's daily teaching note has no title and fewer characters than this, the app shows an error in its place. */
const MIN_CONTENT = 40;

export function dailyRequest(agentId: string, subs: readonly string[]): DailyRequest {
  const keys = subs.map(sub => sub.trim()).filter(Boolean);
  return { date: beijingDate(), specialty: agentId, subspecialty: keys.slice(0, MAX_SUBS).join(','), agentId };
}

export function dailyRequestKey({ date, specialty, subspecialty, agentId }: DailyRequest): string {
  return [date, specialty, subspecialty, agentId].join('|');
}

export function failedItem({ date, specialty, subspecialty, agentId }: DailyRequest): DailyItem {
  return {
    id: `daily_${date}_${specialty || 'hot'}_${subspecialty || 'all'}`,
    status: 'failed',
    title: '',
    summary: '',
    content: '',
    sourceKbId: '',
    sourceTitle: '',
    sourcePath: '',
    path: '',
    specialty: '',
    subspecialty: '',
    date,
    category: CATEGORY,
    agentId,
    knowledgeId: '',
    disclaimer: DAILY_DISCLAIMER,
  };
}

/** Reads the AI's daily teaching note from a reply. Returns null if there is none, or a failed item if it is unusable. */
export function readItem(body: unknown, request: DailyRequest): DailyItem | null {
  const failed = failedItem(request);
  if (!isRecord(body)) return failed;
  const text = (...names: string[]) => names.map(name => asText(body[name]).trim()).find(Boolean) ?? '';

  const status = text('status');
  if (status === 'empty') return null;
  const item: DailyItem = {
    id: text('id') || failed.id,
    status: readStatus(status),
    title: text('title'),
    summary: text('summary'),
    content: text('content'),
    sourceKbId: text('source_kb_id', 'sourceKbId'),
    sourceTitle: text('source_title', 'sourceTitle'),
    sourcePath: text('source_path', 'sourcePath'),
    path: text('path'),
    specialty: text('specialty'),
    subspecialty: text('subspecialty'),
    date: text('date') || failed.date,
    category: text('category') || failed.category,
    agentId: text('agent') || failed.agentId,
    knowledgeId: text('knowledge_id', 'knowledgeId'),
    disclaimer: text('disclaimer') || failed.disclaimer,
  };
  const isReadyButEmpty = item.status === 'ready' && !item.title && item.content.length < MIN_CONTENT;
  return isReadyButEmpty ? failed : item;
}

export const readStoredItem: Reader<DailyItem | undefined> = recordOf({
  status: readStatus,
  id: asText,
  title: asText,
  summary: asText,
  content: asText,
  sourceKbId: asText,
  sourceTitle: asText,
  sourcePath: asText,
  path: asText,
  specialty: asText,
  subspecialty: asText,
  date: asText,
  category: asText,
  agentId: asText,
  knowledgeId: asText,
  disclaimer: asText,
});
