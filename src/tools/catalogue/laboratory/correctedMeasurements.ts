import { NO_YES, number, select } from '#/tools/kit/fields';
import { isYes, num } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const correctedPhenytoin: ClinicalTool = {
  key: 'corrected_phenytoin',
  name: '苯妥英浓度白蛋白校正',
  short: '苯妥英校正',
  icon: '🧠',
  group: '神经',
  desc: '低白蛋白时校正苯妥英(大仑丁)总浓度，估算‘正常白蛋白’当量。',
  inputs: [
    number('level', '实测苯妥英总浓度', { unit: 'μg/mL', placeholder: '如 8' }),
    number('alb', '白蛋白', { unit: 'g/L', param: 'alb', placeholder: '如 25' }),
    select('renal', '严重肾功能不全(CrCl<10/透析)', NO_YES, { optional: true }),
  ],
  compute(v) {
    const measured = num(v.level);
    const albumin = num(v.alb);
    if (!(measured >= 0 && albumin > 0)) return { error: '请填写实测浓度与白蛋白' };

    const binding = isYes(v.renal) ? 0.1 : 0.2;
    const corrected = measured / (binding * (albumin / 10) + 0.1);

    return {
      primary: { label: '校正后浓度', value: round(corrected, 1), unit: 'μg/mL' },
      level: 'info',
      lines: [line('参考范围', '以本机构检验科参考范围为准'), line('公式', `实测/((${binding}×Alb)+0.1)`)],
      interpret:
        '采用 Sheiner-Tozer（Winter-Tozer）公式；其最早出处及肾衰系数 0.1 仍在核实，结果仅供参考。低白蛋白时苯妥英游离（活性）比例升高，总浓度会低估药效。公式中白蛋白单位为 g/dL，已由 g/L 自动换算。直接测定游离苯妥英浓度最准确；需结合发作控制情况与中毒表现判读。',
    };
  },
  note: '供执业医师参考；如可行优先直接测游离苯妥英浓度。',
};

const csfWbc: ClinicalTool = {
  key: 'csf_wbc',
  name: '脑脊液白细胞校正(创伤性腰穿)',
  short: 'CSF白细胞校正',
  icon: '🧠',
  group: '神经',
  desc: '血性脑脊液时，按外周血扣除混入红细胞带来的白细胞。',
  inputs: [
    number('csfwbc', '脑脊液白细胞', { unit: '/μL', placeholder: '如 100' }),
    number('csfrbc', '脑脊液红细胞', { unit: '/μL', placeholder: '如 10000' }),
    number('bwbc', '外周血白细胞', { unit: '×10⁹/L', placeholder: '如 10' }),
    number('brbc', '外周血红细胞', { unit: '×10¹²/L', placeholder: '如 5' }),
  ],
  compute(v) {
    const fluidWhite = num(v.csfwbc);
    const fluidRed = num(v.csfrbc);
    const bloodWhite = num(v.bwbc);
    const bloodRed = num(v.brbc);
    if (!(fluidRed >= 0 && bloodWhite >= 0 && bloodRed > 0) || Number.isNaN(fluidWhite))
      return { error: '请完整填写四项' };

    const admixed = fluidRed * (bloodWhite / (bloodRed * 1000));

    return {
      primary: { label: '校正后 CSF 白细胞', value: round(Math.max(0, fluidWhite - admixed)), unit: '/μL' },
      level: 'info',
      lines: [cautionLine('校正值不能排除脑膜炎：疑似者照常用抗菌药'), line('预计混入白细胞', `${round(admixed)} /μL`)],
      interpret:
        '预计混入白细胞 = 脑脊液红细胞 ×（血白细胞 / 血红细胞）；校正值 = 实测脑脊液白细胞 − 预计混入值。此类校正常会过度扣除：2022 年一项研究发现，按每 1000 个红细胞扣除约 1 个白细胞更准确，且红细胞 >100 000/μL 时校正不可靠。校正值仅为估算，疑似感染仍需结合临床表现、糖与蛋白、培养和 PCR。',
    };
  },
  note: '供执业医师参考；为估算，疑似中枢感染需综合判断。',
};

export const CORRECTED_MEASUREMENTS: readonly ClinicalTool[] = [correctedPhenytoin, csfWbc];
