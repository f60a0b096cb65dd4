import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { SEPSIS } from './sepsis';

const { cases, tool } = testing(SEPSIS);
const qsofa = tool('qsofa');
const sofa = tool('sofa');
const sirs = tool('sirs');

test.each([
  [{ rr: '1', sbp: '0', ms: '0' }, 1, 'ok', '<2 分：风险较低，但不能排除'],
  [{ rr: '1', sbp: '0', ms: '1' }, 2, 'high', '≥2 分：不良预后风险升高，需进一步评估'],
])('the qSOFA score shows a high risk from 2 points on: %o, total %d', (answers, value, level, hint) => {
  expect(qsofa.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});

test.each([
  ['100000', 1, 'ok', '较低'],
  ['100001', 2, 'warn', '有器官功能障碍；伴感染且较基线升高 ≥2 分即为脓毒症'],
  ['000402', 6, 'warn', '有器官功能障碍；伴感染且较基线升高 ≥2 分即为脓毒症'],
  ['430000', 7, 'warn', '中等'],
  ['443000', 11, 'warn', '中等'],
  ['444000', 12, 'high', '高分，病死率显著升高'],
])('the SOFA score has the right total and advice: answers %s, total %d', (points, value, level, hint) => {
  const [resp, coag, liver, cardio, cns, renal] = points;
  expect(sofa.compute({ resp, coag, liver, cardio, cns, renal })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: hint }],
  });
});

test.each([
  [{ temp: '1', hr: '0', rr: '0', wbc: '0' }, 1, 'ok', '<2 项：不符合 SIRS'],
  [{ temp: '1', hr: '0', rr: '0', wbc: '1' }, 2, 'warn', '≥2 项：符合 SIRS'],
])('the SIRS criteria are met from 2 signs on: %o, %d signs', (answers, value, level, verdict) => {
  expect(sirs.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: verdict }] });
});

cases('qsofa', [['*=0 ms=1', 1, 'warn', '注意：新发意识改变']]);

cases('sepsis_bundle', [
  ['lactate=4', '脓毒性休克/低灌注：启动 Hour-1 集束化', 'high', '低血压者用去甲肾上腺素'],
  ['lactate=1 hypo=1', '脓毒性休克/低灌注：启动 Hour-1 集束化', 'high', '去甲肾上腺素首选'],
  ['hypo=0', '脓毒症：启动 Hour-1 集束化', 'warn'],
  ['', { error: '请填写乳酸值并选择是否低血压/休克' }],
]);
