/*
 * Lets staff read and edit a single knowledge item. Each request passes `forStaff` first; then
 * `op` or `action` must name the one supported operation, and anything else gets a 400.
 */
import { asText, asTexts, maybeText } from '#/core/state/json';
import { findItem } from '../knowledge/knowledgeBase';
import { bodyOf, failure, json } from '../replies';
import type { Handler, Routes } from '../types';

/**
 * Signed-out visitors get 401 and signed-in accounts without staff rights 403, both before the
 * handler reads anything.
 */
const forStaff =
  (handler: Handler): Handler =>
  (request, context) =>
    context.account?.staff ? handler(request, context) : failure(context.account ? 403 : 401, '需要管理员权限');

/**
 * Drops blank parts, so "a, b,,c" split at commas gives "a", "b" and "c".
 */
const split = (text: unknown, at: RegExp) =>
  asText(text)
    .split(at)
    .map(part => part.trim())
    .filter(Boolean);

function edit(body: Record<string, unknown>): Response {
  const item = findItem(asText(body.id));
  if (!item) return failure(404, '条目不存在');
  // Unlike an unknown id, a blank title is reported in the body of a reply with status 200.
  if (!asText(body.title).trim()) return json({ ok: false, error: '标题不能为空' });
  // The form must send all its fields: most are overwritten even when they arrive empty. Only
  // `kind` and `sectionsText` keep their old value if no usable one was sent.
  Object.assign(item, {
    title: asText(body.title),
    titleEn: asText(body.titleEn),
    kind: asText(body.kind) || item.kind,
    subs: asTexts(body.subs),
    keywords: split(body.keywords, /[,，]/),
    summary: asText(body.summary),
    keyPoints: split(body.keyPoints, /\n/),
    sectionsText: maybeText(body.sectionsText) ?? item.sectionsText,
    sourceName: asText(body.sourceName),
    url: asText(body.url),
  });
  return json({ ok: true });
}

/** The staff's own view of the knowledge items. */
export const knowledgeAdminRoutes: Routes = {
  'GET /api/admin/agent-kb': forStaff((_request, { url }) => {
    if (url.searchParams.get('op') !== 'item') return failure(400, '未知操作');
    const item = findItem(url.searchParams.get('id') ?? '');
    return item ? json({ item }) : failure(404, '条目不存在');
  }),

  'POST /api/admin/agent-kb': forStaff(async request => {
    const body = await bodyOf(request);
    return body.action === 'edit' ? edit(body) : failure(400, '未知操作');
  }),
};
