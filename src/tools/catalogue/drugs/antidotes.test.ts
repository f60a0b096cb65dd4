import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { ANTIDOTES } from './antidotes';

const { tool } = testing(ANTIDOTES);
const reversal = tool('reversal_agents');

test('the antidote calculator warns of the risks of flumazenil, but not of naloxone', () => {
  expect(reversal.compute({ agent: 'flumazenil' })).toMatchObject({ level: 'warn', primary: { unit: '' } });
  expect(reversal.compute({ agent: 'naloxone' })).toMatchObject({ level: 'info' });
});

test('the antidote calculator refuses an unknown drug', () => {
  for (const agent of [undefined, 'opioid', 'constructor'])
    expect(reversal.compute({ agent })).toEqual({ error: '请选择拮抗剂' });
});
