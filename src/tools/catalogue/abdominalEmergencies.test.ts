/*
 * Checks the three abdominal scores at the edges of their bands, where a shifted threshold would
 * show first. Each case runs a tool's compute on string answers and compares the total, the level
 * and the single line of text.
 */
import { expect, test } from 'vitest';
import { ABDOMINAL_EMERGENCIES } from '#/tools/catalogue/abdominalEmergencies';

/**
 * Taken by position, so the order of the exported array matters.
 */
const [alvarado, rockall, imrie] = ABDOMINAL_EMERGENCIES;

test.each([
  [{ rlq: '2', leu: '2' }, 4, 'ok', '可能性低（≤4）'],
  [{ rlq: '2', leu: '2', mig: '1' }, 5, 'warn', '可疑（5–6），建议观察/影像'],
  [{ rlq: '2', leu: '2', mig: '1', fev: '1' }, 6, 'warn', '可疑（5–6），建议观察/影像'],
  [{ rlq: '2', leu: '2', mig: '1', fev: '1', shift: '1' }, 7, 'high', '很可能（7–10）'],
])('Alvarado of %o is %d', (answers, value, level, likelihood) => {
  // Starts from all items answered with zero, so that a case names just its positive ones: 2 + 2 +
  // 1 + 1 + 1 gives 7, the first high score.
  const none = { mig: '0', ano: '0', nau: '0', rlq: '0', reb: '0', fev: '0', leu: '0', shift: '0' };
  expect(alvarado?.compute({ ...none, ...answers })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: likelihood }],
  });
});

// Zero has a text of its own, while 2 shares the level of 0 but already gets the general warning.
test.each([
  [{ age: '0', shock: '0', comorbid: '0' }, 0, 'ok', '0 分：低危'],
  [{ age: '0', shock: '0', comorbid: '2' }, 2, 'ok', '分越高再出血/死亡风险越高'],
  [{ age: '1', shock: '0', comorbid: '2' }, 3, 'warn', '分越高再出血/死亡风险越高'],
  [{ age: '1', shock: '0', comorbid: '3' }, 4, 'warn', '分越高再出血/死亡风险越高'],
  [{ age: '1', shock: '1', comorbid: '3' }, 5, 'high', '分越高再出血/死亡风险越高'],
])('Rockall of %o is %d', (answers, value, level, hint) => {
  expect(rockall?.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});

test.each([
  [2, 'ok', '0–2：相对较轻'],
  [3, 'high', '≥3：重症急性胰腺炎，加强监护'],
])('Glasgow-Imrie of %d is %s', (value, level, hint) => {
  const keys = ['po2', 'age', 'wbc', 'ca', 'urea', 'ldh', 'alb', 'glu'];
  // Answers the first items with 1 until the wanted total is reached: for 3 these are po2, age and
  // wbc.
  const answers = Object.fromEntries(keys.map((key, index) => [key, index < value ? '1' : '0']));
  expect(imrie?.compute(answers)).toMatchObject({ primary: { value }, level, lines: [{ v: hint }] });
});
