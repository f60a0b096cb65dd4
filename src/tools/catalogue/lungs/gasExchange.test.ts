import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { GAS_EXCHANGE } from './gasExchange';

const { cases, tool } = testing(GAS_EXCHANGE);
const aaGradient = tool('aa_gradient');
const ROOM_AIR = { pao2: '80', paco2: '40', fio2: '21' };

test.each([
  [undefined, []],
  ['40', ['14 mmHg（实测偏高）']],
  ['80', ['24 mmHg（在预期内）']],
])('at the age of %s the expected gradient is %o', (age, expected) => {
  const result = aaGradient.compute({ ...ROOM_AIR, age });
  expect(result).toMatchObject({ primary: { value: 19.7 }, level: 'info' });
  expect(result).toHaveProperty('lines', [
    { k: '肺泡氧分压 PAO₂', v: '99.7 mmHg' },
    ...expected.map(v => ({ k: '预期 A-a（约）', v })),
  ]);
});

test('the oxygen breathed in is needed', () => {
  expect(aaGradient.compute({ ...ROOM_AIR, fio2: '' })).toEqual({ error: '请填写 PaO₂、PaCO₂、FiO₂' });
});

cases('aa_gradient', [
  ['pao2=60 paco2=40 fio2=0.5 age=60', { error: '不低于 21' }],
  ['pao2=60 paco2=130 fio2=21', { error: '请核对' }],
  ['pao2=150 paco2=40 fio2=21 age=60', -50.3, 'info', '注意：A-a 为负值'],
]);

cases('vent_ratio', [
  ['ve=8.5 paco2=45 pbw=70', '1.46', 'ok'],
  ['ve=8.75 paco2=45 pbw=70', '1.50', 'warn'],
  ['ve=15 paco2=35 pbw=70', '2.00', 'high'],
  ['ve=15 paco2=35', { error: 'PBW' }],
]);
