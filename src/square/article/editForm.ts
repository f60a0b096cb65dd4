import { agentApi } from '#/core/agents/client/agentApi';
import { readContent } from '#/core/agents/client/readRecords';
import { type ContentBlock, isPicture, type KnowledgeReply } from '#/core/agents/client/records';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { adminApi } from '#/core/server/adminApi';
import { ApiError } from '#/core/server/request';
import { asRecord, asText, asTexts, maybeText, recordOf } from '#/core/state/json';
import { type AnswerSection, splitAnswer } from './answerSections';

/** A row of the form. `key` stays the same when the doctor moves the row. */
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
  /** The sections of an agent's answer. Undefined if this knowledge article isn't an agent's answer. */
  sections?: readonly Keyed<AnswerSection>[];
  /** The text that the agents quote, which only administrators can load. */
  sectionsText?: string;
  /** Fields that only administrators can load. The form can't change them, but the service needs them for saving. */
  staff?: { kind: string; subs: readonly string[] };
  hasBody: boolean;
  /** True if the form has fields for `blocks`. An agent's answer has them only if it was opened with some. */
  mayHaveBlocks: boolean;
};

export const STAFF_PATH = '/api/admin/agent-kb';

let lastKey = 0;
export const keyed = <T>(value: T): Keyed<T> => ({ key: ++lastKey, value });

export const isAccessDenied = (failure: unknown): failure is ApiError & { status: 401 | 403 } =>
  failure instanceof ApiError && (failure.status === 401 || failure.status === 403);

export const hasContent = (block: ContentBlock) => isPicture(block) || block.t !== 'p' || Boolean(block.text?.trim());

const readKeyPoints = (points: unknown) =>
  (typeof points === 'string' ? points.split('\n') : asTexts(points)).map(point => point.trim()).filter(Boolean);

const readStaffRecord = recordOf({
  title: asText,
  titleEn: asText,
  summary: asText,
  keywords: value => maybeText(value) ?? asTexts(value).join('，'),
  sourceName: asText,
  url: asText,
  keyPoints: readKeyPoints,
  content: readContent,
  answer: maybeText,
  sectionsText: maybeText,
  kind: asText,
  subs: asTexts,
});

type PublicItem = KnowledgeReply['item'] | undefined;
type StaffRecord = ReturnType<typeof readStaffRecord>;

function fieldsForEveryEditor(item: PublicItem, record: StaffRecord) {
  const itemPoints = readKeyPoints(item?.keyPoints);
  const blocks = (item?.content?.length ? item.content : (record?.content ?? [])).filter(hasContent);
  const answer = item?.answer ?? record?.answer ?? '';
  const sections = answer.trim() ? splitAnswer(answer).map(keyed) : undefined;
  return {
    title: item?.title || record?.title || '',
    summary: item?.summary || record?.summary || '',
    keyPoints: (itemPoints.length > 0 ? itemPoints : (record?.keyPoints ?? [])).map(keyed),
    blocks: blocks.map(keyed),
    sections,
    hasBody: Boolean(item || blocks.length > 0 || sections),
    mayHaveBlocks: blocks.length > 0 || Boolean(item && !sections),
  };
}

const fieldsForAdministrators = (record: StaffRecord, item: PublicItem) => ({
  titleEn: record?.titleEn ?? '',
  keywords: record?.keywords ?? '',
  sourceName: record?.sourceName || item?.sourceName || '',
  url: record?.url || item?.url || '',
  sectionsText: record?.sectionsText,
  staff: record && { kind: record.kind, subs: record.subs },
});

/** Loads the form for editing a knowledge article. Returns "denied" if the doctor may not edit this article. */
export async function loadEditForm(id: number, admin: boolean): Promise<EditForm | 'denied'> {
  if (!(Number.isFinite(id) && id > 0)) throw new Error('条目编号不对');
  const [itemRequest, recordRequest] = await Promise.allSettled([
    agentApi(IMAGING).knowledge(id),
    admin ? adminApi.get(`${STAFF_PATH}?op=item&id=${id}`) : null,
  ]);
  const reply = itemRequest.status === 'fulfilled' ? itemRequest.value : null;
  const record = recordRequest.status === 'fulfilled' ? readStaffRecord(asRecord(recordRequest.value).item) : undefined;
  const mayEdit = admin || reply?.canEdit;
  if ((reply || record) && !mayEdit) return 'denied';
  if (reply || record)
    return { ...fieldsForEveryEditor(reply?.item, record), ...fieldsForAdministrators(record, reply?.item) };
  const failure = itemRequest.status === 'rejected' ? itemRequest.reason : new Error('条目加载失败');
  if (isAccessDenied(failure)) return 'denied';
  throw failure;
}
