/*
 * Checks the three DKA-MPM bands at their edges, and that cautions lift a low total to 'warn'.
 */
import { testing } from '#/tools/kit/testing';
import { KETOACIDOSIS_PROGNOSIS } from './ketoacidosisPrognosis';

const { cases } = testing(KETOACIDOSIS_PROGNOSIS);

cases('dka_mpm', [
  ['*=0 scd=6 glu12=4 ins12=4', '14', 'ok'],
  ['*=0 ph=4', '4', 'warn', '须重症监护'],
  ['*=0 mental24=4', '4', 'warn', '排查脑水肿'],
  ['*=0 *=4 ph=0 fever24=3', '15', 'warn'],
  ['*=0 *=4 fever24=3', '19', 'high'],
]);
