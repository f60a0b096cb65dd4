import { expect, test, vi } from 'vitest';
import { findQaId, showFullAnswer } from './knowledgeEntry';

test('the app finds a doctor’s question in the knowledge library, even if the question was shortened there', async () => {
  const title = `${'问'.repeat(77)}…`;
  const items = ['web', 'qa'].map((sourceType, id) => ({ id, title, kind: '', sourceType }));
  const search = vi.fn(async () => ({ total: 2, page: 1, pageSize: 20, items }));
  expect(await findQaId({ search }, '问'.repeat(81))).toBe(1);
  expect(search).toHaveBeenCalledWith({ q: '问'.repeat(60) });
});

test.each([
  [9, true, 'full', 0],
  [8, false, 'noedit', 0],
  [8, true, 'full', 1],
])(
  'the app saves an AI agent’s whole answer in the knowledge library if more than a tenth is missing there: %i of 10 characters stored, editable: %s',
  async (kept, canEdit, state, writes) => {
    const item = { id: 1, title: '问', kind: '', answer: '答'.repeat(kept), content: [] };
    const api = { knowledge: async () => ({ item, canEdit }), saveKnowledge: vi.fn() };
    expect(await showFullAnswer(api, 1, { a: '答'.repeat(10) })).toBe(state);
    expect(api.saveKnowledge).toHaveBeenCalledTimes(writes);
  },
);

test('an answer is saved in the knowledge library without personal data', async () => {
  const item = { id: 1, title: '问', kind: '' };
  const api = { knowledge: async () => ({ item, canEdit: true }), saveKnowledge: vi.fn() };
  await showFullAnswer(api, 1, { a: '**电话：** 13800000001' });
  const text = '电话： 〔已隐去〕';
  expect(api.saveKnowledge).toHaveBeenCalledWith(
    1,
    expect.objectContaining({ summary: text, content: [{ t: 'p', text }] }),
  );
});
