import { testing } from '#/tools/kit/testing';
import { INCIDENTAL_LUNG_NODULES } from './incidentalLungNodules';

const { cases } = testing(INCIDENTAL_LUNG_NODULES);

cases('fleischner', [
  ['ntype=solid count=single size=5.4', '无需随访', 'ok', '建议：低危'],
  ['ntype=solid count=single size=5.5', '6–12月CT', 'info', '5.5 mm（按 Fleischner 取整为 6 mm）'],
  ['ntype=solid count=single size=8 risk=high', '6–12月CT', 'info', /平均径：8 mm$/m, '建议：高危'],
  ['ntype=solid count=single size=8.5', '3月CT/PET/活检', 'high'],
  ['ntype=solid count=multiple size=4 risk=high', '12月CT(可选)', 'info'],
  ['ntype=solid count=multiple size=24 risk=high', '3月CT/PET/活检', 'high', '建议：按最可疑结节处理'],
  ['ntype=ggn count=single size=5 risk=high', '无需随访', 'ok'],
  ['ntype=ggn count=single size=6', '6–12月CT', 'info', '纯磨玻璃 · 单发'],
  ['ntype=ggn count=multiple size=5', '3–6月CT', 'info'],
  ['ntype=partsolid count=single size=6', '3–6月CT', 'warn', '活检或切除'],
  ['ntype=partsolid count=multiple size=5', '3–6月CT', 'info', '注意排除感染'],
  ['ntype=partsolid count=multiple size=6', '3–6月CT', 'warn', '最可疑结节'],
  ['ntype=solid count=multiple size=8', '3–6月CT', 'warn'],
  ['ntype=solid size=6', { error: '请选择类型、数目并填写平均径(mm)' }],
]);
