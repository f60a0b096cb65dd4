import { expect, it } from 'vitest';
import { withoutTimes } from './withoutTimes';

it.each([
  ['血糖 23:50 2.8', '血糖 某日 2.8'],
  ['肌酐(2026-12-31):210', '肌酐(某日):210'],
  ['12/30 210 μmol/l,12-31 423(1号)', '某日 210 μmol/l,某日 423(某号)'],
  ['3-5 天查一次,2个半小时前', '某天查一次,某时前'],
  ['血小板 第 5 天 8(12.28)', '血小板 某天 8(某日)'],
  ['餐后 2h 13.5,10min前', '餐后 某时 13.5,某钟前'],
])('"%s" is "%s"', (text, without) => {
  expect(withoutTimes(text)).toBe(without);
});

it.each([
  ...[
    'pco2:47,po2:54',
    'gcs 8/15 某日',
    '呼吸 12-20,乳酸(2.3)',
    '血钾 5.2(6.8)',
    'ph 7.35(7.10)',
    'wbc 15 4-10 2 中性',
  ],
  ...['钾 6.47h', '120/80 38.5度 100ml 3次', '吸氧 40个点', '2 周期'],
])('"%s" tells no time', text => {
  expect(withoutTimes(text)).toBe(text);
});
