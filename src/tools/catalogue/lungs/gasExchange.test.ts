/*
 * Tests the six gas exchange tools with inputs on and just beside their limits, including the
 * inputs that must give an error. The A-a gradient is also called directly, to compare its
 * complete list of lines.
 */
import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { GAS_EXCHANGE } from './gasExchange';

const { cases, tool } = testing(GAS_EXCHANGE);
const aaGradient = tool('aa_gradient');
/**
 * With these values PAO₂ is 0.21 × 713 − 40 / 0.8 = 99.73, so the gradient is 19.7.
 */
const ROOM_AIR = { pao2: '80', paco2: '40', fio2: '21' };

// Age 40 expects 40 / 4 + 4 = 14, which 19.7 exceeds. Age 80 expects 24, which it doesn't.
test.each([
  [undefined, []],
  ['40', ['14 mmHg（实测偏高）']],
  ['80', ['24 mmHg（在预期内）']],
])('the expected oxygen gradient appears only if an age is given: age %s, %o', (age, expected) => {
  const result = aaGradient.compute({ ...ROOM_AIR, age });
  expect(result).toMatchObject({ primary: { value: 19.7 }, level: 'info' });
  // Compares the whole array, so an unexpected caution line would fail the test as well.
  expect(result).toHaveProperty('lines', [
    { k: '肺泡氧分压 PAO₂', v: '99.7 mmHg' },
    ...expected.map(v => ({ k: '预期 A-a（约）', v })),
  ]);
});

test("the oxygen gradient can't be calculated without the FiO₂", () => {
  expect(aaGradient.compute({ ...ROOM_AIR, fio2: '' })).toEqual({ error: '请填写 PaO₂、PaCO₂、FiO₂' });
});

// An FiO₂ of 0.5 is refused here because this tool reads per cent only. A PaCO₂ of 130 makes PAO₂
// negative: 149.73 − 162.5.
cases('aa_gradient', [
  ['pao2=60 paco2=40 fio2=0.5 age=60', { error: '不低于 21' }],
  ['pao2=60 paco2=130 fio2=21', { error: '请核对' }],
  ['pao2=90 paco2=40 fio2=40 age=60', 145.2, 'info', '（实测偏高）', '注意：预期值只适用于吸空气；吸氧时正常值更高'],
  ['pao2=150 paco2=40 fio2=21 age=60', -50.3, 'info', '注意：A-a 为负值'],
]);

cases('vent_ratio', [
  ['ve=8.5 paco2=45 pbw=70', '1.46', 'ok'],
  ['ve=8.75 paco2=45 pbw=70', '1.50', 'warn'],
  ['ve=15 paco2=35 pbw=70', '2.00', 'high'],
  ['ve=15 paco2=35', { error: 'PBW' }],
]);

// 0.6 exactly is still `warn`. An expired value of 19.9 gives 0.602, which is `high` although it
// also prints as 0.60.
cases('vd_vt', [
  ['paco2=50 peco2=30', '0.40', 'ok', 'Percent：40%'],
  ['paco2=50 peco2=20', '0.60', 'warn'],
  ['paco2=50 peco2=19.9', '0.60', 'high'],
  ['paco2=50 peco2=51', { error: '不应高于' }],
]);

// A PaCO₂ of 51 raises a ratio of 0.81 to `warn`, but 50 doesn't. A pressure of 0 and a negative
// RQ fall back to the defaults.
cases('aa_ratio', [
  ['pao2=55 paco2=40 fio2=10', { error: 'FiO₂ should be' }],
  ['pao2=150 paco2=40 fio2=21', '1.50', 'warn', 'check FiO₂'],
  ['pao2=80 paco2=40 fio2=21', '0.80', 'ok', 'PAO₂：99.7 mmHg', 'gradient：19.7 mmHg'],
  ['pao2=70 paco2=51 fio2=21', '0.81', 'warn', '通气不足，立即查 pH'],
  ['pao2=70 paco2=50 fio2=21', '0.80', 'ok'],
  ['pao2=60 paco2=40 fio2=0.21 pb=0 rq=-1', '0.60', 'warn'],
  ['pao2=80 paco2=40 fio2=50 pb=647 rq=1', '0.31', 'high', 'PAO₂：260.0'],
  ['pao2=80 paco2=120 fio2=0.21', { error: 'PAO₂ ≤ 0' }],
]);

cases('expected_pao2', [
  ['age=40 pao2=0 alt=high', '93', 'info', 'High altitude'],
  ['age=40 pao2=78', '93', 'high', 'expected：-15 mmHg'],
  ['age=40 pao2=78.4', '93', 'warn'],
  ['age=40 pao2=85.4', '93', 'ok'],
  ['age=121', { error: '0–120' }],
]);

// The refused contents would give −10%, 133% and a division by zero.
cases('qs_qt', [
  ['cco2=20.5 cao2=18.5 cvo2=14', '30.8', 'high'],
  ['cco2=20 cao2=19 cvo2=10', '10.0', 'info'],
  ['cco2=20 cao2=18 cvo2=10', '20.0', 'warn'],
  [
    'mode=gas hb=12 fio2=50 paco2=40 pao2=80 sao2=92 svo2=70 pvo2=40',
    '35.2',
    'high',
    'CcO₂：17.03',
    'CaO₂：15.04',
    'CvO₂：11.38',
  ],
  ['mode=gas hb=12 fio2=0.2 paco2=40 pao2=80 sao2=92 svo2=70', { error: 'FiO₂ should be' }],
  ['cco2=20 cao2=21 cvo2=10', { error: 'not computable' }],
  ['cco2=20 cao2=12 cvo2=14', { error: 'not computable' }],
  ['cco2=20 cao2=18 cvo2=20', { error: 'must be greater' }],
]);
