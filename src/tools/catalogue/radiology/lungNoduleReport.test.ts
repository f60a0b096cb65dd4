import { testing } from '#/tools/kit/testing';
import { LUNG_NODULE_REPORT } from './lungNoduleReport';

const { cases } = testing(LUNG_NODULE_REPORT);

const SCREENING = 'scen=screening lobe=rul';
cases('lung_nodule_report', [
  [
    'lobe=rul type=solid la=9 sa=7',
    '8',
    'info',
    '所见：右肺上叶见一实性结节，大小约 9×7 mm（平均径 8 mm），边缘光滑，未见钙化。首次发现。\n印象：右肺上叶实性结节，平均径 8 mm。建议：6–12 个月 CT，随后考虑 18–24 个月 CT（Fleischner 2017（平均径取整 8 mm））。',
  ],
  ['lobe=rul type=solid la=6 sa=6.9 risk=high', '6', 'info', '（平均径 6.5 mm）', '随后 18–24'],
  ['lobe=rul type=solid la=5 risk=high', '5', 'ok', '可选 12 个月'],
  [
    'lobe=lll type=solid la=9 num=multiple img=128',
    '9',
    'warn',
    '较大/最可疑者为实性结节（图像 128），大小约 9×9',
    '建议：按最可疑结节处理：考虑 3 个月 CT、PET-CT 或组织取样；其余结节 3–6 个月 CT',
  ],
  ['lobe=rul type=solid la=7 num=multiple risk=high', '7', 'info', '3–6 个月 CT，随后 18–24'],
  ['lobe=rul type=partsolid la=20 solid=12 num=multiple', '20', 'high', '按最可疑结节'],
  ['lobe=rul type=ggn la=20 num=multiple', '20', 'info', '按最可疑结节'],
  ['lobe=rul type=partsolid la=12 solid=5.5', '12', 'high'],
  ['lobe=rul type=partsolid la=12 solid=5.4', '12', 'warn'],
  ['lobe=rul type=ggn la=12 solid=7', '12', 'info', '每 2 年'],
  ['lobe=rul type=ggn la=4 cmp=grow', '4', 'high', '不再适用'],
  ['lobe=rul type=solid la=5 cmp=new', '5', 'warn', '建议：新发：基线随访间隔不再适用'],
  ['lobe=rul type=solid la=12 cmp=new', '12', 'warn', '建议：考虑 3 个月 CT、PET-CT'],
  ['lobe=rul type=solid la=20 calc=benign', '1', 'ok', '不适用）\n'],
  [`${SCREENING} type=solid la=9 calc=benign`, '1', 'ok', '继续年度筛查'],
  [`${SCREENING} type=solid la=5 sa=6`, '2', 'ok'],
  [`${SCREENING} type=solid la=10 margin=spic`, '4A', 'warn', '（Lung-RADS 4A（伴可疑特征可升为 4X））。'],
  [`${SCREENING} type=solid la=15`, '4B', 'high'],
  [`${SCREENING} type=partsolid la=12 solid=5.9`, '3', 'info'],
  [`${SCREENING} type=partsolid la=12 solid=8`, '4B', 'high'],
  [`${SCREENING} type=ggn la=25 cmp=new`, '2', 'ok', '建议：12 个月 LDCT\n'],
  [`${SCREENING} type=solid la=5.5 sa=5 cmp=grow`, '4A', 'warn'],
  [`${SCREENING} type=solid la=8 cmp=grow`, '4B', 'high'],
  [`${SCREENING} type=solid la=3.9 cmp=new`, '2', 'ok'],
  [`${SCREENING} type=solid la=4 cmp=new`, '3', 'info'],
  [`${SCREENING} type=solid la=6 cmp=new`, '4A', 'warn'],
  [`${SCREENING} type=solid la=10 sa=9 cmp=new`, '4B', 'high'],
  [`${SCREENING} type=partsolid la=5 solid=2 cmp=new`, '3', 'info'],
  [`${SCREENING} type=partsolid la=5 solid=2 cmp=grow`, '4A', 'warn'],
  [`${SCREENING} type=partsolid la=6 solid=4 cmp=new`, '4B', 'high'],
  ['type=partsolid', { error: '请填写长径' }],
  ['la=9 type=solid', { error: '位置' }],
  ['la=9 lobe=rul type=partsolid', { error: '实性成分' }],
]);
