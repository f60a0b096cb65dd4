import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ANTIDOTES } from './antidotes';

const { tool } = testing(ANTIDOTES);
const reversal = tool('reversal_agents');

test('the card for flumazenil is amber because of its risks, the card for naloxone is not', () => {
  expect(reversal.compute({ agent: 'flumazenil' })).toMatchObject({ level: 'warn', primary: { unit: '' } });
  expect(reversal.compute({ agent: 'naloxone' })).toMatchObject({ level: 'info' });
});

test("the card of reversal agents refuses an agent that it doesn't have", () => {
  for (const agent of [undefined, 'opioid', 'constructor'])
    expect(reversal.compute({ agent })).toEqual({ error: '请选择拮抗剂' });
});
