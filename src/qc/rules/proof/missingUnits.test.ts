/*
 * Runs `missingUnits` on single sentences with no existing marks and compares only the message
 * texts, so a wrong position or level would not fail here.
 */
import { expect, it } from 'vitest';
import { missingUnits } from './missingUnits';

it.each([
  ['大小约0.5×0.4，边界清。', ['「约0.5×0.4」缺少单位']],
  ['大小约0.5cm×0.4，边界清。', ['「约0.5cm×0.4」缺少单位']],
  ['厚约5，大小约4×3mm。', ['「约5」缺少单位']],
  ['左叶约45×15×14，右叶约46×16×15，峡部厚约3mm。', ['「约45×15×14」缺少单位', '「约46×16×15」缺少单位']],
  ['大小约1.2×1.0及0.8×0.6cm。', []],
  ['左侧约11×5，右侧约12×6cm。', []],
  ['大小约3.0×2.0（cm）。', []],
  ['矩阵约512×512，ADC值约1.2×10⁻³mm²/s。', []],
])('marks in %s: %j', (findings, marks) => {
  expect(missingUnits(findings, []).map(({ text }) => text)).toEqual(marks);
});
