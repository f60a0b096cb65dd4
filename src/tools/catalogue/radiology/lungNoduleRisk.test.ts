import { testing } from '#/tools/kit/testing';
import { LUNG_NODULE_RISK } from './lungNoduleRisk';

const { cases } = testing(LUNG_NODULE_RISK);

const UPPER_LOBE = '*=no age=62 sex=f size=12 type=solid upper=yes smoke=yes';
cases('lung_nodule_risk', [
  [`${UPPER_LOBE} count=1`, '15.7%', 'warn', 'Mayo Clinic：21.4%', '未填 PET 摄取', '下一步：Brock ≥10%'],
  [`${UPPER_LOBE} count=0 pet=faint`, '16.4%', 'warn', '下一步：Herder 10–70%'],
  [`${UPPER_LOBE} pet=absent`, '1.9%', 'info', '下一步：Herder <10%'],
  [`${UPPER_LOBE} spic=yes pet=intense`, '83.8%', 'high', '下一步：Herder >70%'],
  ['age=55 sex=m size=4 type=solid', '0.1%', 'ok', '<5 mm：无需随访'],
  [`${UPPER_LOBE} type=partsolid size=22 pet=absent`, '49.5%', 'warn', /^Brock：/, '下一步：亚实性结节', '腺癌。\n'],
  [`${UPPER_LOBE} type=partsolid size=5.5`, '2.5%', 'info', '3 个月薄层 CT'],
  [`${UPPER_LOBE} type=ggn size=4.9`, '1.0%', 'ok', '<5 mm：无需随访'],
  [`${UPPER_LOBE} type=ggn size=6 pet=moderate`, '2.1%', 'warn', '腺癌。PET 摄取增高'],
  [`${UPPER_LOBE} type=ggn size=4.9 pet=moderate`, '1.0%', 'warn', '下一步：PET 摄取增高'],
  [`${UPPER_LOBE} type=partsolid size=22 spic=yes pet=intense`, '67.9%', 'high'],
  ['age=62 sex=m size=35 type=solid pet=absent', '5.5%', 'high', '5.5%· 不适用', '>30 mm 为肿块'],
  ['age=62 sex=m size=30 type=solid pet=absent', '3.2%', 'info', '下一步：Herder <10%'],
  ['age=62 sex=m', { error: '年龄与结节最大径' }],
  ['age=62 size=12 sex=m', { error: '性别与结节类型' }],
]);
