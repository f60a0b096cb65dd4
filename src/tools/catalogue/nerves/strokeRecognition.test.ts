import { testing } from '#/tools/kit/testing';
import { STROKE_RECOGNITION } from './strokeRecognition';

const { cases } = testing(STROKE_RECOGNITION);

cases('rosier', [
  ['*=-1 arm=1', -1, 'ok'],
  ['*=0', 0, 'ok', '不能完全排除'],
  ['face=1', 1, 'high', '启动卒中通道('],
]);
