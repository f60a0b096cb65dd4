/*
 * Checks the FIGO stage for combined findings, the Suidan total and risk band, and the Fagotti
 * total on either side of its limit of 8. The staging rows mix near and far spread to show that
 * the farthest one decides, and that the `confined` answer is required.
 */
import { testing } from '#/tools/kit/testing';
import { OVARIAN_CANCER } from './ovarianCancer';

const { cases } = testing(OVARIAN_CANCER);

cases('ovarian_figo', [
  ['*=none confined=IC3', 'IC3 期', 'warn', '处理方向：全面分期手术'],
  ['confined=IA pelvic=IIA', 'IIA 期', 'high'],
  ['confined=IC2 pelvic=IIB nodes=i', 'IIIA1(i) 期', 'high', '（仅腹膜后淋巴结≤10mm）', '肿瘤细胞减灭术'],
  ['confined=IA periton=IIIB nodes=ii', 'IIIB 期', 'high'],
  ['confined=IA periton=IIIC distant=IVA', 'IVA 期', 'high'],
  ['distant=IVB', { error: '请选择局限范围情况' }],
]);

cases('suidan_score', [
  ['*=no', '0 分', 'ok', '约 5%', '无阳性项'],
  ['perisplenic=yes', '2 分', 'ok', '次满意风险低'],
  ['asa=yes', '3 分', 'info', '中等风险'],
  ['lesser_sac=yes age=yes', '5 分', 'warn'],
  ['lesser_sac=yes asa=yes', '7 分', 'high', 'ASA 3–4(+3)、网膜囊>1cm(+4)', '次满意风险高'],
  ['*=yes', '17 分', 'high', '率 约 74%'],
]);

cases('fagotti_score', [
  ['pc=2 dc=2 mr=2', '6 分', 'warn'],
  ['pc=2 dc=2 mr=2 lm=2', '8 分', 'high', '避免无效开腹'],
]);
