/*
 * Follows obstetric desk forms from typed values to the sentence, the messages of the issues and
 * the params, and checks how stored values are revived. One definition supplies limits and
 * templates, and a helper lays typed entries over the empty form. The clock is passed in for the
 * sentence cases, because the checks of dates depend on the current day. The last test uses a
 * definition without templates or rules, to pin down the default wording.
 */
import { describe, expect, it } from 'vitest';
import { fieldIssues, formParams, formSentence } from './anyDeskForm';
import { asDeskForm } from './deskForm';
import { obstetricEmpty, obstetricRevive } from './obstetricDesk';

/**
 * Some entries are deliberately odd: the null warning must be ignored, and `riskOther` has its
 * `maxLen` outside `block`, where it shortens the text instead of raising an issue.
 */
const deskForm = asDeskForm({
  enabled: true,
  fields: [
    { key: 'ga', showWhen: { state: ['preg'] } },
    { key: 'gpa', states: ['preg', 'post'] },
    { key: 'bp' },
    { key: 'fetus', options: ['不详', { key: 'one', label: '单胎', n: 1 }, { key: 'two', label: '双胎', n: 2 }] },
    { key: 'labor' },
    { key: 'post', options: ['顺产'] },
    { key: 'risks', options: ['贫血'] },
    { key: 'lmp' },
  ],
  rules: {
    age: { block: { min: 10, max: 65 } },
    ga: { dDefault: 3, block: { wMin: 4, wMax: 44, dMin: 0, dMax: 6 }, warn: [null, { totalDaysGte: 290 }] },
    gpa: { block: { min: 0, max: 20, gMinInStates: { states: ['preg'], min: 1 }, pPlusALeG: true } },
    bp: {
      warn: [
        { sbpGte: 160, dbpGte: 110, msg: '重度' },
        { sbpGte: 140, msg: '偏高' },
        { sbpLt: 90, msg: '不用' },
      ],
    },
    fhr: {
      block: { min: 50, max: 240 },
      warn: [
        { lt: 110, msg: '偏慢' },
        { gt: 160, msg: '偏快' },
      ],
    },
    dilation: { block: { min: 0, max: 10 } },
    labor: { warn: [{ gaTotalDaysLt: 259 }] },
    ppDay: { block: { min: 0, max: 60 } },
    lmp: { warn: [{ olderThanDays: 90 }] },
    riskOther: { maxLen: 3 },
  },
  messages: { block: '未带入', warn: '少见' },
  sentence: { preg: '孕 {w}+{d}', pregNoGa: '妊娠', post: '产后', sex: '女', contractions: '规律宫缩' },
  params: { sex: 'F', from: ['age', 'sbp'] },
})!;

/**
 * Entries replace the empty ones, so a case without `state` describes a form in which no state is
 * chosen yet.
 */
const desk = (entries: object) => ({ ...obstetricEmpty(deskForm), ...entries });

/** In China it is already the 2nd of March. */
const NOW = new Date('2026-03-01T17:00:00Z');

describe('an obstetric form for patient values', () => {
  // Week 41 counts as 41 × 7 + 3 = 290 days and warns, while the text shows 41+0. With 34+2, 240
  // days are below 259, so a typed dilation warns about labour; the impossible dilation 11 does
  // not. G2P2A1 is blocked because 2 + 1 is more than 2. A pressure of 150/110 takes the first
  // warning through its diastolic value. From 2025-12-01 to 2 March are 91 days, just over the 90
  // allowed, and 3 March is blocked as a future date.
  it.each([
    [{ age: '30', sbp: '200' }, '30 岁，女', {}],
    [{ age: '150' }, '', { age: '未带入' }],
    [{ state: 'preg', gaW: '41', g: '2' }, '女，孕 41+0，G2P0', { ga: '少见' }],
    [{ state: 'preg', gaW: '45', g: '0', contractions: true }, '女，妊娠，规律宫缩', { ga: '未带入', gpa: '未带入' }],
    [{ state: 'preg', gaW: '34', gaD: '2', dilation: '2.0' }, '女，孕 34+2，宫口 2 cm', { labor: '少见' }],
    [{ state: 'preg', gaW: '34', dilation: '11' }, '女，孕 34+0', { dilation: '未带入' }],
    [
      { state: 'post', gaW: '99', delivery: '顺产', ppDay: '0', g: '2', p: '1', a: '1' },
      '女，顺产后第 0 天，G2P1A1',
      {},
    ],
    [
      { state: 'post', delivery: '?', ppDay: '61', g: '2', p: '2', a: '1' },
      '女，产后',
      { gpa: '未带入', ppDay: '未带入' },
    ],
    [{ state: 'x', sbp: '150', dbp: '110' }, '女，BP 150/110 mmHg', { bp: '重度' }],
    [{ state: 'x', sbp: '80' }, '女，收缩压 80 mmHg', { bp: '少见' }],
    [{ state: 'x', dbp: '80' }, '女', { bp: '未带入' }],
    [{ state: 'x', fetus: 'one', fhr: ['100', '999'] }, '女，单胎，胎心 100 次/分', { fhr0: '偏慢' }],
    [{ state: 'x', fetus: 'two', fhr: ['14', '170'] }, '女，双胎，胎心 B 170 次/分', { fhr0: '未带入', fhr1: '偏快' }],
    [
      { state: 'x', risks: ['旧项', '贫血'], riskOther: '甲状腺病', lmp: '2026-03-02' },
      '女，合并：贫血、甲状腺，LMP 2026-03-02',
      {},
    ],
    [{ state: 'x', lmp: '2026年3月2日' }, '女，LMP 2026-03-02', {}],
    [{ state: 'x', lmp: '2026-03-03' }, '女', { lmp: '未带入' }],
    [{ state: 'x', lmp: '2026-02-30' }, '女', { lmp: '未带入' }],
    [{ state: 'x', lmp: '2025-12-01' }, '女，LMP 2025-12-01', { lmp: '少见' }],
  ])(
    'the app writes the values of an obstetric form as a sentence for the agent: %j gives "%s"',
    (entries, parts, messages) => {
      const values = desk(entries);
      expect(formSentence(deskForm, values, NOW)).toBe(parts && `【本班患者】${parts}。`);
      // Messages are compared here, not levels: a rule's own `msg` is expected where it applies,
      // otherwise the form's general text for a block or a warning.
      expect(Object.fromEntries([...fieldIssues(deskForm, values, NOW)].map(([key, { msg }]) => [key, msg]))).toEqual(
        messages,
      );
    },
  );

  it('an impossible age in an obstetric form is not sent to the agent', () => {
    // The pressure is typed but not sent, because no state is chosen. The next case sets one, and
    // the pressure appears while the age of 150 is dropped.
    expect(formParams(deskForm, desk({ age: '30', sbp: '120' }))).toEqual({ sex: 'F', age: 30 });
    expect(formParams(deskForm, desk({ age: '150', state: 'x', sbp: '120', dbp: '80' }))).toEqual({
      sex: 'F',
      sbp: 120,
      dbp: 80,
    });
  });

  it('a stored choice is removed if the obstetric form no longer offers it', () => {
    // The stored types differ from the form's on purpose: one numeric heart rate must become a
    // list of three texts, 1 must become a tick, and the unreadable scores an empty list.
    const stored = { v: 2, savedAt: 5, fhr: [140], risks: ['旧项', '贫血'], contractions: 1, scores: 'x' };
    expect(obstetricRevive(stored, deskForm, 6)).toEqual(
      desk({ savedAt: 5, fhr: ['140', '', ''], risks: ['贫血'], contractions: true }),
    );
    // Another version discards everything, even entries that would still fit.
    expect(obstetricRevive({ ...stored, v: 3 }, deskForm, 6)).toEqual(desk({}));
  });
});

it('by default, the patient values in an agent’s form are sent to the agent as a simple list', () => {
  const fields = [
    { key: 'bp', type: 'bp' },
    { key: 'hb', label: 'Hb', unit: 'g/L' },
    { key: 'risks', type: 'multi', label: '合并' },
  ];
  // The empty score is skipped but 0 is kept, and at most five are written, so the sentence ends
  // with 5 and leaves out 6.
  const scores = ['', 0, 2, 3, 4, 5, 6].map(value => ({ name: 'S', value, unit: '' }));
  const values = desk({ age: '30', state: 'x', sbp: '120', hb: '90', risks: ['贫血'], scores });
  expect(formSentence(asDeskForm({ enabled: true, fields })!, values)).toBe(
    '【本班患者】30 岁，收缩压 120 mmHg，Hb 90 g/L，合并：贫血。已算：S 0，S 2，S 3，S 4，S 5。',
  );
});
