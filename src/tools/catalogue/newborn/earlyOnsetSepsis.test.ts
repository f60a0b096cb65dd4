import { testing } from '#/tools/kit/testing';
import { EARLY_ONSET_SEPSIS } from './earlyOnsetSepsis';

const { cases } = testing(EARLY_ONSET_SEPSIS);

cases('eos_kaiser', [
  ['ga=38 temp=37.9 rom=12 exam=well', '据风险值分层', 'info', '37.9℃、破膜 12h、GBS —'],
  ['ga=38 temp=38 rom=12 exam=equivocal gbs=pos iap=broad', '血培养+加强观察', 'warn', '母发热', /GBS 阳性.*广谱≥2h/],
  ['ga=38 temp=37 rom=0 exam=ill', '处置按现行指南与本院规程执行；本页不给出处置建议。', 'high'],
  ['ga=38 temp=37 rom=12', { error: '临床分级' }],
  ['exam=ill', { error: '请填写胎龄' }],
]);
