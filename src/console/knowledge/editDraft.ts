import type { ConsoleAction } from '#/console/kit/action';
import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { asText, asTexts, maybeText } from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { KB_PATH, type KbAdminItem, postKnowledge } from './knowledgeItems';

const textOrJoinedList = (value: unknown, separator: string) => maybeText(value) ?? asTexts(value).join(separator);

/**
 * Loads a knowledge article, so that the staff can edit it. The form doesn't show `kind` and `subs`, but saving the
 * article sends all fields to the server, so these two are loaded as well.
 */
export async function loadDraft(id: KbAdminItem['id']) {
  const item = requireReplyBody(
    requireReplyBody(await adminApi.get(`${KB_PATH}?op=item&id=${encodeUrlPart(id)}`)).item,
  );
  return {
    id,
    title: asText(item.title),
    titleEn: asText(item.titleEn),
    kind: asText(item.kind),
    subs: asTexts(item.subs),
    keywords: textOrJoinedList(item.keywords, '，'),
    summary: asText(item.summary),
    keyPoints: textOrJoinedList(item.keyPoints, '\n'),
    sectionsText: asText(item.sectionsText),
    sourceName: asText(item.sourceName),
    url: asText(item.url),
  };
}

export type KbEditDraft = Awaited<ReturnType<typeof loadDraft>>;

export const saveAction = (draft: KbEditDraft): ConsoleAction => ({
  label: '保存',
  async send() {
    if (!draft.title.trim()) throw new Error('标题不能为空');
    await postKnowledge('edit', draft);
  },
});
