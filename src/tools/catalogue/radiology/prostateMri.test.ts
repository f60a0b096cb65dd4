/*
 * Checks the PSA density tool and the structured prostate MRI report against tables of inputs and
 * expected results. A row holds the form values, the main value, the level and then pieces of the
 * result text, or the form values and a piece of the error text. Several rows differ in a single
 * answer, which shows what that answer does to the level or the advice.
 */
import { testing } from '#/tools/kit/testing';
import { PROSTATE_MRI } from './prostateMri';

const { cases } = testing(PROSTATE_MRI);

cases('psa_density', [
  ['psa=6.5 l=4.5 w=4.8 h=3.6', '0.161', 'warn', '40.4 mL（4.5×4.8×3.6×0.52），>30 mL', '传统可疑阈值'],
  ['psa=7 vol=40 l=1 w=1 h=1 pirads=2', '0.175', 'warn', '直接录入', '多可免于立即活检'],
  ['psa=12 vol=40 pirads=1', '0.300', 'high', '可考虑系统活检'],
  ['psa=3 vol=40 pirads=3', '0.075', 'warn', 'PSAD <0.10'],
  ['psa=2 vol=40 pirads=4', '0.050', 'high'],
  ['psa=0 vol=40', '0.000', 'ok'],
  ['psa=10 vol=100', '0.100', 'ok'],
  ['psa=14 vol=120', '0.117', 'warn', '活检倾向：PSA >10：不能凭'],
  ['psa=14 vol=120 pirads=2', '0.117', 'ok', '多可免于立即活检'],
  ['vol=40', '40.0', 'info', '填写 PSA 后'],
  ['psa=7 l=4', { error: '三径或体积' }],
]);

/**
 * These diameters give 4.4 × 4.9 × 3.5 × 0.52 ≈ 39.24 mL. A PSA of 7.8 then gives about 0.1988,
 * which prints as 0.20 but still falls in the 0.10–0.20 band.
 */
const GLAND = 'l=4.4 w=4.9 h=3.5';
cases('prostate_mri_report', [
  [
    `${GLAND} psa=7.8 pirads=4 zone=pz side=l lvl=mid size=14 adc=720 epe=1`,
    '4',
    'high',
    '前列腺大小约 4.4×4.9×3.5 cm，体积约 39.2 mL，PSA 7.8 ng/mL，PSAD 0.20。左侧外周带中部见一病灶，最大径约 14 mm，ADC 约 720 µm²/s，PI-RADS 4 分，可疑包膜外侵犯（EPE 1 级）。精囊未见受侵；盆腔未见可疑淋巴结；骨盆骨质未见可疑转移。',
  ],
  [`${GLAND} psa=7.8 pirads=3`, '3', 'warn', 'PSAD 0.20。见一病灶，PI-RADS 3 分，未见包膜外侵犯。', 'PSAD 0.10–0.20'],
  [`${GLAND} pirads=2 epe=3`, '2', 'warn', 'mL。未见 PI-RADS ≥3 分病灶', '（EPE 3 级）。有可疑外侵或转移'],
  [`${GLAND} pirads=2 svi=yes`, '2', 'high'],
  [`${GLAND} pirads=2 psa=3 bone=yes`, '2', 'warn', '骨盆骨质见可疑转移灶。有可疑外侵或转移：不因'],
  [`${GLAND} pirads=2 epe=0`, '2', 'ok'],
  [`${GLAND} pirads=2 psa=30`, '2', 'warn', '可考虑系统活检'],
  [`${GLAND} pirads=2 psa=7`, '2', 'ok'],
  ['l=4 pirads=3', { error: '三径' }],
  [GLAND, { error: '主病灶' }],
]);
