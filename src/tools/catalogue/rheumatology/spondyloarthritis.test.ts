/*
 * Checks the entry conditions and arms of the two classifications, and the rounding, limits and
 * refused input of the two indices.
 */
import { testing } from '#/tools/kit/testing';
import { SPONDYLOARTHRITIS } from './spondyloarthritis';

const { cases } = testing(SPONDYLOARTHRITIS);

// With `entry=0` a count of 12 still gives the entry result, because the range of the count is
// checked later.
cases('asas_axial', [
  ['*=1 feat=3', 'Classifies', 'warn', 'Imaging arm + Clinical (HLA-B27) arm'],
  ['*=1 imaging=0 feat=3', 'Classifies', 'warn'],
  ['*=1 imaging=0 feat=2', 'Does not classify', 'ok', 'includes HLA-B27 itself'],
  ['*=1 b27=0 feat=0', 'Does not classify', 'ok'],
  ['*=1 entry=0 feat=12', 'Entry not met', 'info'],
  ['*=1 feat=12', { error: '0–11' }],
]);

cases('asas_peripheral', [
  ['*=0 entry=1 b27=1', 'Classifies', 'warn', '≥1 major'],
  ['*=0 entry=1 arthritis=1 enthes=1', 'Classifies', 'warn', '≥2 other'],
  ['*=0 entry=1 arthritis=1', 'Does not classify', 'ok'],
  ['*=1 entry=0', 'Entry not met', 'info'],
]);

// The third case has an unrounded value of about 2.097 and must still reach the band that starts
// at 2.1. A CRP of 0 or 0.5 is calculated as 2.
cases('asdas', [
  ['back=5 pg=5 peri=5 stiff=5 crp=10', '3.19', 'warn'],
  ['back=5 pg=0 peri=0 stiff=0 crp=0', '1.24', 'ok', 'Inactive disease'],
  ['back=10 pg=0 peri=2 stiff=2 crp=2', '2.1', 'warn'],
  ['back=5 pg=5 peri=3 stiff=4 crp=0.5', '2.24', 'warn'],
  ['back=10 pg=10 peri=9 stiff=0 crp=2', '3.57', 'high'],
  ['back=5 pg=5 peri=3 stiff=4 crp=-1', { error: '请输入有效' }],
  ['back=11 pg=0 peri=0 stiff=0 crp=0', { error: '请输入有效' }],
]);

cases('basfi', [
  ['q1=2 q2=2 q3=2 q4=2 q5=2 q6=2 q7=2 q8=2 q9=2 q10=1.99', '2', 'warn'],
  ['q1=0 q2=0 q3=0 q4=0 q5=0 q6=10 q7=10 q8=10 q9=10 q10=10', '5', 'high'],
  ['q1=2 q2=2 q3=2 q4=2 q5=2 q6=2 q7=2 q8=2 q9=2 q10=10.5', { error: 'VAS 0–10' }],
  ['q1=2', { error: '全部 10 项' }],
]);
