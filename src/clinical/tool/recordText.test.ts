/*
 * Checks the text that a calculator's result becomes when it is copied into a medical record. One
 * test runs the registered eGFR calculator from inputs to text. The others use small made-up
 * tools, so that a single rule, such as the handling of units or hidden inputs, can be checked
 * alone.
 */
import { expect, test } from 'vitest';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { number, select } from '#/tools/kit/fields';
import { line, reportLine } from '#/tools/kit/result';
import { emrTextToCopy, formatEmrText } from './recordText';

test('a result that is copied into the patient record contains the inputs, the result, its meaning and the source', () => {
  const tool = getClinicalTool('egfr')!;
  const vals = { scr: '80', scrUnit: 'umol', age: '60', sex: 'F' };
  const result = tool.compute(vals);
  // Narrows the type to a successful result, and makes the test fail with the calculator's own
  // message if it refuses the inputs.
  if (result.error !== undefined) throw new Error(result.error);
  const lines = formatEmrText({ tool, vals, result }).split('\n');
  expect(lines.slice(0, 4)).toEqual([
    '【eGFR 估算肾小球滤过率】',
    '输入：血肌酐 Scr：80；肌酐单位：µmol/L；年龄：60 岁；性别：女',
    '结果：72.7 mL/min/1.73m²（eGFR）',
    '所用肌酐：80 µmol/L；CKD 分期：G2（60–89）',
  ]);
  // Only the start of the interpretation and the end of the source line are checked, so their
  // other wording may change.
  expect(lines[4]).toMatch(/^判读：/);
  expect(lines[5]).toMatch(/\/linchuang\/egfr$/);
});

test("a calculator's result is copied into the patient record even if the result is 0", () => {
  // `x` is visible only in mode `a`. The mode below is `b`, so the value 1 must stay out of the
  // text, and `b` itself is written as it is because no option has that value.
  const inputs = [select('mode', '方式', [['a', '甲']]), number('x', '甲值', { unit: 'kg', when: { mode: ['a'] } })];
  const tool = { key: 'k', name: '', inputs };
  const text = formatEmrText({
    tool,
    vals: { mode: 'b', x: '1' },
    result: { primary: { label: '', value: 0, unit: '' } },
  });
  // The headline depends on whether `primary` exists, not on its value, so a 0 isn't dropped as
  // falsy.
  expect(text.split('\n').slice(0, 3)).toEqual(['【k】', '输入：方式：b', '结果：0']);
  // Without answers and details, only the title and the closing line with the source remain.
  expect(formatEmrText({ tool, vals: {}, result: {} }).split('\n')).toHaveLength(2);
});

test('if the doctor types a unit into a calculator, the copied result does not contain the unit twice', () => {
  const tool = { key: 'k', name: '', inputs: [number('ga', '孕周', { unit: '周' })] };
  const inputLine = (ga: string) => formatEmrText({ tool, vals: { ga }, result: {} }).split('\n')[1];
  expect(['33周2天', '33+2'].map(inputLine)).toEqual(['输入：孕周：33周2天', '输入：孕周：33+2 周']);
});

test('if a calculator writes a ready-made text for the doctor’s report, the copy button copies only this text', () => {
  const tool = { key: 'k', name: '', inputs: [] };
  const lines = [line('长径', 9), reportLine('完整报告段', '所见：右肺上叶见一实性结节。')];
  expect(emrTextToCopy({ tool, vals: {}, result: { lines } })).toBe('所见：右肺上叶见一实性结节。');
  expect(emrTextToCopy({ tool, vals: {}, result: { lines, unanswered: 2 } })).toBe(
    '注意：尚有 2 项未选，选完后结果可能改变。\n所见：右肺上叶见一实性结节。',
  );
  expect(formatEmrText({ tool, vals: {}, result: { lines } })).toContain('长径：9；完整报告段：所见');
  // The paragraph ends in 。, so the ； that joins it to the next line is removed: "结节。；测量" becomes
  // "结节。测量".
  expect(formatEmrText({ tool, vals: {}, result: { lines: [...lines, line('测量', '肺窗')] } })).toContain(
    '结节。测量：',
  );
});
