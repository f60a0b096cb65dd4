/*
 * Checks the nodule manager before and after a cancer diagnosis. Rows without an ISUP grade test
 * the biopsy decision by score, density and palpable nodule; rows with a grade test the risk
 * group. Pairs such as PSA 7.5 and 7.4 in 50 mL, or PSA 41 and 40 with grade 4, lie on either side
 * of a limit.
 */
import { testing } from '#/tools/kit/testing';
import { PROSTATE_NODULES } from './prostateNodules';

const { cases } = testing(PROSTATE_NODULES);

/**
 * Once a grade is known, the main value is the same for all risk groups. These rows therefore need
 * the level and the text pieces to tell one group from another.
 */
const DIAGNOSED = 'PI-RADS 5 · 已确诊·危险分层';

cases('prostate_nodule_manager', [
  ['pirads=2 psa=5 volume=50', 'PI-RADS 2 · 可随访', 'ok', '可暂缓穿刺'],
  ['pirads=2 psa=5 dre=nodule', 'PI-RADS 2 · 个体化', 'warn', '无法算 PSAD', '本身即穿刺指征'],
  ['pirads=3 psa=7.5 volume=50', 'PI-RADS 3 · 个体化', 'info', 'PSAD≈0.150', '建议靶向+系统穿刺'],
  ['pirads=3 psa=7.4 volume=50', 'PI-RADS 3 · 个体化', 'info', '可随访复查'],
  ['pirads=3 psa=7.4 volume=50 dre=nodule', 'PI-RADS 3 · 个体化', 'warn', '）PSAD 升高或 DRE 结节', '本身即穿刺指征'],
  ['pirads=4 isup=none', 'PI-RADS 4 · 建议穿刺', 'warn'],
  ['pirads=5 isup=1 psa=6', DIAGNOSED, 'info', 'PSA <10 / 临床分期 未填 → NCCN 低危/极低危。'],
  ['pirads=5 isup=1', DIAGNOSED, 'warn', 'PSA 未填 / 临床分期 未填 → 暂不能分层；请填写血清 PSA'],
  ['pirads=5 isup=2', DIAGNOSED, 'warn', '至少为中危·预后良好；请填写血清 PSA'],
  ['pirads=5 isup=1 psa=20 ct=t2b', DIAGNOSED, 'warn', 'NCCN 中危·预后不良'],
  ['pirads=5 isup=1 psa=20.1', DIAGNOSED, 'high', 'NCCN 高危'],
  ['pirads=5 isup=1 ct=t3b_t4', DIAGNOSED, 'high', 'NCCN 极高危'],
  ['pirads=2 psa=6 volume=40', 'PI-RADS 2 · 个体化', 'info'],
  ['pirads=2 psa=30 volume=40', 'PI-RADS 2 · 考虑穿刺', 'warn'],
  ['pirads=2 psa=30', 'PI-RADS 2 · 可随访', 'ok'],
  ['pirads=3 psa=8 volume=40', 'PI-RADS 3 · 建议穿刺', 'warn', 'PI-RADS 3（不确定）'],
  ['pirads=5 isup=4 psa=60 ct=t3a', DIAGNOSED, 'high', 'NCCN 极高危'],
  ['pirads=5 isup=4 psa=41', DIAGNOSED, 'high', 'PSA >40', 'NCCN 极高危'],
  ['pirads=5 isup=4 psa=40 ct=t1t2a', DIAGNOSED, 'high', '临床分期 T1–T2a → NCCN 高危'],
  ['pirads=5 isup=4', DIAGNOSED, 'high', '至少为高危；请填写血清 PSA'],
  ['psa=5', { error: '请选择 PI-RADS 类别' }],
]);
