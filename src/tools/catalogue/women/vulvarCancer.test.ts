import { testing } from '#/tools/kit/testing';
import { VULVAR_CANCER } from './vulvarCancer';

const { cases } = testing(VULVAR_CANCER);

cases('vulvar_figo', [
  ['*=none local=IA', 'IA 期', 'warn', '一般不需腹股沟淋巴结评估'],
  ['local=IA ext=lower', 'II 期', 'warn', '前哨淋巴结活检'],
  ['local=IB ext=upper', 'IIIA 期', 'high'],
  ['local=IB ext=upper nodes=gt5', 'IIIB 期', 'high'],
  ['local=IB nodes=fixed', 'IVA 期', 'high'],
  ['local=IB nodes=fixed distant=IVB', 'IVB 期', 'high'],
  ['nodes=le5', { error: '请选择原发灶情况' }],
]);
