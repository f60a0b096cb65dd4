import { testing } from '#/tools/kit/testing';
import { RHEUMATIC_FEVER } from './rheumaticFever';

const { cases } = testing(RHEUMATIC_FEVER);

cases('jones', [
  ['*=0 prev=low fever=1 esr_crp=1 pr=1 strep=1', 'Criteria not met', 'ok', 'Pathway：—'],
  ['*=0 prev=mod fever=1 esr_crp=1 pr=1 strep=1', 'Criteria met (with strep evidence)', 'warn', '3 minor'],
  ['*=0 prev=low arthritis=1 arthralgia=1 fever=1 strep=1', 'Criteria not met', 'ok', '1 / 1'],
  ['*=0 prev=low carditis=1 pr=1 arthralgia=1 fever=1 strep=1', 'Criteria met (with strep evidence)', 'warn', '1 / 2'],
  ['*=0 prev=low em=1 nodules=1', 'Manifestations met — need strep evidence', 'info'],
  ['*=0 prev=low chorea=1', 'Criteria not met', 'ok', 'Often waived'],
  ['*=0', { error: 'Jones' }],
]);
