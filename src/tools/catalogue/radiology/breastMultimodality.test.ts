/*
 * Feeds typed form values to the combined breast assessment and checks the headline category, the
 * level and pieces of the report. The rows cover ties, contrast ultrasound as a supplement, and an
 * empty form.
 */
import { testing } from '#/tools/kit/testing';
import { BREAST_MULTIMODALITY } from './breastMultimodality';

const { cases } = testing(BREAST_MULTIMODALITY);

cases('breast_multimodal_birads', [
  ['mg=2 us=3 mri=4B', '4B', 'high', 'MRI（BI-RADS 4B）', '>10–≤50%', '不一致：'],
  ['mg=4A mri=4A', '4A', 'high', '主导模态：钼靶/DBT', '（活检）\nACR'],
  ['mg=6 us=0', '0', 'warn', '主导模态：超声'],
  ['ceus=4B', '4B', 'high', '（活检）\nACR'],
  ['us=0 ceus=4A', '0', 'warn', 'CEUS 评 4A，与总体 0 不同', '注意：'],
  ['mg=1 us=2', '2', 'ok', '钼靶/DBT 1 · 超声 2'],
  ['mg=2 ceus=5', '2', 'warn', '恶性可能性：—', '处理：CEUS 可疑'],
  ['mg=1 ceus=6', '1', 'warn'],
  ['mg=2 ceus=3', '2', 'ok', '处理：常规筛查'],
  ['', { error: '至少选择' }],
]);
