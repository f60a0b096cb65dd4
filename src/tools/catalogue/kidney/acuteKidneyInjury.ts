import { number } from '#/tools/kit/fields';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const FENA_BANDS = [
  { above: 2, level: 'warn', text: '>2%：倾向肾性(如ATN)' },
  { from: 1, level: 'warn', text: '1–2%：中间，需结合临床' },
  { from: -Infinity, level: 'info', text: '<1%：倾向肾前性' },
] as const;

const fena: ClinicalTool = {
  key: 'fena',
  name: 'FENa 钠排泄分数',
  short: 'FENa',
  icon: '💧',
  group: '指南决策',
  guideline: true,
  desc: '鉴别急性肾损伤的肾前性与肾性（FENa%）。',
  inputs: [
    number('una', '尿钠 UNa', { unit: 'mmol/L' }),
    number('sna', '血钠 SNa', { unit: 'mmol/L' }),
    number('ucr', '尿肌酐 UCr', { unit: 'μmol/L' }),
    number('scr', '血肌酐 SCr', { unit: 'μmol/L' }),
  ],
  compute(v) {
    const una = num(v.una);
    const sna = num(v.sna);
    const ucr = num(v.ucr);
    const scr = num(v.scr);
    if (!(una > 0 && sna > 0 && ucr > 0 && scr > 0)) return { error: '请填写尿钠、血钠、尿肌酐、血肌酐' };

    const excreted = ((una * scr) / (sna * ucr)) * 100;
    const { level, text } = bandOf(excreted, FENA_BANDS);

    return {
      primary: { label: 'FENa', value: round(excreted, 2), unit: '%' },
      level,
      lines: [line('提示', text)],
      interpret:
        'FENa = (UNa×SCr)/(SNa×UCr)×100。<1% 多见于肾前性氮质血症，>2% 多见于急性肾小管坏死等肾性损伤。使用利尿剂、慢性肾病、造影剂肾病等会影响结果；用利尿剂者宜改用尿素排泄分数(FEUrea)。',
    };
  },
  note: '供执业医师参考；利尿剂等情况下结果可能不可靠。',
};

const FEUREA_BANDS = [
  { above: 50, level: 'warn', text: '>50%：倾向肾性' },
  { from: 35, level: 'warn', text: '35–50%：中间' },
  { from: -Infinity, level: 'info', text: '<35%：倾向肾前性' },
] as const;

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
    if (!(uurea > 0 && surea > 0 && ucr > 0 && scr > 0)) return { error: '请填写尿/血尿素与尿/血肌酐' };

    const excreted = ((uurea * scr) / (surea * ucr)) * 100;
    const { level, text } = bandOf(excreted, FEUREA_BANDS);

    return {
      primary: { label: 'FEUrea', value: round(excreted, 1), unit: '%' },
      level,
      lines: [line('提示', text)],
      interpret:
        'FEUrea = (尿尿素×血肌酐)/(血尿素×尿肌酐)×100。<35% 多见于肾前性，>50% 多见于肾性。由于尿素受利尿剂影响小，在使用利尿剂的患者中比 FENa 更可靠。',
    };
  },
  note: '供执业医师参考；需结合临床与尿沉渣。',
};

export const ACUTE_KIDNEY_INJURY: readonly ClinicalTool[] = [fena, feurea];
