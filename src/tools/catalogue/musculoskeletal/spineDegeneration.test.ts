/*
 * Pins the three spine gradings at their cut-offs and on missing input, run through the one tool
 * that holds them.
 */
import { testing } from '#/tools/kit/testing';
import { SPINE_DEGENERATION } from './spineDegeneration';

const { cases } = testing(SPINE_DEGENERATION);

// Meyerding cut-offs are strict, so 50% stays Grade II and 100% Grade IV. A typed percentage also
// beats A and B: −1 gives the error, though 6/30 would give 20%.
cases('spine_grading', [
  ['pf_grade=IV', { error: '请先选择分级体系' }],
  ['system=pfirrmann pf_grade=IV slip_pct=80', 'Grade IV', 'warn', '退变进展期'],
  ['system=pfirrmann', { error: '请选择 Pfirrmann' }],
  ['system=modic modic_t1=hypo modic_t2=hyper', 'Type I', 'warn', 'T1 低 / T2 高'],
  ['system=modic modic_t1=hyper modic_t2=iso', 'Type II', 'info'],
  ['system=modic *=hypo', 'Type III', 'info'],
  ['system=modic modic_t1=hyper modic_t2=hypo', '混合型', 'info'],
  ['system=modic modic_t1=hyper', { error: '请选择 T1 与 T2' }],
  ['system=meyerding slip_a=6 slip_b=30', 'Grade I', 'info', '20%（由 A/B 换算）'],
  ['system=meyerding slip_pct=50', 'Grade II', 'info'],
  ['system=meyerding slip_pct=100', 'Grade IV', 'high'],
  ['system=meyerding slip_pct=100.5', 'Grade V（脊椎滑脱 spondyloptosis）', 'high'],
  ['system=meyerding slip_a=6 slip_b=0', { error: '请填写前滑移' }],
  ['system=meyerding slip_pct=-1 slip_a=6 slip_b=30', { error: '请填写前滑移' }],
]);
