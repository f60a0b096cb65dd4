import { expect, test } from 'vitest';
import { testing } from '#/tools/kit/testing';
import { SODIUM_CORRECTION } from './sodiumCorrection';

const { cases, tool } = testing(SODIUM_CORRECTION);

cases('free_water_deficit', [
  ['wt=70 na=160 sex=M elder=0', 6, 'high', '42 L'],
  ['wt=60 na=150 sex=F elder=1', 1.9, 'warn', '27 L'],
  ['wt=70 na=145 sex=M elder=1', 1.3, 'info'],
  ['wt=70 na=140 sex=M', 0, 'info', '公式不适用'],
  ['wt=3 na=150 sex=M', 0.13, 'warn'],
  ['wt=70 na=160', { error: '请填写体重' }],
]);

cases('adrogue_madias', [
  ['na=120 wt=70 sex=M fluid=513', 9.1, 'info', '升高血钠'],
  ['na=150 wt=60 sex=F fluid=0', -4.8, 'info', '降低血钠'],
  ['na=130 wt=60 sex=F fluid=130', 0, 'info', '基本不变'],
  ['na=130 wt=0 sex=F fluid=130', { error: '请填写血钠' }],
]);

cases('na_deficit', [
  ['wt=60 sex=m measured=120 target=125', 180, 'info', '36 L'],
  ['wt=60 sex=f measured=120 target=125', 150, 'info'],
  ['wt=60 sex=f measured=120 target=120', { error: '应高于实测值' }],
]);

cases('na_corr_glucose', [
  ['na=128 glu=20 gluUnit=mmol', '132.2', 'warn', '134.2 mmol/L', '360 mg/dL'],
  ['na=134.96 glu=100 gluUnit=mgdl', '135', 'warn'],
  ['na=135 glu=100 gluUnit=mgdl', '135', 'info'],
  ['na=124.9 glu=100 gluUnit=mgdl', '124.9', 'high'],
  ['na=128 glu=20', { error: '选择血糖单位' }],
]);

cases('na_corr_rate', [
  ['na_start=118 na_now=124 hours=12', '+0.50', 'info', '+6.0 mmol/L / 12 h'],
  ['na_start=118 na_now=130 hours=12', '+1.00', 'high', '注意：24 h 内升高已超过 10 mmol/L'],
  ['na_start=118 na_now=130 hours=25', '+0.48', 'high'],
  ['na_start=118 na_now=133 hours=36', '+0.42', 'info'],
  ['na_start=126 na_now=138 hours=12', '+1.00', 'info'],
  ['na_start=122.3 na_now=128.3 hours=12 goal24=6', '+0.50', 'info', '未超过所填上限 (6 mmol/L)'],
  ['na_start=160 na_now=148 hours=12 goal24=10', '-1.00', 'high', '已超过'],
  ['na_start=118 na_now=124', { error: '已过小时数' }],
]);

const corrNa = tool('corr_na');

test.each([
  ['130', '30', 137, '140.6 mmol/L'],
  ['140', '5.55', 140, '140 mmol/L'],
  ['140', '2', 139, '138.5 mmol/L'],
])(
  'the sodium is corrected for the glucose by both formulas: sodium %s, glucose %s, corrected %d',
  (na, glu, value, hillier) => {
    expect(corrNa.compute({ na, glu })).toMatchObject({
      primary: { value },
      lines: [{ v: hillier }, { v: `${na} mmol/L` }],
    });
  },
);
