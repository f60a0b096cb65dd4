import { testing } from '#/tools/kit/testing';
import { NITROGEN_BALANCE } from './nitrogenBalance';

const { cases } = testing(NITROGEN_BALANCE);

cases('nitrogen_balance', [
  ['protein=100 uun=12', '0.0', 'ok', 'used：4.0'],
  ['protein=100 uun=17 other=0', '-1.0', 'warn'],
  ['protein=62.5 uun=11 other=-1', '-5.0', 'high'],
  ['protein=100', { error: 'Enter protein' }],
]);
