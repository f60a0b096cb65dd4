import { testing } from '#/tools/kit/testing';
import { PSORIASIS } from './psoriasis';

const { cases } = testing(PSORIASIS);

cases('pasi', [
  ['*=4 h_area=0 u_area=0 t_area=0 l_area=0', '0', 'ok'],
  ['*=0 t_e=2 t_i=2 t_d=2 t_area=3', '5.4', 'info', 'Trunk (×0.3)：5.4'],
  ['*=0 l_e=4 l_d=1 l_area=5', '10', 'warn'],
  ['*=4 *=6', '72', 'high', 'Head (×0.1)：7.2', 'Upper (×0.2)：14.4'],
  ['*=0 u_i=', { error: 'PASI' }],
]);
