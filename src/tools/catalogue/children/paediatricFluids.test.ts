/*
 * Checks the three fluid tools, mainly the weight limits, the rounding and the choice of strategy.
 */
import { testing } from '#/tools/kit/testing';
import { PAEDIATRIC_FLUIDS } from './paediatricFluids';

const { cases } = testing(PAEDIATRIC_FLUIDS);

// A weight of 70 kg gives 2500 mL, which equals the limit for boys and so brings no warning, but
// exceeds the 2400 used when no sex is given.
cases('holliday_segar', [
  ['wt=8.5', '34 mL/h', 'info', '850 mL/日'],
  ['wt=3.2', '12.8 mL/h', 'warn', '新生儿、早产儿不能用这个液量'],
  ['wt=20', '60 mL/h', 'info', '1500 mL/日'],
  ['wt=70 sex=m', '110 mL/h', 'info', '2500 mL/日'],
  ['wt=70', '110 mL/h', 'warn', '上限约 2400'],
  ['wt=50 sex=f', '90 mL/h', 'warn', '上限约 2000'],
  ['wt=0', { error: '请填写体重' }],
]);

// The pattern proves that no bolus line follows the strategy, although a weight is given.
cases('peds_sepsis', [
  ['icu=yes hypo=yes wt=15', '可推注', 'high', '推注量（按 15kg）'],
  ['icu=yes hypo=no', '可推注', 'warn'],
  ['icu=no hypo=yes', '可推注', 'high', '无 ICU + 低血压：'],
  ['icu=no hypo=no wt=15', '不推注·维持液', 'info', /推注\n血管活性药/],
  ['icu=no', { error: '请选择有无' }],
]);

// The 80 kg case is calculated with 75 kg: (7500 + 5200) ÷ 48 ≈ 265.
cases('peds_dka', [
  ['wt=20 dehydration=7', '92 mL/h', 'info', '丢失 1400 + 维持 3000', '10–20 mL/kg =200–400mL', '2 mL/kg = 40 mL'],
  ['wt=80 dehydration=10 shock=yes', '265 mL/h', 'high', '休克：20 mL/kg =1500mL', '= 3.75–7.5 U/h'],
  ['wt=8.2 dehydration=5', '43 mL/h', 'info', '丢失 410 + 维持 1640'],
  [
    'wt=30 dehydration=7 shock=no',
    '115 mL/h',
    'info',
    '0.05–0.1 U/kg/h = 1.5–3 U/h',
    '降至 0.05 U/kg/h（= 1.5 U/h）',
    'KCl 40 mmol/L',
  ],
  ['dehydration=5', { error: '请填写体重' }],
  ['wt=20', { error: '请选择脱水' }],
]);
