/*
 * Checks the two diameter formulas and the plaque count, including rounding up to a grade limit,
 * an optional width that is too small to use, and diameters that cannot give a result.
 */
import { testing } from '#/tools/kit/testing';
import { CEREBRAL_ARTERY_STENOSIS } from './cerebralArteryStenosis';

const { cases } = testing(CEREBRAL_ARTERY_STENOSIS);

// In the second case 69.5% rounds to 70 and is graded severe.
cases('carotid_stenosis_nascet', [
  ['a=1.5 b=5.0 c=8', 70, 'high', '1.5/5)×100 = 70%', '×100 = 81%', '≈82%ECST'],
  ['a=1.525 b=5', 70, 'high', '无症状【待更新】'],
  ['a=2.25 b=5 context=symp', 55, 'warn', '症状性≥50%'],
  ['a=5 b=5 c=4', 0, 'ok', /= 0%\n分级/],
  ['a=1 b=1.5 c=7 context=symp', 33, 'high', '疑次全闭塞'],
  ['a=6 b=5', '请输入最窄残腔径 A 与远端正常 ICA 径 B（A≤B，mm）', 'info'],
]);

cases('wasid_stenosis', [
  ['ds=0.9 dn=3 vessel=ba', 70, 'high', '血管：基底动脉', '双抗 90 天'],
  ['ds=1 dn=3', 67, 'warn', '最佳药物治疗'],
  ['ds=0 dn=3', '请输入狭窄处最窄径与近端正常段径（mm，狭窄≤正常）', 'info'],
]);

cases('carotid_plaque_vuln', [
  ['*=0', 0, 'ok', '阳性特征：无'],
  ['ulcer=1', 1, 'warn'],
  ['ulcer=1 iph=1', 2, 'high', '斑块内出血(IPH)、斑块溃疡'],
]);
