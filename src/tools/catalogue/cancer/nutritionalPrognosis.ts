import { number } from '#/tools/kit/fields';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, round, shortestText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const mgps: ClinicalTool = {
  key: 'mgps',
  name: '改良格拉斯哥预后评分 mGPS',
  short: 'mGPS',
  icon: '🧫',
  group: '肿瘤与功能状态',
  desc: '由 CRP 与白蛋白反映全身炎症，预测多种肿瘤的预后（炎症-营养评分）。',
  inputs: [
    number('crp', 'C 反应蛋白 CRP', { unit: 'mg/L', placeholder: '如 8' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 38' }),
  ],
  compute(v) {
    const crp = num(v.crp);
    const albumin = num(v.alb);
    if (!allNumbers(crp, albumin)) return { error: '请填写 CRP 与白蛋白' };

    const score = crp <= 10 ? 0 : albumin >= 35 ? 1 : 2;

    return {
      primary: { label: 'mGPS', value: score, unit: '分' },
      level: (['ok', 'warn', 'high'] as const)[score],
      lines: [line('CRP', `${shortestText(crp)} mg/L`), line('白蛋白', `${shortestText(albumin)} g/L`)],
      interpret:
        '0：CRP≤10；1：CRP>10 且白蛋白≥35；2：CRP>10 且白蛋白<35。分值越高全身炎症越重、肿瘤预后越差。mGPS 要求 CRP 升高才计分（与原始 GPS 不同）。',
    };
  },
  note: '供执业医师参考；炎症-营养预后指标，需结合分期与治疗。',
};

const pni: ClinicalTool = {
  key: 'pni',
  name: '预后营养指数 PNI（Onodera）',
  short: 'PNI',
  icon: '🥗',
  group: '营养与衰弱',
  desc: '由白蛋白与淋巴细胞计数计算 Onodera 预后营养指数。',
  inputs: [
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 40' }),
    number('lymph', '淋巴细胞绝对值', { unit: '×10⁹/L', placeholder: '如 1.8' }),
  ],
  compute(v) {
    const albumin = num(v.alb);
    const lymphocytes = num(v.lymph);
    if (!(albumin >= 0 && lymphocytes >= 0)) return { error: '请填写白蛋白与淋巴细胞绝对值' };

    const index = denoise(albumin + 5 * lymphocytes);
    const { level, text } = bandOf(index, [
      { above: 45, level: 'ok', text: '>45' },
      { from: 40, level: 'warn', text: '40–45' },
      { from: -Infinity, level: 'high', text: '<40' },
    ]);

    return {
      primary: { label: 'PNI', value: round(index, 1), unit: '' },
      level,
      lines: [line('评估', text), line('公式', '10×白蛋白(g/dL)+0.005×淋巴(/mm³)')],
      interpret:
        'Onodera 1984 原文针对消化道切除吻合术的切点：>45 手术较安全，40–45 有风险，<40 可能为手术禁忌。切点随研究与瘤种而异。',
    };
  },
  note: '供执业医师参考；切点随研究/瘤种不同，结合临床判断。',
};

export const NUTRITIONAL_PROGNOSIS: readonly ClinicalTool[] = [mgps, pni];
