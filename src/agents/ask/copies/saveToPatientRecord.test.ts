/*
 * Checks which values typed at an agent are copied into a ward patient's record, and that the
 * record and the agent's context then agree. Each test adds a patient to the shared workbench,
 * builds the inputs from that stored patient and saves them. Time decides most outcomes: a value
 * is copied only if it was typed later than the record's own value, so the clock is fixed and the
 * stored values are one hour old. Inputs must be built again after a save, because they carry the
 * patient as read at that moment.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildAskContext } from '#/agents/ask/context/askContext';
import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import { subjectPerson } from '#/agents/ask/context/subjectFacts';
import { emptyDesk } from '#/agents/desk/deskModel';
import { asDeskForm } from '#/agents/deskForm/deskForm';
import { EMPTY_SAFETY, emptySafety } from '#/bedside/safety/safetyRecord';
import { EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { getAgent } from '#/core/agents/registry/registry';
import { DAY, HOUR } from '#/core/time/durations';
import { operations, storedPatient, workbench } from '#/workbench/document/workbench';
import type { WardPatient } from '#/workbench/patients/patient';
import { criticalAlerts } from '#/workbench/patients/patientAlerts';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { saveToPatientRecord } from './saveToPatientRecord';

const agent = getAgent('cardio')!;
const NOW = new Date(2026, 11, 27, 14, 0).getTime();

// Only Date is faked; real timers go on running, so asynchronous code isn't held up.
beforeEach(() => void vi.useFakeTimers({ now: NOW, toFake: ['Date'] }));
afterEach(() => void vi.useRealTimers());

const patient = (id: string) => storedPatient(id)!;
/**
 * The texts of the events logged for one patient; an empty list shows that nothing was recorded.
 */
const entries = (id: string) => workbench.document.get().events.flatMap(({ pid, text }) => (pid === id ? text : []));

/**
 * Adds a man of 82 years and 70 kg with a creatinine of 81. The given fields replace whole parts:
 * a test that passes `vitalsAt` loses the default times of the blood pressure, too.
 */
function add(fields: Partial<WardPatient> = {}) {
  const vitals = { sbp: '127', dbp: '77' };
  const vitalsAt = { sbp: NOW - HOUR, dbp: NOW - HOUR, cr: NOW - HOUR };
  const safety = { ...emptySafety(), weight: '70', cr: '81' };
  return operations.addPatient({ alias: '12床', age: '82', sex: 'M', vitals, vitalsAt, safety, ...fields });
}

/**
 * Gives each value the same typing time under `at`, where the desk's values keep their times.
 */
const typed = (values: object, time = NOW) => ({
  ...values,
  at: Object.fromEntries(Object.keys(values).map(key => [key, time])),
});

/**
 * Card values count as typed at the current fake time, whereas desk values bring their own times
 * from `typed`. Without those, a desk value would have time 0 and never be newer than the record.
 */
const contextInputs = (id: string, desk: object = {}, card: Record<string, string> = {}): ContextInputs => ({
  profile: agent.defaults,
  desk: { ready: true, deskForm: null, values: { ...emptyDesk(null), ...desk }, onset: '', safety: EMPTY_SAFETY },
  card: { ...EMPTY_CARD, params: card, at: Object.fromEntries(Object.keys(card).map(key => [key, Date.now()])) },
  attach: true,
  wardPatient: patient(id),
});

test('a blood pressure that the doctor has deleted from the patient record does not come back by itself', () => {
  const id = add();
  const desk = typed({ sbp: '79', dbp: '41' });
  expect(saveToPatientRecord(agent, contextInputs(id, desk))).toBe('已记入 12床：血压 79/41');
  expect(criticalAlerts(patient(id)).map(({ key }) => key)).toContain('sbp');
  expect(entries(id)).toEqual(['BP 79/41']);
  // The first save stored the typing time, and the comparison is strict, so the same values with
  // the same time aren't copied again.
  expect(saveToPatientRecord(agent, contextInputs(id, desk))).toBe('');
  expect(buildAskContext(agent, '怎么处理', contextInputs(id, desk)).qSend.match(/79\/41/g)).toHaveLength(1);

  // Deletes the values but passes no times. The old typing still isn't later than the time kept in
  // the record, so it stays out; 1 ms more is enough for the new pressure below.
  void operations.updatePatient(id, { vitals: {} });
  expect(saveToPatientRecord(agent, contextInputs(id, desk))).toBe('');
  expect(buildAskContext(agent, '怎么处理', contextInputs(id, desk)).qSend).not.toContain('79');
  expect(saveToPatientRecord(agent, contextInputs(id, typed({ sbp: '82', dbp: '44' }, NOW + 1)))).toContain('82/44');
});

// One save is spread over three parts of the record: potassium goes to the vitals, creatinine to
// the safety data and pH to the specialty fields. The height is left out of the message, and the
// former creatinine of 81 is kept as `crBefore`.
test('values that the doctor types into an agent’s form are saved in the right fields of the patient record', () => {
  const id = add();
  const message = saveToPatientRecord(agent, contextInputs(id, {}, { ph: '7.15', cr: '420', k: '6.9', height: '170' }));
  expect(message).toBe('已记入 12床：K⁺ 6.9 mmol/L，肌酐 420 µmol/L，pH 7.15');
  expect(patient(id)).toMatchObject({
    spec: { ph: '7.15' },
    vitals: { k: '6.9' },
    safety: { cr: '420', crBefore: '81' },
  });
});

// The first 180 follows 81 and counts as rising, the repeated 180 doesn't, and 290 does again. In
// the second case the record also has a specialty creatinine timed at NOW, so the extra
// millisecond makes even the first typing later than it.
test.each<Partial<WardPatient>>([{}, { spec: { scr: '81→180' }, vitalsAt: { cr: NOW - HOUR, scr: NOW } }])(
  'a creatinine that is the same on the next day doesn’t count as rising: %j',
  fields => {
    const id = add(fields);
    const risings = ['180', '180', '180', '290'].map((cr, day) => {
      vi.setSystemTime(NOW + day * DAY + 1);
      const asked = contextInputs(id, {}, { cr });
      saveToPatientRecord(agent, asked);
      const { rising = false } = patientPerson(patient(id));
      // `asked` was built before the save, so the agent must reach the same verdict from the old
      // record and the typed value as the record does after the copy.
      expect(subjectPerson(agent, resolveSubjectFacts(agent, asked)).rising ?? false).toBe(rising);
      return rising;
    });
    expect(risings).toEqual([true, false, false, true]);
  },
);

test('if the doctor types a slow fetal heart rate into an agent’s form, the patient record shows an alert', () => {
  // Only a single fetus is offered, since a heart rate is copied only if there is exactly one.
  const fetus = { key: 'fetus', type: 'fetus', options: [{ key: 'single', label: '单胎', n: 1 }] };
  const deskForm = asDeskForm({
    ...{ enabled: true, version: '1', agent: 'obgyn', common: [], fields: [fetus], sentence: { preg: '孕 {w} 周' } },
    ...{ stateField: { options: [{ key: 'preg', label: '妊娠' }] }, params: {} },
  });
  const id = add({ age: '30', sex: 'F', specId: 'obgyn', spec: { ga: '34' } });
  const at = { fhr: NOW };
  const values = { ...emptyDesk(deskForm), state: 'preg', fetus: 'single', fhr: ['90', '', ''], at };
  // Reads the patient anew on each call, so that the second round sees the heart rate saved by the
  // first.
  const asked = () => {
    const { desk, ...others } = contextInputs(id);
    return { ...others, desk: { ...desk, deskForm, values } };
  };
  expect(saveToPatientRecord(agent, asked())).toBe('已记入 12床：胎心 90 次/分');
  expect(criticalAlerts(patient(id)).map(({ key }) => key)).toEqual(['fhr']);
  // The second save copies nothing, and the alert appears once although the rate is now both on
  // the desk and in the record.
  expect([saveToPatientRecord(agent, asked()), buildAskContext(agent, '', asked()).alerts]).toEqual([
    '',
    [expect.stringMatching(/^胎心 90/)],
  ]);
});

// The record's pressure is one hour old, so one typed two hours ago loses. A contradiction in age,
// sex or weight (55 against 70 kg is 21% less) rejects all values at once, whereas 69 for
// potassium fails only its own plausible bounds.
test.each<[string, object, Record<string, string>]>([
  ['an older value', typed({ sbp: '79', dbp: '41' }, NOW - 2 * HOUR), {}],
  ['the pressure of somebody of another age', typed({ age: '30', sbp: '79', dbp: '41' }), {}],
  ['the pressure of a woman', typed({ sex: 'F', sbp: '79', dbp: '41' }), {}],
  ['the pressure of somebody who weighs a fifth less', typed({ sbp: '79', dbp: '41' }), { weight: '55' }],
  ['a potassium without its decimal point', {}, { k: '69' }],
])('values that are old, wrong or about another person are not saved to the patient record: %s', (_, desk, card) => {
  const id = add();
  expect([saveToPatientRecord(agent, contextInputs(id, desk, card)), entries(id)]).toEqual(['', []]);
});
