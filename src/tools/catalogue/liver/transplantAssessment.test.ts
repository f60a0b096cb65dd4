import { testing } from '#/tools/kit/testing';
import { TRANSPLANT_ASSESSMENT } from './transplantAssessment';

const { cases } = testing(TRANSPLANT_ASSESSMENT);

cases('meld3', [
  ['sex=M bili=10 inr=0.9 cr=60 na=145 alb=40', 6, 'info', '100%'],
  ['sex=F bili=10 inr=0.9 cr=60 na=145 alb=40', 7, 'info'],
  ['sex=M bili=10 inr=1 cr=60 na=120 alb=40', 16, 'warn'],
  ['sex=M bili=10 inr=1 cr=60 na=140 alb=40 hd=1', 18, 'warn'],
  ['sex=F bili=51 inr=1.8 cr=133 na=130 alb=30', 27, 'high', '83%'],
  ['sex=F bili=600 inr=5 cr=300 na=125 alb=20', 40, 'high', '生存：≤15%'],
  ['bili=51 inr=1.8 cr=133 na=130 alb=30', { error: '请完整填写各项' }],
]);

cases('meld_xi', [
  ['bili=10 scr=60', 9.4, 'ok'],
  ['bili=34.2 scr=88.4', 13, 'warn'],
  ['bili=17.1 scr=600', 25.7, 'high', '肌酐：4 mg/dL'],
  ['bili=0 scr=60', { error: '请填写胆红素' }],
]);

cases('kings', [
  ['type=apap ph=7.29', '符合', 'high'],
  ['type=apap ph=7.3', '不符合', 'info', '有化验值未填'],
  ['type=apap inr=6.6 scr=301 enceph=1', '符合', 'high', '脑病：✓'],
  ['type=apap inr=6.5 scr=301 enceph=1', '不符合', 'info'],
  ['type=apap inr=7 scr=301 enceph=', '不符合', 'info'],
  ['type=apap inr=7 scr=301', { error: '请填写 pH' }],
  ['type=non inr=7', '符合', 'high', '满足：1 项'],
  ['type=non inr=3.6 bili=301 jaundice=1', '符合', 'high'],
  ['type=non inr=3.5 bili=300 agecrit=1 etiology=1', '不符合', 'info', /2 项（≥3 阳性）\n提示：.*\n暂不符合/],
  ['type=apap ph=7.32 inr=8 scr=280 enceph=1', '不符合', 'info', '提示：不符合不等于低危'],
  ['inr=7', { error: '请选择病因' }],
]);

cases('milan', [
  ['*=0 n=1 size=5', '符合', 'ok'],
  ['*=0 n=1 size=5.1', '超出', 'high'],
  ['*=0 n=3 size=3', '符合', 'ok'],
  ['*=0 n=2 size=4', '超出', 'high'],
  ['*=0 n=4 size=1', '超出', 'high'],
  ['*=0 n=1 size=2 vascular=1', '超出', 'high'],
  ['*=0 n=0.5 size=2', { error: '肿瘤数目' }],
  ['n=1 size=2', { error: '请选择血管侵犯' }],
]);

cases('peld', [
  ['age=8 ageUnit=y inr=1.8 bili=80 biliUnit=umol alb=28 albUnit=gl gf=0', '11', 'warn', '4.68 mg/dL'],
  ['age=12 ageUnit=m inr=0.8 bili=0.5 biliUnit=mgdl alb=5 albUnit=gdl gf=0', '-11', 'ok', '所用白蛋白：5 g/dL'],
  ['age=11 ageUnit=m inr=1 bili=1 biliUnit=mgdl alb=3.5 albUnit=gdl gf=1', '2', 'ok', '（<1 岁）：1'],
  ['age=3 ageUnit=y inr=1.5 bili=100 biliUnit=umol alb=45 albUnit=gl gf=0', '6', 'ok'],
  ['age=8 ageUnit=y inr=1.8 bili=80 biliUnit=umol alb=28 albUnit=gdl gf=0', { error: '请确认白蛋白单位' }],
  ['age=144 ageUnit=m inr=1 bili=1 biliUnit=mgdl alb=3 albUnit=gdl gf=0', { error: '≥12 岁请用 MELD' }],
  ['age=8 ageUnit=y inr=1.8 bili=80 biliUnit=umol alb=28 albUnit=gl', { error: '请填写年龄' }],
]);

cases('ukeld', [
  ['inr=1.2 cr=90 bili=40 na=135', '54.1', 'warn'],
  ['inr=1.2 cr=90 bili=40 na=125', '60.4', 'high'],
  ['inr=1.2 cr=90 bili=40', { error: '与钠' }],
]);
