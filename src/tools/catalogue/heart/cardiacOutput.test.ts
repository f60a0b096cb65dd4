import { testing } from '#/tools/kit/testing';
import { CARDIAC_OUTPUT } from './cardiacOutput';

const { cases } = testing(CARDIAC_OUTPUT);

cases('cardiac_index', [
  ['co=3.998 bsa=2', '2.00', 'high'],
  ['co=4 bsa=2', '2.00', 'warn'],
  ['co=8 bsa=2', '4.00', 'ok'],
  ['co=5', { error: '请输入' }],
]);

cases('stroke_volume', [
  ['d=2 vti=18 co=5 hr=70', '56.5', 'ok', '3.14 cm²'],
  ['mode=co co=3 hr=100', '30.0', 'warn'],
  ['co=5 hr=70', { error: 'LVOT 直径' }],
]);

cases('svi', [
  ['sv=70 bsa=1.8', '38.9', 'ok', 'From：SV/BSA'],
  ['mode=ci_hr ci=2.4 hr=80', '30.0', 'ok'],
  ['mode=ci_hr ci=2 hr=100', '20.0', 'high'],
  ['sv=-70 bsa=-1.8', { error: 'Enter SV' }],
]);

cases('lvswi', [
  ['svi=40 map=75 pawp=12', '34.3', 'ok'],
  ['mode=sv_bsa sv=80 bsa=2 map=65 pawp=10', '29.9', 'high', 'SVI used：40.0'],
  ['map=75', { error: 'Enter MAP' }],
  ['svi=40 map=12 pawp=75', { error: 'MAP should be ≥ PAWP' }],
  ['mode=ci_hr svi=40 map=75 pawp=0', { error: 'Enter CI and HR' }],
]);

cases('rvswi', [
  ['svi=40 mpap=25 rap=8', '9.2', 'warn'],
  ['mode=ci_hr ci=2 hr=100 mpap=25 rap=15', '2.7', 'high'],
  ['svi=50 mpap=25 rap=5', '13.6', 'ok'],
  ['svi=40 mpap=8 rap=25', { error: 'mPAP should be ≥ RAP' }],
  ['mpap=25 rap=8', { error: 'Enter SVI.' }],
]);
