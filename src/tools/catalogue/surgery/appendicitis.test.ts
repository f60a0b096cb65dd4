import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { APPENDICITIS } from './appendicitis';

const { cases, tool } = testing(APPENDICITIS);
const alvarado = tool('alvarado');

test.each([
  [{ rlq: '2', leu: '2' }, 4, 'ok', '可能性低（≤4）'],
  [{ rlq: '2', leu: '2', mig: '1' }, 5, 'warn', '可疑（5–6），建议观察/影像'],
  [{ rlq: '2', leu: '2', mig: '1', fev: '1' }, 6, 'warn', '可疑（5–6），建议观察/影像'],
  [{ rlq: '2', leu: '2', mig: '1', fev: '1', shift: '1' }, 7, 'high', '很可能（7–10）'],
])('the Alvarado score has the right total and likelihood: %o, total %d', (answers, value, level, likelihood) => {
  const none = { mig: '0', ano: '0', nau: '0', rlq: '0', reb: '0', fev: '0', leu: '0', shift: '0' };
  expect(alvarado.compute({ ...none, ...answers })).toMatchObject({
    primary: { value },
    level,
    lines: [{ v: likelihood }],
  });
});

cases('pas_appendicitis', [
  ['cough=2', 2, 'info'],
  ['*=1 *=2', 10, 'info'],
]);

cases('air_score', [
  ['*=0 rebound=2 crp=2', '4', 'ok', 'observation'],
  ['*=0 rebound=2 crp=2 rif=1', '5', 'info'],
  ['*=0 rebound=3', '3', 'warn', /急请外科会诊，不按低危观察\n低分档/],
  ['*=1 rebound=3', '9', 'warn'],
]);

cases('ripasa', [
  ['*=0 *=0.5 guard=2', '4.5', 'ok'],
  ['*=0 *=0.5 guard=2 sex=1', '5', 'warn'],
  ['*=0 *=0.5 *=2 sex=1', '7', 'warn'],
  ['*=0 *=0.5 *=2 ua=1', '7.5', 'high', 'High probability'],
  ['*=0.5 *=1 *=2 ua=0 wbc=0 fever=0', '12', 'high', 'Very high /'],
  ['*=0.5 *=1 *=2', '15', 'high', '15/15'],
]);
