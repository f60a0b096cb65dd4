import { items, scoredAnswers, select } from '#/tools/kit/fields';
import { ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionsAbove, line } from '#/tools/kit/result';
import { fixed } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const scorten = pointScore({
  key: 'scorten',
  name: 'SCORTEN（SJS/TEN 死亡风险）',
  short: 'SCORTEN',
  icon: '🩹',
  category: '皮肤',
  desc: '用七项入院因素估算 Stevens–Johnson 综合征/中毒性表皮坏死松解症住院病死率。',
  inputs: items(scoredAnswers('No (0)', 'Yes (+1)'), {
    age40: 'Age ≥40 years',
    malignancy: 'Presence of malignancy',
    hr120: 'Heart rate ≥120 bpm',
    bsa10: 'Detached / compromised BSA >10%',
    urea: 'Serum urea >10 mmol/L (BUN >28 mg/dL)',
    glucose: 'Serum glucose >14 mmol/L (>250 mg/dL)',
    bicarb: 'Serum bicarbonate <20 mmol/L',
  }),
  missing: 'Answer all seven SCORTEN items.',
  primary: 'SCORTEN',
  value: String,
  unit: '/7',
  bands: [
    { from: 5, level: 'high', text: '≥5 — ≥90%', mortality: 90 },
    { from: 4, level: 'high', text: '4 — ~58.3%', mortality: 58.3 },
    { from: 3, level: 'warn', text: '3 — ~35.3%', mortality: 35.3 },
    { from: 2, level: 'warn', text: '2 — ~12.1%', mortality: 12.1 },
    { from: -Infinity, level: 'ok', text: '0–1 — published mortality ~3.2%', mortality: 3.2 },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.bsa10 === '1', text: '表皮剥脱 >10%：不论总分，收入烧伤或重症病房' }),
  lines: (_, { mortality, text }) => [line('Predicted mortality', `${fixed(mortality, 1)}%`), line('Band', text)],
  interpret:
    'One point each for age ≥40, malignancy, heart rate ≥120, detached body surface >10%, urea >10 mmol/L, glucose >14 mmol/L and bicarbonate <20 mmol/L. Published mortality: 0–1 about 3.2%, 2 about 12.1%, 3 about 35.3%, 4 about 58.3%, ≥5 at least 90%. Recalculate on hospital days 1 and 3 when the score serves triage or burn-centre decisions. The score alone does not claim an ICU or burn bed.',
  note: `SCORTEN SJS/TEN mortality score (Bastuji-Garin). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

const regiscar = pointScore({
  key: 'regiscar',
  name: 'RegiSCAR DRESS 验证评分',
  short: 'RegiSCAR',
  icon: '🧴',
  category: '皮肤',
  desc: '将疑似 DRESS 分为否/可能/很可能/确诊的验证评分。',
  inputs: [
    select('fever', '发热 ≥38.5 °C', scoredAnswers('否/未知（−1）', '是（0）')),
    ...items(scoredAnswers('否（0）', '是（+1）'), {
      ln: '≥2 个部位淋巴结肿大 >1 cm',
      atyp: '异型淋巴细胞',
    }),
    select(
      'eos',
      '嗜酸粒细胞增多（按计数 /µL；仅白细胞 <4×10⁹/L 时按百分比）',
      scoredAnswers('无 / <700 或 <10%（0）', '700–1499 或 10–19.9%（+1）', '≥1500 或 ≥20%（+2）'),
    ),
    select('rash50', '皮疹范围 >50% 体表面积', scoredAnswers('否（0）', '是（+1）')),
    select('rashf', '水肿/浸润/紫癜/脱屑中 ≥2 项', scoredAnswers('否（−1）', '未知（0）', '是（+1）')),
    select('bx', '活检提示 DRESS', scoredAnswers('否（−1）', '是/未知（0）')),
    select('org', '内脏受累', scoredAnswers('0 (0)', '1 organ (+1)', '≥2 organs (+2)')),
    select('res15', '消退 ≥15 天', scoredAnswers('否/未知（−1）', '是（0）')),
    select('alt', '≥3 项生物学检查排除替代诊断', scoredAnswers('否（0）', '是（+1）')),
  ],
  missing: 'Answer all RegiSCAR items.',
  primary: 'RegiSCAR',
  value: String,
  unit: 'pts',
  bands: [
    { above: 5, level: 'high', text: '>5 — definite' },
    { from: 4, level: 'warn', text: '4–5 — probable' },
    { from: 2, level: 'warn', text: '2–3 — possible' },
    { from: -Infinity, level: 'ok', text: '<2 — no DRESS' },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: v.org !== '0', text: '有内脏受累：先停可疑药物；病程早期评分偏低，须复评' }),
  lines: (_, { text }) => [line('Class', text)],
  interpret:
    'The items are fever, lymph nodes, atypical lymphocytes, eosinophilia, the extent and features of the rash, biopsy, organs involved, a course of at least 15 days and the exclusion of alternative diagnoses: <2 no DRESS, 2–3 possible, 4–5 probable, >5 definite. Stop culprit drugs early. The score does not replace the clinical diagnosis.',
  note: `RegiSCAR DRESS validation score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const SEVERE_DRUG_ERUPTIONS: readonly ClinicalTool[] = [scorten, regiscar];
