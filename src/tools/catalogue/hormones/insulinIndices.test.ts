/*
 * Checks the insulin and glucose indices, mainly at band edges, and that blank or unusable inputs
 * return an error. Levels are part of the expectations because a low glucose can override the
 * level of the index itself.
 */
import { testing } from '#/tools/kit/testing';
import { INSULIN_INDICES } from './insulinIndices';

const { cases } = testing(INSULIN_INDICES);

// 15 × 2 / 22.5 = 1.33 would be 'ok' by its band; the glucose of 2 raises it to 'high'.
cases('homa_ir', [
  ['ins=0 glu=5', 0, 'ok'],
  ['ins=9 glu=5', 2, 'info'],
  ['ins=13.5 glu=4.5', 2.7, 'warn'],
  ['ins=15 glu=2', 1.33, 'high', /^HOMA-IR：1.33\n注意：空腹血糖 <3.0 mmol\/L：低血糖.*\nHOMA/],
  ['ins=9', { error: '请填写空腹胰岛素' }],
]);

cases('homa_beta', [
  ['insulin=5 glucose=5.5', 50, 'ok'],
  ['insulin=4 glucose=5.5', 40, 'warn'],
  ['insulin=5 glucose=3.5', { error: '>3.5' }],
  ['insulin=0 glucose=3', { error: '请填写空腹胰岛素' }],
]);

// An insulin of 0.01 is positive, but −2 + 1.95 is a negative sum of logarithms, so it is refused.
cases('quicki', [
  ['insulin=10 glucose=5.0', 0.338, 'warn', '5 mmol/L (90 mg/dL)'],
  ['insulin=5 glucose=5', 0.377, 'info'],
  ['insulin=1 glucose=5', 0.512, 'ok'],
  ['insulin=2 glucose=2', 0.538, 'high', '低血糖'],
  ['insulin=0 glucose=5', { error: '请填写有效' }],
  ['insulin=0.01 glucose=5', { error: '请填写有效' }],
]);

cases('tyg', [
  ['tg=1.7 glu=5.5', 8.92, 'info'],
  ['tg=0 glu=5.5', { error: '请填写甘油三酯' }],
]);

cases('insulin_dose', [
  ['tdd=40 type=rapid', 2.5, 'info', '45 mg/dL/U', '1 U : 13 g', '= 1800/TDD'],
  ['tdd=40 type=regular', 2.1, 'info', '38 mg/dL/U', '1 U : 11 g', '= 450/TDD'],
  ['tdd=40', { error: '请填写 TDD' }],
]);

cases('mets_ir', [
  ['glucose=100 tg=150 hdl=45 bmi=28', '43.1', 'warn'],
  ['glucose=100 tg=150 hdl=45 bmi=35', '53.9', 'high'],
  ['glucose=100 tg=150 hdl=1 bmi=28', { error: 'not computable' }],
]);

// The later rows sit on either side of the glucose limit of 55 and the C-peptide limit of 0.6.
cases('cpep_ratio', [
  ['cpep=0.9 glucose=90', '1.00', 'info', '0.0100'],
  ['cpep=4.5 glucose=90', '5.00', 'ok'],
  ['cpep=0 glucose=90', '0.00', 'warn'],
  ['cpep=1', { error: 'Enter C-peptide' }],
  ['cpep=3 glucose=36', '8.33', 'high', '内源性高胰岛素血症'],
  ['cpep=0.6 glucose=54', '1.11', 'high'],
  ['cpep=0.5 glucose=36', '1.39', 'info'],
  ['cpep=3 glucose=55', '5.45', 'ok'],
]);
