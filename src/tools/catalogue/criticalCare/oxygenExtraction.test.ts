/*
 * Runs each tool by its key on short input strings and checks the displayed value, the level and
 * parts of the text, or a part of the error message.
 */
import { testing } from '#/tools/kit/testing';
import { OXYGEN_EXTRACTION } from './oxygenExtraction';

const { cases } = testing(OXYGEN_EXTRACTION);

cases('o2_extraction', [
  ['cao2=18 cvo2=13', '27.8', 'ok', 'Content (Ca−Cv)/Ca'],
  ['cao2=20 cvo2=10', '50.0', 'high'],
  ['cao2=20 cvo2=16.01', '19.9', 'info'],
  ['mode=sat sao2=98 svo2=70', '28.6', 'ok'],
  ['mode=vo2do2 vo2=350 do2=1000', '35.0', 'warn'],
  ['mode=sat sao2=70 svo2=98', { error: '不应高于' }],
  ['cao2=18 cvo2=-1', { error: '请输入' }],
]);

// In floating point 18.1 − 15.1 comes out slightly above 3, so the 'info' case holds only because
// the difference is denoised before it is banded.
cases('av_o2_diff', [
  ['cao2=18 cvo2=14', '4.00', 'ok', 'O₂ER：22.2%'],
  ['cao2=18 cvo2=12', '6.00', 'warn'],
  ['cao2=18.1 cvo2=15.1', '3.00', 'info'],
  ['mode=gas hb=12 sao2=98 svo2=70', '4.50', 'ok', 'CaO₂：15.76', 'CvO₂：11.26'],
  ['cao2=8 cvo2=4', '4.00', 'high', '注意：O₂ER ≥50%'],
  ['cao2=14 cvo2=18', { error: 'should be ≥' }],
]);

cases('vo2', [
  ['flow=5 cao2=18 cvo2=14', '200', 'ok', 'VO₂：200mL/min'],
  ['mode=ci flow=5 cao2=18 cvo2=14', '200', 'info', 'VO₂I：200mL/min/m²'],
  ['content_mode=sat flow=4 hb=10 sao2=100 svo2=70', '161', 'warn', 'O₂ER：30.0%'],
  ['mode=ci content_mode=sat flow=2.2 hb=9 sao2=96 svo2=45', '135', 'high', '注意：O₂ER ≥50%'],
  ['flow=5 cao2=18 cvo2=18', { error: 'must exceed' }],
]);

// An SvO₂ of 0.7 is taken as a fraction and 100 as a percentage, and a negative PvO₂ adds nothing.
cases('cvo2', [
  ['hb=12 svo2=0.7 pvo2=40', '11.4', 'info', 'Hb：11.3', 'Dissolved：0.12'],
  ['hb=12 svo2=100 pvo2=-5', '16.1', 'info', 'Dissolved：0.00'],
  ['hb=12 svo2=101', { error: '≤100%' }],
]);
