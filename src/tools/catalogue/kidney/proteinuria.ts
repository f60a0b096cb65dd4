import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const upcr: ClinicalTool = {
  key: 'upcr',
  name: '尿蛋白/肌酐比估算 24h 尿蛋白',
  short: 'UPCR',
  icon: '🫘',
  group: '肾功能与给药',
  desc: '用随机尿蛋白与肌酐比值估算 24 小时尿蛋白定量。',
  inputs: [
    number('prot', '尿蛋白', { unit: 'mg/dL', placeholder: '如 200' }),
    number('cr', '尿肌酐', { unit: 'mg/dL', placeholder: '如 100' }),
  ],
  compute(v) {
    const protein = num(v.prot);
    const creatinine = num(v.cr);
    if (!(protein >= 0 && creatinine > 0)) return { error: '请填写尿蛋白与尿肌酐(同为 mg/dL)' };

    const ratio = protein / creatinine;
    const { level, text } = bandOf(ratio, [
      { from: 3.5, level: 'high', text: '≥3.5 肾病范围蛋白尿' },
      { from: 0.5, level: 'warn', text: '0.5–3.5 中等量蛋白尿' },
      { from: 0.15, level: 'info', text: '0.15–0.5 轻度蛋白尿' },
      { from: -Infinity, level: 'ok', text: '<0.15 正常范围' },
    ]);

    return {
      primary: { label: '估计 24h 尿蛋白', value: round(ratio, 2), unit: 'g/24h' },
      level,
      lines: [line('判读', text)],
      interpret:
        '随机尿蛋白(mg/dL)/尿肌酐(mg/dL) ≈ 24h 尿蛋白(g)。晨尿较准；受肌肉量、剧烈运动、极端尿量影响。⚠️ 若尿肌酐为 mmol/L，需先换算(×11.3 为 mg/dL)。精确定量仍以 24h 留尿为准。',
    };
  },
  note: '供执业医师参考；注意尿肌酐单位，精确定量需 24h 留尿。',
};

export const PROTEINURIA: readonly ClinicalTool[] = [upcr];
