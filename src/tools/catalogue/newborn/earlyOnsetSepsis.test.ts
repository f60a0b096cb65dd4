import { testing } from '#/tools/kit/testing';
import { EARLY_ONSET_SEPSIS } from './earlyOnsetSepsis';

const { cases } = testing(EARLY_ONSET_SEPSIS);

cases('eos_kaiser', [
  ['ga=38 temp=37.9 rom=12 exam=well', '据风险值分层', 'info', '37.9℃、破膜 12h、GBS —', /处理建议：.*≥3\/1000 者/],
  ['ga=36 temp=38 rom=30 exam=well gbs=pos iap=none', '据风险值分层', 'warn', '注意：母发热'],
  ['ga=38 temp=38 rom=12 exam=equivocal gbs=pos iap=broad', '血培养+加强观察', 'warn', '母发热', /GBS 阳性.*广谱≥2h/],
  [
    'ga=35 temp=39.2 rom=30 gbs=pos iap=none exam=ill',
    '血培养+经验性抗生素',
    'high',
    'GBS 阳性、产时抗生素 无/不充分',
    'NICU 监护',
  ],
  ['ga=38 temp=37 rom=12', { error: '临床分级' }],
  ['exam=ill', { error: '请填写胎龄' }],
]);
