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
  ['*=0 *=0a age=1a abx=1', '3', 'ok'],
  ['*=1a abx=0', '4', 'warn'],
  ['age=2 abx=1 wbc=0a alb=1a cr=1a', '6', 'warn', '6/10'],
  ['*=2 abx=0 cr=1a', '7', 'warn'],
  ['*=2 abx=0', '8', 'high'],
  [{ age: '1', abx: '1', wbc: '0', alb: '0', cr: '0' }, { error: '请完成全部 ATLAS' }],
]);
