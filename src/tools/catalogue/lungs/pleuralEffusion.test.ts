/*
 * Checks both forms of Light's criteria at their exact limits, where a value equal to the limit
 * does not count, and the risk groups of the point score.
 */
import { testing } from '#/tools/kit/testing';
import { PLEURAL_EFFUSION } from './pleuralEffusion';

const { cases } = testing(PLEURAL_EFFUSION);

// 35.28 / 70 is 0.504: it is shown as 0.50 and is still positive, because the exact ratio is
// compared.
cases('lights', [
  ['pp=40 sp=70 pl=250 sl=200 uln=245', '渗出液', 'warn', '0.57 ✓', '1.25 ✓', '250 vs 163 ✓'],
  ['pp=35 sp=70 pl=120 sl=200 uln=180', '漏出液', 'ok'],
  ['pp=35.28 sp=70 pl=120 sl=200 uln=180', '渗出液', 'warn', '0.50 ✓'],
  ['pp=35 sp=0 pl=120 sl=200 uln=180', { error: '请完整填写 5 项' }],
]);

cases('light_criteria', [
  ['pfp=3 sp=6 pfldh=200 sldh=400 uln=300', '漏出液（transudate）', 'info', '满足 0/3', '= 0.5 ≤0.5', '（未超）'],
  ['pfp=3.024 sp=6 pfldh=120 sldh=200 uln=300', '渗出液（exudate）', 'warn', '满足 1/3', '= 0.5 >0.5', '= 0.6 ≤0.6'],
  ['pfp=0 sp=6 pfldh=201 sldh=200 uln=300', '渗出液（exudate）', 'warn', '满足 2/3'],
  ['pfp=3 sp=6 pfldh=200 sldh=0 uln=300', { error: '需 >0' }],
  ['pfp=3 sp=6 pfldh=200 sldh=0', { error: '请填写全部' }],
]);

// In the first case the wildcard sets haemoglobin, white cells and tumour type to 4 each; with 8
// for CRP this gives 20, the top of group A.
cases('promise', [
  ['*=0 *=4 chemo=0 crp=8', '20', 'ok'],
  ['*=0 wbc=10 crp=11', '21', 'warn', 'B (21–27)'],
  ['*=0 wbc=10 crp=11 ecog=7', '28', 'warn', 'C (28–35)'],
  ['*=0 wbc=10 crp=11 ecog=7 chemo=4 hb=4', '36', 'high'],
]);
