/*
 * Checks both activity tools with hand-countable numbers: the weight limits and clamping of the
 * first, and the two modes of the second.
 */
import { testing } from '#/tools/kit/testing';
import { ADMINISTERED_ACTIVITY } from './administeredActivity';

const { cases } = testing(ADMINISTERED_ACTIVITY);

// For dmsa at 10 kg the result equals the minimum of 18.5, which must not count as clamped.
cases('nm_pediatric_dose', [
  ['exam=bone weightKg=20', 186, 'ok', 'mCi：5.027'],
  ['exam=bone weightKg=3', 37, 'warn', '27.9 MBq', '37–740 MBq → min'],
  ['exam=bone weightKg=100', 740, 'warn', '→ max'],
  ['exam=dmsa weightKg=10', 18.5, 'ok'],
  ['exam=bone weightKg=35 adultRefMbq=740', 370, 'ok', '(体重/70)'],
  ['weightKg=201', { error: '有效体重' }],
]);

/**
 * A complete set of Marinelli inputs. Rows append a setting to override one of them, so each tests
 * a single change.
 */
const GLAND = 'mode=marinelli massG=40 desiredGy=100 uptakePct=30 teffDays=5';

cases('nm_i131_therapy_dose', [
  ['band=graves_low unit=MBq', 278, 'ok', '185–370'],
  ['band=metastatic', 150, 'warn'],
  // The activity in SI units: 24.7 × 100 Gy × 40 g / (30 % × 5 d) is about 658 MBq.
  [GLAND, 17.79, 'ok', '17.79 / 658.1'],
  [`${GLAND} desiredGy=300`, 53.36, 'warn'],
  [`${GLAND} teffDays=8.03`, { error: '8.02 d' }],
  [`${GLAND} uptakePct=0`, { error: '摄取率' }],
  [`${GLAND} mode=`, { error: '请选择经验剂量带' }],
]);
