import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { FLUID_VOLUMES } from './fluidVolumes';

const { cases, tool } = testing(FLUID_VOLUMES);
const maintFluid = tool('maint_fluid');
const parkland = tool('parkland');

test.each([
  ['5', 20, '500 mL/24h'],
  ['10', 40, '1000 mL/24h'],
  ['15', 50, '1250 mL/24h'],
  ['20', 60, '1500 mL/24h'],
  ['70', 110, '2500 mL/24h'],
])('the amount of maintenance fluid is right for an hour and for a day: %s kg, %d mL/h', (weight, value, daily) => {
  expect(maintFluid.compute({ weight })).toMatchObject({ primary: { value }, lines: [{ v: daily }] });
});

test('a burn patient gets half of the fluid in the first 8 hours and half in the next 16', () => {
  expect(parkland.compute({ weight: '70', tbsa: '30' })).toMatchObject({
    primary: { value: 8400, unit: 'mL' },
    lines: [
      { k: '前 8 小时', v: '4200 mL（约 525 mL/h）' },
      { k: '后 16 小时', v: '4200 mL（约 263 mL/h）' },
      { v: '前 8 小时自受伤时起算，不从入院时起算' },
    ],
  });
  expect(parkland.compute({ weight: '70', tbsa: '0' })).toEqual({ error: '请填写体重与烧伤面积' });
});

cases('maint_fluid', [['weight=0.6', 2.4, 'warn', '新生儿、早产儿不能用这个液量，请按胎龄和日龄查新生儿规程']]);

cases('parkland', [
  ['weight=70 tbsa=100', 28000, 'info'],
  ['weight=30 tbsa=20', 2400, 'info'],
  ['weight=29.9 tbsa=20', 2392, 'warn', '注意：<30 kg 儿童另加含糖维持液'],
  ['weight=70 tbsa=300', { error: '请填写体重与烧伤面积' }],
]);

cases('tbw', [
  ['sex=m age=50 ht=170 wt=70', '39.5', 'ok', '56.4%'],
  ['sex=f age=50 ht=170 wt=70', '33.3', 'ok', '47.6%'],
  ['sex=f age=50 ht=160 wt=100', '39.7', 'info', 'weight low'],
  ['age=50 ht=170 wt=70', { error: 'Enter sex' }],
  ['sex=m age=1 ht=75 wt=10', { error: 'Enter sex' }],
]);
