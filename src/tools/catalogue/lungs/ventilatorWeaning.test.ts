/*
 * Holds the three weaning tools to their limits, including results that look equal after rounding.
 */
import { testing } from '#/tools/kit/testing';
import { VENTILATOR_WEANING } from './ventilatorWeaning';

const { cases } = testing(VENTILATOR_WEANING);

cases('rsbi', [
  ['rr=22 vt=400', '55', 'ok', '22 ÷ 0.4 L = 55 次/分/L（<65'],
  ['rr=26 vt=400', '65', 'ok', '（<105：'],
  ['rr=24 vt=229', '105', 'ok'],
  ['rr=42 vt=400', '105', 'warn'],
  ['rr=6 vt=700', '9', 'warn', '注意：呼吸 ≤8 次/分'],
  ['rr=22 vt=0', { error: '数值须为正' }],
  ['vt=0', { error: '请填写呼吸频率' }],
]);

cases('sbt', [
  ['*=yes', '满足（可行 SBT）', 'ok'],
  ['*=yes ph=no cause=no', '未满足', 'warn', '未满足：病因未控制、pH<7.25'],
  ['*=no oxy=', { error: '请完成全部' }],
]);

// The first row leaks 16% but only 80 mL, so it is high; the third leaks 120 mL, yet that is only
// about 9%.
cases('cuff_leak', [
  ['vt_up=500 vt_down=420', '16', 'high', '500 → 420 mL'],
  ['vt_up=1100 vt_down=990', '10', 'warn'],
  ['vt_up=1300 vt_down=1180', '9', 'high'],
  ['vt_up=1000 vt_down=850', '15', 'ok'],
  ['vt_up=400 vt_down=401', { error: 'should be ≤' }],
]);
