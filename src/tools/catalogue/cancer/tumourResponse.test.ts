/*
 * Runs the RECIST calculator on sums of lesion diameters and checks the response, the level and
 * parts of the text. The cases sit close to the thresholds, and others let non-target or new
 * lesions override the target response.
 */
import { testing } from '#/tools/kit/testing';
import { TUMOUR_RESPONSE } from './tumourResponse';

const { cases } = testing(TUMOUR_RESPONSE);

// A rise from 20 to 24 is 20% but only 4 mm, so it is no progression. The nadir of 115 is capped
// at the baseline of 100: 130 is then 30% above it, where 115 would have given only 13%.
cases('recist11', [
  ['baseline=100 current=70', '部分缓解 PR', 'ok', '较基线缩小 30.0%', '最低点：取基线值（仅限首次复查）'],
  ['baseline=100 current=71', '疾病稳定 SD', 'info'],
  ['baseline=100 nadir=50 current=60', '疾病进展 PD', 'high', '增加 20.0%(≥20%)且绝对增加 10.0mm'],
  ['baseline=100 nadir=20 current=24', '部分缓解 PR', 'ok', /\(绝对 \+4.0mm\)\n阈值/],
  [
    'baseline=12.0 nadir=6.0 current=7.8',
    '部分缓解 PR',
    'warn',
    '注意：先核对单位：如果填的是厘米，实际已经进展（PD）',
  ],
  ['baseline=12 nadir=6 current=6.4', '部分缓解 PR', 'ok'],
  ['baseline=100 nadir=80 current=75', '疾病稳定 SD', 'info', '较基线 -25.0%;较 nadir -6.3%(绝对 -5.0mm)'],
  ['baseline=100 nadir=0 current=5', '疾病进展 PD', 'high', '较 nadir —(绝对 +5.0mm)'],
  ['baseline=40 nadir=0 current=4 target_cr=no', '部分缓解 PR', 'warn', '注意：靶病灶消失后再现'],
  ['baseline=100 nadir=115 current=130', '疾病进展 PD', 'high'],
  ['baseline=100 current=0 target_cr=yes', '完全缓解 CR', 'ok'],
  ['baseline=100 current=0 target_cr=yes nontarget=ne', '部分缓解 PR', 'ok'],
  ['baseline=100 current=0 target_cr=yes newlesion=yes', '疾病进展 PD', 'high'],
  ['baseline=100 current=50 nontarget=pd', '疾病进展 PD', 'high'],
  ['baseline=100 current=50 newlesion=equivocal', '部分缓解 PR', 'ok'],
  ['baseline=40 nadir=0 current=4 target_cr=yes', '完全缓解 CR', 'ok'],
  ['baseline=100 current=18 target_cr=yes', '完全缓解 CR', 'ok'],
  ['baseline=100 current=50 target_cr=yes', { error: '请核对' }],
  ['baseline=0', { error: '基线 SLD' }],
  ['baseline=100', { error: '当前 SLD' }],
]);
