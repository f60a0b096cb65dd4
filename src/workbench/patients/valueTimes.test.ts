/*
 * Checks how the time at which a value was typed changes what the app shows and calculates. The
 * tests build a patient with a time for each value, then compare the texts, alerts and scores with
 * what a reader should get at that moment. They share a faked clock, set to 8 January 2026, 15:00,
 * before each test, so the ages of the values follow from the hours given to at(). Tests that need
 * another moment move the clock or pass a time of their own.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { DAY, HOUR } from '#/core/time/durations';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { quickHandoffText } from '#/workbench/home/quickHandoffText';
import { autoScores } from '#/workbench/scores/autoScores';
import { toolPrefill } from '#/workbench/scores/toolPrefill';
import { ageAndSexText, babyAgeText, patientAge } from './age';
import { progressNote, sbarText } from './handoff';
import { newPatient, type WardPatient } from './patient';
import { criticalAlerts, patientAlerts, unrepeatedCriticalValueAt } from './patientAlerts';
import { patientParams } from './patientParams';
import { answersOnOtherFormsText, patientSentence, specialtyLine } from './patientTexts';
import { mentionsTime, timesAfterRecordEdit, toDoText } from './valueTimes';

/**
 * The merge is shallow: a given vitals, spec or vitalsAt replaces the whole record of the new
 * patient, so a test must name every value that it needs in it.
 */
const patient = (fields: Partial<WardPatient>) => ({ ...newPatient('p', 0), ...fields });
/**
 * Months count from 0 in this constructor, so at(8, 15) is 8 January 2026, 15:00 in local time,
 * the same zone in which the expected texts are written.
 */
const at = (day: number, hour: number) => new Date(2026, 0, day, hour).getTime();
/**
 * Gives the keys of the records one common time, as if the values had been typed together.
 */
const saved = (time: number, ...records: object[]) =>
  Object.fromEntries(records.flatMap(record => Object.keys(record)).map(key => [key, time]));

beforeAll(async () => void (await loadRegistry()));
// Only Date is faked, so real timers still run. The clock is set again each time because some
// tests move it.
beforeEach(() => void vi.useFakeTimers({ now: at(8, 15), toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

test("last week's vital signs are shown with their time, and no score is calculated from them", () => {
  const vitals = { rr: '16', spo2: '98', sbp: '120', dbp: '75', hr: '70', temp: '36.8', gcs: '15', k: '4.2' };
  const spec = { ph: '7.18', hco3: '9' };
  const bed12 = patient({ age: '60', specId: 'endo', vitals, spec, vitalsAt: saved(at(2, 9), vitals, spec) });
  const acidosis = '[1/2 09:00] pH 7.18（<7.2，严重酸中毒）';
  expect(patientAlerts(bed12)).toMatchObject([{ text: acidosis }]);
  expect(progressNote(bed12, [], [])).toContain(`异常提示：${acidosis}。`);
  expect(patientSentence(bed12)).toMatch(/60岁，\[1\/2 09:00\] 血压 120\/75，.*情况：\[1\/2 09:00\] pH 7.18，HCO₃⁻ 9 /);
  // After six days, only the potassium still counts as a value to calculate with. It fits the
  // limit of 7 days for a potassium alert in a later test.
  expect(patientParams(bed12)).toEqual({ age: 60, k: 4.2 });
  expect([toolPrefill('news2', bed12), autoScores(bed12)]).toEqual(['', []]);
});

test("a question to an agent shows that the patient's blood pressure is from last night", () => {
  const vitals = { sbp: '112', dbp: '60' };
  const night = patient({ vitals, vitalsAt: saved(at(7, 23), vitals) });
  expect(patientSentence(night)).toBe('在管患者：[1/7 23:00] 血压 112/60。');
});

test('a value that is more than two hours old is shown with its time', () => {
  const vitals = { sbp: '112', dbp: '60' };
  const told = (time: number) => patientSentence(patient({ vitals, vitalsAt: saved(time, vitals) }));
  // At 15:00, a value of 13:00 is exactly two hours old and still counts as current. One
  // millisecond more makes it 12:59 and puts the time in front.
  expect([told(at(8, 13)), told(at(8, 13) - 1)]).toEqual([
    '在管患者：血压 112/60。',
    '在管患者：[12:59] 血压 112/60。',
  ]);
});

test("the evening's handoff says at what time the morning's critical potassium was measured", () => {
  const vitals = { sbp: '118', dbp: '66', hr: '88', k: '6.9' };
  // The potassium's own time must follow the spread, or 14:00 would replace 08:00.
  const evening = patient({ vitals, vitalsAt: { ...saved(at(8, 14), vitals), k: at(8, 8) } });
  const sbar = sbarText(evening, [], []);
  expect(sbar).toContain('⚠ [08:00] K⁺ 6.9 mmol/L（≥6.2');
  expect(sbar).toContain('体征/检验：BP 118/66，心率 88 次/分；[08:00] K⁺ 6.9 mmol/L');
});

test("an age is shown in years, and a baby's age in months or days", () => {
  // Ages are in years: 0.0082 × 365 is about 3 days, and 0.904 years are about 330 days, or 11
  // months.
  const people = [{ age: 10, sex: 'F' }, { age: 1 }, { age: 0.904, sex: 'M' }, { age: 0.0082 }, { sex: 'F' }, {}];
  expect(people.map(ageAndSexText)).toEqual(['10岁女', '1岁', '11月男', '3天', '女', '']);
});

test("a newborn's high bilirubin raises an alert until the doctor enters a new value", () => {
  const spec = { agem: '30 小时', gab: '39 周', bili: '330' };
  const baby = patient({ specId: 'peds', spec, vitalsAt: saved(at(8, 15), spec) });
  // The age was typed as 30 hours at 15:00. Ten hours later it is 40 hours; 58 hours later it is
  // 88 hours, which is shown in days.
  expect([babyAgeText(baby, at(9, 1)), babyAgeText(baby, at(11, 1))]).toEqual(['40小时', '4天']);
  // The baby is now 54 hours old, but the bilirubin was measured at 30 hours of age, so the limit
  // for the first 48 hours still applies to it.
  vi.setSystemTime(at(9, 15));
  expect(criticalAlerts(baby)).toMatchObject([{ text: expect.stringContaining('48 小时内 ≥321') }]);
  expect(criticalAlerts({ ...baby, vitalsAt: { ...baby.vitalsAt, bili: at(9, 15) } })).toEqual([]);
});

test("a newborn has an age even if the phone's clock was ahead when the doctor typed it in hours", () => {
  const spec = { agem: '5 小时' };
  const baby = patient({ specId: 'peds', spec, vitalsAt: saved(at(9, 15), spec) });
  // The typed time lies a day after now. The age must not shrink below the typed 5 hours, which
  // are 5 / 24 / 365, or about 0.00057 years.
  expect([patientAge(baby, at(8, 15)), babyAgeText(baby, at(8, 15))]).toEqual([0.00057, '5小时']);
});

test('the bilirubin limits for the first 48 hours of life apply for the full 48 hours, not only until midnight', () => {
  const spec = { agem: '1 天', gab: '39 周', bili: '330' };
  const baby = patient({ specId: 'peds', spec, vitalsAt: { ...saved(at(8, 20), spec), bili: at(9, 6) } });
  vi.setSystemTime(at(9, 6));
  // Measured 10 hours after the age of 1 day was typed, so at 34 hours of life.
  expect(criticalAlerts(baby)).toMatchObject([{ text: expect.stringContaining('48 小时内 ≥321') }]);
  // The same value measured at 21:00 belongs to an age of 24 + 25 = 49 hours, just past the limit.
  expect(criticalAlerts({ ...baby, vitalsAt: { ...baby.vitalsAt, bili: at(9, 21) } })).toEqual([]);
});

// The number is the count of hours for which the value still raises an alert: 36 in the first four
// rows, 168 for potassium.
test.each<[string, Partial<WardPatient>, number]>([
  ['a blood gas', { spec: { ph: '7.08' } }, 36],
  ['a pressure', { vitals: { sbp: '78', dbp: '40' } }, 36],
  ['a bleeding', { specId: 'obgyn', spec: { blood: '1500' } }, 36],
  ['a glucose', { vitals: { glu: '2.1' } }, 36],
  ['a potassium', { vitals: { k: '6.9' } }, 7 * 24],
])('a critical value raises an alert only for a limited time, but stays in the handoff: %s', (_, fields, hours) => {
  const ill = patient({ ...fields, vitalsAt: saved(at(8, 15), fields.spec ?? {}, fields.vitals ?? {}) });
  const after = (time: number) => [
    criticalAlerts(ill, at(8, 15) + time).length > 0,
    sbarText(ill, [], [], at(8, 15) + time),
  ];
  // The limit is inclusive: the alert is still there at exactly that hour and gone one millisecond
  // later, while the handoff keeps the warning with its time.
  expect(after(hours * HOUR)).toEqual([true, expect.stringMatching(/⚠ \[/)]);
  expect(after(hours * HOUR + 1)).toEqual([false, expect.stringMatching(/⚠ \[1\/8 15:00\]/)]);
  expect(unrepeatedCriticalValueAt(ill)).toBe(at(8, 15));
});

test('if a high blood pressure was measured hours ago, the alert shows the time of the measurement', () => {
  const vitals = { sbp: '182', dbp: '92' };
  const measured = patient({ vitals, vitalsAt: { sbp: at(8, 9), dbp: at(8, 14) } });
  expect(patientAlerts(measured)).toMatchObject([{ text: '[09:00] 收缩压 182 mmHg（≥180，需关注）' }]);
  // The systolic pressure is still the one from 09:00, but no time stands in front here: the text
  // must begin with 血压, and the diastolic 112 is only an hour old.
  const pregnant = { ...measured, specId: 'obgyn', spec: { ga: '33+2' }, vitals: { sbp: '150', dbp: '112' } };
  expect(patientAlerts(pregnant)).toMatchObject([{ text: expect.stringMatching(/^血压 150\/112 mmHg（妊娠期/) }]);
});

// The fourth item moves one value from 08:00 to 14:00. The last is the prefill expected then: the
// newer value alone, without the older ones.
test.each([
  ['aa_gradient', { pao2: '64', paco2: '40', fio2: '30' }, {}, { fio2: at(8, 14) }, '{"fio2":"30"}'],
  ['anion_gap', { hco3: '12', cl: '110' }, { na: '140' }, { na: at(8, 14) }, '{"na":"140"}'],
])('a calculator does not combine values of different blood samples: %s', (key, spec, vitals, later, filled) => {
  const vitalsAt = saved(at(8, 8), spec, vitals);
  const ill = patient({ sex: 'F', specId: 'emergency', spec, vitals, vitalsAt });
  // Both rows have three inputs. Typed at the same time, they must all reach the calculator,
  // although they are seven hours old.
  const together = Object.keys({ ...spec, ...vitals }).length;
  expect(Object.keys(JSON.parse(toolPrefill(key, ill)))).toHaveLength(together);
  expect(autoScores(ill, 100).map(score => score.key)).toContain(key);
  const apart = { ...ill, vitalsAt: { ...vitalsAt, ...later } };
  expect(toolPrefill(key, apart)).toBe(filled);
  expect(autoScores(apart, 100).map(score => score.key)).not.toContain(key);
});

test.each([
  ['5 hours are accepted', 5 * HOUR, true, ''],
  ['9 days are refused', 9 * DAY, false, '[1/17 15:00] '],
])(
  'the app calculates no score from vital signs whose saved date is several days in the future: %s',
  (_, ahead, scored, mark) => {
    const vitals = { rr: '16', spo2: '84', sbp: '120', dbp: '75', hr: '70', temp: '36.8', gcs: '15' };
    const ill = patient({ age: '60', vitals, vitalsAt: saved(at(8, 15) + ahead, vitals) });
    expect(autoScores(ill).some(({ key }) => key === 'news2')).toBe(scored);
    // Splitting at the name of the value leaves what stands before it: nothing, or the future
    // date. The list also proves that there is exactly one alert in both cases.
    expect(criticalAlerts(ill).map(({ text }) => text.split('SpO₂ 84')[0])).toEqual([mark]);
  },
);

test('the NEWS2 risk score says which vital sign was measured earlier than the others', () => {
  const vitals = { rr: '16', spo2: '98', sbp: '120', dbp: '75', hr: '70', temp: '36.8', gcs: '15' };
  // The heart rate is eight hours older than the rest. NEWS2 is still calculated, but has to say
  // so.
  const vitalsAt = { ...saved(at(8, 14), vitals), hr: at(8, 6) };
  const scores = autoScores(patient({ age: '60', o2: 'air', vitals, vitalsAt }), 100);
  expect(scores.find(({ key }) => key === 'news2')).toMatchObject({
    level: 'info',
    assumed: ['心率用的是较早测的数值'],
  });
  // The shock index divides heart rate by systolic pressure, so two numbers measured eight hours
  // apart give no score.
  expect(scores.map(({ key }) => key)).not.toContain('shock_index');
});

// The answers are one hour old, too new for a time on account of age, so a time in front can only
// come from the words. The rows without one hold near misses: a course of 7 days, a volume per 24
// h, or the D of D二聚体 and PCD, which is no day number.
test.each([
  ['plastic', { inj: '伤后 2 小时' }, '[14:00] 受伤时间：伤后 2 小时'],
  ['gensurg', { pod: 'POD1，阑尾切除' }, '[14:00] 术后天数 / 手术：POD1，阑尾切除'],
  ['gensurg', { pod: '阑尾切除术后两天' }, '[14:00] 术后天数 / 手术：阑尾切除术后两天'],
  ['obgyn', { gp: 'G2P1，孕33+3周' }, '[14:00] 孕产次：G2P1，孕33+3周'],
  ['obgyn', { gp: '孕2产1' }, '孕产次：孕2产1'],
  ['infect', { abx: '头孢曲松，疗程 7 天' }, '抗菌方案/天数：头孢曲松，疗程 7 天'],
  ['gi', { gutDrugs: '铝碳酸镁 餐后一天两次' }, '止血/抑酸/护肝：铝碳酸镁 餐后一天两次'],
  ['peds', { urine: '24 h 1800 mL' }, '尿量：24 h 1800 mL'],
  ['infect', { abx: '美罗培南 D5' }, '[14:00] 抗菌方案/天数：美罗培南 D5'],
  ['resp', { chestImage: '肺栓塞，D二聚体升高' }, '胸部影像：肺栓塞，D二聚体升高'],
  ['infect', { source: '右肾周脓肿，PCD 引流' }, '感染灶：右肾周脓肿，PCD 引流'],
])('an entry such as "2 hours after the injury" shows when it was typed: %s, %j', (specId, spec, line) => {
  expect(specialtyLine(patient({ specId, spec, vitalsAt: saved(at(8, 14), spec) }))).toBe(line);
});

// Three days pass from 5 to 8 January, so 33+2 becomes 33+5. After a delivery, or with words that
// can't be counted, the typed text stays and gets its date.
test.each([
  [{ ga: '33+2' }, '孕周：33+5'],
  [{ ga: '33周' }, '孕周：33+3'],
  [{ ga: '33+2', delivery: '剖宫产' }, '[1/5 08:00] 孕周：33+2，分娩：剖宫产'],
  [{ ga: '停经 7 周多' }, '[1/5 08:00] 孕周：停经 7 周多'],
])(
  'the app updates a typed week of pregnancy every day until the birth: %j becomes %s after three days',
  (spec, line) => {
    const mother = patient({ specId: 'obgyn', spec, vitalsAt: saved(at(5, 8), spec) });
    // The week is counted on only while the patient counts as pregnant, so the safety record says
    // it here, where the form is not the obstetric one.
    const onAnotherForm = { ...mother, specId: 'nephro', safety: { ...mother.safety, preg: 'preg' as const } };
    expect([specialtyLine(mother), answersOnOtherFormsText(onAnotherForm)]).toEqual([line, line]);
  },
);

// Typed seven hours ago, these would get a time in front like other values. The counted fields are
// exempt on the day of typing.
test.each([
  ['peds', { agem: '2 月' }, '月龄：2 月'],
  ['obgyn', { ga: '33+2' }, '孕周：33+2'],
])(
  "a baby's age or a week of pregnancy that the doctor typed today is shown exactly as typed: %s, %j",
  (specId, spec, line) => {
    expect(specialtyLine(patient({ specId, spec, vitalsAt: saved(at(8, 8), spec) }))).toBe(line);
  },
);

test.each([
  ['胸痛 2 小时', '胸痛 8 小时'],
  ['孕33+3周', '孕33+5周'],
  ['孕33周+3天', '孕33周+5天'],
  ['停经 53 天', '停经 56 天'],
  ['胸痛 2 小时，16:20 溶栓', '胸痛 8 小时，16:20 溶栓'],
  ['19:30 突发左侧肢体无力', '08:00 又发左侧肢体无力'],
])(
  'the app remembers when "pain for 2 hours" was written in a diagnosis, even if the doctor adds other words later: "%s"',
  (dx, later) => {
    // The times 1 and 9 only stand for "before" and "at this edit".
    const after = (next: string) => timesAfterRecordEdit({ dx: 1 }, { dx }, { dx: next }, 9).dx;
    // Words added behind keep the old time, a changed or removed time phrase takes the new one,
    // and an emptied diagnosis has no time.
    expect([`${dx}，D二聚体升高`, later, '胸痛', ''].map(after)).toEqual([1, 9, 9, undefined]);
  },
);

// Several rows look like times but are not: 3 点方向 is a position, 后天性 and 下周围 only contain the
// words for a day or week, and 1:16 is a titre. In "2.22:00" the list number runs into the clock
// time.
test.each([
  ['脑梗死，19:30 突发左侧肢体无力', '[1/7 20:00] '],
  ['脑梗死，晚 7 点半突发左侧肢体无力', '[1/7 20:00] '],
  ['每天测血糖\n2.22:00停肝素', '[1/7 20:00] '],
  ['下月5日复查CT', '[1/7 20:00] '],
  ['左乳 3 点方向肿块', ''],
  ['后天性梗阻，双下周围神经病，下周期化疗', ''],
  ['梅毒，RPR 1:16', ''],
  ['过敏性休克，肾上腺素 1:1000 0.5 mg', ''],
])(
  'the handoff adds the date to a diagnosis such as "weak arm since 19:30", so that the reader knows the day: "%s" gets "%s"',
  (text, written) => {
    const night = patient({ dx: text, plan: text, vitalsAt: { dx: at(7, 20), plan: at(7, 20) } });
    const sbar = sbarText(night, [], []);
    for (const line of [`S 现状：${written}${text}`, `B 背景：${written}${text}`]) expect(sbar).toContain(line);
  },
);

test.each([
  ['adding a task without a time keeps the date', '22:00 复查血钾\n补液', '22:00 复查血钾\n补液、补钾', at(7, 20)],
  ['adding a task for 23:00 renews the date', '22:00 复查血钾', '22:00 复查血钾，23:00 测血糖', at(8, 8)],
  ['replacing the task for 22:00 renews the date', '22:00 复查血钾', '22:00 测血糖', at(8, 8)],
])('the app remembers on which day "blood test at 22:00" was written in a treatment plan: %s', (_, ...texts) => {
  const [before, next, planned] = texts;
  const times = { dx: at(7, 20), plan: at(7, 20) };
  const after = timesAfterRecordEdit(times, { dx: before, plan: before }, { dx: next, plan: next }, at(8, 8));
  // The diagnosis gets the same texts as the plan, but keeps its time in the three rows, as 22:00
  // stays in it. A plan is stricter: a new clock time, or another task at the same one, renews its
  // time.
  expect(after).toEqual({ dx: at(7, 20), plan: planned });
});

test('a value from last year is shown with its year', () => {
  const vitals = { k: '4.2' };
  const old = patient({ vitals, vitalsAt: { k: new Date(2025, 11, 30, 9).getTime() } });
  expect(patientSentence(old)).toBe('在管患者：[2025/12/30 09:00] K⁺ 4.2 mmol/L。');
});

// Near misses without a date: 下月经 contains "next month", 不明上腹痛 contains 明上, and 每天8:00 is repeated
// daily, so the day of writing doesn't matter.
test.each([
  ['明早复查血钾', '（1/7 20:00 记）'],
  ['2h后复查血气', '（1/7 20:00 记）'],
  ['30min后复测血压', '（1/7 20:00 记）'],
  ['下午追 CT 报告', '（1/7 20:00 记）'],
  ['下月5日复查CT', '（1/7 20:00 记）'],
  ['下月经来潮第 3 天抽血', ''],
  ['22:00 复查血钾', '（1/7 20:00 记）'],
  ['晚 10 点停肝素', '（1/7 20:00 记）'],
  ['左乳 3 点方向穿刺', ''],
  ['每天8:00测血糖', ''],
  ['原因不明上腹痛，请会诊', ''],
  ['记录每小时尿量', ''],
  ['术后第 1 天拔尿管', ''],
])(
  'the handoff adds the date to a to-do such as "blood test tomorrow", so that the reader knows the day: "%s" gets "%s"',
  (text, written) => {
    const task = { id: 't', pid: 'p', text, done: false, at: at(7, 20) };
    const told = text + written;
    expect(sbarText(patient({}), [], [task])).toContain(`R 建议/待办：${told}`);
    // The due time stands in front and does not replace the time of writing behind, because
    // "tomorrow" is still counted from the day of writing.
    expect(sbarText(patient({}), [], [{ ...task, due: at(8, 8) }])).toContain(`R 建议/待办：[08:00] ${told}`);
    expect(progressNote(patient({}), [], [task])).toContain(`诊疗计划：${told}。`);
    expect(quickHandoffText([{ ...task, bed: '12' }], 'general')).toContain(`1. 12床 ${told}`);
  },
);

test('the handoff shows a to-do such as "blood test at 22:00" without a date if the to-do was written today', () => {
  const told = (text: string) => toDoText({ text, at: at(7, 20) }, at(7, 21));
  // Read one hour later on the same day, 22:00 is clear by itself. "Tomorrow morning" still gets
  // the time of writing, but without the date.
  expect(['22:00 复查血钾', '明早复查血钾'].map(told)).toEqual(['22:00 复查血钾', '明早复查血钾（20:00 记）']);
});

test('the app recognises whether a to-do mentions a time', () => {
  const timed = ['2h后复查血钾', '1h查血气', '半小时后测血糖', '22:00 复查血钾', '晚8点抽血', '明早抽血', '周五拆线'];
  const untimed = ['复查血钾', '追痰培养', '外周血涂片', '左乳 3 点方向穿刺', '每日换药', '3 床换药'];
  // The filter keeps the order, so equality proves both that the timed ones are found and that the
  // others are refused, such as 外周血, which contains the character for "week".
  expect([...timed, ...untimed].filter(mentionsTime)).toEqual(timed);
});
