import { expect, it } from 'vitest';
import { ruleQc } from './ruleQc';

const NORMAL = '诸骨形态如常，关节间隙如常，软组织未见异常。';
const verdictOn = (addition: string) =>
  ruleQc({ exam: '膝关节DR', findings: NORMAL + addition, impression: '未见明显异常。' });

it.each([
  ['nothing', '', 100, '优'],
  ['a point of style, rounded up', '好像如此。', 99, '优'],
  ['typos, 24 at most', '蜜度、'.repeat(7), 76, '良'],
  ['a term', '粘膜如常。', 99, '优'],
  ['a missing unit', '间隙宽5。', 95, '优'],
  ['an impossible vertebra, twice over', 'C8椎如常。', 72, '中'],
  ['a sentence at odds with itself, and its finding', '肝脏未见异常，胆囊结石。', 88, '良'],
  ['more than there is to lose', 'C8椎、T13椎、S7椎。', 40, '差'],
])('charges for %s', (_, addition, score, grade) => {
  expect(verdictOn(addition)).toMatchObject({ score, grade });
});

it('says what an empty report lacks', () => {
  const { issues, summary } = ruleQc({});
  expect(issues.map(({ text }) => text)).toEqual(['影像所见过短或缺失', '影像诊断缺失', '未识别到检查项目']);
  expect(summary).toBe('精准核查未发现错别字、数据单位和左右侧错误；诊断为空，无法核对所见与诊断的对应关系。');
});

it('leads its summary with a critical omission and holds the impression back', () => {
  const verdict = ruleQc({ exam: 'DR', findings: '右侧气胸。纵膈居中，心影大小形态如常。', impression: '肺炎。' });
  expect(verdict.summary).toBe(
    '专家复核：危急征象未写入结论：所见写「右侧气胸」，结论未提及气胸。结论未写上所见中的阳性或危急征象，修改稿已在结论前插入〔请核对〕。精准核查发现错别字 1 处，请先逐一改正；诊断的 1 项结论中 0 项有明确依据，1 项在所见中找不到描述；所见中「右侧气胸」未进入诊断；另有 1 处需要优先核对。',
  );
  expect(verdict.impressionSuggest).toMatch(/^〔请核对/);
});
