import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ANTIDOTES } from './antidotes';

const { tool } = testing(ANTIDOTES);
const reversal = tool('reversal_agents');

test('flumazenil is marked as a risk, naloxone is not', () => {
  expect(reversal.compute({ agent: 'flumazenil' })).toMatchObject({ level: 'warn', primary: { unit: '' } });
  expect(reversal.compute({ agent: 'naloxone' })).toMatchObject({ level: 'info' });
});

test('a topic of another card opens none', () => {
  for (const agent of [undefined, 'opioid', 'constructor'])
    expect(reversal.compute({ agent })).toEqual({ error: '请选择拮抗剂' });
});
