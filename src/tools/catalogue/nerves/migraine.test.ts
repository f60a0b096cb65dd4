import { testing } from '#/tools/kit/testing';
import { MIGRAINE } from './migraine';

const { cases } = testing(MIGRAINE);

cases('midas', [
  ['q1=1 q2=1 q3=1 q4=1 q5=1', '5', 'ok', 'Grade I little'],
  ['q1=1.5 q2=1 q3=1 q4=1 q5=1', '5.5', 'ok', 'Grade II mild'],
  ['q1=4 q2=4 q3=4 q4=4 q5=4', '20', 'warn'],
  ['q1=21 q2=0 q3=0 q4=0 q5=0', '21', 'high'],
  ['q1=91 q2=0 q3=0 q4=0 q5=0', { error: '0–90' }],
]);
