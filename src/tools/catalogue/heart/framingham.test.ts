/*
 * Checks point totals and risks for both sexes, including a total below the table, the route for
 * diabetes and incomplete input.
 */
import { testing } from '#/tools/kit/testing';
import { FRAMINGHAM } from './framingham';

const { cases } = testing(FRAMINGHAM);

cases('framingham_cvd', [
  ['*=0 sex=m age=55 tc=240 hdl=40 sbp=140 smoke=1', '≥30', 'warn', 'total：17'],
  ['*=0 sex=f age=60 tc=200 hdl=50 sbp=130 rx=1', '4', 'ok', 'total：16'],
  ['*=0 sex=m age=20 tc=160 hdl=60 sbp=120', '<1', 'ok', 'total：-10'],
  ['*=0 sex=m age=70 tc=160b hdl=50 sbp=120b', '10', 'info'],
  ['*=0 sex=f age=35 tc=280 hdl=lt40 sbp=130 smoke=1', '22', 'warn', 'total：23'],
  ['*=1 sex=f age=20 tc=160 hdl=60 sbp=120', 'Diabetes = CHD risk equivalent', 'warn'],
  ['dm=1', { error: 'Framingham' }],
]);
