/*
 * Pins totals, levels and band texts of three MDS and myelofibrosis scores, chiefly at band edges.
 */
import { testing } from '#/tools/kit/testing';
import { MYELODYSPLASIA_AND_MYELOFIBROSIS } from './myelodysplasiaAndMyelofibrosis';

const { cases } = testing(MYELODYSPLASIA_AND_MYELOFIBROSIS);

cases('wpss', [
  ['tx=1', '1', 'ok', '1 — low'],
  ['karyo=2', '2', 'warn'],
  ['*=2', '4', 'high', 'Risk band：3–4'],
  ['*=2 tx=1', '5', 'high', 'Risk band：5–6'],
]);

// A later wildcard overrides an earlier one wherever its value is offered: `*=0 *=3` sets
// cytogenetics and blasts to 3, and 6.0 is still high because very high starts above 6.
cases('ipss_r', [
  ['*=0 hb=1.5', '1.5', 'ok', '≤1.5 — very low'],
  ['*=0 cyto=3', '3.0', 'ok', '>1.5–3 — low'],
  ['*=0 cyto=4 anc=0.5', '4.5', 'warn'],
  ['*=0 *=3', '6.0', 'high', '>4.5–6 — high'],
  ['*=0 *=3 plt=0.5', '6.5', 'high', '>6 — very high'],
  ['*=0 anc=', { error: 'Select all IPSS-R' }],
]);

cases('dipss', [
  ['*=0', '0', 'ok'],
  ['*=0 hb=2', '2', 'warn', 'Intermediate-1'],
  ['*=1 hb=0', '4', 'warn', 'Intermediate-2'],
  ['*=1 hb=2 sx=0', '5', 'high'],
]);
