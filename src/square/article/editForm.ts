import { agentApi } from '#/core/agents/client/agentApi';
import { readContent } from '#/core/agents/client/readRecords';
import { type ContentBlock, isPicture, type KnowledgeReply } from '#/core/agents/client/records';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { adminApi } from '#/core/server/adminApi';
import { ApiError } from '#/core/server/request';
import { asRecord, asText, asTexts, maybeText, recordOf } from '#/core/state/json';
import { type AnswerSection, splitAnswer } from './answerSections';

/** A row of the form; the key tells it from the others while they are moved. */
export type Keyed<T> = { key: number; value: T };

export type EditForm = {
  title: string;
  titleEn: string;
  summary: string;
  keywords: string;
  sourceName: string;
  url: string;
  keyPoints: readonly Keyed<string>[];
  blocks: readonly Keyed<ContentBlock>[];
  /** Absent for an item that is no answer. */
  sections?: readonly Keyed<AnswerSection>[];
  /** The digest that the agents quote; only in the staff's record. */
  sectionsText?: string;
  /** Present when the staff's record was loaded: what goes back to it unchanged. */
  staff?: { kind: string; subs: readonly string[] };
  hasBody: boolean;
};

export const STAFF_PATH = '/api/admin/agent-kb';

let keys = 0;
export const keyed = <T>(value: T): Keyed<T> => ({ key: ++keys, value });

export const isRefusal = (failure: unknown): failure is ApiError & { status: 401 | 403 } =>
  failure instanceof ApiError && (failure.status === 401 || failure.status === 403);

export const hasContent = (block: ContentBlock) => isPicture(block) || block.t !== 'p' || Boolean(block.text?.trim());

const pointsOf = (points: unknown) =>
  (typeof points === 'string' ? points.split('\n') : asTexts(points)).map(point => point.trim()).filter(Boolean);

const readStaffRecord = recordOf({
  title: asText,
  titleEn: asText,
  summary: asText,
  keywords: value => maybeText(value) ?? asTexts(value).join('，'),
  sourceName: asText,
  url: asText,
  keyPoints: pointsOf,
  content: readContent,
  answer: maybeText,
  sectionsText: maybeText,
  kind: asText,
  subs: asTexts,
});

function formOf(item: KnowledgeReply['item'] | undefined, record: ReturnType<typeof readStaffRecord>): EditForm {
  const points = pointsOf(item?.keyPoints);
  const blocks = (item?.content?.length ? item.content : (record?.content ?? [])).filter(hasContent);
  const answer = item?.answer ?? record?.answer ?? '';
  const sections = answer.trim() ? splitAnswer(answer).map(keyed) : undefined;
  return {
    title: item?.title || record?.title || '',
    titleEn: record?.titleEn ?? '',
    summary: item?.summary || record?.summary || '',
    keywords: record?.keywords ?? '',
    sourceName: record?.sourceName || item?.sourceName || '',
    url: record?.url || item?.url || '',
    keyPoints: (points.length > 0 ? points : (record?.keyPoints ?? [])).map(keyed),
    blocks: blocks.map(keyed),
    sections,
    sectionsText: record?.sectionsText,
    staff: record && { kind: record.kind, subs: record.subs },
    hasBody: Boolean(item || blocks.length > 0 || sections),
  };
}

/** An item's form, for its submitter or an administrator; "denied" for anyone else. */
export async function loadEditForm(id: number, admin: boolean): Promise<EditForm | 'denied'> {
  if (!(Number.isFinite(id) && id > 0)) throw new Error('条目编号不对');
  const [own, staff] = await Promise.allSettled([
    agentApi(IMAGING).knowledge(id),
    admin ? adminApi.get(`${STAFF_PATH}?op=item&id=${id}`) : null,
  ]);
  const reply = own.status === 'fulfilled' ? own.value : null;
  const record = staff.status === 'fulfilled' ? readStaffRecord(asRecord(staff.value).item) : undefined;
  if (reply || record) return admin || reply?.canEdit ? formOf(reply?.item, record) : 'denied';
  const failure = own.status === 'rejected' ? own.reason : new Error('条目加载失败');
  if (isRefusal(failure)) return 'denied';
  throw failure;
}
