/*
 * Checks the craniocervical bands at their limits, the choice of headline value, and the hiding of
 * measurements whose condition is not met.
 */
import { testing } from '#/tools/kit/testing';
import { CRANIOCERVICAL_JUNCTION } from './craniocervicalJunction';

const { cases } = testing(CRANIOCERVICAL_JUNCTION);

// An adic of 0.59 would be 5.9 mm if entered in centimetres, hence the warning. Without pop and
// mod, adi and bdi do not count.
cases('craniocervical_measures', [
  ['pop=adult adi=3 bc=30 oa=38', '3', 'ok', '0.79'],
  ['pop=adult adi=4 padi=13.9', '13.9', 'high'],
  ['pop=child adic=5 adi=9', '5', 'ok'],
  ['pop=child adic=0.59', '0.6', 'warn', '先核对单位：若填的是厘米，则不正常'],
  ['bc=30 oa=30', '1', 'high'],
  ['mod=ct bdict=9 bdi=9', '9', 'high'],
  ['mod=xr bdict=9 bdi=9', '9', 'ok'],
  ['adi=9 bdi=20', { error: '至少填写' }],
]);
