import { testing } from '#/tools/kit/testing';
import { WHITE_CELL_INDICES } from './whiteCellIndices';

const { cases } = testing(WHITE_CELL_INDICES);

cases('anc', [
  ['wbc=3 neut=45 band=5', 1.5, 'ok'],
  ['wbc=3 neut=40', 1.2, 'info'],
  ['wbc=1 neut=50', 0.5, 'warn'],
  ['wbc=0 neut=40', 0, 'high'],
  ['wbc=3 neut=140', { error: '不应超过 100%' }],
  ['wbc=3 band=5', { error: '请填写 WBC' }],
]);

cases('nlr', [
  ['neut=0.6 lymph=1', 0.6, 'warn'],
  ['neut=0.7 lymph=1', 0.7, 'ok', /1–2）\n成人/],
  ['neut=5 lymph=1.8 plt=220', 2.78, 'info', 'PLR：122'],
  ['neut=2.1 lymph=0.7', 3, 'info'],
  ['neut=3.1 lymph=1', 3.1, 'warn'],
  ['neut=3 lymph=0', { error: '淋巴>0' }],
]);

cases('sii', [
  ['plt=250 neut=4 lymph=1.8', 556, 'info'],
  ['plt=250 neut=4 lymph=0', { error: '淋巴>0' }],
]);

cases('alc', [
  ['wbc=5 lymph=20', '1.00', 'ok'],
  ['wbc=8 lymph=50', '4.00', 'ok'],
  ['wbc=3.3 lymph=30', '0.99', 'warn', '990 /µL'],
  ['wbc=10 lymph=50', '5.00', 'warn', 'lymphocytosis'],
  ['wbc=5 lymph=101', { error: '0–100' }],
]);
