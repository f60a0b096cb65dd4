import { scored, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, leadingInteger } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const revealLite: ClinicalTool = {
  key: 'reveal_lite',
  name: 'REVEAL Lite 2（肺动脉高压风险）',
  short: 'REVEAL Lite 2',
  icon: '🫁',
  category: '心血管',
  desc: 'REVEAL 2.0 精简版：六项无创变量计分后 +6；≤5 低危、6–7 中危、≥8 高危。',
  inputs: [
    select('fc', 'WHO/NYHA functional class', scored('I (−1)', 'II (0)', 'III (+1)', 'IV (+2)')),
    select('sbp', 'Systolic BP', scored('≥110 mmHg (0)', '<110 mmHg (+1)')),
    select('hr', 'Heart rate', scored('≤96 bpm (0)', '>96 bpm (+1)')),
    select('mwd', '6-minute walk distance', scored('≥440 m (−2)', '320–<440 m (−1)', '165–<320 m (0)', '<165 m (+1)')),
    select('np_mode', 'Natriuretic peptide', [
      ['bnp', 'BNP (pg/mL)'],
      ['nt', 'NT-proBNP (pg/mL)'],
    ]),
    select('bnp_band', 'BNP band', scored('<50 (−2)', '50–<200 (0)', '200–<800 (+1)', '≥800 (+2)'), {
      when: { np_mode: ['', 'bnp'] },
    }),
    select('nt_band', 'NT-proBNP band', scored('<300 (−2)', '300–<1100 (0)', '≥1100 (+2)'), {
      when: { np_mode: ['nt'] },
    }),
    select('egfr60', 'eGFR <60 or renal insufficiency', scored('No (0)', 'Yes (+1)')),
  ],
  compute(v) {
    const points = [v.fc, v.sbp, v.hr, v.mwd, v.egfr60].map(leadingInteger);
    if (!allNumbers(...points)) return { error: 'Select FC, SBP, HR, 6MWD, and renal status.' };
    const peptide = leadingInteger(v.np_mode === 'nt' ? v.nt_band : v.bnp_band);
    if (!allNumbers(peptide)) return { error: 'Select a BNP or NT-proBNP band.' };

    const components = points.reduce((sum, item) => sum + item, peptide);
    const score = components + 6;
    const { level, text } = bandOf(score, [
      { above: 7, level: 'high', text: '≥8 — high risk' },
      { above: 5, level: 'warn', text: '6–7 — intermediate risk' },
      { from: -Infinity, level: 'ok', text: '≤5 — low risk (1-year mortality teaching band)' },
    ]);
    return {
      primary: { label: 'REVEAL Lite 2', value: String(score), unit: '' },
      level,
      lines: [line('Component sum', String(components)), line('Correction', '+6'), line('Cue', text)],
      interpret:
        'The points of six variables (functional class, systolic pressure, heart rate, 6-minute walk distance, BNP or NT-proBNP, renal function) are summed and 6 is added: ≤5 low, 6–7 intermediate, ≥8 high risk. Pair it with the full REVEAL 2.0 or the ESC/ERS multiparameter assessment when invasive data exist. Not a sole order to escalate therapy.',
    };
  },
  note: `REVEAL Lite 2 (Benza), the published noninvasive risk score of pulmonary arterial hypertension. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const PULMONARY_HYPERTENSION: readonly ClinicalTool[] = [revealLite];
