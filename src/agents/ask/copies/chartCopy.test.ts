import { expect, test, vi } from 'vitest';
import { answerToBlocks, plainSummary } from './answerBlocks';
import { answerPlain, emrText } from './chartCopy';
import { findQaId, showFullAnswer } from './knowledgeEntry';

const ANSWER = [
  '## 【结论】',
  '- **先**补钙 [1-2]，见[指南](https://a.example)[100]',
  '```',
  'a_b',
  '```',
  '---',
  '| 药 | 量 | 注 |',
  '|:---|---|---|',
  '| 钙 | 1 g | |',
  '| | 2 g | 慢 |',
  '> 引文',
  '| 不是 | 表 |',
].join('\r\n');

const SOURCES = [{ title: '共识', sourceName: '学会' }, { title: '综述' }];

test('an answer becomes plain lines', () => {
  expect(answerPlain(ANSWER, SOURCES).split('\n')).toEqual([
    '【结论】',
    '• 先补钙，见指南[100]',
    'a_b',
    '［表］药 ｜ 量 ｜ 注',
    '· 钙：量 1 g',
    '·  ｜ 2 g ｜ 慢',
    '引文',
    '| 不是 | 表 |',
  ]);
});

test.each([
  ['大小约1.2cm*0.8cm，较大者0.8*0.4cm；15 mg * 60 kg * 2', '大小约1.2cm*0.8cm，较大者0.8*0.4cm；15 mg * 60 kg * 2'],
  ['目标 INR [2, 3]，血钾 [4, 5]，**先补钙**[1]。', '目标 INR [2, 3]，血钾 [4, 5]，先补钙。'],
  ['目标 INR [1, 2] [2]，见`a_b__c`[1, 2]', '目标 INR [1, 2]，见a_b__c'],
  ['血压 [1, 2] kPa，第 [1-2] 天，补钙 [1, 2]', '血压 [1, 2] kPa，第 [1-2] 天，补钙'],
  ['甲[1]\n## 参考文献\n[1] 共识\n- [2] 综述', '甲\n【参考文献】\n[1] 共识\n• [2] 综述'],
  ['| 药 | 量 |\n|---|---|\n| 钙 | 1 g<br/>慢推 |', '［表］药 ｜ 量\n· 钙：量 1 g 慢推'],
])('is copied as it is shown, without its citations: %s', (md, copied) => {
  expect(answerPlain(md, SOURCES)).toBe(copied);
});

test('cited sources follow, unless the answer lists them', () => {
  const texts = (md: string) => answerToBlocks(md, SOURCES).map(block => block.text);
  expect(texts('甲[1]')).toEqual(['甲[1]', '【参考来源】', '[1] 共识（学会）']);
  expect(texts('甲[1]\n# 参考文献')).toEqual(['甲[1]', '【参考文献】']);
});

test('a summary ends at a late full stop only', () => {
  const words = (count: number) => '字'.repeat(count);
  expect(plainSummary(`# 题\n${words(220)}`)).toBe(words(220));
  expect(plainSummary(`${words(121)}。${words(200)}`)).toBe(`${words(121)}。…`);
  expect(plainSummary(`${words(120)}。${words(200)}`)).toHaveLength(221);
});

test('the chart copy', () => {
  const at = new Date(2026, 0, 3, 9, 5).getTime();
  expect(emrText({ agentName: '急诊', at, q: '高钾？', a: '补钙[2]', alerts: ['甲', '乙'], sources: SOURCES })).toBe(
    '【急诊智能体会诊参考】2026-01-03 09:05\n危急值：甲；乙\n问题：高钾？\n意见：\n补钙\n依据：综述',
  );
});

test('a long question is found under its shortened title', async () => {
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
  'an item with %i tenths of the answer, editable: %s, is %s after %i writes',
  async (kept, canEdit, state, writes) => {
    const item = { id: 1, title: '问', kind: '', answer: '答'.repeat(kept), content: [] };
    const api = { knowledge: async () => ({ item, canEdit }), saveKnowledge: vi.fn() };
    expect(await showFullAnswer(api, 1, { a: '答'.repeat(10) })).toBe(state);
    expect(api.saveKnowledge).toHaveBeenCalledTimes(writes);
  },
);

test('an answer is written into its item without personal data', async () => {
  const item = { id: 1, title: '问', kind: '' };
  const api = { knowledge: async () => ({ item, canEdit: true }), saveKnowledge: vi.fn() };
  await showFullAnswer(api, 1, { a: '**电话：** 13800000001' });
  const text = '电话： 〔已隐去〕';
  expect(api.saveKnowledge).toHaveBeenCalledWith(
    1,
    expect.objectContaining({ summary: text, content: [{ t: 'p', text }] }),
  );
});
