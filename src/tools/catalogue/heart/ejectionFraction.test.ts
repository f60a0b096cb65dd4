/*
 * Checks the ejection fraction on both sides of the band limits, and that equal diameters are
 * rejected.
 */
import { testing } from '#/tools/kit/testing';
import { EJECTION_FRACTION } from './ejectionFraction';

const { cases } = testing(EJECTION_FRACTION);

cases('teichholz', [
  ['edd=5 esd=3.2', 65, 'ok', 'FS：36%', '118 / 41 mL'],
  ['edd=5 esd=3.6', 54, 'ok'],
  ['edd=5 esd=3.62', 53, 'info'],
  ['edd=5 esd=3.7', 51, 'warn'],
  ['edd=5 esd=4.04', 39, 'high'],
  ['edd=5 esd=5', { error: '收缩末应小于舒张末' }],
]);
