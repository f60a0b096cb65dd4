import { agentApi } from '#/core/agents/client/agentApi';
import { IMAGING } from '#/core/agents/registry/imagingAgent';
import { adminApi } from '#/core/server/adminApi';
import { errorTextOf } from '#/core/server/request';
import { failureText } from '#/core/state/failureText';
import { asRecord } from '#/core/state/json';
import { liveValue } from '#/core/state/liveValue';
import { hubStore } from '#/square/hub/hubStore';
import { renameMine } from '#/square/hub/myKnowledge';
import { offlineStore } from '#/square/offline/offlineStore';
import { joinAnswer } from './answerSections';
import { type EditForm, hasContent, isAccessDenied, STAFF_PATH } from './editForm';
import { forgetWebArticle } from './webArticles';

/** `ok` is true only if everything was saved. `text` tells the doctor what was saved. */
export type SaveResult = { ok: boolean; text: string };

const SAVED = '已保存，网站和 App 同步更新';

const ACCESS_DENIED_TEXTS = {
  401: '登录已过期，请重新登录后再保存。可以先复制改好的文字，免得重新登录后要再改一遍。',
  403: '网站没有允许这个账号修改这个条目，只有提交者本人可以改。请确认登录的是投稿时的账号。',
};

/** The number of saves. An article's screen behind the editor loads the article again when this number changes. */
export const saveCount = liveValue(0);
const reloadItemScreens = () => saveCount.set(saveCount.get() + 1);

/** The fields that both `saveBody` and `saveStaffFields` send. */
const sharedFields = ({ title, summary, keyPoints }: EditForm) => ({
  title: title.trim(),
  summary: summary.trim(),
  keyPoints: keyPoints.map(({ value }) => value.trim()).filter(Boolean),
});

function saveBody(id: number, form: EditForm) {
  return agentApi(IMAGING).saveKnowledge(id, {
    ...sharedFields(form),
    content: form.blocks.map(({ value }) => value).filter(hasContent),
    answer: form.sections && joinAnswer(form.sections.map(({ value }) => value)),
  });
}

async function saveStaffFields(id: number, form: EditForm) {
  const { titleEn, keywords, sectionsText, sourceName, url, staff } = form;
  const texts = sharedFields(form);
  const reply = await adminApi.post(STAFF_PATH, {
    action: 'edit',
    id,
    ...texts,
    keyPoints: texts.keyPoints.join('\n'),
    ...staff,
    titleEn,
    keywords,
    sectionsText,
    sourceName,
    url,
  });
  if (asRecord(reply).ok === false) throw new Error(errorTextOf(reply) || '保存失败');
}

const failureOf = (request: Promise<unknown>) =>
  request.then(
    () => null,
    (failure: unknown) => failure,
  );

async function sendEdit(id: number, form: EditForm): Promise<SaveResult> {
  const bodyFailure = form.hasBody ? await failureOf(saveBody(id, form)) : null;
  const isBodySaved = form.hasBody && !bodyFailure;
  if (!form.staff) {
    if (isAccessDenied(bodyFailure)) throw new Error(ACCESS_DENIED_TEXTS[bodyFailure.status]);
    if (bodyFailure) throw bodyFailure;
    return { ok: true, text: SAVED };
  }
  const staffFailure = await failureOf(saveStaffFields(id, form));
  if (staffFailure) {
    if (!isBodySaved) throw staffFailure;
    return { ok: false, text: `${SAVED}；英文标题、关键词等管理字段这次没有保存` };
  }
  if (!bodyFailure) return { ok: true, text: SAVED };
  const reason = isAccessDenied(bodyFailure)
    ? '网站暂未允许管理员账号分块修改正文'
    : failureText(bodyFailure, '正文保存失败');
  return { ok: false, text: `标题、摘要、要点已保存；${reason}，正文这次没有改动` };
}

/** Updates the phone's copy now, because the doctor may next open the article without a network. */
async function updateOfflineCopy(id: number) {
  if (await offlineStore.cachedKbItem(id)) await offlineStore.casSync(true);
}

/** Saves the article, then updates what the phone has stored about it. Rejects if nothing was saved. */
export async function saveEdit(id: number, form: EditForm): Promise<SaveResult> {
  if (!form.title.trim()) throw new Error('标题不能为空');
  const result = await sendEdit(id, form);
  const texts = sharedFields(form);
  void renameMine(id, texts.title);
  void hubStore.revise(id, texts);
  forgetWebArticle(id);
  updateOfflineCopy(id).catch(() => {});
  reloadItemScreens();
  return result;
}
