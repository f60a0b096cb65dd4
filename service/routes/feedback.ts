/*
 * Takes feedback from the app, refuses it if the content is blank, and puts it at the front of a
 * shared list, so that the newest message comes first.
 */
import { asText } from '#/core/state/json';
import { feedbackMessages } from '../feedback';
import { bodyOf, failure, json } from '../replies';
import type { Routes } from '../types';

export const feedbackRoutes: Routes = {
  'POST /api/labs/feedback': async request => {
    const body = await bodyOf(request);
    const content = asText(body.content).trim();
    if (!content) return failure(400, '请写下反馈内容');
    const created_at = new Date().toISOString();
    feedbackMessages.unshift({ content, contact: asText(body.contact), source: asText(body.source), created_at });
    return json({ ok: true });
  },
};
