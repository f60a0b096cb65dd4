/*
 * Follows general desk forms from the server's definition to the three results made from typed
 * values: the sentence for the agent, the params and the issues. One shared definition combines
 * many kinds of field and rule, and a helper lays a few typed entries over its empty values, so a
 * case states just what differs. Further tests cover invalid definitions, tapping choices,
 * detecting typed data and reviving stored values. Many cases share the same limits and templates,
 * so changing one in the definition can shift several expected results.
 */
import { describe, expect, it } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { fieldIssues, formHasPatientData, formParams, formSentence, visibleKeys } from './anyDeskForm';
import { asDeskForm, findField, isGenericForm } from './deskForm';
import { genericEmpty, genericRevive, toggledChoice } from './genericDesk';

/**
 * The rule `rr` has a maximum of 1, yet it names no `field` and no field has this key, so it is
 * not applied: the cases below expect RR 40 without an issue. `hr` names `vitals` and is checked.
 * `missing` stands in the order without a part and is skipped, and the unknown placeholder
 * `{constructor}` must leave no text behind.
 */
const deskForm = asDeskForm({
  enabled: true,
  agent: 'peds',
  store: { v: '4' },
  common: [{ key: 'sex', type: 'sex', options: ['男', { label: '女' }] }],
  fields: [
    { key: 'age', type: 'number+select', selKey: 'unit', selDefault: '岁' },
    { key: 'ga', type: 'weekday', inputs: ['w', 'd'], visibleWhen: { ageDaysLt: 29 } },
    { key: 'bp', type: 'bp', inputs: ['sbp', 'dbp'] },
    { key: 'vitals', type: 'pair', inputs: ['hr', { key: 'rr', label: '呼吸' }] },
    { key: 'o2', type: 'number+select', selKey: 'way' },
    { key: 'site', type: 'select+text', textKey: 'where', textWhen: '其他' },
    { key: 'past', type: 'multi', options: ['无', '哮喘', '早产'], exclusive: '无' },
    { key: 'menses', type: 'check', visibleWhen: { sex: ['女'] } },
    { key: 'note', type: 'text' },
  ],
  rules: {
    age: {
      inputs: ['age', 'unit'],
      unitDefault: '岁',
      toDays: { 岁: 365, 月: 30, 天: 1 },
      block: { integerUnlessUnit: ['岁'], daysGte: 6570 },
    },
    ga: {
      inputs: ['w', 'd'],
      dDefault: 3,
      block: { wMin: 22, wMax: 44, dMin: 0, dMax: 6 },
      warn: [{ totalDaysLt: 255 }],
    },
    bp: { block: { sbpMin: 30, sbpMax: 250, dbpLtSbp: true }, warn: [{ sbpLt: 70, msg: '低血压' }] },
    hr: {
      field: 'vitals',
      block: { integer: true, max: 300 },
      warn: [
        {
          byAge: [
            { ageDaysLt: 365, gte: 180 },
            { ageDaysLt: 9999, gte: 140 },
          ],
        },
      ],
    },
    rr: { block: { max: 1 } },
    note: { block: { maxLen: 4 } },
  },
  sentence: {
    order: ['age', 'ga', 'bp', 'vitals', 'o2', 'site', 'past', 'menses', 'note', 'missing'],
    parts: {
      age: { kind: 'value', from: 'age', unit: { key: 'unit', default: '岁', text: { 天: '出生 {v} 天' } } },
      ga: { kind: 'weekday', from: 'ga', text: '胎龄 {w}+{d}' },
      bp: { kind: 'bp', from: 'bp', text: 'BP {sbp}/{dbp}', sbpOnly: 'SBP {sbp}' },
      vitals: {
        kind: 'pair',
        from: 'vitals',
        text: '{list}',
        items: [
          { from: 'hr', text: 'HR {v}' },
          { from: 'rr', text: 'RR {v}' },
        ],
      },
      o2: {
        kind: 'value',
        from: 'o2',
        text: 'SpO₂ {v}',
        sel: { key: 'way', map: { 面罩: '面罩吸氧' }, text: 'SpO₂ {v}（{sel}）', only: '{sel}' },
      },
      site: {
        kind: 'value',
        from: 'site',
        text: '{v}',
        map: { 肺: '肺部感染' },
        other: { value: '其他', key: 'where', max: 2, text: '{t}感染' },
      },
      past: { kind: 'multi', from: 'past', text: '既往{list}', none: '无', noneText: '既往体健' },
      menses: { kind: 'check', from: 'menses', text: '已初潮' },
      note: { kind: 'value', from: 'note', text: '{v}{constructor}' },
    },
  },
  params: [
    { name: 'sex', from: 'sex', map: { 男: 'M', 女: 'F' } },
    { name: 'age', from: 'age', ageYears: true },
    { name: 'ga', from: 'w', rule: 'ga' },
    { name: 'dbp', from: 'dbp', rule: 'bp', requires: 'sbp' },
    { name: 'hr', from: 'hr' },
  ],
})!;

/**
 * The entries come last and so replace the empty ones. An age typed without a unit keeps the
 * preset 岁.
 */
const desk = (entries: object) => ({ ...genericEmpty(deskForm), ...entries });

describe('reading a form for patient values from the server', () => {
  // `enabled` must be the boolean true: the text 'true' and the number 1 are refused, and so is a
  // body without `fields`.
  it.each([null, [], { enabled: 'true', fields: [] }, { enabled: 1, fields: [] }, { enabled: true }])(
    "if the server sends an invalid definition of an agent's form, the app ignores the definition: %j",
    body => {
      expect(asDeskForm(body)).toBeNull();
    },
  );

  // A field with a type is enough for a general form, unless the sentence has an obstetric text
  // such as `preg`. `parts` counts as a record, but not as a list.
  it.each([
    [{ fields: [] }, false],
    [{ fields: [{ key: 'a', type: 'check' }] }, true],
    [{ fields: [{ key: 'a', type: 'check' }], sentence: { preg: '孕' } }, false],
    [{ fields: [], sentence: { parts: { a: { kind: 'value' } } } }, true],
    [{ fields: [], sentence: { parts: [{ kind: 'value' }] } }, false],
  ])('the app recognises whether a form for patient values is general or obstetric: %j', (body, isGeneric) => {
    expect(isGenericForm(asDeskForm({ enabled: true, ...body })!)).toBe(isGeneric);
  });

  it("an agent's form for patient values still works if the server sends a partly invalid definition of the form", () => {
    const fields = [null, { key: 'a', type: 'select', label: {}, options: 'x', inputs: 7 }];
    const odd = asDeskForm({ enabled: true, fields, common: 3, rules: { a: 1 }, params: 'x', clearAfterHours: -1 })!;
    // A negative number of hours gives way to 12. The null field is dropped, while `a` survives
    // with its unusable label, options and inputs.
    expect([odd.clearAfterHours, visibleKeys(odd, genericEmpty(odd))]).toEqual([12, ['a']]);
    expect([formSentence(odd, genericEmpty(odd)), formParams(odd, genericEmpty(odd))]).toEqual(['', {}]);
  });
});

describe('a general form for patient values', () => {
  // The numbers sit on the limits. 36 月 is 36 × 30.5 / 365 = 3.008, so 3 years; with 30 days it
  // would be 2. Week 36 without days counts as 36 × 7 + 3 = 255 days, which is not below 255, but
  // 36+2 is 254 and warns. 18 岁 is 18 × 365 = 6570 days and is blocked. At 0.5 岁 (182.5 days) a
  // heart rate of 170 stays under 180, but at 5 岁 the limit is 140.
  it.each([
    [{ age: '2.50' }, '2.5 岁', { age: 2 }, {}],
    [{ age: '11.5' }, '11.5 岁', { age: 11 }, {}],
    [{ age: '20', unit: '月' }, '20 月', { age: 1 }, {}],
    [{ age: '36', unit: '月' }, '36 月', { age: 3 }, {}],
    [{ age: '12', unit: '月' }, '12 月', { age: 1 }, {}],
    [{ age: '8', unit: '月' }, '8 月', { age: 0.658 }, {}],
    [{ age: '200', unit: '天', w: '30' }, '出生 200 天', { age: 0.548 }, {}],
    [{ age: '3', unit: '天', w: '36' }, '出生 3 天，胎龄 36+0', { age: 0.008, ga: 36 }, {}],
    [{ age: '3', unit: '天', w: '36', d: '2' }, '出生 3 天，胎龄 36+2', { age: 0.008, ga: 36 }, { ga: 'warn' }],
    [{ age: '3', unit: '天', d: '2' }, '出生 3 天', { age: 0.008 }, { ga: 'block' }],
    [{ age: '1.5', unit: '天', sex: '男', menses: true }, '', { sex: 'M' }, { age: 'block' }],
    [{ age: '18', sex: '女', menses: true }, '已初潮', { sex: 'F' }, { age: 'block' }],
    [{ sbp: '60', dbp: '40' }, 'BP 60/40', { dbp: 40 }, { bp: 'warn' }],
    [{ sbp: '80', dbp: '80' }, '', {}, { bp: 'block' }],
    [{ dbp: '80' }, '', {}, {}],
    [{ age: '0.5', hr: '170', rr: '40' }, '0.5 岁，HR 170、RR 40', { age: 0.5, hr: 170 }, {}],
    [{ age: '5', hr: '170' }, '5 岁，HR 170', { age: 5, hr: 170 }, { hr: 'warn' }],
    [{ hr: '301', rr: '40' }, 'RR 40', {}, { hr: 'block' }],
    [{ o2: '95', way: '面罩', site: '肺' }, 'SpO₂ 95（面罩吸氧），肺部感染', {}, {}],
    [{ o2: '95', way: '空气', site: '其他', where: '胆道系统' }, 'SpO₂ 95，胆道感染', {}, {}],
    [{ way: '面罩', site: 'constructor', past: ['无'] }, '面罩，constructor，既往体健', {}, {}],
    [{ past: ['哮喘', '早产'], note: '$&{v' }, '既往哮喘、早产，$&{v', {}, {}],
    [{ note: '五个字太长' }, '', {}, { note: 'block' }],
  ])(
    'the app writes the patient’s values as a sentence for the agent, but leaves out impossible values: %j gives "%s"',
    (entries, parts, params, levels) => {
      const values = desk(entries);
      // With no parts expected, the whole sentence must be empty, without the heading 本班患者.
      expect(formSentence(deskForm, values)).toBe(parts && `【本班患者】${parts}。`);
      expect(formParams(deskForm, values)).toEqual(params);
      expect(Object.fromEntries([...fieldIssues(deskForm, values)].map(([key, { level }]) => [key, level]))).toEqual(
        levels,
      );
    },
  );

  // The third case shows that the result follows the order of the options, not the order of the
  // taps.
  it.each([
    [['哮喘', '早产'], '无', ['无']],
    [['无'], '早产', ['早产']],
    [['早产'], '哮喘', ['哮喘', '早产']],
    [['哮喘', '早产'], '哮喘', ['早产']],
  ])(
    'choosing 无 (none) removes the other choices, and the other way round: %j, tap on %s, %j',
    (chosen, label, next) => {
      expect(toggledChoice(findField(deskForm, 'past')!, chosen, label)).toEqual(next);
    },
  );

  it("the app recognises whether the doctor has filled in any field of an agent's form for patient values", () => {
    // The time of saving, the scores and the preset unit 岁 are filled in by the app, so they do
    // not count as patient data. `way` has no preset, so choosing it does count.
    expect(formHasPatientData(deskForm, desk({ savedAt: 1, scores: [{ name: 'GCS', value: 15, unit: '' }] }))).toBe(
      false,
    );
    expect(
      [{ menses: true }, { past: ['无'] }, { way: '面罩' }].every(entries =>
        formHasPatientData(deskForm, desk(entries)),
      ),
    ).toBe(true);
  });

  it("an agent's form keeps the typed patient values for twelve hours", () => {
    // Each odd entry tests one repair: the number 37 becomes text, the null unit falls back to 岁,
    // 癫痫 is no longer offered, 无 cannot stay beside 哮喘, and `gone` has no place in the form.
    const stored = { v: 4, dept: 'peds', savedAt: 1000, age: 37, unit: null, past: ['无', '哮喘', '癫痫'], gone: 'x' };
    const expiresAt = 1000 + 12 * HOUR;
    // At exactly twelve hours the values are still kept; one millisecond later they are gone.
    expect(genericRevive(stored, deskForm, expiresAt)).toEqual(desk({ savedAt: 1000, age: '37', past: ['哮喘'] }));
    expect(genericRevive(stored, deskForm, expiresAt + 1)).toEqual(desk({}));
    // Versions are compared by type too: the definition's '4' has been read as the number 4, so a
    // stored '4' does not match.
    for (const other of [{ v: 3 }, { v: '4' }, { dept: 'endo' }, { savedAt: 'x' }]) {
      expect(genericRevive({ ...stored, ...other }, deskForm, expiresAt)).toEqual(desk({}));
    }
  });
});
