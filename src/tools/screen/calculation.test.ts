import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import {
  liveResult,
  peerQuestion,
  resultSummary,
  timelineText,
  valuesFromLink,
  valuesFromPatient,
} from './calculation';

const egfr = getClinicalTool('egfr')!;

test('a link may bring a unit alone, a patient may not', () => {
  expect(valuesFromLink(egfr, '{"scr":80,"age":"","x":"1"}')).toEqual({ scr: '80' });
  expect(valuesFromLink(egfr, '{"scrUnit":"umol"}')).toEqual({ scrUnit: 'umol' });
  expect(valuesFromPatient(egfr, '{"scrUnit":"umol"}')).toBeNull();
  expect(valuesFromPatient(egfr, '{"scrUnit":"umol","scr":"80"}')).toEqual({ scrUnit: 'umol', scr: '80' });
  for (const text of ['', '{', 'null', '[]', '"scr"', '{"constructor":"1"}'])
    expect(valuesFromLink(egfr, text)).toBeNull();
});

test('the compute runs as soon as anything is entered, and may fail', () => {
  expect(liveResult(egfr, { scr: '', age: undefined })).toBeNull();
  expect(liveResult(egfr, { scr: '80,0', age: '60', sex: 'M' })).toHaveProperty('primary.value', 97.1);
  const broken = {
    inputs: egfr.inputs,
    compute() {
      throw new Error('x');
    },
  };
  expect(liveResult(broken, { scr: '1' })).toEqual({ error: '计算出错，请检查输入' });
});

test('a result of 0 is told like any other; without a value the first line stands in', () => {
  const zero = {
    primary: { label: '评分', value: 0, unit: '分' },
    lines: [{ k: '风险', v: '低' }],
    interpret: '判'.repeat(70),
  };
  expect(resultSummary(zero)).toBe('评分 0 分');
  expect(timelineText(zero)).toBe(`0 分 · ${'判'.repeat(60)}`);
  expect(peerQuestion({ short: 'X', name: '' }, zero)).toBe('X：0 分\n风险：低\n\n想请教同行：');
  expect(resultSummary({ lines: zero.lines, interpret: '' })).toBe('风险：低');
  expect(timelineText({ lines: [], interpret: '' })).toBe('已计算');
});
