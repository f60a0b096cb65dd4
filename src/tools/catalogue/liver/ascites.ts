import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const saag: ClinicalTool = {
  key: 'saag',
  name: '血清-腹水白蛋白梯度 (SAAG)',
  short: 'SAAG',
  icon: '🫄',
  group: '消化',
  desc: '鉴别腹水是否为门脉高压性，指导病因诊断。',
  inputs: [
    number('serum', '血清白蛋白', { unit: 'g/L', placeholder: '如 35' }),
    number('ascites', '腹水白蛋白', { unit: 'g/L', placeholder: '如 10' }),
  ],
  compute(v) {
    const gradient = denoise(num(v.serum) - num(v.ascites));
    if (Number.isNaN(gradient)) return { error: '请填写血清与腹水白蛋白(g/L)' };

    return {
      primary: { label: 'SAAG', value: round(gradient), unit: 'g/L' },
      level: 'info',
      lines: [line('提示', gradient >= 11 ? '≥11 g/L：门脉高压性腹水' : '<11 g/L：非门脉高压性')],
      interpret:
        'SAAG = 血清白蛋白 − 腹水白蛋白(同期、同单位)。≥11 g/L(1.1 g/dL)提示门脉高压(肝硬化、心源性、布加综合征等)；<11 g/L 提示非门脉高压(腹膜癌、结核性腹膜炎、胰源性、肾病等)。应与腹水常规、培养、细胞学等联合判断。',
    };
  },
  note: '供执业医师参考；需结合腹水常规、培养与细胞学。',
};

export const ASCITES: readonly ClinicalTool[] = [saag];
