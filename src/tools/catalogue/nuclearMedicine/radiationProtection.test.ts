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
  ['activity=30 thresholdMci=30 teffDays=2', '已低于所选阈值', 'ok', '0 d (Teff'],
  ['activity=0', { error: '有效活度' }],
]);

cases('nm_breastfeeding_interrupt', [
  ['tracer=i131_naio', '停止本次哺乳', 'high', 'hours：cease'],
  ['tracer=tc99m_mdp', '通常无需中断', 'ok'],
  ['tracer=i123_naio', 48, 'warn', '3 周以上'],
  ['tracer=ga67', 168, 'warn', '3 周以上'],
  ['tracer=tc99m_pertechnetate', 24, 'ok'],
]);

cases('nm_pregnancy_fetal_dose', [
  ['exam=f18_fdg', 15, 'warn'],
  ['exam=i131_naio_diag', 50, 'high', 'avoid/contraindicated'],
  ['exam=tc99m_maa_lung', 0.6, 'ok'],
]);
