/*
 * Checks the sentences and short summaries written from the values a doctor types, the clean-up of
 * typed times and numbers, and the advice chosen from a time or an eGFR. Many cases compare exact
 * text, so a changed separator or rounding rule fails here. The summaries run on the standard
 * form, passed as null, and on generic and obstetric forms built with asDeskForm. The onset cases
 * pass fixed times instead of reading the clock.
 */
import { describe, expect, it } from 'vitest';
import { asDeskForm } from '#/agents/deskForm/deskForm';
import { cleanNumber } from '#/bedside/numbers/typedNumbers';
import { emptyDesk, reviveDesk } from './deskModel';
import { deskSummary, NO_PATIENT, withOnset } from './deskSummary';
import { metforminBand } from './kidneyDrugs';
import { EMPTY_SHIFT, shiftSentence } from './minimalDesk';
import { formatOnsetClause, formatTypedOnset, onsetVerdict } from './onset';

/**
 * Fields that a test leaves out are blank and the list of scores is empty. No `savedAt` is set, so
 * a test about expiry has to add one.
 */
const desk = (entries: object) => ({ ...EMPTY_SHIFT, ...entries });
/**
 * A date and time without a zone is read as local time, and formatOnsetClause sets the onset with
 * the local setHours, so both sides use the same zone. `day` needs two digits.
 */
const at = (time: string, day = 10) => new Date(`2026-03-${day}T${time}`);
const NIHSS = [{ name: 'NIHSS', value: 12, unit: '分' }];

const deskForm = asDeskForm({
  enabled: true,
  common: [{ key: 'sex', type: 'sex' }],
  fields: [
    { key: 'age', type: 'number+select', selKey: 'unit', unit: '岁/月/天' },
    { key: 'since', type: 'number', label: '发病时间', unit: '小时' },
    { key: 'hr', type: 'number', label: '心率', unit: '次/分' },
  ],
  rules: { age: { inputs: ['age', 'unit'], toDays: { 月: 30 } } },
});

describe('the standard form for patient values', () => {
  it.each([
    [{}, '', NO_PATIENT],
    [{ age: '0', sex: '女', sbp: '150' }, '本班患者：0岁，女，收缩压 150。', '0岁 女 · 收缩压 150'],
    [{ age: '121', cr: '9.9', dbp: '90', scores: NIHSS }, '已算：NIHSS 12 分。', '121岁 · 肌酐 9.9 · NIHSS 12'],
    [
      { age: '30', sex: 'F', cr: '80.0', sbp: '120', dbp: '80', scores: NIHSS },
      '本班患者：30岁，女，肌酐 80，血压 120/80。已算：NIHSS 12 分。',
      '30岁 女 · 肌酐 80.0 · 120/80 · NIHSS 12',
    ],
  ])(
    'the typed age, sex, creatinine and blood pressure are written as a sentence: %j gives "%s"',
    (entries, sentence, summary) => {
      // The sentence uses only plausible numbers, while the summary keeps the text as typed: age
      // 121 is missing from the sentence but stays in the summary, and "80.0" becomes 80 only in
      // the sentence. Age 0 must appear, so the code compares it with undefined instead of testing
      // whether it is truthy. A diastolic pressure without a systolic one appears in neither text.
      expect([shiftSentence(desk(entries)), deskSummary(null, desk(entries))]).toEqual([sentence, summary]);
    },
  );

  it("if an agent's own form can't be loaded, the standard form still shows the creatinine that was typed before", () => {
    const stored = { v: 3, savedAt: 1, age: '6', unit: '月', sex: '男', cr: '30' };
    // At time 2 the values are 1 ms old and still count. The 6 is dropped because its unit is
    // months, and 男 becomes M.
    expect(reviveDesk(stored, null, 2)).toEqual({ ...desk({ sex: 'M', cr: '30' }), savedAt: 1 });
    // Without a third argument the same values are measured against the present, so a `savedAt` of
    // 1 has long expired.
    expect(reviveDesk(stored, null)).toEqual(EMPTY_SHIFT);
    // Values without `savedAt` don't expire. toEqual ignores a `savedAt` that is present but
    // undefined.
    expect(reviveDesk({ age: '60' }, null)).toEqual(desk({ age: '60' }));
  });
});

it("the summary of the patient's values shows the time since the first symptoms only once", () => {
  const clause = formatOnsetClause('14:30', at('15:10'));
  const summary = (entries: object) => withOnset(deskSummary(deskForm, desk(entries)), clause);
  expect(summary({})).toBe('发病 40分钟');
  expect(summary({ sex: '男', age: '6', unit: '月', hr: '130' })).toBe('男 · 6月 · 心率 130 · 发病 40分钟');
  // This form has its own onset field. Once it is filled in, the 40 minutes from the clause must
  // not be added as a second onset.
  expect(summary({ since: '3' })).toBe('发病 3h');
});

it('the summary of an obstetric form shows the weeks of pregnancy, the number of babies and the contractions', () => {
  const obstetric = asDeskForm({
    enabled: true,
    fields: [
      { key: 'ga', type: 'weekday' },
      { key: 'fetus', options: [{ key: 'single', label: '单胎', n: 1 }] },
      { key: 'labor', type: 'labor' },
    ],
    sentence: { preg: '孕 {w} 周', pregNoGa: '妊娠', contractions: '规律宫缩' },
  });
  const entries = { state: 'preg', gaW: '33', fetus: 'single', contractions: true };
  expect(deskSummary(obstetric, { ...emptyDesk(obstetric), ...entries })).toBe('孕 33 周 · 单胎 · 规律宫缩');

  const rates = { key: 'rates', type: 'pair', inputs: [{ key: 'hr', label: '心率' }, { key: 'rr' }] };
  // Only the filled half of a pair is shown, so the blank `rr` leaves no label or gap behind.
  expect(deskSummary(asDeskForm({ enabled: true, fields: [rates] }), desk({ hr: '140' }))).toBe('心率 140');
});

it('the summary of the typed values leaves out impossible ones', () => {
  const block = { numeric: true, min: 10, max: 300 };
  const rates = {
    key: 'rates',
    type: 'pair',
    inputs: [
      { key: 'hr', label: '心率' },
      { key: 'rr', label: '呼吸' },
    ],
  };
  const generic = asDeskForm({
    enabled: true,
    fields: [{ key: 'cr', type: 'number', label: '肌酐' }, rates],
    rules: { cr: { block }, hr: { field: 'rates', block } },
  });
  const obstetric = asDeskForm({
    enabled: true,
    fields: [{ key: 'ga', type: 'weekday' }],
    rules: { ga: { block: { wMin: 4, wMax: 44, dMin: 0, dMax: 6 } } },
    sentence: { preg: '孕 {w} 周', pregNoGa: '妊娠' },
  });
  // The heart rate of 3 is below the minimum of 10, and week 54 is above the maximum of 44. `rr`
  // has no rule, so 18 passes.
  const typed = { cr: '1.2', hr: '3', rr: '18', state: 'preg', gaW: '54' };
  // Each form gives two summaries: first with everything typed, then with `onlySent`, which drops
  // the impossible values. An obstetric form that loses its week falls back to the wording for a
  // pregnancy of unknown length.
  const summaries = [null, generic, obstetric].map(form =>
    [false, true].map(onlySent => deskSummary(form, desk(typed), onlySent)),
  );
  expect(summaries).toEqual([
    ['肌酐 1.2', NO_PATIENT],
    ['肌酐 1.2 · 心率 3 呼吸 18', '呼吸 18'],
    ['孕 54 周', '妊娠'],
  ]);
});

describe('the time of the first symptoms', () => {
  it.each([
    ['14:30', '16:00:00', 90, false],
    ['23:30', '01:00:00', 90, true],
    ['00:00', '23:59:45', 1440, false],
    ['14:30', '14:29:30', 0, false],
    ['14:30', '14:29:29', 1439, true],
  ])(
    'counts the minutes since the first symptoms, also past midnight: onset %s, now %s, %d minutes',
    (onset, now, minutes, wrapped) => {
      // Differences are rounded to whole minutes before the day is chosen. At 14:29:30 the onset
      // of 14:30 is half a minute ahead, which rounds to 0 and stays today. One second earlier it
      // rounds to -1, so the onset counts as yesterday: 1440 - 1 = 1439.
      expect(formatOnsetClause(onset, at(now))).toMatchObject({ minutes, wrapped });
    },
  );

  it.each(['7:30', '24:00', '14:3', ''])(
    'the app calculates no time since the first symptoms if the typed time is not a valid HH:MM: "%s"',
    onset => {
      expect(formatOnsetClause(onset, at('12:00'))).toBeNull();
    },
  );

  it.each([
    ['8:30', '08:30'],
    ['830', '08:30'],
    ['0830', '08:30'],
    ['1:30', '01:30'],
    ['３：05', '03:05'],
    ['8.30', '08:30'],
    ['23:59', '23:59'],
    ['12:0', '12:0'],
    ['2026-12-31 08:30', '08:30', 'pasted'],
    ['今天8点30分', '08:30', 'pasted'],
    ['2026-12-31', '', 'pasted'],
    ['昨晚22:30', '22:30', 'pasted'],
    ['下午2:30', '', 'pasted'],
    ['发病2小时30分', '', 'pasted'],
  ])(
    'the field for the time of the first symptoms turns what is typed into HH:MM: "%s" becomes "%s"',
    (text, onset, pasted?: string) => {
      expect(formatTypedOnset(text)).toBe(onset);
      const typeCharacter = (before: string, character: string) => formatTypedOnset(before + character, before);
      // Typing is replayed one character at a time, because the field reformats after each one:
      // "8" becomes "08", then "08:3", then "08:30". Pasted rows skip this, since they are
      // recognised only as a whole.
      if (!pasted) expect([...text].reduce(typeCharacter, '')).toBe(onset);
      // The doctor can delete each character again.
      expect([...onset].reduce(before => formatTypedOnset(before.slice(0, -1), before), onset)).toBe('');
    },
  );

  it.each([
    ['13:30', '3:30', '23:30'],
    ['08:30', '0:30', '01:30'],
    ['08:30', '08:0', '08:40'],
    ['08:30', ':30', '1:30'],
  ])(
    'the doctor can replace a digit in the time of the first symptoms: %s, then %s, then %s',
    (before, without, after) => {
      // With a colon in the earlier text, "3:30" is left alone. Padding it to "03:30" would get in
      // the way of typing the 2 of "23:30".
      expect(formatTypedOnset(without, before)).toBe(without);
      expect(formatTypedOnset(after, without)).toBe(after);
    },
  );

  it('the time since the first symptoms goes on counting after 24 hours', () => {
    expect(formatOnsetClause('14:30', at('14:35', 11), at('16:00'))?.text).toBe(
      '发病时间 14:30，现在 14:35，间隔 1445 分钟（约 24.1 小时）。',
    );
    // At 01:00 an onset of 23:30 belongs to the day before. By 23:40 that makes 1440 + 10 minutes,
    // although the clock times alone suggest 10.
    expect(formatOnsetClause('23:30', at('23:40'), at('01:00'))?.minutes).toBe(1450);
  });

  it.each([
    ['neuro', 270, '在静脉溶栓时间窗内，先排除出血等禁忌'],
    ['neuro', 271, '已过常规 4.5 小时溶栓窗，仍在早期取栓评估窗'],
    ['neuro', 1441, '已超过库内要点写明的 24 小时筛选窗'],
    ['cardio', 721, '发病 12–24 小时'],
    ['cardio', -1, undefined],
    ['endo', 10, undefined],
  ])(
    'shows whether a stroke or a heart attack is still recent enough for the treatment: agent %s, %d minutes, %s',
    (agent, minutes, label) => {
      // Each limit belongs to its own window: 270 minutes is still in the first one and 271 is in
      // the next. A negative time, or an agent without windows, gives no verdict.
      expect(onsetVerdict(agent, minutes)?.label).toBe(label);
    },
  );
});

it('the advice on metformin depends on the eGFR', () => {
  expect([45, '44.9', 30, 29.9, '', undefined].map(egfr => metforminBand(egfr).key)).toEqual([
    'usual',
    'reduce',
    'reduce',
    'stop',
    'none',
    'none',
  ]);
});

it('a number field cuts off a number that is too long', () => {
  // The typographic minus becomes a plain one and doesn't use up the limit of 3, but the decimal
  // point does. Where decimals are not allowed, the point is dropped along with the unit.
  expect([cleanNumber('\u221212.5', 3, true), cleanNumber('12.5mg', 4, false)]).toEqual(['-12.', '125']);
});

it("a newborn's weight of 3.5 kg never becomes 35 kg, even if the doctor types another character as the decimal point", () => {
  // The Chinese full stop is turned into a point. The comma is kept as typed, because removing it
  // would join the digits into 35.
  expect(['3。5', '3,5'].map(weight => cleanNumber(weight, 4, true))).toEqual(['3.5', '3,5']);
});
