/*
 * Checks buildAskContext from the outside: typed form values, card values and a ward record go in,
 * and the sent text, the shown prefix, alerts, scoring values and dose facts come out. The helpers
 * `desk`, `inputsWith` and `context` fill in neutral inputs, so a test names just what matters to
 * it. Several tests pass the result on to doseCheck, criticalAlerts or doseNotesOf, so they also
 * depend on the rules behind those functions. Times are offsets from the real clock, because
 * buildAskContext reads Date.now() itself.
 */
import { expect, it } from 'vitest';
import { doseNotesOf } from '#/agents/ask/copies/answerCopies';
import { newTurn } from '#/agents/ask/turnSteps';
import { emptyDesk } from '#/agents/desk/deskModel';
import { asDeskForm } from '#/agents/deskForm/deskForm';
import { doseCheck } from '#/bedside/doseCheck/doseCheck';
import { EMPTY_SAFETY, type SafetyRecord } from '#/bedside/safety/safetyRecord';
import { EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { DAY, HOUR } from '#/core/time/durations';
import { patientAge } from '#/workbench/patients/age';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { criticalAlerts } from '#/workbench/patients/patientAlerts';
import { dueText } from '#/workbench/reminders/due';
import { buildAskContext } from './askContext';
import type { ContextInputs } from './contextInputs';
import { resolveSubjectFacts } from './resolveSubjectFacts';
import { readStatedFacts } from './statedFacts';

/**
 * The agent behind `context`. It stays the same even with an obstetric or children's form on the
 * desk; tests that need another agent's behaviour call buildAskContext directly.
 */
const cardio = getAgent('cardio')!;
const NOW = Date.now();
/**
 * One second is enough to decide which of two values is newer, yet too short for a value to be
 * shown with its time.
 */
const EARLIER = NOW - 1000;

/**
 * The safety facts are laid over a copy of EMPTY_SAFETY, so no test changes the shared constant.
 * With `ready` false the typed values count as absent.
 */
const desk = (values = {}, safety: Partial<SafetyRecord> = {}, ready = true) => ({
  ready,
  deskForm: null,
  values: { ...emptyDesk(null), ...values },
  onset: '',
  safety: { ...EMPTY_SAFETY, ...safety },
});

/**
 * `part` replaces whole entries and merges nothing: a test that passes a card with one flag has to
 * give its `params` too.
 */
const inputsWith = (part: Partial<ContextInputs>): ContextInputs => ({
  profile: cardio.defaults,
  desk: desk(),
  card: EMPTY_CARD,
  attach: true,
  wardPatient: null,
  ...part,
});

const context = (part: Partial<ContextInputs>, q = '怎么办') => buildAskContext(cardio, q, inputsWith(part));

/**
 * Her values carry no times, which the test of undated creatinine values needs. The weight of 48
 * kg is also written out in an expected text below, so the two must change together.
 */
const FRAIL: WardPatient = {
  ...newPatient('p1'),
  age: '82',
  sex: 'F',
  vitals: { sbp: '78', dbp: '40' },
  safety: { ...EMPTY_SAFETY, weight: '48', cr: '400' },
};

/**
 * The sex is locked to 女, so a desk with this form has a sex that nobody typed. The test with a
 * male record needs that conflict.
 */
const OBSTETRIC = asDeskForm({
  enabled: true,
  version: '1',
  agent: 'obgyn',
  common: [{ key: 'sex', type: 'locked', value: '女' }],
  stateField: { options: [{ key: 'preg', label: '妊娠' }] },
  fields: [{ key: 'ga', type: 'weekday' }],
  sentence: { preg: '孕 {w}+{d} 周' },
  params: { sex: 'F' },
});
const obstetricDesk = (values = {}, safety = {}) => ({
  ...desk({}, safety),
  deskForm: OBSTETRIC,
  values: { ...emptyDesk(OBSTETRIC), ...values },
});

it('a question is sent unchanged if nothing is known about the patient', () => {
  // 1500 characters are more than the 1200 that joinToQuestion otherwise aims for. Without patient
  // values it returns before any cutting, so the question must come back whole.
  const q = '问'.repeat(1500);
  // toEqual ignores keys whose value is undefined, so entries such as `patient` and `safety` are
  // proved to be unset without being listed.
  expect(context({}, q)).toEqual({ prefix: '', qSend: q, withCard: false, withDesk: true });
  expect(context({ desk: desk({ age: '60' }, { weight: '70' }, false) }, q)).toEqual({
    prefix: '',
    qSend: q,
    withCard: false,
    withDesk: false,
  });
});

it('an agent gets the patient’s critical values and allergies together with the doctor’s question', () => {
  const { prefix, qSend, alerts, patient } = context({
    desk: desk({ age: '60', sex: 'M' }, { allergies: ['无已知过敏'], preg: '' }),
    card: { params: { k: '6.8', age: '30' }, flags: ['copd'] },
  });
  // The prefix has no alert, although potassium is 6.8: critical values go into `qSend` and
  // `alerts`.
  expect(prefix).toBe('本班患者：60岁，男。用药安全：无已知过敏。');
  // The anchors fix the order: patient, alerts, drug safety, the sentence that gives the question
  // priority, then the question itself.
  expect(qSend).toMatch(
    /^本班患者：60岁，男。危急值提示：.*6\.8.*【用药安全】无已知过敏。.*安全性。以上与提问不同处，以提问为准。怎么办$/,
  );
  expect(alerts).toHaveLength(1);
  // The age is on both the desk (60) and the card (30), and the desk wins. The typed strings have
  // become numbers.
  expect(patient).toEqual({ params: { k: 6.8, age: 60, sex: 'M' }, flags: ['copd'] });
});

// The questions say that the family just reported a penicillin allergy, that one is denied, and
// that the father has one. The first alone contradicts the record.
it.each([
  ['家属刚说青霉素过敏', false],
  ['否认青霉素过敏', true],
  ['父亲青霉素过敏', true],
])(
  'the recorded "no known allergies" is not sent to the agent if the question names an allergy of the patient: %s',
  (q, isSent) => {
    const safety = { ...EMPTY_SAFETY, weight: '70', allergies: ['无已知过敏'] };
    // The same facts come once from the desk and once from the ward record, because both sources
    // have to give way to the question.
    for (const part of [{ desk: desk({}, safety) }, { wardPatient: { ...FRAIL, safety } }]) {
      const { qSend, prefix, recorded } = context({ ...part, stated: readStatedFacts(q, [], []) }, q);
      expect([qSend, prefix].map(text => text.includes('无已知过敏'))).toEqual([isSent, isSent]);
      // For the first question `recorded` holds an empty list, not 青霉素: an allergy stated in a
      // question is added to `safety`, not to `recorded`. The weight is kept.
      expect(recorded).toMatchObject({ weight: 70, allergies: isSent ? ['无已知过敏'] : [] });
    }
  },
);

it('the doctor can choose not to send the typed patient values to the agent', () => {
  const card = { params: { age: '20', sex: 'M', k: '6.8', weight: '70' }, flags: ['copd'] };
  expect(context({ card, attach: false }).patient).toBeUndefined();
  expect(context({ card, attach: false, wardPatient: FRAIL })).toEqual(context({ wardPatient: FRAIL }));
});

it.each<[differing: string, Partial<ContextInputs>]>([
  ['age and sex', { desk: desk({ age: '25', sex: 'M', cr: '70', sbp: '125', dbp: '80' }, { allergies: ['磺胺'] }) }],
  ['only the age', { desk: desk({ age: '78', cr: '70' }), card: { params: { k: '6.8' }, flags: ['copd'] } }],
  ['only the sex', { desk: desk({ cr: '70' }), card: { params: { sex: 'M' }, flags: [] } }],
])('doesn’t send the recorded weight if the typed age or sex differs from the patient record: %s', (_, typed) => {
  const both = { ...typed, wardPatient: FRAIL };
  expect(resolveSubjectFacts(cardio, inputsWith(both)).contradictsRecord).toBe(true);
  // The expected result is the context of the record alone with the weight taken out: replaceAll
  // removes it from the texts `prefix` and `qSend`, and the reviver below drops `weight` keys by
  // returning undefined. Typed values, such as creatinine 70 or the allergy to 磺胺, must therefore
  // be missing completely. `withDesk` is false because the contradicting desk is left out.
  const withoutWeight = JSON.stringify({ ...context({ wardPatient: FRAIL }), withDesk: false }).replaceAll(
    '体重 48 kg；',
    '',
  );
  expect(context(both)).toEqual(JSON.parse(withoutWeight, (key, value) => (key === 'weight' ? undefined : value)));
});

const weighed = (weight: string, others: Partial<SafetyRecord> = {}) => ({ ...EMPTY_SAFETY, weight, ...others });

// The third row has numbers that separate the two ages. By the Cockcroft-Gault formula, a woman of
// 82 with 38 kg and creatinine 110 has about 21 mL/min, below the limit of 30; at the typed age of
// 28 it would be about 40. The kidney function must therefore come from the recorded age, and be
// worked out before the weight is removed.
it.each<[string, Partial<WardPatient>, string, RegExp[]]>([
  ['2', { age: '29', safety: weighed('62') }, '布洛芬 10 mg/kg', []],
  ['4', { age: '3', safety: weighed('15', { allergies: ['青霉素'] }) }, '阿莫西林 20 mg/kg', [/青霉素过敏/]],
  ['28', { age: '82', sex: 'F', safety: weighed('38', { cr: '110' }) }, '达比加群', [/CrCl <30：禁用/]],
])(
  'calculates no dose from the recorded weight if the doctor types a different age: %s years',
  (age, patient, answer, notes) => {
    const both = { wardPatient: { ...newPatient('p1'), ...patient }, desk: desk({ age }) };
    const noted = doseCheck(answer, context(both).safety).map(({ text }) => text);
    expect(noted).toEqual(notes.map(note => expect.stringMatching(note)));
    expect(context(both).safety?.weight).toBeUndefined();
  },
);

const CHILDREN = asDeskForm({
  enabled: true,
  version: '1',
  agent: 'peds',
  fields: [{ key: 'age', type: 'number+select', selKey: 'unit', selDefault: '岁' }],
  rules: { age: { inputs: ['age', 'unit'], unitDefault: '岁', toDays: { 岁: 365, 月: 30 } } },
  params: [{ name: 'age', from: 'age', ageYears: true }],
});

// A recorded age stands for a span: 1 covers 1.5岁 but not 24月, 8月+20天 is still 8 months, and 20
// months noted 21 days ago may by now be 21. The border is delicate: with the form's 30 days a
// month, 24月 is 720 days, or 1.97 years, and still must not pass as one year.
it.each<[recorded: Partial<WardPatient>, ownAges: string, otherAges: string]>([
  [{ spec: { agem: '8月' } }, '8月', '7月|9月'],
  [{ spec: { agem: '8月+20天' } }, '8月', '9月'],
  [{ spec: { agem: '2月' } }, '2月', '1月|3月'],
  [{ spec: { agem: '20月' } }, '20月', '3岁|8月|12月|23月'],
  [{ spec: { agem: '20月' }, vitalsAt: { agem: NOW - 21 * DAY } }, '20月|21月', '3岁'],
  [{ age: '1' }, '1岁|1.5岁', '24月'],
  [{ age: '2.5' }, '2.5岁|30月', '24月|4岁'],
  [{ age: '3' }, '3岁|36月', '20月|4岁'],
])(
  'uses the recorded weight of a child only if the typed age fits the record: record %j, fits %s, doesn’t fit %s',
  (recorded, ownAges, otherAges) => {
    const wardPatient = { ...newPatient('p1'), specId: 'peds', safety: weighed('11'), ...recorded };
    const withTyped = (typed: string) => {
      // The unit is the last character, so 1.5岁 becomes the number 1.5 and the unit 岁.
      const values = { ...emptyDesk(CHILDREN), age: typed.slice(0, -1), unit: typed.slice(-1) };
      return context({ wardPatient, desk: { ...desk(), deskForm: CHILDREN, values } });
    };
    // Filtering for the ages that fail, and expecting none, lets a failure message name them.
    expect(ownAges.split('|').filter(typed => withTyped(typed).safety?.weight !== 11)).toEqual([]);
    expect(otherAges.split('|').filter(typed => withTyped(typed).safety?.weight !== undefined)).toEqual([]);
    // The exact age from the patient record is sent, not the age in whole years that the doctor typed.
    expect(withTyped(ownAges.split('|')[0]!).patient?.params.age).toBe(patientAge(wardPatient, NOW));
  },
);

/**
 * The vital signs and the creatinine get the same time, `at`. Values put into `spec` get none, so
 * tests that use them add the times themselves.
 */
const onWard = (vitals: WardPatient['vitals'], at: number, cr = '') => ({
  ...newPatient('p1'),
  age: '70',
  sex: 'M' as const,
  vitals,
  safety: { ...EMPTY_SAFETY, cr },
  vitalsAt: Object.fromEntries([...Object.keys(vitals), 'cr'].map(key => [key, at])),
});
/**
 * The times sit inside `values` under `at`. The desk's safety facts have a separate `at` of their
 * own.
 */
const typedAt = (at: number, values: Record<string, string>) =>
  desk({ ...values, at: Object.fromEntries(Object.keys(values).map(key => [key, at])) });

// A pressure is replaced as a whole: a lone typed systolic 85 drops the older diastolic 80 and
// leaves no mean. A mean is worked out again unless a newer one was typed: (95 + 2 × 45) / 3 gives
// 62, and (125 + 2 × 80) / 3 gives 95. The eGFR figures agree with CKD-EPI 2021 for a man of 70:
// 91.3 at creatinine 80 and 13.2 at 400.
it.each<[string, Partial<ContextInputs>, string, Record<string, unknown>]>([
  [
    'a typed pressure that is newer than the recorded one, with its own mean',
    { wardPatient: onWard({ sbp: '130', dbp: '80' }, EARLIER), desk: typedAt(NOW, { sbp: '95', dbp: '45' }) },
    '在管患者：70岁，男。本班患者：血压 95/45。',
    { sbp: 95, dbp: 45, map: 62 },
  ],
  [
    'a recorded pressure that is newer than the typed one',
    { wardPatient: onWard({ sbp: '125', dbp: '80' }, NOW), desk: typedAt(EARLIER, { sbp: '70', dbp: '45' }) },
    '在管患者：70岁，男，血压 125/80。',
    { sbp: 125, dbp: 80, map: 95 },
  ],
  [
    'a recorded pressure that is newer than a typed mean, with a new mean',
    {
      wardPatient: onWard({ sbp: '125', dbp: '80' }, NOW),
      card: { params: { map: '53', hr: '90' }, flags: [], at: { map: EARLIER, hr: EARLIER } },
    },
    '在管患者：70岁，男，血压 125/80。',
    { sbp: 125, dbp: 80, map: 95, hr: 90 },
  ],
  [
    'a typed mean that is newer than the recorded pressure',
    {
      wardPatient: onWard({ sbp: '125', dbp: '80' }, EARLIER),
      card: { params: { map: '53', age: '70', sex: 'M' }, flags: [], at: { map: NOW, age: NOW, sex: NOW } },
    },
    '在管患者：70岁，男，血压 125/80。',
    { sbp: 125, dbp: 80, map: 53 },
  ],
  [
    'a typed systolic pressure without the older diastolic one',
    { wardPatient: onWard({ sbp: '125', dbp: '80' }, EARLIER), desk: typedAt(NOW, { sbp: '85' }) },
    '在管患者：70岁，男。本班患者：收缩压 85。',
    { sbp: 85 },
  ],
  [
    'a typed creatinine that is newer than the recorded one, although it is lower',
    { wardPatient: onWard({}, EARLIER, '400'), desk: typedAt(NOW, { cr: '80' }) },
    '在管患者：70岁，男。本班患者：肌酐 80。',
    { cr: 80, egfr: 91.3 },
  ],
  [
    'a recorded creatinine that is newer than the typed one',
    { wardPatient: onWard({}, NOW, '400'), desk: typedAt(EARLIER, { cr: '80' }) },
    '在管患者：70岁，男，肌酐 400 µmol/L。',
    { cr: 400, egfr: 13.2 },
  ],
])('a question is sent with the patient’s newest values: %s', (_, inputs, shownText, params) => {
  const { prefix, patient, safety } = context(inputs);
  // The part from 用药安全 on is cut off, so rows with a creatinine need not spell out the text about
  // kidney function.
  expect(prefix.replace(/用药安全.*/, '')).toBe(shownText);
  expect(patient?.params).toEqual({ age: 70, sex: 'M', ...params });
  expect(safety?.cr).toBe(params.cr);
});

it('a heart rate from three days ago is sent to the agent with its date, but not used to calculate scores', () => {
  const at = NOW - 3 * 24 * 3_600_000;
  // The repeats put 270 characters before the allergy. If long texts were cut at their end, the
  // allergy would be lost first.
  const plan = `${'复查，'.repeat(90)}青霉素过敏`;
  const spec = { ph: '7.18', vaso: `胺碘酮 ${'，'.repeat(50)} 60 mg/h` };
  const old = { ...onWard({ k: '6.9', plt: '2100', hr: '88' }, at), specId: 'emergency', spec, plan };
  const { prefix, patient, alerts } = context({
    wardPatient: { ...old, vitalsAt: { ...old.vitalsAt, ph: at, vaso: at } },
  });
  // After three days potassium still counts for calculations, while the heart rate and the pH do
  // not. The platelet count is missing too; the prefix shows it with a request to check it (请核对).
  expect(patient?.params).toEqual({ age: 70, sex: 'M', k: 6.9 });
  expect(alerts).toEqual([expect.stringMatching(/^\[[^\]]+\] K⁺ 6.9/)]);
  expect(prefix).toMatch(/\[[^\]]+\] 心率 88 次\/分，K⁺ 6.9 mmol\/L，PLT 2100 ×10⁹\/L（请核对）。.*\[[^\]]+\] pH 7.18/);
  for (const end of ['60 mg/h', '青霉素过敏']) expect(prefix).toContain(`${end}。`);
});

it('doesn’t mix the values of two blood samples in one calculation', () => {
  const ill = onWard({ na: '140' }, NOW);
  // Chloride and bicarbonate are six hours older than the sodium here. Mixed, they would give an
  // anion gap, 140 − 110 − 12 = 18, that belongs to neither sample.
  const [gas, drawn] = [{ cl: '110', hco3: '12' }, NOW - 6 * HOUR];
  const sent = (at: number) =>
    context({ wardPatient: { ...ill, spec: gas, vitalsAt: { ...ill.vitalsAt, cl: at, hco3: at } } }).patient?.params;
  expect(sent(NOW)).toEqual({ age: 70, sex: 'M', na: 140, cl: 110, hco3: 12 });
  expect(sent(drawn)).toEqual({ age: 70, sex: 'M', na: 140 });
});

it.each<[WardPatient['vitals'], number]>([
  [{ sbp: '79', dbp: '41' }, 30],
  [{ sbp: '79', dbp: '41' }, 37],
  [{ glu: '1.9' }, 37],
  [{ k: '6.9' }, 6 * 24],
  [{ k: '6.9' }, 8 * 24],
])(
  'an agent warns of an old critical value for as long as the list of patients shows its alert: %j from %i hours ago',
  (vitals, hours) => {
    const wardPatient = onWard(vitals, Date.now() - hours * HOUR);
    // `alerts` is left out if there are none, hence the 0. A row also passes with no alert on
    // either side: the test checks that both places agree, not where the time limits lie.
    expect(context({ wardPatient }).alerts?.length ?? 0).toBe(criticalAlerts(wardPatient).length);
  },
);

it('a calculated score is not sent to the agent if one of the patient’s values is newer than the score', () => {
  const scores = [{ name: 'eGFR', value: 93.5, unit: '' }];
  const told = (scored: number) => {
    const values = { cr: '80', scores, at: { cr: EARLIER, scores: scored } };
    // The newer value is a recorded potassium, which eGFR is not calculated from, and it is still
    // enough to hold the score back. A score with the same time as the potassium is sent.
    return context({ desk: desk(values), wardPatient: onWard({ k: '5.9' }, NOW) }).qSend.includes('93.5');
  };
  expect([told(NOW), told(EARLIER)]).toEqual([true, false]);
});

it('the dose check uses the patient’s newest creatinine', () => {
  // The desk has two places for a creatinine: 400 among the values, and the one in `part` among
  // the safety facts. Without times the higher one counts; with times the newer one does, so a
  // later 80 gives no warning.
  const metformin = (part: Partial<SafetyRecord>, at = {}) =>
    doseCheck('可用二甲双胍。', context({ desk: desk({ age: '70', sex: 'M', cr: '400', at }, part) }).safety);
  expect(metformin({ cr: '80' })).toMatchObject([{ level: 'danger' }]);
  expect(metformin({ cr: '80', at: { cr: EARLIER } }, { cr: NOW })).toMatchObject([{ level: 'danger' }]);
  expect(metformin({ cr: '80', at: { cr: NOW } }, { cr: EARLIER })).toEqual([]);
});

// 99999 is higher than 400 but not realistic, so it must be dropped before the higher value is
// chosen.
it.each([
  ['80', '400'],
  ['400', '80'],
  ['400', '99999'],
])(
  'if two creatinine values have no date, the dose check uses the higher realistic value: recorded %s, typed %s',
  (cr, onCard) => {
    const wardPatient = { ...FRAIL, safety: { ...FRAIL.safety, cr } };
    const { safety, patient } = context({ wardPatient, card: { params: { cr: onCard }, flags: [] } });
    expect([safety?.cr, patient?.params.cr]).toEqual([400, 400]);
  },
);

// 160 is twice the first value, 80, but barely above the latest recorded one, 150, so it is not
// called rising.
it.each([
  ['220', true],
  ['160', undefined],
  // The latest creatinine in the record is also 150.
  ['150', true],
])('recognises whether a patient’s creatinine is rising: recorded 80, then 150, then a typed %s', (cr, rising) => {
  const onRecord = onWard({}, EARLIER, '150');
  const wardPatient = { ...onRecord, safety: { ...onRecord.safety, crBefore: '80' } };
  // The creatinine is typed once into the form and once among the safety facts, and both ways must
  // give the same answer.
  const risen = [
    { wardPatient, desk: typedAt(NOW, { cr }) },
    { wardPatient, desk: desk({}, { cr, at: { cr: NOW } }) },
  ].map(part => context(part).safety?.rising);
  expect(risen).toEqual(risen.map(() => rising));
});

it('a patient value that was typed hours ago is sent to the agent with its time', () => {
  const [now, early] = [Date.now(), Date.now() - 9 * HOUR];
  // Age, sex and the weight below are nine hours old too, yet the expected texts give a time for
  // the creatinine alone. The pressure is fresh.
  const at = { age: early, sex: early, cr: early, sbp: now, dbp: now };
  const { qSend, prefix } = context({
    desk: desk({ age: '60', sex: 'M', cr: '80', sbp: '112', dbp: '70', at }, { weight: '60', at: { weight: early } }),
  });
  const typed = dueText(early, now);
  for (const text of [qSend, prefix]) {
    expect(text).toContain(`60岁，男，肌酐 80，血压 112/70。以上肌酐为 ${typed} 所测。`);
    expect(text).toContain(`体重 60 kg；[${typed}] 肌酐 80 µmol/L`);
  }
});

it('a question to the obstetrics agent says that the patient is a man if his record says so', () => {
  const { prefix, patient } = context({ wardPatient: { ...FRAIL, sex: 'M' }, desk: obstetricDesk() });
  expect([prefix, patient?.params.sex]).toEqual([expect.stringContaining('82岁，男'), 'M']);
});

it('raises an alert if the heart of one unborn twin beats too slowly', () => {
  const deskForm = asDeskForm({
    enabled: true,
    version: '1',
    agent: 'obgyn',
    common: [],
    stateField: { options: [{ key: 'preg', label: '妊娠' }] },
    fields: [{ key: 'fetus', options: [{ key: 'twin', label: '双胎', n: 2 }] }],
  });
  const values = { ...emptyDesk(deskForm), state: 'preg', fetus: 'twin', fhr: ['140', '70', ''] };
  // 140 raises nothing and the third rate is empty, so the single alert comes from the second one.
  expect(context({ desk: { ...desk(), deskForm, values } }).alerts).toEqual(['胎心 70 次/分（<110，胎儿心动过缓）']);
});

const onForm = (specId: string, spec: WardPatient['spec'], others: Partial<WardPatient> = {}) => ({
  wardPatient: { ...newPatient('p1'), specId, spec, ...others },
});

// A birth ends a pregnancy, even one in the safety record. But 前次产后出血史 in `dx` tells of an earlier
// birth and must not cancel the 34+1 weeks, whereas 产后出血 as `dxType` does end the pregnancy. 未分娩
// means not yet delivered, so it is no birth, and without weeks it is no sign of pregnancy either.
it.each<[drug: string, situation: string, Partial<ContextInputs>, warns: boolean]>([
  ['华法林', 'a typed pregnancy', { desk: obstetricDesk({ state: 'preg' }) }, true],
  [
    '缬沙坦',
    'a typed pregnancy, not yet recorded',
    { desk: obstetricDesk({ state: 'preg' }), wardPatient: { ...newPatient('p1'), sex: 'F' } },
    true,
  ],
  ['缬沙坦', 'a birth typed at the agent', { desk: obstetricDesk({ state: 'post' }) }, false],
  ['缬沙坦', 'recorded weeks of pregnancy', onForm('obgyn', { ga: '32+3' }), true],
  ['缬沙坦', 'recorded weeks of pregnancy and a birth', onForm('obgyn', { ga: '39', delivery: '剖宫产' }), false],
  ['缬沙坦', 'neither weeks of pregnancy nor a birth', onForm('obgyn', { delivery: '未分娩' }), false],
  [
    '依那普利',
    'weeks of pregnancy and an earlier birth',
    onForm('obgyn', { ga: '34+1' }, { dx: '前次产后出血史' }),
    true,
  ],
  ['依那普利', 'an illness that occurs after a birth', onForm('obgyn', { ga: '39' }, { dxType: '产后出血' }), false],
  ['依那普利', 'an illness that occurs in pregnancy', onForm('obgyn', {}, { dxType: '妊娠期高血压/子痫前期' }), true],
  [
    '依那普利',
    'a pregnancy in the safety record',
    onForm('surgery', {}, { safety: { ...EMPTY_SAFETY, preg: 'preg' } }),
    true,
  ],
  [
    '依那普利',
    'a birth after the pregnancy in the safety record',
    onForm('obgyn', { delivery: '剖宫产' }, { safety: { ...EMPTY_SAFETY, preg: 'preg' } }),
    false,
  ],
  ['依那普利', 'a pregnancy selected at the agent', { card: { params: {}, flags: ['pregnant'] } }, true],
  ['依那普利', 'a pregnancy in the diagnosis', onForm('gensurg', {}, { dx: '孕28周，急性阑尾炎' }), true],
  ['二甲双胍', 'CRRT', onForm('nephro', { rrt: 'CRRT' }), true],
  ['二甲双胍', 'a dialysis in the diagnosis', onForm('general', {}, { dx: '规律血透' }), true],
  ['二甲双胍', 'no dialysis', onForm('nephro', { rrt: '无' }), false],
  ['二甲双胍', 'CRRT from a form that is no longer the patient’s', onForm('general', { rrt: 'CRRT' }), false],
  ['利伐沙班', 'Child-Pugh C', onForm('gi', { child: 'C' }), true],
])('warns of a drug only if it is forbidden for the patient: %s, %s', (drug, _, inputs, warns) => {
  expect(doseCheck(`可用${drug}。`, context(inputs).safety).length > 0).toBe(warns);
});

it('warns of a drug that is forbidden for children, even if only the age is known', () => {
  // Nothing but the age is known, and doseCheck gets it through `person`, its third argument.
  const { safety, person } = context({ desk: desk({ age: '4' }) });
  expect(doseCheck('可待因 5 mg', safety, person)).toMatchObject([{ level: 'danger' }]);
});

it('the agent gets no calculated kidney function for a patient on dialysis, because the result would be wrong', () => {
  const wardPatient = { ...FRAIL, specId: 'nephro', spec: { rrt: 'CRRT' } };
  // A new `safety` object is set on a copy, so FRAIL stays unchanged for other tests. With
  // creatinine 60, Cockcroft-Gault would give about 48 mL/min, above the dabigatran limit of 30,
  // so the warning cannot rest on a calculated clearance.
  wardPatient.safety = { ...FRAIL.safety, cr: '60', renal: 'aki' };
  const { qSend, safety } = context({ wardPatient });
  expect(qSend).not.toMatch(/eGFR|CrCl/);
  expect(doseCheck('可用达比加群。', safety)).toMatchObject([{ level: 'danger' }]);
});

it('a heart rate that is high only for an adult raises no alert for a baby', () => {
  // 快满月 (nearly a month old) has no number to read an age from, and the adult limits must still
  // not be used.
  const { wardPatient } = onForm('peds', { agem: '快满月' });
  expect(context({ wardPatient: { ...wardPatient, vitals: { hr: '160', rr: '45' } } }).alerts).toBeUndefined();
});

it('the children’s agent treats a patient of unknown age as a child', () => {
  const card = { params: { hr: '150', rr: '36' }, flags: [] };
  const { alerts, patient, qSend, person } = buildAskContext(getAgent('peds')!, '怎么办', inputsWith({ card }));
  // The assumed age of 1 goes into `person`, which alerts and dose checks use. It stays out of
  // `patient` and the sent text, where a guess would look like a fact.
  expect([alerts, patient?.params, qSend, person]).toEqual([undefined, { hr: 150, rr: 36 }, '怎么办', { age: 1 }]);
  expect(context({ card }).alerts).toHaveLength(2);
  // No patient data is given here, so the two agents can differ just through the age that the
  // context assumes for a child.
  const noted = (agentId: string) => {
    const turn = newTurn(1, '止咳', buildAskContext(getAgent(agentId)!, '止咳', inputsWith({})));
    return doseNotesOf({ ...turn, a: '可待因 10 mg 口服。' }).length;
  };
  expect([noted('peds'), noted('resp')]).toEqual([1, 0]);
});

it('treats a patient as pregnant if the doctor has typed the weeks of pregnancy', () => {
  const card = { params: { ga: '33+2', sbp: '170' }, flags: [] };
  const { alerts, patient, safety } = buildAskContext(getAgent('obgyn')!, '怎么办', inputsWith({ card }));
  // 33+2 is 33 weeks and 2 days: 33 + 2/7, rounded to 33.2857.
  expect(patient?.params).toEqual({ ga: 33.2857, sbp: 170 });
  expect([alerts?.length, safety?.preg]).toEqual([1, 'preg']);
});

it('a question is sent with an alert if the recorded heart rate of an unborn baby is too low', () => {
  const { qSend } = context(onForm('obgyn', { ga: '34', fhr: '70' }));
  expect(qSend).toContain('危急值提示：胎心 70 次/分（<110，胎儿心动过缓）');
});

it('if a question is too long, its middle part is left out', () => {
  const filled = { desk: desk({ age: '60' }) };
  // The question has 100 × 15 + 8 = 1508 characters. Its last 200 begin with "6.81，", a number
  // without its name; joinToQuestion strips that, so the kept end begins with 心率 120.
  const { qSend, unsent, omitted, prefix } = context(filled, `${'血钾 6.81，心率 120。'.repeat(100)}下一步怎么处理？`);
  expect(qSend).toMatch(/[，。]…(血钾 6\.81，)?心率 120。.*下一步怎么处理？$/);
  const sentence = '以上与提问不同处，以提问为准。';
  // No character may go missing uncounted: the sent and unsent ones add up to the context, the
  // 1500 + 8 of the question, and 1 for the "…".
  expect([qSend.length <= 1200, qSend.length + unsent!]).toEqual([true, (prefix + sentence).length + 1500 + 8 + 1]);
  expect(omitted).toMatch(/^(血钾 6|心率 1).*…/);
  // A workflow question is put on a new line after the context, while other questions follow it
  // directly.
  expect(context(filled, '【工作流·甲】').qSend).toBe(`${prefix}${sentence}\n【工作流·甲】`);
});
