/*
 * Checks the two weight-based volumes, the surgical Apgar score and the Nadler formula, with
 * worked values and the rejection of incomplete or impossible answers.
 */
import { testing } from '#/tools/kit/testing';
import { OPERATIVE_BLOOD_LOSS } from './operativeBloodLoss';

const { cases } = testing(OPERATIVE_BLOOD_LOSS);

cases('ebv', [
  ['wt=60 cat=75', 4500, 'info', '系数：75 mL/kg'],
  ['wt=3 cat=85', 255, 'info'],
  ['wt=0 cat=75', { error: '请填写体重' }],
]);

cases('mabl', [
  ['wt=60 cat=75 hcti=42 hctf=30', 1286, 'info', '4500 mL'],
  ['wt=60 cat=75 hcti=30 hctf=30', { error: '应低于' }],
  ['wt=60 cat=75 hcti=42 hctf=-1', { error: '请填写体重' }],
  ['wt=60 hcti=42 hctf=30', { error: '请填写体重' }],
]);

// The second row totals 3 + 0 + 4 = 7, which alone would be ok, but pressure code 0 raises it to
// warn. In the fifth, '0b' adds nothing: 2 + 1 + 0 = 3.
cases('surgical_apgar', [
  ['*=2 hr=3', 7, 'ok'],
  ['ebl=3 map=0 hr=4', 7, 'warn', '注意：失血 >1000 mL'],
  ['*=2 hr=1', 5, 'warn'],
  ['*=0 hr=4', 4, 'high'],
  ['ebl=2 map=1 hr=0b', 3, 'high'],
  ['hr=4', { error: '请完成 3 项' }],
]);

cases('blood_volume', [
  ['sex=m ht=170 wt=70', '4.66', 'info', '4660 mL', '66.6'],
  ['sex=f ht=160 wt=55', '3.46', 'info', '3461 mL', '62.9'],
  ['ht=160 wt=55', { error: '请输入性别' }],
]);
