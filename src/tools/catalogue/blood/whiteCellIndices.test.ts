/*
 * Exercises nine white-cell tools at their band limits and with inputs that they must refuse.
 */
import { testing } from '#/tools/kit/testing';
import { WHITE_CELL_INDICES } from './whiteCellIndices';

const { cases } = testing(WHITE_CELL_INDICES);

// 9 × 70% is exactly 6.3 and still normal, since only values above it are raised; a WBC of 0 is
// valid and gives the gravest level.
cases('anc', [
  ['wbc=40 neut=90', 36, 'info', '判读：升高'],
  ['wbc=9 neut=70', 6.3, 'ok', '判读：正常'],
  ['wbc=3 neut=45 band=5', 1.5, 'ok'],
  ['wbc=3 neut=40', 1.2, 'info'],
  ['wbc=1 neut=50', 0.5, 'warn'],
  ['wbc=0 neut=40', 0, 'high'],
  ['wbc=3 neut=140', { error: '不应超过 100%' }],
  ['wbc=3 band=5', { error: '请填写 WBC' }],
]);

// The pattern expects the interpretation directly after the reading, which proves that no PLR line
// is printed without platelets. In floating point 2.1 / 0.7 comes out just above 3, yet the grey
// zone is expected, so banding must not react to that noise.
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

cases('plr', [
  ['plt=150 mode=abs lymph=1', '150.0', 'info'],
  ['plt=300 mode=pct wbc=7 lymph_pct=20', '214.3', 'warn', '1.40 ×10⁹/L'],
  ['plt=300 mode=pct wbc=7 lymph_pct=0', { error: '0–100' }],
  ['plt=300 lymph=1.5', { error: '输入方式' }],
]);

cases('amc', [
  ['wbc=10 mono=10', '1.00', 'warn', 'Also：1000'],
  ['wbc=4 mono=5', '0.20', 'ok'],
  ['wbc=4 mono=101', { error: '0–100' }],
]);

cases('aec', [
  ['wbc=10 eos=5', '0.50', 'info'],
  ['wbc=10 eos=15', '1.50', 'warn'],
  ['wbc=10 eos=50', '5.00', 'high'],
  ['wbc=10 eos=30', '3.00', 'warn', 'hypereosinophilia (moderate)'],
  ['wbc=10 eos=100.5', { error: '应 ≤100' }],
]);

// The first case gives no mode and is read as absolute counts; zero monocytes leave the inverse as
// a dash.
cases('mlr', [
  ['mono=1 lymph=2', '0.50', 'warn'],
  ['mode=pct wbc=8 mono_pct=8 lymph_pct=25', '0.32', 'info', 'Mono abs：0.64', '(inverse)：3.13'],
  ['mono=0 lymph=2', '0.00', 'ok', '(inverse)：—'],
  ['mode=pct wbc=8 mono_pct=8 lymph_pct=101', { error: '百分比' }],
]);

// 18 × 100 / 125 = 14.40, while the level follows the NRBC number.
cases('corrected_wbc', [
  ['wbc=18 nrbc=25', '14.40', 'warn'],
  ['wbc=12 nrbc=9.5', '10.96', 'ok'],
  ['wbc=12', { error: 'Enter WBC' }],
]);
