/*
 * Checks the stage, the level and pieces of the report for whole sets of findings, and the errors
 * for missing or negative input. The first case pins the full report paragraph.
 */
import { testing } from '#/tools/kit/testing';
import { RECTAL_MRI } from './rectalMri';

const { cases } = testing(RECTAL_MRI);

cases('rectal_mri_report', [
  [
    'height=6 len=4 circ=h tstage=t3 emd=4 mrf=3 emvi=neg nodes=2',
    'mT3bN1',
    'info',
    '中位直肠癌，肿瘤下缘距肛缘约 6 cm，长约 4 cm，累及肠壁约 1/4–1/2 周。肿瘤突破固有肌层，外侵深度约 4 mm（mT3b）。肿瘤与直肠系膜筋膜（MRF）最近距离约 3 mm，MRF 阴性。EMVI 阴性。直肠系膜内可疑淋巴结 / 癌结节 2 个（mN1），侧方未见可疑淋巴结。',
  ],
  ['height=5 tstage=t1 mrf=1.1 sph=int', 'mT1–2N0', 'info', '：低位直肠癌', '。肿瘤累及内括约肌。', '高危因素：无'],
  [
    'height=10.5 tstage=t3 emd=5.1 mrf=1 emvi=pos nodes=4 *=yes sph=ext',
    'mT3cN2',
    'high',
    '：高位直肠癌',
    'MRF 受累（≤1 mm）、EMVI+、T3c、N2、侧方淋巴结可疑、外括约肌 / 肛提肌受累、黏液腺癌',
  ],
  ['height=0 tstage=t3 emd=0.5 mrf=3 nodes=3', 'mT3aN1', 'info'],
  ['height=6 tstage=t3 emd=5 mrf=3', 'mT3bN0', 'info'],
  ['height=6 tstage=t3 emd=16 mrf=3', 'mT3dN0', 'high'],
  ['height=6 tstage=t4a mrf=3', 'mT4aN0', 'high'],
  [
    'height=6 tstage=t3 emd=4 mrf=3 nodes=0 lat=yes',
    'mT3bN+',
    'high',
    '癌结节 0 个，侧方淋巴结可疑',
    '侧方淋巴结：髂内',
  ],
  ['height=-1 tstage=t1 mrf=3', { error: '肿瘤高度' }],
  ['height=6 tstage=t3 mrf=3', { error: '外侵深度' }],
]);
