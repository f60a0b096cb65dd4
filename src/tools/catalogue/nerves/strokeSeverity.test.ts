/*
 * Checks the NIHSS calculator at the limits of its severity bands, then the warnings that a low
 * total can still carry, the maximum and the error for a missing item.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { STROKE_SEVERITY } from './strokeSeverity';

const { cases, tool } = testing(STROKE_SEVERITY);

const nihss = tool('nihss');

/**
 * Sets each item of the form to zero, so a case names just the deficits that it adds.
 */
const NO_DEFICIT = Object.fromEntries(nihss.inputs.map(({ key }) => [key, '0']));
const ALL_LIMBS = { arml: '4', armr: '4', legl: '4', legr: '4' };

test.each([
  [{}, 0, 'ok', '无卒中症状'],
  [{ arml: '1', palsy: '3' }, 4, 'ok', '轻度（1–4）'],
  [{ arml: '4', gaze: '1' }, 5, 'warn', '中度（5–15）'],
  [{ ...ALL_LIMBS, legr: '3' }, 15, 'warn', '中度（5–15）'],
  [ALL_LIMBS, 16, 'high', '中重度（16–20）'],
  [{ ...ALL_LIMBS, lang: '3', gaze: '1' }, 20, 'high', '中重度（16–20）'],
  [{ ...ALL_LIMBS, lang: '3', gaze: '2' }, 21, 'high', '重度（21–42）'],
])('the NIHSS calculator shows the right severity of a stroke: %o, total %d', (answers, value, level, severity) => {
  expect(nihss.compute({ ...NO_DEFICIT, ...answers })).toMatchObject({
    primary: { value },
    level,
    lines: expect.arrayContaining([expect.objectContaining({ v: severity })]),
  });
});

// By their bands these totals of 1 to 4 would be ok. One disabling item lifts them to warn, while
// vf=1 with lang=1 stays below both thresholds.
cases('nihss', [
  ['*=0 arml=4', 4, 'warn', /注意：致残性缺损.*\n严重程度：轻度/],
  ['*=0 lang=3', 3, 'warn', '评估溶栓与取栓'],
  ['*=0 vf=1 lang=1', 2, 'ok'],
  ['*=0 vf=2', 2, 'warn', '评估溶栓与取栓'],
  ['*=0 neglect=1', 1, 'warn', '评估溶栓与取栓'],
  ['*=0 loc=3', 3, 'warn', '评估溶栓与取栓'],
]);

test('the NIHSS has a maximum of 42, and needs every item', () => {
  // Takes the last option as the worst answer, so the options must stay in ascending order.
  const worst = Object.fromEntries(nihss.inputs.map(({ key, options }) => [key, options?.at(-1)?.v]));
  expect(nihss.compute(worst)).toMatchObject({ primary: { value: 42 } });
  expect(nihss.compute({ ...worst, neglect: undefined })).toEqual({ error: '请完成全部 15 项' });
});
