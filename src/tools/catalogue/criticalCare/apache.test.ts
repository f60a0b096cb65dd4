/*
 * Checks the APACHE II calculator at the edges of its point tables, from a total of 0 up to the
 * maximum of 71, and checks both error messages.
 */
import { testing } from '#/tools/kit/testing';
import { APACHE } from './apache';

const { cases } = testing(APACHE);

// In the third row, creatinine 176.8 gives 3 points, doubled to 6 by `arf`. The gradient of 200
// and GCS 13 add 2 each, so the physiology part is 10.
cases('apache2', [
  ['temp=37 map=90 hr=90 rr=18 fio2=lo oxy=71 ph=7.4 na=140 k=4 scr=80 hct=40 wbc=10 gcs=15 age=44', 0, 'ok', '~4%'],
  ['temp=38.5 map=110 hr=90 rr=18 fio2=lo oxy=70 ph=7.4 na=140 k=5.5 scr=80 hct=40 wbc=10 gcs=16 age=44', 5, 'info'],
  [
    'temp=37 map=90 hr=90 rr=18 fio2=hi oxy=200 ph=7.4 na=140 k=4 scr=176.8 arf=1 hct=40 wbc=10 gcs=13 age=55 chronic=2',
    15,
    'warn',
    '(APS)：10',
  ],
  [
    'temp=39 map=60 hr=140 rr=35 fio2=hi oxy=350 ph=7.2 na=155 k=6 scr=132.6 hct=25 wbc=20 gcs=15 age=65',
    33,
    'high',
    '~75%',
  ],
  [
    'temp=41 map=49 hr=180 rr=50 fio2=lo oxy=54 ph=7.1 na=110 k=7 scr=400 arf=1 hct=19 wbc=0.5 gcs=3 age=75 chronic=5',
    71,
    'high',
    '~85%',
  ],
  [
    'temp=37 map=90 hr=90 rr=18 oxy=71 ph=7.4 na=140 k=4 scr=80 hct=40 wbc=10 gcs=15 age=44',
    { error: '请选择 FiO₂ 档' },
  ],
  ['temp=37', { error: '请完整填写' }],
]);
