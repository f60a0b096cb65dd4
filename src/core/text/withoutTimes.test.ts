/*
 * Checks both sides of the search for times: what must be replaced, and what must stay because it
 * may be a medical value.
 */
import { expect, it } from 'vitest';
import { withoutTimes } from './withoutTimes';

// In "8(12-28)" no number follows, so 12-28 stays as a possible range. In "12-31 423" a value
// follows, so 12-31 is a date.
it.each([
  ['血糖 23:50 2.8', '血糖 某日 2.8'],
  ['血糖 早8点30 2.1', '血糖 早某日 2.1'],
  ['血糖 3点半 2.1', '血糖 某日 2.1'],
  ['肌酐 10am 210,4 pm 423', '肌酐 某日 210,某日 423'],
  ['肌酐(2026-12-31):210', '肌酐(某日):210'],
  ['12/30 210 μmol/l,12-31 423(1号)', '某日 210 μmol/l,某日 423(某日)'],
  ['3周一次,2 周二次', '某日一次,某日二次'],
  ['3-5 天查一次,2个半小时前', '某日查一次,某日前'],
  ['血小板 第 5 天 8(12-28)', '血小板 某日 8(12-28)'],
  ['入院第三天血压 80/50', '入院某日血压 80/50'],
  ['6 月 90,12 月 423', '某日 90,某日 423'],
  ['餐后 2h 13.5,10min前', '餐后 某日 13.5,某日前'],
])('replaces every date and time in a text by 某日 (some day): "%s" becomes "%s"', (text, without) => {
  expect(withoutTimes(text)).toBe(without);
});

it.each([
  ...['pco2:47,po2:54', '呼吸 12-20,乳酸(2.3)', '血钾 5.2(6.8)', 'ph 7.35(7.10)'],
  ...['钾 6.47h', '120/80 38.5度 100ml 3次', '吸氧 40个点', '2 周期'],
])(
  'when the app removes dates and times from a text, medical values that only look similar stay unchanged: "%s"',
  text => {
    expect(withoutTimes(text)).toBe(text);
  },
);
