import { testing } from '#/tools/kit/testing';
import { PROSTATE_CANCER } from './prostateCancer';

const { cases } = testing(PROSTATE_CANCER);

cases('psadt', [
  ['psa1=1 psa2=8 dt=3', '1.0', 'high', 'Δt：3 mo'],
  ['psa1=1 psa2=2 dt=3', '3.0', 'warn'],
  ['psa1=3 psa2=6 dt=10', '10.0', 'warn'],
  ['psa1=1 psa2=1.5 dt=12', '20.5', 'ok'],
  ['psa1=2 psa2=2 dt=6', { error: 'must be greater' }],
  ['psa1=0 psa2=2 dt=6', { error: 'Enter two positive' }],
]);

cases('damico', [
  ['psa=10 gleason=6 tstage=a', '低危', 'ok'],
  ['psa=10.01 gleason=6 tstage=a', '中危', 'warn'],
  ['psa=20 gleason=7 tstage=b', '中危', 'warn', 'PSA 20, Gleason 7, T T2b'],
  ['psa=20.1 gleason=6 tstage=a', '高危', 'high'],
  ['psa=4 gleason=8 tstage=a', '高危', 'high'],
  ['psa=4 gleason=6 tstage=c', '高危', 'high'],
  ['psa=-1 gleason=6 tstage=a', { error: '请填写 PSA' }],
]);
