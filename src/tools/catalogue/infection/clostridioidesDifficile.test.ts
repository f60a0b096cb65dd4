import { testing } from '#/tools/kit/testing';
import { CLOSTRIDIOIDES_DIFFICILE } from './clostridioidesDifficile';

const { cases } = testing(CLOSTRIDIOIDES_DIFFICILE);

cases('cdi', [
  ['episode=initial severity=nonsevere', '非达霉素或万古（口服）', 'info', '严重度：非重度'],
  ['episode=first_recur severity=severe', '非达霉素/万古递减脉冲', 'warn', '是否进展为暴发型'],
  ['episode=multi_recur severity=nonsevere', '万古递减脉冲/FMT', 'info'],
  ['episode=multi_recur severity=fulminant', '暴发型：高剂量万古 + 静脉甲硝唑', 'high'],
  ['severity=fulminant', { error: '请选择发作情况与严重度' }],
]);

cases('atlas_cdiff', [
  ['*=0 age=1 cr=1', '2', 'ok'],
  ['*=1 age=0 cr=0', '3', 'warn'],
  ['*=1 age=0', '4', 'high'],
]);
