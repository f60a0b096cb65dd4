import { number, numberedAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allNumbers, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const scorad: ClinicalTool = {
  key: 'scorad',
  name: 'SCORAD（特应性皮炎）',
  short: 'SCORAD',
  icon: '🩹',
  category: '皮肤',
  desc: '特应性皮炎评分：A/5 + 7B/2 + C（面积、强度、主观症状）。',
  inputs: [
    number('a', 'Extent A (rule of nines style)', { unit: '% BSA', placeholder: '0–100' }),
    number('b', 'Intensity B (6 signs × 0–3)', { unit: '0–18', placeholder: 'e.g. 8' }),
    number('c', 'Subjective C (itch + sleep)', { unit: '0–20', placeholder: 'e.g. 10' }),
  ],
  compute(v) {
    const extent = num(v.a);
    const intensity = num(v.b);
    const symptoms = num(v.c);
    if (!(Math.min(extent, intensity, symptoms) >= 0 && extent <= 100 && intensity <= 18 && symptoms <= 20))
      return { error: 'Enter A 0–100, B 0–18, C 0–20.' };

    const total = extent / 5 + (7 * intensity) / 2 + symptoms;
    const { level, text } = bandOf(total, [
      { above: 50, level: 'high', text: '>50 — severe teaching band' },
      { from: 25, level: 'warn', text: '25–50 — moderate teaching band' },
      { from: -Infinity, level: 'ok', text: '<25 — mild teaching band' },
    ]);
    return {
      primary: { label: 'SCORAD', value: fixed(total, 1), unit: '' },
      level,
      lines: [line('Formula', 'A/5 + 7B/2 + C'), line('Cue', text)],
      interpret:
        'SCORAD = A/5 + 7B/2 + C. A is the extent in per cent. B sums erythema, oedema/papulation, oozing/crusting, excoriation, lichenification and dryness, each 0–3 (at most 18). C is pruritus plus sleep loss, each 0–10 (at most 20); the objective SCORAD leaves C out. Severity bands differ between trials, so local thresholds apply. Not on its own an order for systemic therapy.',
    };
  },
  note: `SCORAD (European Task Force) atopic dermatitis score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

const EASI_AREA = numberedAnswers(['0', '1', '2', '3', '4', '5', '6']);

const EASI_REGIONS = [
  { key: 'hn', name: 'Head/neck', weight: 0.1 },
  { key: 'tr', name: 'Trunk', weight: 0.3 },
  { key: 'ue', name: 'Upper extremities', weight: 0.2 },
  { key: 'le', name: 'Lower extremities', weight: 0.4 },
];

const easi: ClinicalTool = {
  key: 'easi',
  name: 'EASI（湿疹面积与严重度指数）',
  short: 'EASI',
  icon: '🧴',
  category: '皮肤',
  desc: '特应性皮炎区域加权严重度：各区（红斑+水肿/丘疹+抓痕+苔藓化）×面积×权重，合计 0–72。',
  inputs: [
    number('hn_sev', 'Head/neck severity (E+I+Ex+L, 0–12)', { unit: '', placeholder: 'e.g. 4' }),
    select(
      'hn_area',
      'Head/neck area (0–6)',
      numberedAnswers(['0 — none', '1 — 1–9%', '2 — 10–29%', '3 — 30–49%', '4 — 50–69%', '5 — 70–89%', '6 — 90–100%']),
    ),
    number('tr_sev', 'Trunk severity (0–12)', { unit: '', placeholder: 'e.g. 6' }),
    select('tr_area', 'Trunk area (0–6)', EASI_AREA),
    number('ue_sev', 'Upper extremities severity (0–12)', { unit: '', placeholder: 'e.g. 5' }),
    select('ue_area', 'Upper extremities area (0–6)', EASI_AREA),
    number('le_sev', 'Lower extremities severity (0–12)', { unit: '', placeholder: 'e.g. 7' }),
    select('le_area', 'Lower extremities area (0–6)', EASI_AREA),
  ],
  compute(v) {
    const regions = EASI_REGIONS.map(({ key, name, weight }) => {
      const severity = num(v[`${key}_sev`]);
      return { name, severity, score: severity * num(v[`${key}_area`]) * weight };
    });
    const total = regions.reduce((sum, { score }) => sum + score, 0);
    if (!allNumbers(total)) return { error: 'Enter severity (0–12) and area (0–6) for all four regions.' };
    if (regions.some(({ severity }) => severity < 0 || severity > 12))
      return { error: 'Severity per region must be 0–12 (sum of four 0–3 signs).' };

    const { level, text } = bandOf(total, [
      { above: 21, level: 'high', text: '>21 — severe' },
      { from: 7, level: 'warn', text: '7–21 — moderate' },
      { from: -Infinity, level: 'ok', text: '<7 — mild (common trial band)' },
    ]);
    return {
      primary: { label: 'EASI', value: fixed(total, 1), unit: '/72' },
      level,
      lines: [...regions.map(({ name, score }) => line(name, fixed(score, 2))), line('Cue', text)],
      interpret:
        'EASI sums severity × area × multiplier over the regions: head/neck 0.1, trunk 0.3, upper extremities 0.2, lower extremities 0.4 (the multipliers from 8 years of age on). Severity is erythema + oedema/papulation + excoriation + lichenification, each 0–3. Teaching bands often use <7 mild, 7–21 moderate and >21 severe, while trial cut-points vary. Pair it with SCORAD or IGA when needed. Not on its own an order for systemic therapy.',
    };
  },
  note: `EASI atopic dermatitis severity index. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const ATOPIC_DERMATITIS: readonly ClinicalTool[] = [scorad, easi];
