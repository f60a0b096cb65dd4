import { testing } from '#/tools/kit/testing';
import { HOT_LAB } from './hotLab';

const { cases } = testing(HOT_LAB);

cases('nm_decay', [
  ['nuclide=tc99m a0=10 unit=mCi hours=6 targetPct=10', 5.0058, 'ok', '185.2135 MBq', '19.965 h （10%）'],
  ['nuclide=tc99m a0=10 hours=6 targetPct=100', 5.0058, 'ok', '0.1353 mCi', /6 h\n衰变规律/],
  ['nuclide=f18 a0=10 hours=1 minutes=50', 4.9937, 'warn', '1.83 h'],
  ['nuclide=custom halfLifeH=2 a0=16 hours=8', 1, 'info'],
  ['halfLifeH=2 a0=10', { error: '请选择核素' }],
  ['nuclide=custom a0=10', { error: '请填写半衰期' }],
  ['nuclide=f18 a0=10 hours=-1', { error: '经过时间' }],
]);

cases('nm_activity_convert', [
  ['value=1 from=mCi', 1, 'ok', 'MBq：37\nGBq：0.037\nµCi：1000'],
  ['value=100 from=MBq', 2.702703, 'ok'],
  ['value=500 from=uCi', 0.5, 'ok'],
  ['value=1', { error: '选择单位' }],
]);

cases('nm_mo99_breakthrough', [
  [
    'tcActivity=100 moActivity=5 hoursUntilUse=6 alBreak=1',
    '合格（≤限值）',
    'warn',
    '给药时比值：0.0938',
    '通常不得给药',
  ],
  ['tcActivity=100 moActivity=5 alBreak=0', '合格（≤限值）', 'ok', '铝突破阴性'],
  ['tcActivity=100 moActivity=5 hoursUntilUse=12 alBreak=1', '不合格（超限）', 'high', '0.1759'],
  ['tcActivity=3700 tcUnit=MBq moActivity=0.555 moUnit=MBq', '合格（≤限值）', 'warn', '测量时比值：0.15'],
  ['tcActivity=100', { error: 'Mo-99' }],
]);

cases('nm_lu177_activity', [
  ['aCal=7400 days=6 hours=15 minutes=36', 3700, 'ok', '100 mCi'],
  ['aCal=7400 days=1 hours=-48', { error: '非负时间' }],
]);
