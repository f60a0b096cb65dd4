/*
 * Checks glasgow_blatchford at the edges of its point ranges and bands, from 0 up to 23. History
 * answers left out of a row count as 0.
 */
import { testing } from '#/tools/kit/testing';
import { BLEEDING_BEFORE_ENDOSCOPY } from './bleedingBeforeEndoscopy';

const { cases } = testing(BLEEDING_BEFORE_ENDOSCOPY);

// The fourth row adds up as urea 3, Hb 1 and SBP 1, which makes 5.
cases('glasgow_blatchford', [
  ['sex=m urea=6.4 hb=130 sbp=110 hr=99', '0 分', 'info', '极低危'],
  ['sex=f urea=5 hb=100 sbp=120 hr=80', '1 分', 'info', 'BSG 共识'],
  ['sex=f urea=6.5 hb=120 sbp=120 hr=80', '2 分', 'warn'],
  ['sex=m urea=8 hb=120 sbp=100 hr=80', '5 分', 'warn'],
  ['sex=m urea=5 hb=119 sbp=90 hr=100', '6 分', 'high', '尿素 0 + Hb 3 + SBP 2 + 心率 1 + 黑便 0'],
  ['sex=f urea=10 hb=99 sbp=120 hr=80 syncope=2', '12 分', 'high', '极高危'],
  ['*=1 *=2 sex=m urea=25 hb=60 sbp=89 hr=120', '23 分', 'high'],
  ['urea=5 hb=140 sbp=120 hr=80', { error: '请填写性别' }],
]);
