/*
 * Checks the Padua total around the limit of 4, its maximum, and the refusal of an incomplete
 * form.
 */
import { expect, test } from 'vitest';
import { THROMBOPROPHYLAXIS } from '#/tools/catalogue/thromboprophylaxis';

const [padua] = THROMBOPROPHYLAXIS;
/**
 * Answers every question with '0', built from the card's own inputs so that a new question is
 * included automatically. Each case then overrides what it needs.
 */
const NONE = Object.fromEntries((padua?.inputs ?? []).map(({ key }) => [key, '0']));

test.each([
  [{}, '0', 'ok', '<4：低危'],
  [{ immob: '3' }, '3', 'ok', '<4：低危'],
  [{ ca: '3', age: '1' }, '4', 'warn', '≥4：高危'],
  [
    {
      ca: '3',
      vte: '3',
      immob: '3',
      thromb: '3',
      trauma: '2',
      age: '1',
      hf: '1',
      mi: '1',
      inf: '1',
      obe: '1',
      horm: '1',
    },
    '20',
    'warn',
    '≥4：高危',
  ],
])('Padua of %o is %s', (answers, value, level, risk) => {
  expect(padua?.compute({ ...NONE, ...answers })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: risk }, {}],
  });
});

test('Padua needs every answer', () => {
  expect(padua?.compute({ ...NONE, horm: '' })).toEqual({ error: '请完成全部 11 项' });
});
