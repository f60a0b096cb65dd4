import { number, scored, select } from '#/tools/kit/fields';
import { ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const pedTraumaScore = pointScore({
  key: 'ped_trauma_score',
  name: '儿童创伤评分（PTS）',
  short: 'PTS',
  icon: '🚨',
  group: '急诊',
  desc: '儿童创伤评分（−6～+12）；≤8 提示更高危/需创伤中心。',
  inputs: [
    select('size', '体型（体重）', scored('>20 kg（+2）', '10–20 kg（+1）', '<10 kg（−1）')),
    select('airway', '气道', scored('正常（+2）', '可维持（+1）', '无法维持（−1）')),
    select('sbp', '收缩压', scored('>90 mmHg（+2）', '50–90 mmHg（+1）', '<50 mmHg（−1）')),
    select('cns', '中枢神经', scored('清醒（+2）', '迟钝/意识丧失（+1）', '昏迷（−1）')),
    select('wound', '开放伤口', scored('无（+2）', '轻微（+1）', '严重/贯通（−1）')),
    select('skel', '骨骼', scored('无（+2）', '闭合骨折（+1）', '开放/多发骨折（−1）')),
  ],
  missing: '请完成全部儿童创伤评分项目。',
  primary: 'PTS',
  value: String,
  unit: '−6 to +12',
  bands: [
    { above: 8, level: 'ok' },
    { above: 0, level: 'warn' },
    { from: -Infinity, level: 'high' },
  ],
  lines: score => [
    line(
      'Cue',
      score > 8
        ? '>8 — lower published risk band (still clinical)'
        : '≤8 — historically associated with higher mortality / trauma-center need',
    ),
  ],
  interpret:
    'The Pediatric Trauma Score sums six domains (−1, 1 or 2 each). A total ≤8 is commonly used as a triage cue toward pediatric trauma resources. It complements SIPA and RTS and does not replace the primary survey.',
  note: `Pediatric Trauma Score. ${ONLY_PHYSICIANS}`,
});

const bigScore: ClinicalTool = {
  key: 'big_score',
  name: '儿童创伤 BIG 评分',
  short: 'BIG',
  icon: '🚑',
  group: '儿科',
  desc: '入院 BIG=碱缺失+2.5×INR+(15−GCS)，估计儿童创伤死亡风险。',
  inputs: [
    number('bd', '碱缺失（正值；若 BE −8 则填 8）', { unit: 'mEq/L', placeholder: 'e.g. 6' }),
    number('inr', 'INR', { placeholder: 'e.g. 1.2' }),
    number('gcs', 'GCS', { placeholder: '3–15' }),
  ],
  compute(v) {
    const baseDeficit = num(v.bd);
    const inr = num(v.inr);
    const gcs = num(v.gcs);
    if (!(baseDeficit >= 0 && inr > 0 && gcs >= 3 && gcs <= 15))
      return { error: '请输入碱缺失（≥0）、INR（>0）与 GCS（3–15）。' };
    return {
      primary: { label: 'BIG', value: fixed(baseDeficit + 2.5 * inr + (15 - gcs), 1), unit: '' },
      level: 'info',
      lines: [line('公式', 'BD + 2.5×INR + (15 − GCS)')],
      interpret:
        'BIG = 碱缺失 + 2.5×INR + (15 − GCS)。推导队列 707 例、验证队列 1101 例，预测死亡的 AUC 均为 0.89。碱缺失按正值填写。本评分不能作为撤除治疗的依据。',
    };
  },
  note: `pediatric BIG score. ${ONLY_PHYSICIANS}`,
};

export const INJURED_CHILD: readonly ClinicalTool[] = [pedTraumaScore, bigScore];
