/*
 * Runs three sets of answers through the tool and checks the headline, the level and fragments of
 * the text.
 */
import { testing } from '#/tools/kit/testing';
import { REPLACEMENT_THERAPY_START } from './replacementTherapyStart';

const { cases } = testing(REPLACEMENT_THERAPY_START);

cases('crrt_indication', [
  ['tox=yes k=yes', '有紧急指征', 'high', '难治性高钾、可透析中毒', '模式选择：可选 IHD'],
  ['unstable=yes', '暂无紧急指征', 'ok', '模式选择：CRRT（连续性'],
  ['acid=yes', '有紧急指征', 'high', '紧急指征：危及生命的酸碱失衡'],
]);
