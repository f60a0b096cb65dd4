import { expect, test } from 'vitest';
import { brokenOff } from '#/agents/ask/turnSteps';
import type { AgentTurn } from '#/agents/ask/turns';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { StreamError } from '#/core/agents/client/ndjsonPost';
import { HOUR } from '#/core/time/durations';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { liveResult } from '#/tools/form/calculation';
import { EMPTY_FORM, withLinkValues, withValue } from '#/tools/form/formState';
import type { CalcSuccess } from '#/tools/types';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { personOf } from '#/workbench/patients/patientSafety';
import { measuredInForm, stillReassures } from '#/workbench/scores/measured';
import { patientResult } from '#/workbench/scores/patientResult';
import { kidneysInLink } from '#/workbench/scores/prefillFor';
import { toolPrefill } from '#/workbench/scores/toolPrefill';
import { type Asked, resultLink, valuesFor, withEarlier } from './calculatorLinks';

const NOW = Date.now();
const VALUES = { age: 60, sex: 'M', weight: 60, cr: 420 };
const FILLED = { age: '60', sex: 'M', weight: '60', scr: '420', scrUnit: 'umol' };
const turn = (fields: Partial<AgentTurn>) =>
  ({ id: NOW - HOUR, q: '', a: '', tools: null, params: VALUES, ...fields }) as AgentTurn;
const patient = (hoursAgo: number, id = 'p'): WardPatient => ({
  ...newPatient(id),
  safety: { ...EMPTY_SAFETY, cr: '90' },
  vitalsAt: { cr: NOW - hoursAgo * HOUR, note: NOW },
});

test.each<[string, AgentTurn, WardPatient | null, object]>([
  ['the current patient’s own', turn({ pid: 'p' }), patient(5), FILLED],
  ['nobody’s on the ward', turn({}), null, FILLED],
  ['another patient’s', turn({ pid: 'p' }), patient(5, 'q'), { ...FILLED, ofAnother: true }],
  ['another’s of hours ago', turn({ id: NOW - 3 * HOUR }), patient(5), { ofAnother: true }],
  ['older than two hours', turn({ pid: 'p', id: NOW - 3 * HOUR }), patient(5), {}],
  ['somebody’s of hours ago', turn({ id: NOW - 3 * HOUR, person: { maternity: 'preg' } }), null, {}],
  ['nobody’s, beside a question about a tool', turn({ topic: true, params: {} }), patient(0.5), {}],
  ['an article’s, with nobody current', turn({ topic: true }), null, FILLED],
  ['older than the record’s creatinine', turn({ pid: 'p' }), patient(0.5), { ...FILLED, scr: '90' }],
  ['of a creatinine that has risen', turn({ pid: 'p', person: { rising: true } }), patient(5), { rising: true }],
  ['not the question’s', turn({ q: '肌酐 180 呢' }), null, { age: '60', sex: 'M', weight: '60' }],
  ['in pregnancy', turn({ person: { maternity: 'preg' } }), null, { maternity: 'preg' }],
])('values that are %s open a calculator with them only if they hold', (_, answered, active, opened) => {
  expect(JSON.parse(valuesFor('crcl', answered, active))).toEqual(opened);
});

test('a result leads to its calculator with its values, unless these mislead or are another’s', () => {
  const link = (answered: AgentTurn, key = 'crcl') =>
    decodeURIComponent(resultLink({ key, href: `/linchuang/${key}?v={"age":"70"}` }, answered, patient(5)));
  expect(link(turn({ pid: 'p' }))).toBe('/linchuang/crcl?v={"age":"70"}');
  expect(link(turn({}))).toBe('/linchuang/crcl?v={"age":"70","ofAnother":true}');
  const rising = turn({ pid: 'p', person: { rising: true } });
  expect(valuesFor('renal_adjust', rising, patient(5))).toBe('{"rising":true}');
  expect([link(rising), link(rising, 'news2')]).toEqual([
    '/linchuang/crcl?v={"rising":true}',
    '/linchuang/news2?v={"age":"70"}',
  ]);
});

test('the kidneys are those of the answer’s creatinine, not of the record’s', () => {
  const opened = (key: string, cr: number, hoursAgo = 1) =>
    JSON.parse(valuesFor(key, turn({ pid: 'p', id: NOW - hoursAgo * HOUR, params: { ...VALUES, cr } }), patient(5)));
  expect(opened('t2dm_path', 420)).toMatchObject({ egfr: '13' });
  // A table without a field for it would mark the row of the record's.
  expect([420, 110].map(cr => opened('renal_adjust', cr))).toEqual([{ rising: true }, {}]);
  expect([4, 6].map(hoursAgo => opened('renal_adjust', 420, hoursAgo))).toEqual([{ rising: true }, {}]);
});

/** Asked ten minutes or hours before the answer that is tapped, with what the service read there. */
test.each<[earlier: string, read: object, hoursAgo: number, key: string, opened: object]>([
  ['今天肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 0.2, 'crcl', FILLED],
  ['今天肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 0.2, 'renal_adjust', { rising: true }],
  ['今天肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 3, 'crcl', { age: '60', sex: 'M', weight: '60' }],
  ['今天肌酐 420，依诺肝素怎么减量？', { cr: 420 }, 3, 'renal_adjust', { rising: true }],
  ['肌酐 92 血小板 210，左氧怎么给？', { cr: 92 }, 0.2, 'renal_adjust', {}],
  ['男 60 岁，60 kg，万古霉素怎么给？', {}, 0.2, 'crcl', { ...FILLED, scr: '90' }],
  ['60岁男，肺炎，万古霉素怎么给？', { age: 60 }, 3, 'crcl', { ...FILLED, scr: '90' }],
  ['肌酐 90，60 kg，万古霉素怎么给？', {}, 3, 'crcl', { ...FILLED, scr: '90' }],
  ['60岁男，肺炎，万古霉素怎么给？', { age: 60 }, 0.2, 'vanco_dose', { weight: '60', crcl: '65' }],
  ['60岁男，肌酐 420，万古霉素怎么给？', { age: 60, cr: 420 }, 0.2, 'vanco_dose', { weight: '60' }],
  ['血压 76/40，怎么升压？', { sbp: 76, dbp: 40 }, 0.2, 'qsofa', { rr: '0', sbp: '1', ms: '0' }],
  ['血压 76/40，怎么升压？', {}, 0.2, 'qsofa', {}],
  ['抗生素怎么选？', {}, 0.2, 'qsofa', { rr: '0', sbp: '0', ms: '0' }],
])('after “%s”, read as %j %d hours ago, %s opens with nothing older', (q, params, hoursAgo, key, opened) => {
  const asked = turn({ pid: 'p', params: KNOWN });
  const before = { ...asked, id: asked.id - hoursAgo * HOUR, q, tools: { params } as AgentTurn['tools'] };
  const followed = withEarlier(asked, [before, asked]);
  expect(JSON.parse(valuesFor(key, followed, patient(5)))).toEqual(opened);
  // What was typed into the record between the two questions is newer than the first one's.
  expect(JSON.parse(valuesFor('crcl', followed, patient(1.1)))).toEqual({ ...FILLED, scr: '90' });
});

const SIGNS = { rr: 16, spo2: 97, sbp: 125, hr: 80, temp: 36.8, gcs: 15 };
const KNOWN = { ...VALUES, ...SIGNS, cr: 90, crcl: 65 };
const READ = { tools: { params: { sbp: 76 } } };

test.each<[since: string, turns: Partial<AgentTurn>[], key: string, opened: object]>([
  ['the service read “掉到 76 了”', [READ], 'shock_index', { hr: '80', sbp: '76' }],
  ['it did so one question ago', [READ, {}], 'shock_index', { hr: '80', sbp: '76' }],
  ['it was typed at the agent', [{ params: { ...KNOWN, sbp: 76 } }], 'shock_index', { hr: '80', sbp: '76' }],
  ['an old question was asked again', [{ again: true }], 'shock_index', { hr: '80', sbp: '118' }],
  ['only a weight was typed', [{ params: { ...KNOWN, weight: 70, crcl: 76 } }], 'vanco_dose', { weight: '70' }],
])('after “血压 118/70，肌酐 420” a calculator opens with the newest value: %s', (_, since, key, opened) => {
  const first = { q: '血压 118/70，肌酐 420', tools: { params: { sbp: 118, dbp: 70, cr: 420 } } };
  const turns = [first, ...since].map((one, n) => turn({ pid: 'p', id: NOW - HOUR + n, params: KNOWN, ...one }));
  expect(JSON.parse(valuesFor(key, withEarlier(turns.at(-1)!, turns), newPatient('p')))).toEqual(opened);
});

const RISEN = { q: '今天肌酐 420，依诺肝素怎么减量？', tools: { params: { cr: 420 } } };
const WRONG = { ...RISEN, pid: 'p', done: true };
const STOPPED = brokenOff(
  turn({ ...WRONG, a: '依诺肝素', params: { ...VALUES, cr: 60 } }),
  new StreamError('', 'stopped', true),
);

/** Behind questions of the last hour, with 60 on record or at the desk. */
test.each<[string, before: Partial<AgentTurn>[], asked: Partial<AgentTurn>, scr: string]>([
  ['told of the same one off the ward', [RISEN], {}, '420'],
  ['told of the one before at the desk', [RISEN], { deskClearedAt: NOW - 1 }, '60'],
  ['stopped, and asked again for another', [STOPPED, { ...RISEN, a: '…' }], { pid: 'p' }, '60'],
  ['stopped, and asked again for another offline', [STOPPED, { ...RISEN, a: '…', mode: 'local' }], { pid: 'p' }, '60'],
  ['stopped before its first word, and asked again for another', [WRONG, { ...RISEN, a: '…' }], { pid: 'p' }, '60'],
  ['stopped, and followed by another question', [WRONG, { q: '能喝水吗', a: '…' }], { pid: 'p' }, '420'],
])('a creatinine that was %s', (_, before, asked, scr) => {
  const turns = [...before, { q: '万古霉素呢？', ...asked }].map((one, n) =>
    turn({ params: { ...VALUES, cr: 60 }, ...one, id: NOW - HOUR + n }),
  );
  const active = asked.pid ? newPatient(asked.pid) : null;
  expect(JSON.parse(valuesFor('crcl', withEarlier(turns.at(-1)!, turns), active))).toEqual({ ...FILLED, scr });
});

const OTHER = { q: 'CrCl 25，依诺肝素怎么减量？', otherDose: true };
const OWN_ROW = 'CrCl ≥30（本患者 CrCl 65）';

/** The record's creatinine is five hours old. */
test.each<[string, Partial<Asked>, rows: string[]]>([
  ['as recorded', {}, [OWN_ROW]],
  ['that the question names otherwise', OTHER, []],
  ['that it named otherwise hours ago', { ...OTHER, id: NOW - 4 * HOUR }, []],
  ['that one before it names otherwise', { otherDose: true, earlier: [turn({ ...OTHER, id: NOW - 4 * HOUR })] }, []],
  ['typed since', { ...OTHER, id: NOW - 6 * HOUR }, [OWN_ROW]],
  ['typed in between', { otherDose: true, earlier: [turn({ ...OTHER, id: NOW - 6 * HOUR })] }, [OWN_ROW]],
])('a table of doses marks the row of the patient’s kidneys %s: %j %j', (_, asked, rows) => {
  const ill: WardPatient = { ...patient(5), age: '60', sex: 'M' };
  Object.assign(ill.safety, { weight: '60', allergyOther: '依诺肝素' });
  const v = valuesFor('renal_adjust', { ...turn({ pid: 'p', params: { ...VALUES, cr: 90 } }), ...asked }, ill);
  const [tool, values] = [getClinicalTool('renal_adjust')!, { drug: 'enoxaparin' }];
  const computed = liveResult(tool, values) as CalcSuccess;
  const person = { ...personOf(ill), ...kidneysInLink(v) };
  const { lines } = patientResult(tool, values, computed, ill, person, { at: NOW, ofLaboratory: false });
  expect(lines.filter(({ warn }) => warn).map(({ k }) => k)).toEqual(['注意', ...rows]);
});

/** Yesterday's GCS is none; a pressure of 125 on record is five hours old. */
test.each<[string, AgentTurn['params'], object]>([
  ['qsofa', { rr: 34, sbp: 76, dbp: 40 }, { rr: '1', sbp: '1' }],
  ['qsofa', { rr: 34, sbp: 125 }, {}],
  ['news2', { rr: 34, sbp: 76, spo2: 97, hr: 80, temp: 36.8 }, {}],
])('without a GCS %s opens with %j as %j', (key, params, opened) => {
  const vitalsAt = { sbp: NOW - 5 * HOUR, gcs: NOW - 25 * HOUR };
  const ill = { ...newPatient('p'), vitals: { sbp: '125', gcs: '15' }, vitalsAt };
  expect(JSON.parse(valuesFor(key, turn({ pid: 'p', params }), ill))).toEqual(opened);
});

const TOLD = { ...SIGNS, rr: 36, spo2: 86, fio2: 60 };

/** Hours after the morning's round a question tells two signs, and the record has a new temperature since. */
test.each<[string, object, object]>([
  ['rox', { spo2: '86', fio2: '60', rr: '36' }, { spo2: '86', fio2: '60', rr: '36' }],
  [
    'news2',
    { rr: '3b', spo2: '3', o2: '2', sbp: '0', hr: '0', con: '0', temp: '2' },
    { rr: '3b', spo2: '3', o2: '2', temp: '0' },
  ],
  ['qsofa', { rr: '1', sbp: '0', ms: '0' }, { rr: '1', sbp: '0', ms: '0' }],
])('%s opens with what the question told, and says how old the rest is', (key, forPatient, forNobody) => {
  const morning = NOW - 5 * HOUR;
  const ill: WardPatient = {
    ...newPatient('p'),
    vitals: {
      ...Object.fromEntries(Object.entries(SIGNS).map(([sign, value]) => [sign, String(value)])),
      temp: '39.2',
    },
    spec: { fio2: '60' },
    vitalsAt: { ...Object.fromEntries(Object.keys(TOLD).map(sign => [sign, morning])), temp: NOW },
  };
  const opened = (answered: AgentTurn, active: WardPatient | null) =>
    decodeURIComponent(resultLink({ key, href: `/linchuang/${key}` }, answered, active)).split('?v=')[1]!;
  const v = opened(turn({ pid: 'p', params: TOLD }), ill);
  expect(JSON.parse(v)).toEqual(forPatient);
  expect(JSON.parse(opened(turn({ params: TOLD }), null))).toMatchObject(forNobody);
  const form = withLinkValues(EMPTY_FORM, getClinicalTool(key)!, v, toolPrefill(key, ill));
  expect(measuredInForm(key, ill, form).at).toBe(morning);
  expect(stillReassures(measuredInForm(key, ill, withValue(form, 'o2', '0')))).toBe(false);
});

test.each([
  ['神志清，未吸氧', [], { o2: '0', con: '0' }],
  ['神志不清，鼻导管吸氧 3L', [], {}],
  ['', ['altered', 'niv'], {}],
])('%s %j: NEWS2 leaves open what a question or a card tells without a number', (q, flags, told) => {
  const asked = turn({ pid: 'p', q, params: SIGNS, tools: { flags } });
  const { o2, con } = JSON.parse(valuesFor('news2', asked, newPatient('p')));
  expect({ o2, con }).toEqual(told);
});
