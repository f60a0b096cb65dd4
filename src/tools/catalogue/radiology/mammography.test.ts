import { testing } from '#/tools/kit/testing';
import { MAMMOGRAPHY } from './mammography';

const { cases } = testing(MAMMOGRAPHY);

cases('bi_rads_mammo', [
  ['*=none *=na *=0', 'BI-RADS 1', 'ok', '决定征象：未录入异常征象'],
  ['mass_sd=fat', 'BI-RADS 2', 'ok', /→ 含脂肪肿块（良性）\n/],
  ['mass_margin=circumscribed mass_sd=fat', 'BI-RADS 2', 'ok'],
  ['mass_margin=spiculated mass_sd=fat', 'BI-RADS 5', 'high'],
  ['calc_morph=benign calc_dist=segmental', 'BI-RADS 2', 'ok'],
  ['mass_margin=circumscribed mass_sd=benign', 'BI-RADS 3', 'info', '→ 肿块边缘清晰（另见：肿块椭圆/圆形、非高密度）'],
  ['associated=1', 'BI-RADS 4（4A–4B）', 'warn', /→ 可疑伴随征象（皮肤\/乳头凹陷等）\n/],
  ['mass_margin=microlobulated asymmetry=developing', 'BI-RADS 4（4A–4B）', 'warn', /→ 【待更新】[^（]*\n/],
  ['calc_morph=pleomorphic calc_dist=segmental', 'BI-RADS 4C', 'high', '（另见：细小多形性钙化）'],
  ['calc_morph=linear_branch calc_dist=grouped', 'BI-RADS 4C', 'high'],
  ['calc_morph=linear_branch calc_dist=linear', 'BI-RADS 5', 'high'],
  ['distortion=1 associated=1', 'BI-RADS 5', 'high', '（另见：结构扭曲、伴皮肤/乳头凹陷等→上调至 5）'],
]);
