/*
 * Checks three chronic kidney disease tools on both sides of their limits, reusing the notice
 * constants where a card shows a notice.
 */
import { NOTICE_NO_DISPOSITION, NOTICE_THRESHOLDS_HIDDEN } from '#/tools/kit/notices';
import { testing } from '#/tools/kit/testing';
import { CHRONIC_KIDNEY_DISEASE_CARE } from './chronicKidneyDiseaseCare';

const { cases } = testing(CHRONIC_KIDNEY_DISEASE_CARE);

// An ACR of 300 is still A2 and 300.5 is A3; an eGFR of 60 is G2, 59 and 45 are G3a, and 44 is
// G3b.
cases('ckd_kdigo', [
  ['egfr=90 acr=29', '低危', 'ok', '分期：G1 A1'],
  ['egfr=60 acr=30', '中危', 'info', '分期：G2 A2', `处置：${NOTICE_THRESHOLDS_HIDDEN}`],
  ['egfr=60 acr=300', '中危', 'info'],
  ['egfr=60 acr=300.5', '高危', 'warn', `处置：${NOTICE_NO_DISPOSITION}`],
  ['egfr=45 acr=10', '中危', 'info', '分期：G3a A1'],
  ['egfr=59 acr=30', '高危', 'warn'],
  ['egfr=44 acr=10', '高危', 'warn'],
  ['egfr=30 acr=30', '极高危', 'high', '分期：G3b A2', /本例为极高危。.*个体化。 【待更新】/],
  ['egfr=29 acr=10', '极高危', 'high', '分期：G4 A1', `处置：${NOTICE_NO_DISPOSITION}`],
  ['egfr=50', { error: '请填写 eGFR 与尿白蛋白/肌酐比(ACR)' }],
]);

// The rows that leave out ferritin or tsat check that one low value is enough for a deficiency,
// and that a normal one alone leads to a request for more tests.
cases('ckd_anemia', [
  ['hb=95 ferritin=80', '启动纠正贫血治疗', 'warn', '存在铁缺乏（非透析/腹透，'],
  ['hb=95 ferritin=150 dialysis=hd', '启动纠正贫血治疗', 'warn', '存在铁缺乏（血透，'],
  ['hb=95 ferritin=600 tsat=10', '启动纠正贫血治疗', 'warn', '铁蛋白高于阈值'],
  ['hb=95 ferritin=500 tsat=19', '启动纠正贫血治疗', 'warn', '存在铁缺乏'],
  ['hb=99 ferritin=100 tsat=20', '启动纠正贫血治疗', 'warn', '铁状态基本达标'],
  ['hb=99 tsat=20', '启动纠正贫血治疗', 'warn', '请评估铁蛋白'],
  ['hb=100', 'Hb ≥100 g/L', 'info', '请评估铁蛋白', 'PHI：Hb 目标上限已隐藏'],
  ['tsat=20', { error: '请填写血红蛋白 Hb' }],
]);

// At 24.9 the pattern with a line break proves that the finerenone line is absent, as its two
// neighbours follow each other directly.
cases('dkd', [
  ['egfr=19.9 albuminuria=1', 'eGFR 19.9、有白蛋白尿', 'high', '一般不新起始'],
  ['egfr=20', 'eGFR 20、白蛋白尿未填', 'high', '达格列净', '停二甲双胍'],
  ['egfr=24.9 albuminuria=1', 'eGFR 24.9、有白蛋白尿', 'high', /预期反应\n降糖/],
  ['egfr=25 albuminuria=1', 'eGFR 25、有白蛋白尿', 'high', '非奈利酮：'],
  ['egfr=30 albuminuria=1', 'eGFR 30、有白蛋白尿', 'warn', '降糖：eGFR 30–44：二甲双胍减半'],
  ['egfr=33', 'eGFR 33、白蛋白尿未填', 'info', '不新起始；', '（1 型不用）'],
  ['egfr=45.0', 'eGFR 45、白蛋白尿未填', 'info', /预期反应\n降糖.*可作一线/],
  ['albuminuria=1', { error: '请填写 eGFR' }],
]);
