import { testing } from '#/tools/kit/testing';
import { ATOPIC_DERMATITIS } from './atopicDermatitis';

const { cases } = testing(ATOPIC_DERMATITIS);

cases('scorad', [
  ['a=24.5 b=0 c=20', '24.9', 'ok'],
  ['a=25 b=0 c=20', '25.0', 'warn'],
  ['a=0 b=10 c=15', '50.0', 'warn'],
  ['a=50.5 b=8 c=12', '50.1', 'high'],
  ['a=101 b=8 c=12', { error: 'Enter A' }],
  ['a=50 b=8', { error: 'Enter A' }],
]);

cases('easi', [
  ['*=1 hn_sev=1 tr_sev=2 ue_sev=3 le_sev=4', '2.9', 'ok', 'Upper extremities：0.60'],
  ['*=5 hn_sev=2 tr_sev=4 ue_sev=0 le_sev=0', '7.0', 'warn', 'Trunk：6.00'],
  ['*=6 hn_sev=5 tr_sev=10 ue_sev=0 le_sev=0', '21.0', 'warn'],
  ['*=6 hn_sev=12 tr_sev=12 ue_sev=12 le_sev=12', '72.0', 'high', 'Trunk：21.60'],
  ['*=6 hn_sev=12.5 tr_sev=0 ue_sev=0 le_sev=0', { error: 'Severity per region' }],
  ['*=6 le_area= hn_sev=1 tr_sev=0 ue_sev=0 le_sev=0', { error: 'all four regions' }],
]);
