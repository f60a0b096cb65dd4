/*
 * Runs the search for a submitted answer's article and its completion against small stub APIs. The
 * stubs give fixed replies and record their calls, so a test can tell an article that was already
 * whole from one that was written just now, although both give "full".
 */
import { expect, test, vi } from 'vitest';
import { findQaId, showFullAnswer } from './knowledgeEntry';

test('the app finds the saved answer to a long question, even if the saved question was cut short', async () => {
  const title = `${'问'.repeat(77)}…`;
  // Both items have the wanted title, so the source type decides. The ids are the indexes, which
  // gives the "qa" item id 1.
  const items = ['web', 'qa'].map((sourceType, id) => ({ id, title, kind: '', sourceType }));
  const search = vi.fn(async () => ({ total: 2, page: 1, pageSize: 20, items }));
  expect(await findQaId({ search }, '问'.repeat(81))).toBe(1);
  expect(search).toHaveBeenCalledWith({ q: '问'.repeat(60) });
});

// Of 10 characters, 9 stored leave 1 missing, which equals the limit of 10 / 10 and still counts
// as whole; 8 leave 2.
test.each([
  ['not if only a tenth is missing', 9, true, 'full', 0],
  ['not if the doctor may not edit the article', 8, false, 'noedit', 0],
  ['if a fifth is missing', 8, true, 'full', 1],
])(
  'if the knowledge library has only a part of an AI agent’s answer, the app saves the whole answer there: %s',
  async (_, kept, canEdit, state, writes) => {
    const item = { id: 1, title: '问', kind: '', answer: '答'.repeat(kept), content: [] };
    const api = { knowledge: async () => ({ item, canEdit }), saveKnowledge: vi.fn() };
    expect(await showFullAnswer(api, 1, { a: '答'.repeat(10) })).toBe(state);
    expect(api.saveKnowledge).toHaveBeenCalledTimes(writes);
  },
);

test('an answer is saved in the knowledge library without personal data', async () => {
  // Without a stored answer the whole text counts as missing, so a write must follow.
  const item = { id: 1, title: '问', kind: '' };
  const api = { knowledge: async () => ({ item, canEdit: true }), saveKnowledge: vi.fn() };
  await showFullAnswer(api, 1, { a: '**电话：** 13800000001' });
  const text = '电话： 〔已隐去〕';
  expect(api.saveKnowledge).toHaveBeenCalledWith(
    1,
    expect.objectContaining({ summary: text, content: [{ t: 'p', text }] }),
  );
});
