/*
 * Checks the advice given for a chosen BI-RADS category, and how ultrasound features add up to a
 * suggested one.
 */
import { testing } from '#/tools/kit/testing';
import { BREAST_BIRADS } from './breastBirads';

const { cases } = testing(BREAST_BIRADS);

cases('bi_rads', [
  ['category=0', '补充影像/对比既往', 'info', '类别：BI-RADS 0：评估不完整'],
  ['category=4B', '活检', 'warn', '恶性 10–50%'],
  ['category=4C', '活检', 'high'],
  ['category=', { error: '请选择 BI-RADS 类别' }],
]);

/**
 * A simple cyst; the rows below change one or two features at a time.
 */
const CYST = 'echo=anechoic margin=circumscribed shape=oval posterior=enhancement';

// The first row stays benign although the lesion is not parallel, because the cyst test comes
// before the count of findings. A mixed or blank posterior echo breaks the cyst pattern without
// being suspicious, which gives category 3.
cases('bi_rads_us', [
  [`${CYST} orientation=notparallel`, 'BI-RADS 2（良性）', 'ok'],
  [`${CYST} posterior=combined`, 'BI-RADS 3（可能良性）', 'info'],
  [`${CYST} posterior=`, 'BI-RADS 3（可能良性）', 'info'],
  [`${CYST} margin=indistinct`, 'BI-RADS 4（约 4A–4B）', 'warn', '边缘模糊（共 1 项）'],
  [`${CYST} calc=suspicious echo=complex`, '倾向 BI-RADS 4B–4C', 'warn', '囊实复合、可疑钙化'],
  [`${CYST} margin=spiculated`, '倾向 BI-RADS 4C–5', 'high', '典型恶性征象'],
  [`${CYST} associated=suspicious`, '倾向 BI-RADS 4C–5', 'high'],
  [
    'echo=hypo shape=irregular orientation=notparallel margin=indistinct',
    '倾向 BI-RADS 4C–5',
    'high',
    '多项可疑征象并存',
  ],
  [`${CYST} shape=`, { error: '请至少选择' }],
]);
