import { testing } from '#/tools/kit/testing';
import { CARDIAC_AMYLOIDOSIS } from './cardiacAmyloidosis';

const { cases } = testing(CARDIAC_AMYLOIDOSIS);

cases('gillmore', [
  ['ntprobnp=3000 egfr=45', 'I', 'ok', 'eGFR <45：No'],
  ['ntprobnp=0 egfr=30', 'II', 'warn'],
  ['ntprobnp=4000 egfr=44.9', 'III', 'high'],
  ['ntprobnp=4000 egfr=200', { error: 'plausible eGFR' }],
  ['egfr=50', { error: 'Enter NT-proBNP' }],
]);
