import { testing } from '#/tools/kit/testing';
import { LUNG_AND_BONE_SCANS } from './lungAndBoneScans';

const { cases } = testing(LUNG_AND_BONE_SCANS);

cases('nm_vq_pioped', [
  ['pattern=pisaped_wedge', 'PISAPED PE-positive (wedge)', 'high', 'high_pisaped'],
  ['pattern=nondiagnostic', 'Nondiagnostic', 'warn'],
]);

cases('nm_bone_scan_timing', [
  ['delayH=3 a0=20 unit=mCi', 14.1503, 'ok', '70.75 %', '523.5608 MBq', '典型 2–4 h'],
  ['delayH=0 a0=20', 20, 'warn', '20MBq', '早于 2 h'],
  ['a0=20', { error: '延迟时间' }],
]);
