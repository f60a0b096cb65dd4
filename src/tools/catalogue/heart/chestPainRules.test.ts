/*
 * Runs the chest-pain tools on short answer strings and checks the headline value, the severity
 * level and, where given, pieces of the result text. `testing` receives the exported list, and
 * `cases` picks one tool from it by key. In an answer string `*` fills the inputs, and the pairs
 * after it override single ones.
 */
import { testing } from '#/tools/kit/testing';
import { CHEST_PAIN_RULES } from './chestPainRules';

const { cases } = testing(CHEST_PAIN_RULES);

cases('edacs', [
  ['age=45 sex=f insp=1 palp=1', -8, 'ok'],
  ['age=50 sex=m cadrf=1', 14, 'ok'],
  ['age=50.5 sex=m cadrf=1 radiate=1', 15, 'ok'],
  ['age=61 sex=m', 16, 'warn', '不属低危'],
  ['age=86 sex=m diaph=1 radiate=1', 34, 'warn'],
  ['age=60', { error: '请填写年龄与性别' }],
]);

// The pattern with `\n` demands that the explanation follows the grade directly, so the ST-segment
// caution must take the treatment-direction line between them out of the result.
cases('heart_score', [
  ['*=0 hist=2 age=1', '3 分', 'ok', 'MACE 2.5%', '处理方向：低危'],
  ['*=0 hist=1 trop=2', '3 分', 'warn', '注意：肌钙蛋白已升高'],
  ['*=1 trop=0', '4 分', 'warn'],
  ['*=1 trop=2', '6 分', 'warn'],
  ['*=1 trop=2 ecg=2', '7 分', 'high'],
  ['*=0 hist=1 ecg=2', '3 分', 'warn', '注意：心电图有显著 ST 段偏移', /分级：.*\n说明/],
  ['*=2 rf=', { error: '请完成 5 项' }],
]);

cases('marburg', [
  ['agesex=1 cardiac=1', 2, 'ok'],
  ['agesex=1 cardiac=1 palpation=1', 3, 'high', '约 23%'],
]);

cases('heart_pathway', [
  ['*=0 hist=1 age=2 serial=1', '符合低危', 'ok', 'HEART：3 /10'],
  ['*=0 hist=1 age=2', '不符合低危', 'warn', '未完成或阳性'],
  ['*=0 hist=2 age=2 serial=1', '不符合低危', 'warn'],
  ['*=0 trop0=2 serial=1', '不符合低危', 'warn', '初始肌钙蛋白高于正常'],
  ['*=1 hist=2 age=2', '不符合低危', 'high'],
  ['*=0 hist=1 ecg=2 serial=1', '不符合低危', 'warn', '注意：心电图有显著 ST 段偏移'],
]);

cases('newsom', [
  ['*=0', '0', 'ok', 'Risk class：Low risk', 'Cue：0/12 — low-risk'],
  ['rales=1', '1', 'warn', 'Cue：1/12 — not low risk'],
]);

cases('adapt', [
  ['*=0', 'Negative', 'ok'],
  ['*=0 tn2=1', 'Positive', 'warn'],
  ['*=0 tn2=', { error: 'Answer all ADAPT gates.' }],
]);

cases('interchest', [
  ['*=0 repro=-1', '-1', 'ok'],
  ['*=0 effort=1 pressure=1 repro=-1', '1', 'ok'],
  ['*=0 effort=1 pressure=1', '2', 'warn'],
]);
