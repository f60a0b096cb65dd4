/*
 * Checks the stage, Sedlis and hysterectomy cards, mainly where one finding overrides another or a
 * size meets its limit.
 */
import { testing } from '#/tools/kit/testing';
import { CERVICAL_CANCER } from './cervicalCancer';

const { cases } = testing(CERVICAL_CANCER);

// The IIIB rows add one finding at a time to show the precedence: para-aortic nodes give IIIC2,
// and adjacent organs then give IVA.
cases('cervical_figo', [
  ['local=IIA1', 'IIA1 期', 'warn'],
  ['local=IB3', 'IB3 期', 'high'],
  ['local=IA1 nodes=pelvic', 'IIIC1 期', 'high', '本页不给出处置建议'],
  ['local=IIIB nodes=para', 'IIIC2 期', 'high'],
  ['local=IIIB nodes=para adjacent=1', 'IVA 期', 'high', '处理方向：处置按现行指南'],
  ['local=IB1 *=1', 'IVB 期', 'high'],
  ['local=IB2', 'IB2 期', 'warn', '处理方向：处置按现行指南'],
  ['distant=1', { error: '请选择局部肿瘤范围' }],
]);

const MET = '符合（建议辅助放疗）';

// Sizes come in pairs around the limits, such as 2.0 and 1.9 cm.
cases('sedlis', [
  ['lvsi=1 depth=deep size=0.5', MET, 'high'],
  ['lvsi=1 depth=mid size=2.0', MET, 'high', '中危标准：LVSI 阳性 + 中 1/3'],
  ['lvsi=1 depth=mid size=1.9', '不符合', 'ok'],
  ['lvsi=1 depth=sup size=5', MET, 'high'],
  ['lvsi=1 depth=sup size=4.9', '不符合', 'ok'],
  ['lvsi=0 depth=deep size=4', MET, 'high'],
  ['lvsi=0 depth=sup size=6', '不符合', 'ok'],
  ['size=', { error: '请填写肿瘤最大径' }],
  ['size=3 lvsi=1', { error: '请选择 LVSI' }],
]);

cases('querleu_morrow', [
  ['type=C1', 'C1 型', 'warn', '神经处理：保留自主神经'],
  ['type=D', 'D 型', 'high'],
]);
