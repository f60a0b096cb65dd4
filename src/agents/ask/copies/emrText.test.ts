import { expect, test } from 'vitest';
import { emrText } from './emrText';

const SOURCES = [{ title: '共识', sourceName: '学会' }, { title: '综述' }];

test('an answer copied for the patient record contains the critical values, the question and the cited sources', () => {
  const at = new Date(2026, 0, 3, 9, 5).getTime();
  expect(emrText({ agentName: '急诊', at, q: '高钾？', a: '补钙[2]', alerts: ['甲', '乙'], sources: SOURCES })).toBe(
    '【急诊智能体会诊参考】2026-01-03 09:05\n危急值：甲；乙\n问题：高钾？\n意见：\n补钙\n依据：综述',
  );
});
