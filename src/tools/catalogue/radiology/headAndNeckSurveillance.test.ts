import { testing } from '#/tools/kit/testing';
import { HEAD_AND_NECK_SURVEILLANCE } from './headAndNeckSurveillance';

const { cases } = testing(HEAD_AND_NECK_SURVEILLANCE);

cases('ni_rads', [
  ['site=primary cat=2a', '直视/临床随访', 'warn'],
  ['site=neck cat=2a', '短期随访±PET', 'warn', '颈部淋巴结 · NI-RADS 2a：'],
  ['site=neck cat=3', '活检', 'high', '处理：淋巴结新发坏死'],
  ['cat=3', { error: '请选择部位与类别' }],
]);
