/*
 * Runs the Jones tool through rows of answers and checks the verdict, the level and the counts of
 * criteria.
 */
import { testing } from '#/tools/kit/testing';
import { RHEUMATIC_FEVER } from './rheumaticFever';

const { cases } = testing(RHEUMATIC_FEVER);

/**
 * The verdicts are written out again here, so a change to their wording in the tool makes these
 * rows fail.
 */
const CHOREA = '舞蹈病：排除其他病因后可推定风湿热，无需链球菌证据；应查超声心动图';
const RECURRENCE_ONLY = '初发不符合；仅在既往风湿热/风湿性心脏病且有链球菌证据时符合复发标准';

// `1 / 1` and `1 / 2` prove that a joint or heart finding isn't counted twice. The last row fails
// because `prev` has no answer.
cases('jones', [
  ['*=0 prev=low fever=1 esr_crp=1 pr=1 strep=1', RECURRENCE_ONLY, 'warn', 'Pathway：—'],
  ['*=0 prev=mod fever=1 esr_crp=1 arthralgia=1 strep=1', RECURRENCE_ONLY, 'warn'],
  ['*=0 prev=low arthritis=1 arthralgia=1 fever=1 strep=1', 'Criteria not met', 'ok', '1 / 1'],
  ['*=0 prev=low carditis=1 pr=1 arthralgia=1 fever=1 strep=1', 'Criteria met (with strep evidence)', 'warn', '1 / 2'],
  ['*=0 prev=low em=1 nodules=1', 'Manifestations met — need strep evidence', 'info'],
  ['*=0 prev=low chorea=1', CHOREA, 'warn', 'Often waived'],
  ['*=0 prev=low chorea=1 carditis=1', CHOREA, 'warn', '≥2 major'],
  ['*=0 prev=low chorea=1 carditis=1 strep=1', 'Criteria met (with strep evidence)', 'warn'],
  ['*=0', { error: 'Jones' }],
]);
