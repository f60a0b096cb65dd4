import { number } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line, yesOrNo } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const gillmore: ClinicalTool = {
  key: 'gillmore',
  name: 'Gillmore（NAC）ATTR-CM 分期',
  short: 'Gillmore',
  icon: '🫀',
  category: '心血管',
  desc: '英国国家淀粉样变中心用 NT-proBNP 与 eGFR 对转甲状腺素蛋白心肌病分期。',
  inputs: [
    number('ntprobnp', 'NT-proBNP', { unit: 'ng/L (pg/mL)', param: 'ntprobnp', placeholder: 'e.g. 2500' }),
    number('egfr', 'eGFR (MDRD)', { unit: 'mL/min/1.73 m²', param: 'egfr', placeholder: 'e.g. 50' }),
  ],
  compute(v) {
    const peptide = num(v.ntprobnp);
    const egfr = num(v.egfr);
    if (!allNumbers(peptide, egfr)) return { error: 'Enter NT-proBNP (ng/L) and eGFR.' };
    if (!(peptide >= 0 && egfr > 0 && egfr < 200)) return { error: 'Check NT-proBNP ≥0 and plausible eGFR.' };

    const highPeptide = peptide > 3000;
    const lowEgfr = egfr < 45;
    const { stage, level, text } = bandOf(Number(highPeptide) + Number(lowEgfr), [
      { from: 2, level: 'high', text: 'Stage III — median survival ~24 mo in derivation', stage: 'III' },
      { from: 1, level: 'warn', text: 'Stage II — median survival ~47 mo in derivation', stage: 'II' },
      { from: -Infinity, level: 'ok', text: 'Stage I — median survival ~69 mo in derivation', stage: 'I' },
    ]);
    return {
      primary: { label: 'Gillmore stage', value: stage, unit: '' },
      level,
      lines: [line('NT-proBNP >3000', yesOrNo(highPeptide)), line('eGFR <45', yesOrNo(lowEgfr)), line('Cue', text)],
      interpret:
        'Stage I is NT-proBNP ≤3000 ng/L with eGFR ≥45; stage III has both abnormal, stage II exactly one. The stages apply to wild-type and variant disease. Median survivals of about 69, 47 and 24 months are teaching figures of the derivation cohort, not forecasts. Use the stage for prognosis counselling beside TTR therapies, not for transplant listing.',
    };
  },
  note: `Gillmore NAC ATTR-CM staging (NT-proBNP + eGFR). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const CARDIAC_AMYLOIDOSIS: readonly ClinicalTool[] = [gillmore];
