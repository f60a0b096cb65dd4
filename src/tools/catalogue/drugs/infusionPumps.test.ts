import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { INFUSION_PUMPS } from './infusionPumps';

const { cases, tool } = testing(INFUSION_PUMPS);
const infusionRate = tool('infusion_rate');

test.each([
  [{ amount: '50', volume: '50', dose: '5', unit: 'mcgkgmin', weight: '70' }, 21, '5 μg/kg/min × 70kg'],
  [{ amount: '400', volume: '250', dose: '10', unit: 'mcgmin', weight: '70' }, 0.38, '10 μg/min'],
  [{ amount: '4', volume: '50', dose: '0.1', unit: 'mgkgh', weight: '60' }, 75, '0.1 mg/kg/h × 60kg'],
  [{ amount: '100', volume: '50', dose: '5', unit: 'mgh' }, 2.5, '5 mg/h'],
])('the pump rate is right for every unit of the dose: %o, %d mL/h', (values, value, order) => {
  expect(infusionRate.compute(values)).toMatchObject({ primary: { value }, lines: [{ v: order }, {}] });
});

test("the pump rate calculator shows the drug's concentration and how the pump rate is calculated", () => {
  const result = infusionRate.compute({ amount: '50', volume: '50', dose: '5', unit: 'mcgkgmin', weight: '70' });
  expect(result).toMatchObject({
    lines: [{}, { v: '1 mg/mL（1000 μg/mL）' }],
    interpret: expect.stringMatching(
      /^浓度 = 50mg ÷ 50mL = 1 mg\/mL。泵速\(mL\/h\) = 每小时给药量 ÷ 浓度（含体重） = 21 mL\/h。请按/,
    ),
  });
});

test('the pump rate calculator needs a weight for a dose per kg, and refuses an unknown unit', () => {
  const order = { amount: '50', volume: '50', dose: '5' };
  for (const unit of ['mcgkgmin', 'mgkgh'])
    expect(infusionRate.compute({ ...order, unit })).toEqual({ error: '该单位需填写体重' });
  for (const unit of [undefined, '', 'ugkgmin'])
    expect(infusionRate.compute({ ...order, unit, weight: '70' })).toEqual({
      error: '请填写药量、体积、剂量并选择单位',
    });
});

cases('infusion_rate', [['amount=50 volume=50 dose=0.05 unit=mcgkgmin weight=1.2', 0.0036, 'info']]);

cases('iv_drip_rate', [
  ['vol=1000 time=480 df=20', '42', 'info', '125.0 mL/h', '41.67 gtt/min'],
  ['vol=20 time=1000 df=20', '0.4', 'info'],
  ['vol=1000 time=480', { error: '滴系数' }],
]);
