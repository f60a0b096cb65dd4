/*
 * Checks the ECG tools through short cases: each gives the answers as text, then either the
 * expected headline, level and text fragments or an expected error. Many rows sit just on or
 * beside a limit, so a changed comparison shows up here.
 */
import { testing } from '#/tools/kit/testing';
import { ECG_CRITERIA } from './ecgCriteria';

const { cases } = testing(ECG_CRITERIA);

// The second row has a sum of 34.6, which is displayed as 35 but stays below the limit.
cases('sokolow_cornell', [
  ['sex=M sv1=10 rv5=20 rv6=25 ravl=8 sv3=20', '符合电压标准', 'warn', '35 mm（≥35 ✓）', '28 mm（>28）'],
  ['sex=M sv1=10 rv5=24.6 rv6=20 ravl=8 sv3=20', '未达电压标准', 'ok', '35 mm（≥35）'],
  ['sex=F sv1=10 rv5=20 rv6=20 ravl=8 sv3=20', '符合电压标准', 'warn', '28 mm（>20 ✓）'],
  ['sex=M sv1=-20 rv5=20 rv6=20 ravl=10 sv3=-20', '符合电压标准', 'warn', '40 mm（≥35 ✓）', '30 mm（>28 ✓）'],
  ['sex=M sv1=1.2 rv5=2.5 rv6=2.2 ravl=0.8 sv3=1.5', '未达电压标准', 'warn', '注意：各振幅均 <5 mm'],
  ['sv1=10 rv5=20 rv6=20 ravl=8 sv3=20', { error: '请填写性别' }],
]);

cases('sgarbossa', [
  ['*=0', '阴性', 'info', '不能排除 AMI'],
  ['disc=1', '阳性', 'high', '同向ST抬高：—', '0.25：✓'],
]);

cases('wellens', [
  ['*=1 pattern=b', '符合 Wellens 模式', 'high', 'Type B'],
  ['pattern=a', '模式不完整', 'warn', '未满足：ST 标准, R 波/Q 波标准, 近期缓解的心绞痛, 酶学标准'],
  ['*=1 pattern=0', '不符合模式', 'info', 'T 波类型：—'],
]);

cases('brugada_vt', [
  ['*=0', '倾向室上速伴差异传导', 'info', '阳性步骤：无 —'],
  ['*=0 rs_absent=1 av_dissoc=1', '倾向室速', 'high', '1 无RS；3 房室分离'],
  ['rs_absent=1', { error: '四步' }],
]);

// A ratio of 0.3 is an error alone, yet accepted once another criterion is positive.
cases('modified_sgarbossa', [
  ['ratio=-0.25', 'Positive', 'high'],
  ['ratio=-0.24 disc_pos=auto', 'Negative', 'info'],
  ['ratio=-0.5 disc_pos=0', 'Negative', 'info'],
  ['disc_pos=1', 'Positive', 'high'],
  ['conc_std=1 ratio=0.3', 'Positive', 'high', 'V1–V3：Yes'],
  ['ratio=0.3', { error: '负值' }],
]);

// With 6 mm the score is only 22.6, so 'high' can come only from the caution.
cases('subtle_stemi', [
  ['ste60=2 qtc=420 rv4=15', '22.3', 'ok', 'in V4). A score'],
  ['ste60=2 qtc=400 rv4=5', '24.4', 'high'],
  ['ste60=5 qtc=400 rv4=25', '21.4', 'ok'],
  ['ste60=6 qtc=400 rv4=25', '22.6', 'high', '立即按 STEMI 评估\nCut-point：23.4\nScore'],
  ['ste60=2 qtc=420 rv4=-1', { error: 'Enter STE60_V3' }],
  ['qtc=420 rv4=15', { error: 'Enter STE60_V3' }],
]);
