/*
 * Computes which share of filtered urea leaves in the urine, and uses it to tell prerenal from
 * intrinsic kidney injury.
 */
import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const feurea: ClinicalTool = {
  key: 'feurea',
  name: 'FEUrea 尿素排泄分数',
  short: 'FEUrea',
  icon: '💧',
  group: '肾功能与给药',
  desc: '鉴别肾前性与肾性 AKI，尤其适用于已用利尿剂者（FENa 不可靠时）。',
  inputs: [
    number('uurea', '尿尿素', { unit: 'mmol/L' }),
    number('surea', '血尿素', { unit: 'mmol/L' }),
    number('ucr', '尿肌酐 UCr', { unit: 'μmol/L' }),
    number('scr', '血肌酐 SCr', { unit: 'μmol/L' }),
  ],
  compute(v) {
    const uurea = num(v.uurea);
    const surea = num(v.surea);
    const ucr = num(v.ucr);
    const scr = num(v.scr);
    // Written as a negated test so that NaN fails too, since every comparison with NaN is false.
    // It also keeps zero out of the divisor.
    if (!(uurea > 0 && surea > 0 && ucr > 0 && scr > 0)) return { error: '请填写尿/血尿素与尿/血肌酐' };

    // Units cancel only because each pair shares one. Urine urea 300, blood urea 10, urine
    // creatinine 10000 and blood creatinine 100 give 30%.
    const excreted = ((uurea * scr) / (surea * ucr)) * 100;
    // Both 35 and 50 belong to the middle group. The comparison uses the unrounded value.
    const hint = excreted < 35 ? '<35%：倾向肾前性' : excreted > 50 ? '>50%：倾向肾性' : '35–50%：中间';

    return {
      primary: { label: 'FEUrea', value: round(excreted, 1), unit: '%' },
      level: excreted < 35 ? 'info' : 'warn',
      lines: [line('提示', hint)],
      interpret:
        'FEUrea = (尿尿素×血肌酐)/(血尿素×尿肌酐)×100。<35% 多见于肾前性，>50% 多见于肾性。由于尿素受利尿剂影响小，在使用利尿剂的患者中比 FENa 更可靠。',
    };
  },
  note: '供执业医师参考；需结合临床与尿沉渣。',
};

export const UREA_EXCRETION: readonly ClinicalTool[] = [feurea];
