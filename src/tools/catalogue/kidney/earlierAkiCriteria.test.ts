/*
 * Checks the RIFLE and AKIN calculators on both sides of their creatinine limits.
 */
import { testing } from '#/tools/kit/testing';
import { EARLIER_AKI_CRITERIA } from './earlierAkiCriteria';

const { cases } = testing(EARLIER_AKI_CRITERIA);

cases('rifle', [
  ['scr_base=70 scr_now=160', 'I — Injury', 'warn', '2.29×', 'UO class：No RIFLE class'],
  ['scr_base=70 scr_now=105', 'R — Risk', 'info'],
  ['scr_base=70 scr_now=104.9', 'None', 'ok'],
  ['scr_base=70 scr_now=105 uo=I', 'I — Injury', 'warn', 'Cr class：Risk'],
  ['scr_base=100 scr_now=300 uo=R', 'F — Failure', 'high'],
  ['scr_base=300 scr_now=360', 'F — Failure', 'high'],
  ['scr_base=340 scr_now=360', 'None', 'ok'],
  ['scr_base=70 scr_now=70 loss=1', 'L — Loss', 'high'],
  ['scr_base=70 scr_now=70 loss=1 eskd=1', 'E — ESKD', 'high'],
  ['scr_now=160', { error: 'Enter baseline' }],
]);

// An exact tripling is stage 2 here but Failure in RIFLE, because AKIN requires more than three
// times the baseline.
cases('akin', [
  ['scr_base=70 scr_now=96', '0 (none)', 'ok', '0.29 mg/dL'],
  ['scr_base=70 scr_now=96.5', '1', 'info'],
  ['scr_base=100 scr_now=300', '2', 'warn'],
  ['scr_base=100 scr_now=301', '3', 'high'],
  ['scr_base=300 scr_now=360', '3', 'high'],
  ['scr_base=340 scr_now=360 uo=none', '0 (none)', 'ok'],
  ['scr_base=70 scr_now=110 uo=2', '2', 'warn', 'Cr stage：1'],
  ['scr_base=70 scr_now=70 rrt=1', '3', 'high', 'Cr stage：0'],
]);
