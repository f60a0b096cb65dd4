/*
 * Checks which values a calculator receives when it is opened from an answer, and when it must
 * open with fewer values or none. The helpers build turns and ward patients around one fixed
 * `NOW`, so that the age of a value decides between the question and the record. Most tables pass
 * their turns through `withEarlierQuestions` and then `prefillFromAnswer`, and compare the parsed
 * JSON. Others go through `resultLink`, which may keep the link of the service, or follow the
 * values on into the form, its measurement time and the marked rows of a dose table.
 */
import { expect, test } from 'vitest';
import { interruptedTurn } from '#/agents/ask/turnSteps';
import type { AgentTurn } from '#/agents/ask/turns';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { StreamError } from '#/core/agents/client/ndjsonPost';
import { HOUR } from '#/core/time/durations';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { liveResult } from '#/tools/form/calculation';
import { EMPTY_FORM, withLinkValues, withValue } from '#/tools/form/formState';
import type { CalcSuccess } from '#/tools/types';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { formMeasurementTime, isStillReassuring } from '#/workbench/scores/measurementTime';
import { patientResult } from '#/workbench/scores/patientResult';
import { askedPersonInLink } from '#/workbench/scores/prefillFor';
import { toolPrefill } from '#/workbench/scores/toolPrefill';
import { type CalculatorBasis, prefillFromAnswer, resultLink, withEarlierQuestions } from './calculatorLinks';

/**
 * Taken once, so that ages such as "five hours" stay exact across the tables, however long the
 * tests run.
 */
const NOW = Date.now();
/**
 * What a question sends, as numbers. The calculator's form takes strings, and names the creatinine
 * `scr` with a unit, so 420 here becomes `scr: '420'` with `scrUnit: 'umol'` in FILLED.
 */
const VALUES = { age: 60, sex: 'M', weight: 60, cr: 420 };
const BODY = { age: '60', sex: 'M', weight: '60' };
const FILLED = { ...BODY, scr: '420', scrUnit: 'umol' };
/**
 * The `id` of a turn is also its time, by default an hour ago. Fields are spread last, so an
 * explicit `undefined` removes a default, as `pid: undefined` or `params: undefined` does further
 * down. Without a `pid`, the turn is about somebody who is not on the ward.
 */
const turn = (fields: Partial<AgentTurn>) =>
  ({ id: NOW - HOUR, q: '', a: '', tools: null, params: VALUES, ...fields }) as AgentTurn;
/**
 * The record's creatinine is 90, against 420 in VALUES. With `hoursAgo` 5 it is older than a
 * default question, with 0.5 it is newer and wins. `note` is stamped `NOW` in each of these
 * records, and the expected results show that a newer note does not make the values of the
 * question outdated.
 */
const patient = (hoursAgo: number, id = 'p'): WardPatient => ({
  ...newPatient(id),
  age: '60',
  sex: 'M',
  safety: { ...EMPTY_SAFETY, weight: '60', cr: '90' },
  vitalsAt: { cr: NOW - hoursAgo * HOUR, note: NOW },
});

// The rows with `3 * HOUR` lie beyond the two hours in which sent values may be filled in. What
// remains after that is only the mark `ofAnother`, and only while a patient is current. A rising
// creatinine leaves nothing but `rising`, until a newer one in the record settles it.
test.each<[string, AgentTurn, WardPatient | null, object]>([
  ['values of the current patient', turn({ pid: 'p' }), patient(5), FILLED],
  ['values of somebody who is not on the ward', turn({}), null, FILLED],
  ['values of another patient', turn({ pid: 'p' }), patient(5, 'q'), { ...FILLED, ofAnother: true }],
  [
    'old values of somebody who is not on the ward, while a patient is current',
    turn({ id: NOW - 3 * HOUR }),
    patient(5),
    { ofAnother: true },
  ],
  [
    'values of the current patient that are older than two hours',
    turn({ pid: 'p', id: NOW - 3 * HOUR }),
    patient(5),
    {},
  ],
  [
    'old values of somebody who is not on the ward',
    turn({ id: NOW - 3 * HOUR, person: { maternity: 'preg' } }),
    null,
    {},
  ],
  ['no values, after a question about a tool', turn({ topic: true, params: {} }), patient(0.5), {}],
  ['values sent with a question about an article, while no patient is current', turn({ topic: true }), null, FILLED],
  ['a creatinine that is older than the one in the record', turn({ pid: 'p' }), patient(0.5), { ...FILLED, scr: '90' }],
  ['a rising creatinine', turn({ pid: 'p', person: { rising: true } }), patient(5), { rising: true }],
  [
    'a creatinine that is normal again',
    turn({ pid: 'p', person: { rising: true } }),
    patient(0.5),
    { ...FILLED, scr: '90' },
  ],
  ['a creatinine that differs from the one in the question', turn({ q: '肌酐 180 呢' }), null, BODY],
  ['values of a pregnant woman', turn({ person: { maternity: 'preg' } }), null, { maternity: 'preg' }],
])('opens a calculator below an answer only with values that are still valid: %s', (_, answered, active, opened) => {
  // `toEqual` also fails on an extra key, so a value or mark that should have been left out is
  // noticed. Parsing first makes the order of the keys irrelevant.
  expect(JSON.parse(prefillFromAnswer('crcl', answered, active))).toEqual(opened);
});

test('a tap on a calculated score in an agent’s answer opens the calculator with the same patient values', () => {
  // The link of the service carries an age of 70, while the turn and the record have 60. So the
  // result shows whether the service's values were kept or replaced. Decoding only makes the
  // expected text readable.
  const link = (answered: AgentTurn, key = 'crcl') =>
    decodeURIComponent(resultLink({ key, href: `/linchuang/${key}?v={"age":"70"}` }, answered, patient(5)));
  expect(link(turn({ pid: 'p' }))).toBe('/linchuang/crcl?v={"age":"70"}');
  expect(link(turn({}))).toBe('/linchuang/crcl?v={"age":"70","ofAnother":true}');
  const rising = turn({ pid: 'p', person: { rising: true } });
  expect(prefillFromAnswer('renal_adjust', rising, patient(5))).toBe('{"rising":true}');
  // A rising creatinine replaces the service's values in `crcl`, which depends on it. `news2` does
  // not use the creatinine and keeps its link unchanged.
  expect([link(rising), link(rising, 'news2')]).toEqual([
    '/linchuang/crcl?v={"rising":true}',
    '/linchuang/news2?v={"age":"70"}',
  ]);
});

test('estimates the kidney function from the creatinine that was sent with the question, not from an older one', () => {
  // The record stays at a creatinine of 90 from five hours ago, while the creatinine and the age
  // of the question vary.
  const opened = (key: string, cr: number, hoursAgo = 1) =>
    JSON.parse(
      prefillFromAnswer(key, turn({ pid: 'p', id: NOW - hoursAgo * HOUR, params: { ...VALUES, cr } }), patient(5)),
    );
  // 420 µmol/L is about 4.75 mg/dL (420 ÷ 88.4), which gives an eGFR of 13 for a man of 60. The
  // record's 90 would give a far higher one.
  expect(opened('t2dm_path', 420)).toMatchObject({ egfr: '13' });
  // The question gives another creatinine than the record. So the table must not mark the row for the record's value.
  expect([420, 110].map(cr => opened('renal_adjust', cr))).toEqual([{ rising: true }, { otherDose: true }]);
  // The record is five hours old. A question from four hours ago is newer and still warns of the
  // rise, even though its values are too old to be filled in. One from six hours ago is older than
  // the record and no longer counts.
  expect([4, 6].map(hoursAgo => opened('renal_adjust', 420, hoursAgo))).toEqual([{ rising: true }, {}]);
  // From 90 to 120 is a rise by a third. Within a day it counts as rising, but after 30 days only
  // as another dose basis, so the time between the two measurements matters as well as the step.
  const slightlyHigher = turn({ pid: 'p', params: { ...VALUES, cr: 120 } });
  const openedAfter = (days: number) =>
    JSON.parse(prefillFromAnswer('renal_adjust', slightlyHigher, patient(days * 24)));
  expect([1, 30].map(openedAfter)).toEqual([{ rising: true }, { otherDose: true }]);
});

const SIGNS = { rr: 16, spo2: 97, sbp: 125, hr: 80, temp: 36.8, gcs: 15 };
/**
 * `cr` equals the record's 90, and `crcl` fits it by the Cockcroft-Gault formula: (140 − 60) × 60
 * ÷ (72 × 90 ÷ 88.4) is about 65. A `crcl` of 65 in a result therefore means that the known
 * creatinine was trusted.
 */
const KNOWN = { ...VALUES, ...SIGNS, cr: 90, crcl: 65 };

/** A question in which the service has read values. The service also returns the values that the phone has sent. */
const withReadValues = (q: string, read: object): Partial<AgentTurn> => ({
  q,
  tools: { params: { ...KNOWN, ...read } } as AgentTurn['tools'],
});

/** Vital signs of which only the respiratory rate (R) is the same as before. */
const ALL_SIGNS = 'T 38.2，P 一百一十二，R 16，BP 96/58，SpO2 93%';
/**
 * `rr` is absent because the 16 in the text equals the one in KNOWN, so what the service returns
 * looks the same whether or not it has read the rate. The pulse is written in Chinese characters,
 * 一百一十二, and must be matched with 112.
 */
const ILL = { temp: 38.2, hr: 112, sbp: 96, dbp: 58, spo2: 93 };

/** The record has a creatinine of 90. `later` holds the values in the calculator below the next answer. */
test.each<[q: string, read: object, toolKey: string, opened: object, later: object]>([
  ['肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 'crcl', { ...BODY, scr: '420', scrUnit: 'umol' }, BODY],
  ['肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 'vanco_dose', { weight: '60' }, { weight: '60' }],
  ['肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 'renal_adjust', { rising: true }, { rising: true }],
  ['昨天肌酐 90，今天复查 210，万古霉素怎么给？', {}, 'crcl', BODY, BODY],
  ['昨天肌酐 90，今天复查 210，万古霉素怎么给？', {}, 'vanco_dose', { weight: '60' }, { weight: '60' }],
  ['昨天肌酐 90，今天复查 210，万古霉素怎么给？', {}, 'renal_adjust', { otherDose: true }, { otherDose: true }],
  ['肌酐 92 血小板 210，左氧怎么给？', { cr: 92 }, 'renal_adjust', { otherDose: true }, { otherDose: true }],
  ['男 60 岁，60 kg，万古霉素怎么给？', {}, 'vanco_dose', { weight: '60', crcl: '65' }, { weight: '60', crcl: '65' }],
  ['体重 116 斤，万古霉素怎么给？', { weight: 58 }, 'vanco_dose', { weight: '58' }, {}],
  ['体重 120 斤，万古霉素怎么给？', {}, 'vanco_dose', { weight: '60', crcl: '65' }, { weight: '60', crcl: '65' }],
  ['体重60kg 身高170，万古霉素怎么给？', {}, 'vanco_dose', { weight: '60', crcl: '65' }, { weight: '60', crcl: '65' }],
  ['肌酐 420（昨天 90），依诺肝素怎么减量？', { cr: 420 }, 'renal_adjust', { rising: true }, { rising: true }],
  ['血压 180/125，怎么降压？', { sbp: 180, dbp: 125 }, 'shock_index', { hr: '80', sbp: '180' }, { hr: '80' }],
  ['血压 76/40，心率 130，怎么升压？', { sbp: 76, hr: 130 }, 'shock_index', { hr: '130', sbp: '76' }, {}],
  ['血压测不出，怎么升压？', {}, 'shock_index', { hr: '80' }, { hr: '80' }],
  ['昏迷了怎么办？', {}, 'rts', { sbp: '125', rr: '16' }, { sbp: '125', rr: '16' }],
  ['昏迷评分多少要插管？', {}, 'rts', { gcs: '15', sbp: '125', rr: '16' }, { gcs: '15', sbp: '125', rr: '16' }],
  ['掉到 76 了，怎么升压？', { sbp: 76 }, 'shock_index', { hr: '80', sbp: '76' }, { hr: '80' }],
  ['血压 76/40，怎么升压？', { sbp: 76 }, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  ['抗生素怎么选？', {}, 'qsofa', { rr: '0', sbp: '0', ms: '0' }, { rr: '0', sbp: '0', ms: '0' }],
  [`${ALL_SIGNS}，怎么处理？`, ILL, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  [`5床第3天，${ALL_SIGNS}. GCS 15，吸氧5升，哌拉西林 4.5g q8h`, ILL, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  [
    `thepatientwasadmittedwithacuterespiratoryfailure，${ALL_SIGNS}，怎么处理`,
    ILL,
    'qsofa',
    { rr: '0', sbp: '1', ms: '0' },
    {},
  ],
  [`${ALL_SIGNS}，血红蛋白 70 g/L`, ILL, 'qsofa', {}, {}],
  [`${ALL_SIGNS}，血红蛋白 70 g/L`, { ...ILL, hb: 70 }, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  [`${ALL_SIGNS}，现在喘到三十二 GCS 15`, ILL, 'qsofa', {}, {}],
  [`${ALL_SIGNS}，现在喘到３２.`, ILL, 'qsofa', {}, {}],
  [`${ALL_SIGNS}，现在收缩压 80 升压药怎么用`, ILL, 'qsofa', {}, {}],
  ['T 38.2，P 90，R 26，BP 96/58，SpO2 97%，脱氧后 90%', { ...ILL, hr: 90, rr: 26, spo2: 97 }, 'news2', {}, {}],
  ['1. 肺炎 2. 呼吸衰竭。GCS 8、血压 88/50，要插管吗', { sbp: 88, dbp: 50 }, 'qsofa', { rr: '0', sbp: '1' }, {}],
  ['P 130，R 16，BP 76/40，昨天 R 12？', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', {}, {}],
  ['P 130，BP 76/40，今早 R 16，恶化了？', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', {}, {}],
  ['P 130，BP 76/40，R 16，怎么升压？', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  [`早上 ${ALL_SIGNS}，怎么恶化了？`, ILL, 'qsofa', {}, {}],
  ['R 16（插管前），P 130，BP 76/40，怎么升压？', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', {}, {}],
  ['平时：R 16，现测 P 130，BP 76/40，怎么升压？', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', {}, {}],
  ['平时体健，P 130，R 16，BP 76/40', { hr: 130, sbp: 76, dbp: 40 }, 'qsofa', { rr: '0', sbp: '1', ms: '0' }, {}],
  ['BP 76/40，R 16，怎么升压？', { sbp: 76, dbp: 40 }, 'qsofa', {}, {}],
  [`${ALL_SIGNS}，肌酐 90，为什么升这么快？`, ILL, 'crcl', BODY, BODY],
])(
  'values in a question fill only the calculators below the answer to this question: “%s”, read as %j, in %s',
  (q, read, toolKey, opened, later) => {
    // The next question has no text and sends the known values again, so whatever differs in its
    // calculator comes from the question before it.
    const next = turn({ pid: 'p', params: KNOWN });
    // One millisecond earlier is enough to put this question before `next`, and leaves both within
    // the same hour.
    const asked = { ...next, ...withReadValues(q, read), id: next.id - 1 };
    const open = (below: AgentTurn) =>
      JSON.parse(prefillFromAnswer(toolKey, withEarlierQuestions(below, [asked, next]), patient(5)));
    // The first result belongs to the question itself, the second to the one after it. For
    // example, 116 斤 is 58 kg: the first calculator opens with 58, but the second with no weight,
    // because the 60 that was sent again contradicts it. 120 斤 is 60 kg, agrees with the known
    // weight, and leaves both filled.
    expect([asked, next].map(open)).toEqual([opened, later]);
  },
);

const RISEN = withReadValues('肌酐 420，依诺肝素怎么减量？', { cr: 420 });
/**
 * Some text of the answer has already arrived, so both interruptions below hit an answer that had
 * begun.
 */
const unfinished = turn({ ...RISEN, params: KNOWN, a: '依诺肝素' });
/**
 * A stop and a broken connection are told apart. If the same question goes to another patient
 * directly after a stop, the 420 is taken to be that patient's, and the record's 90 opens. After a
 * broken connection, or with another question in between, the creatinine stays uncertain and none
 * opens.
 */
const STOPPED = interruptedTurn(unfinished, new StreamError('', 'stopped', true));
const BROKEN_OFF = interruptedTurn(unfinished, new StreamError('', 'network'));
/**
 * The same words as in RISEN with another `pid`. This match of the text is what links the stopped
 * question to the other patient.
 */
const FOR_ANOTHER = { ...RISEN, pid: 'q', a: '依诺肝素' };

/** The question RISEN states a creatinine of 420, but the record has 90. */
test.each<[situation: string, turns: Partial<AgentTurn>[], scr?: string, typedHoursAgo?: number]>([
  ['an earlier question states the creatinine', [RISEN, {}]],
  ['a newer creatinine was typed into the record', [RISEN, {}], '90', 0.1],
  ['two questions state the same creatinine', [RISEN, RISEN]],
  [
    'the service has read the older of two creatinines in a question',
    [RISEN, withReadValues('昨天 420，今天肌酐 510', { cr: 420 })],
  ],
  [
    'the service has read the older of two creatinines, and none in the question before',
    [{ q: RISEN.q }, withReadValues('昨天肌酐 420，今天 510', { cr: 420 })],
  ],
  [
    'the older of two creatinines in a question is the one in the record',
    [{}, { ...withReadValues('昨天肌酐 90，今天 510', {}), params: { ...KNOWN, cr: 300 } }],
  ],
  [
    'the creatinine was first stated in mg/dL',
    [withReadValues('肌酐 4.75 mg/dL', { cr: 420 }), withReadValues('昨天肌酐 420，今天 510', { cr: 420 })],
  ],
  [
    'the question with the creatinine was stopped and then asked about another patient',
    [STOPPED, FOR_ANOTHER, {}],
    '90',
  ],
  [
    'the question with the creatinine was stopped, and asked about another patient only later',
    [STOPPED, { a: '答' }, FOR_ANOTHER, {}],
  ],
  [
    'the question with the creatinine was stopped, and an old question was repeated for another patient',
    [STOPPED, { ...FOR_ANOTHER, again: true }, {}],
  ],
  ['the answer broke off, and the same question was then asked about another patient', [BROKEN_OFF, FOR_ANOTHER, {}]],
  ['an old question was repeated after the one with the creatinine', [RISEN, { again: true }]],
  ['another creatinine was typed at the agent later', [RISEN, { params: { ...KNOWN, cr: 300 } }], '300'],
  ['the question before is a repeated old one with a creatinine', [{ ...RISEN, again: true }, {}], '90'],
  ['the question is a repeated old one with a creatinine', [{ ...RISEN, again: true }], '90'],
  ['the next question is about somebody who is not on the ward', [RISEN, { pid: undefined, deskClearedAt: NOW }], '90'],
])(
  'opens a calculator with the newest creatinine, or with none if the newest is uncertain: %s',
  (_, turns, scr, hoursAgo = 5) => {
    // `id` comes after the spread, so the turns are a millisecond apart in the order of the list,
    // whatever a row contains. `pid` and `params` come before it, so a row can replace them.
    const all = turns.map((one, n) => turn({ pid: 'p', params: KNOWN, ...one, id: NOW - HOUR + n }));
    // The calculator is the one below the last turn. A row without `scr` expects undefined, that
    // is, no creatinine at all. With the default of five hours the record is older than the
    // questions; 0.1 hours makes it newer, so its 90 settles the matter.
    expect(JSON.parse(prefillFromAnswer('crcl', withEarlierQuestions(all.at(-1)!, all), patient(hoursAgo))).scr).toBe(
      scr,
    );
  },
);

const HEAVIER = withReadValues('体重 70 kg，依诺肝素怎么给？', { weight: 70 });
/**
 * The service has read 3.4 from the question, while 4 was sent with it. The question names only
 * one potassium, so its value wins over the sent one.
 */
const LOWER = { ...withReadValues('血钾 3.4，要补钾吗？', { k: 3.4 }), params: { ...KNOWN, k: 4 } };
/**
 * The service has read the 90 of yesterday, although the question also gives 210. Filling in 90
 * would hide the rise, so the calculator must open with age, sex and weight only.
 */
const RISING = { ...withReadValues('昨天肌酐 90, 今天 210. 怎么减量?', { cr: 90 }), params: { ...KNOWN, cr: 210 } };
/**
 * A past coma is mentioned, but the GCS of 15 is stated as a number. It replaces the 13 that was
 * sent.
 */
const AWAKE = { ...withReadValues('昏迷过，GCS 15', { gcs: 15 }), params: { ...KNOWN, gcs: 13 } };
const ON_OXYGEN = { ...KNOWN, fio2: 60 };
const FIO2 = { ...withReadValues(`${ALL_SIGNS}，FiO2 60%`, { ...ILL, fio2: 60 }), params: ON_OXYGEN };
/**
 * The question gives the oxygen as a flow in litres, which is no fraction. The 60 that was sent
 * may no longer apply, so `rox` opens without `fio2`, whereas FIO2 above keeps it.
 */
const FLOW = { ...withReadValues(`${ALL_SIGNS}，吸氧5升`, ILL), params: ON_OXYGEN };
const SET = withReadValues(ALL_SIGNS, ILL);
/**
 * Stands between two equal sets of signs in the table. The repeated set may be older than this
 * pressure, so the `qsofa` opens empty.
 */
const WORSE = withReadValues('现在血压 76/40', { sbp: 76, dbp: 40 });
/**
 * As in RISING, the service has read the older of two values: 4.2, although 6.5 was sent. Neither
 * is filled in.
 */
const UPDATED = {
  ...withReadValues('昨天血钾 4.2，今天复查 6.5，怎么处理？', { k: 4.2 }),
  params: { ...KNOWN, k: 6.5 },
};

test.each<[string, Partial<AgentTurn>[], typedHoursAgo: number, key: string, opened: object]>([
  ['a weight that is stated twice', [HEAVIER, HEAVIER], 5, 'vanco_dose', { weight: '70' }],
  ['a potassium that is typed for the first time', [{}], 0.1, 'hyperkalemia', { k: '6.5' }],
  ['a potassium of 3.4, although the record has 4', [LOWER], 5, 'hyperkalemia', { k: '3.4' }],
  ['a GCS that is stated after a coma', [AWAKE], 5, 'rts', { gcs: '15', sbp: '125', rr: '16' }],
  ['no signs that are repeated after newer ones', [SET, WORSE, SET], 5, 'qsofa', {}],
  ['no creatinine beside a higher one that may be newer', [RISING], 5, 'crcl', BODY],
  ['an oxygen fraction that is stated again', [FIO2], 5, 'rox', { spo2: '93', fio2: '60', rr: '16' }],
  ['no oxygen fraction if the question gives a flow', [FLOW], 5, 'rox', { spo2: '93', rr: '16' }],
  ['no potassium that may be older than the record’s', [UPDATED], 5, 'hyperkalemia', {}],
])('fills a calculator with the right values after several questions: %s', (_, turns, hoursAgo, key, opened) => {
  const all = turns.map((one, n) => turn({ pid: 'p', params: KNOWN, ...one, id: NOW - HOUR + n }));
  // Only the time of the potassium varies; the creatinine stays five hours old. At 0.1 hours the
  // 6.5 is newer than the questions and fills the calculator, although KNOWN contains no
  // potassium.
  const ill = { ...patient(5), vitals: { k: '6.5' }, vitalsAt: { k: NOW - hoursAgo * HOUR } };
  expect(JSON.parse(prefillFromAnswer(key, withEarlierQuestions(all.at(-1)!, all), ill))).toEqual(opened);
});

test('fills a calculator with the values that the server has found in the question, unless one of them is uncertain', () => {
  // Takes the GCS out of both the sent values and those of the service, so that no score can rely
  // on one.
  const { gcs: _unmeasured, ...params } = KNOWN;
  const tools = { params } as AgentTurn['tools'];
  // Two creatinines and two blood pressures are named, so it is uncertain which of each applies
  // now.
  const asked = turn({ pid: 'p', params, tools, q: '昨天肌酐 90，血压 125/70，今天 210，76/40' });
  // Returns the calculators whose link still holds the values of the service. The word `service`
  // has no characters that are escaped in a URL, so it can be searched for without decoding.
  const ofService = (active: WardPatient) =>
    ['cha2ds2vasc', 'rox', 'crcl', 'vanco_dose', 'qsofa', 'news2'].filter(key =>
      resultLink({ key, href: `/linchuang/${key}?v={"by":"service"}` }, asked, active).includes('service'),
    );
  // `crcl` and `vanco_dose` depend on the creatinine, `qsofa` and `news2` on the blood pressure.
  // The two that remain use neither of the uncertain values.
  expect(ofService(patient(5))).toEqual(['cha2ds2vasc', 'rox']);
  // A diagnosis that the doctor typed after the question may change the score.
  expect(ofService({ ...patient(5), vitalsAt: { dx: NOW } })).toEqual([]);
});

const OTHER = { q: 'CrCl 25，依诺肝素怎么减量？' };
/**
 * An earlier question that names a CrCl of 25, although the values sent with it give 65. Against
 * the record from five hours ago, `named(4)` is newer and keeps the row unmarked, while `named(6)`
 * is older and has no effect.
 */
const named = (hoursAgo: number) => turn({ ...OTHER, params: { ...VALUES, cr: 90 }, id: NOW - hoursAgo * HOUR });
const OWN_ROW = 'CrCl ≥30（本患者 CrCl 65）';

/** The record's creatinine is five hours old. */
test.each<[string, Partial<CalculatorBasis>, rows: string[]]>([
  ['only the record has a value', {}, [OWN_ROW]],
  ['the question gives another value', OTHER, []],
  ['a question from hours ago gives another value', { ...OTHER, id: NOW - 4 * HOUR }, []],
  ['an earlier question gives another value', { earlier: [named(4)] }, []],
  ['a new value was typed after the question', { ...OTHER, id: NOW - 6 * HOUR }, [OWN_ROW]],
  ['a new value was typed after an earlier question', { earlier: [named(6)] }, [OWN_ROW]],
  [
    'the creatinine may have risen since an earlier question',
    {
      q: '昨天肌酐 90，今天复查 260',
      earlier: [turn({ ...withReadValues('肌酐 90', { cr: 90 }), id: NOW - 6 * HOUR })],
    },
    [],
  ],
  ['a question about no patient', { pid: undefined, topic: true, params: undefined }, [OWN_ROW]],
])('marks the patient’s row in a dose table only if the kidney function is certain: %s', (_, asked, rows) => {
  const ill = patient(5);
  // The allergy matches the drug that is looked up, so the line "注意" is expected in each case.
  // This shows that an uncertain kidney function removes only the mark of the row and not the
  // allergy warning. `patient` builds a new `safety` object on each call, so the change does not
  // reach other tests.
  ill.safety.allergyOther = '依诺肝素';
  // `asked` is spread last, so a row can also take away the `pid` or the `params` of the turn.
  const v = prefillFromAnswer('renal_adjust', { ...turn({ pid: 'p', params: { ...VALUES, cr: 90 } }), ...asked }, ill);
  const [tool, values] = [getClinicalTool('renal_adjust')!, { drug: 'enoxaparin' }];
  const computed = liveResult(tool, values) as CalcSuccess;
  // The marks in the link, such as `otherDose`, are spread over the person from the record.
  // Without this step the table would know only the record and mark the row for 65.
  const person = { ...patientPerson(ill), ...askedPersonInLink(v) };
  const { lines } = patientResult(tool, values, computed, ill, person, { at: NOW, isFromLabOnly: false });
  expect(lines.filter(({ warn }) => warn).map(({ k }) => k)).toEqual(['注意', ...rows]);
});

/** The record's GCS is from yesterday and no longer valid. The record's systolic pressure of 125 is five hours old. */
test.each<[string, AgentTurn['params'], object]>([
  ['qsofa', { rr: 34, sbp: 76, dbp: 40 }, { rr: '1', sbp: '1' }],
  ['qsofa', { rr: 34, sbp: 125 }, {}],
  ['news2', { rr: 34, sbp: 76, spo2: 97, hr: 80, temp: 36.8 }, {}],
])(
  'without a recent GCS, a score is filled in only if the other values alone make it high: %s with %j gives %j',
  (key, params, opened) => {
    // The GCS is 25 hours old and the pressure five. In `qsofa`, a rate of 34 and a pressure of 76
    // give one point each, and 2 is already high whatever the GCS is. With 125 the sum is 1, so
    // the missing GCS could decide, and nothing opens. In `news2` the two give 3 points each, and
    // 6 is still below the 7 that counts as high.
    const vitalsAt = { sbp: NOW - 5 * HOUR, gcs: NOW - 25 * HOUR };
    const ill = { ...newPatient('p'), vitals: { sbp: '125', gcs: '15' }, vitalsAt };
    expect(JSON.parse(prefillFromAnswer(key, turn({ pid: 'p', params }), ill))).toEqual(opened);
  },
);

const STATED_SIGNS = { ...SIGNS, rr: 36, spo2: 86, fio2: 60 };

/** The record's temperature is new, its other signs are five hours old. The question gives a new `rr` and `spo2`. */
test.each<[string, object, object]>([
  ['rox', { spo2: '86', fio2: '60', rr: '36' }, { spo2: '86', fio2: '60', rr: '36' }],
  [
    'news2',
    { rr: '3b', spo2: '3', o2: '2', sbp: '0', hr: '0', con: '0', temp: '2' },
    { rr: '3b', spo2: '3', o2: '2', temp: '0' },
  ],
  ['qsofa', { rr: '1', sbp: '0', ms: '0' }, { rr: '1', sbp: '0', ms: '0' }],
])(
  'a score gets the time of its oldest vital sign, even if the question gives newer values: %s',
  (key, forPatient, forNobody) => {
    const morning = NOW - 5 * HOUR;
    // `temp` comes last in both spreads: 39.2, typed just now. The other signs, and the oxygen
    // fraction, carry the time of the morning. In `news2` this temperature gives 2 points, whereas
    // the 36.8 that was sent gives 0 when no patient is current.
    const ill: WardPatient = {
      ...newPatient('p'),
      vitals: {
        ...Object.fromEntries(Object.entries(SIGNS).map(([sign, value]) => [sign, String(value)])),
        temp: '39.2',
      },
      spec: { fio2: '60' },
      vitalsAt: { ...Object.fromEntries(Object.keys(STATED_SIGNS).map(sign => [sign, morning])), temp: NOW },
    };
    // The link given to `resultLink` has no values, so whatever follows `?v=` was added by it.
    const opened = (answered: AgentTurn, active: WardPatient | null) =>
      decodeURIComponent(resultLink({ key, href: `/linchuang/${key}` }, answered, active)).split('?v=')[1]!;
    const v = opened(turn({ pid: 'p', params: STATED_SIGNS }), ill);
    expect(JSON.parse(v)).toEqual(forPatient);
    // `toMatchObject` checks only the fields that are listed, so the link for somebody who is not
    // on the ward may contain others.
    expect(JSON.parse(opened(turn({ params: STATED_SIGNS }), null))).toMatchObject(forNobody);
    const form = withLinkValues(EMPTY_FORM, getClinicalTool(key)!, v, toolPrefill(key, ill));
    // `rr` and `spo2` come from a question asked an hour ago, and the temperature is new. The
    // score still rests on signs from the morning, so it must not look more recent than those.
    expect(formMeasurementTime(key, ill, form).at).toBe(morning);
    // Changing one field by hand to "no oxygen" must not make the five-hour-old signs count as
    // recent.
    expect(isStillReassuring(formMeasurementTime(key, ill, withValue(form, 'o2', '0')))).toBe(false);
  },
);

// `'0'` stands for "no oxygen" in `o2` and for "awake" in `con`. Some rows contain only
// lookalikes: 无创伤史 and 无创血压 are not ventilation, Nivolumab begins like NIV, and 反应差异 is not a poor
// response. These must leave both defaults in place. In the last row the text is empty, and the
// flags of the service alone are enough to remove them.
test.each([
  ['神志清，未吸氧', [], { o2: '0', con: '0' }],
  ['神志不清，鼻导管吸氧 3L', [], {}],
  ['呼之不应，HFNC 中', [], {}],
  ['gcs 评分下降，上了无创', [], {}],
  ['叫不应，NIV 中', [], {}],
  ['喊不醒，O2 5L/min', [], {}],
  ['反应差，吸O2', [], {}],
  ['喊他不应，不能停吸氧', [], {}],
  ['糊涂，5L/min O2', [], {}],
  ['Confused, on CPAP', [], {}],
  ['叫他没反应，BiPAP', [], {}],
  ['两药反应差异大吗，O2 sat 正常，未吸氧气', [], { o2: '0', con: '0' }],
  ['神志：清楚，治疗反应差不多，没有吸氧', [], { o2: '0', con: '0' }],
  ['无创伤史，无创血压每小时测，用过 Nivolumab', [], { o2: '0', con: '0' }],
  ['', ['altered', 'niv'], {}],
])(
  'the NEWS2 calculator opens with "awake" and "no oxygen", unless the doctor has entered the opposite: %s %j',
  (q, flags, filled) => {
    // The signs that are sent include a GCS of 15, so a missing `con` is due to the words or flags
    // and not to a missing measurement.
    const asked = turn({ pid: 'p', q, params: SIGNS, tools: { flags } });
    const { o2, con } = JSON.parse(prefillFromAnswer('news2', asked, newPatient('p')));
    // `toEqual` treats an undefined field like an absent one, so `{}` means that neither field was
    // filled in.
    expect({ o2, con }).toEqual(filled);
  },
);
