import { number, select } from '#/tools/kit/fields';
import { pointScore } from '#/tools/kit/pointScore';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const crlGa: ClinicalTool = {
  key: 'crl_ga',
  name: '孕周估算（超声 CRL）',
  short: 'CRL 估孕周',
  icon: '🤰',
  group: '产科与新生儿',
  desc: '由头臀长(CRL)按 Robinson 公式估算孕早期孕周，孕早期 CRL 测孕周最准。',
  inputs: [number('crl', '头臀长 CRL', { unit: 'mm', placeholder: '如 45' })],
  compute(v) {
    const crl = num(v.crl);
    if (!(crl > 0)) return { error: '请填写头臀长 CRL（mm）' };

    const days = round(8.052 * Math.sqrt(crl * 1.037) + 23.73);

    return {
      primary: { label: '估算孕周', value: `${Math.floor(days / 7)}周${days % 7}天`, unit: '' },
      level: crl < 10 || crl > 95 ? 'warn' : 'info',
      lines: [line('约合', `${days} 天`)],
      interpret:
        'Robinson 公式（CRL 单位 mm）。适用孕早期（约 CRL 15–95mm / 7–14 周），此期 CRL 估孕周误差最小；CRL 过小或过大时本式不适用，孕中晚期应改用 BPD/HC/AC/FL 等多参数估算。',
    };
  },
  note: '供执业医师参考；孕周核对以临床与系列超声为准。',
};

const bishop = pointScore({
  key: 'bishop',
  name: 'Bishop 宫颈评分',
  short: 'Bishop',
  icon: '🌸',
  group: '产科与新生儿',
  desc: 'Bishop 宫颈评分（1964）：五项合计 0–13。',
  inputs: [
    select('dil', '宫口扩张', [
      ['0', '0 cm (0)'],
      ['1', '1–2 cm (1)'],
      ['2', '3–4 cm (2)'],
      ['3', '≥5 cm (3)'],
    ]),
    select('eff', '宫颈管消退', [
      ['0', '0–30% (0)'],
      ['1', '40–50% (1)'],
      ['2', '60–70% (2)'],
      ['3', '≥80% (3)'],
    ]),
    select('sta', '先露位置', [
      ['0', '−3 (0)'],
      ['1', '−2 (1)'],
      ['2', '−1 / 0 (2)'],
      ['3', '+1 / +2 (3)'],
    ]),
    select('con', '宫颈质地', [
      ['0', '硬 (0)'],
      ['1', '中 (1)'],
      ['2', '软 (2)'],
    ]),
    select('pos', '宫颈位置', [
      ['0', '后 (0)'],
      ['1', '中 (1)'],
      ['2', '前 (2)'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'Bishop',
  unit: '/13',
  value: String,
  bands: [
    { from: 8, level: 'ok', text: '≥8 分' },
    { from: 7, level: 'info', text: '7 分' },
    { from: -Infinity, level: 'info', text: '≤6 分' },
  ],
  lines: (_, { text }) => [line('分段', text)],
  interpret:
    'Bishop 1964（PMID 14199536）：宫口扩张、宫颈管消退、先露位置各 0–3 分，宫颈质地、位置各 0–2 分，合计 0–13。分数越高，宫颈越成熟。评分受检查者主观影响。',
  note: 'Bishop 1964。仅供专业临床人员；不能替代临床判断。',
});

const apgar = pointScore({
  key: 'apgar',
  name: 'Apgar 评分',
  short: 'Apgar',
  icon: '👶',
  group: '产科与新生儿',
  desc: '新生儿出生后状态评分（心率/呼吸/肌张力/反射/肤色），总分 0–10。',
  inputs: [
    select('hr', '心率', [
      ['0', '0 无'],
      ['1', '1 <100次/分'],
      ['2', '2 ≥100次/分'],
    ]),
    select('resp', '呼吸', [
      ['0', '0 无'],
      ['1', '1 慢/不规则/弱'],
      ['2', '2 良好/哭声响'],
    ]),
    select('tone', '肌张力', [
      ['0', '0 松弛'],
      ['1', '1 四肢稍屈'],
      ['2', '2 活动好'],
    ]),
    select('reflex', '反射（弹足底等）', [
      ['0', '0 无反应'],
      ['1', '1 皱眉'],
      ['2', '2 哭/咳嗽/喷嚏'],
    ]),
    select('color', '肤色', [
      ['0', '0 青紫/苍白'],
      ['1', '1 躯干红四肢青'],
      ['2', '2 全身红润'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'Apgar 评分',
  bands: [
    { from: 7, level: 'ok', text: '正常（7–10）' },
    { from: 4, level: 'warn', text: '轻度抑制（4–6）' },
    { from: -Infinity, level: 'high', text: '重度抑制（0–3）' },
  ],
  lines: (_, { text }) => [line('判读', text)],
  interpret:
    '通常在出生后 1 分钟、5 分钟评估（必要时 10 分钟）。≥7 一般状态良好。Apgar 低不等同于窒息或缺氧缺血性脑病，不应单独用于诊断或判断预后，需结合脐血气、复苏过程等综合判断。',
  note: '供执业医师参考；不单独用于诊断窒息或预后。',
});

export const PREGNANCY_AND_BIRTH: readonly ClinicalTool[] = [crlGa, bishop, apgar];
