/*
 * These cases fix the point limits of both thyroid crisis tools and the rule that serious organ
 * signs raise a low result to a warning.
 */
import { testing } from '#/tools/kit/testing';
import { THYROID_CRISIS } from './thyroidCrisis';

const { cases } = testing(THYROID_CRISIS);

// `*=0` fills the findings that a case does not name. At 38.9 ℃ and 90 bpm the score is 20 + 5 =
// 25, so a value on a limit takes the higher row.
cases('burch', [
  ['*=0 temp=37.19 hr=130', 20, 'ok'],
  ['*=0 temp=37 hr=80 cns=20', 20, 'warn', /勿因低分排除危象，并查其他病因\n≥45/],
  ['*=0 temp=38.9 hr=90', 25, 'warn'],
  ['*=0 temp=37.8 hr=120 af=10 precip=10', 45, 'high'],
  ['*=10 cns=30 gi=20 chf=15 temp=40 hr=140', 140, 'high'],
  ['temp=40 hr=140', { error: '请完成所有选择项' }],
  ['*=0 hr=140', { error: '请填写体温与心率' }],
]);

// A finding that is left out adds no points here. With `chf=15` alone, no 处理 line may stand
// between 判定 and 要点.
cases('thyroid_storm', [
  ['temp=20', '20', 'info', '不支持甲状腺危象', /未达危象阈值.*\n要点/],
  ['chf=15', '15', 'warn', '勿因低分排除危象', /≥45 危象）\n要点/],
  ['hr=25', '25', 'warn', '即将发生危象', '避免阿司匹林'],
  ['temp=15 cns=30', '45', 'high', '判定：提示甲状腺危象'],
  ['*=10 temp=30 hr=25 chf=15 cns=30 gi=20', '140', 'high'],
  ['temp=30 hr=25 chf=15 cns=30', '100', 'high', /处理：①β 受体阻滞剂.*PTU.*碘剂.*氢化可的松；⑤/, '失代偿心衰者暂不用'],
]);
