import { testing } from '#/tools/kit/testing';
import { RADIATION_PROTECTION } from './radiationProtection';

const { cases } = testing(RADIATION_PROTECTION);

cases('nm_radiation_exposure', [
  ['doseRate1m=50 distanceM=2 activity=100 nuclide=i131', 12.5, 'warn'],
  ['distanceM=2 activity=100 nuclide=i131', 55, 'high', 'Γ used：2.2'],
  ['distanceM=3 activity=740 unit=MBq nuclide=tc99m', 1.733, 'ok', '15.6 µSv/h'],
  ['distanceM=2 activity=100', { error: '活度+核素' }],
]);

cases('nm_i131_release', [
  [
    'activity=100 teffDays=2.5 doseRate1m=100 rateLimit=50',
    '12.83 d',
    'high',
    '33 mCi (1221 MBq)',
    '4 d (Teff=2.5 d)',
    '限值：8.02 d',
  ],
  ['activity=1480 unit=MBq', '2.23 d', 'warn'],
  ['activity=30 thresholdMci=30 teffDays=2', '已低于所选阈值', 'warn', '0 d (Teff', '出院限值：体内活度高于 400 MBq'],
  ['activity=400 unit=MBq doseRate1m=25 rateLimit=25', '已低于所选阈值', 'ok'],
  ['activity=10 doseRate1m=60 rateLimit=25', '已低于所选阈值', 'warn', '注意：1 m 处剂量率仍高于所填限值'],
  ['activity=0', { error: '有效活度' }],
]);

cases('nm_breastfeeding_interrupt', [
  ['tracer=i131_naio', '终止哺乳（本哺乳期不再恢复）', 'high', 'hours：cease'],
  ['tracer=tc99m_mdp', '通常无需中断', 'ok'],
  ['tracer=i123_naio', 48, 'warn', '3 周以上'],
  ['tracer=ga67', 672, 'warn', /prolonged_4wk\n表中/],
  ['tracer=tc99m_pertechnetate', 24, 'ok'],
  ['tracer=lu177', '终止哺乳（本哺乳期不再恢复）', 'high'],
]);

cases('nm_pregnancy_fetal_dose', [
  ['exam=f18_fdg', 15, 'warn'],
  ['exam=i131_naio_diag', '应避免；剂量须个体估算', 'high', /个体估算\nrange：胎儿全身剂量/, 'avoid/contraindicated'],
  ['exam=tc99m_maa_lung', 0.6, 'ok'],
  ['exam=i131_therapy', '禁忌；剂量须个体估算', 'high'],
]);
