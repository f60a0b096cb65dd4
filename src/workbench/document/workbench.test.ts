/*
 * Runs the store of patients, cases and projects against fakes of the phone's storage, network and
 * notifications. A typical test builds its own store with `started`, changes it through the
 * operations, then compares `doc()`, the texts in `memory` or the posted `reminders()` with what
 * it expects. Tests of damaged or older data call `reviveWb` directly and need no store. The
 * search test is the exception that uses the shared `workbench`, because the names to hide are
 * read from that instance.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { searchSyndromeTerms } from '#/clinical/syndrome/syndromeMatching';
import { agentApi } from '#/core/agents/client/agentApi';
import { getAgent } from '#/core/agents/registry/registry';
import { api } from '#/core/server/api';
import { notifications } from '#/platform/notifications';
import { setPresence } from '#/platform/testing/foreground';
import { network } from '#/platform/testing/http';
import { tray } from '#/platform/testing/notifications';
import { memory } from '#/platform/testing/storage';
import { newPatient } from '#/workbench/patients/patient';
import { reviveWb } from './reviveWb';
import { isUntouched } from './untouched';
import { createWorkbench, workbench } from './workbench';
import { currentPatient, EMPTY_WB } from './workbenchDoc';

/**
 * Has to equal the key in `createWorkbench`, because tests put stored text under it and leave it
 * out when they list other keys.
 */
const KEY = 'qv.workbench.v1';
/**
 * One hour ahead of the moment the tests are loaded, far enough in the future for a reminder to be
 * scheduled.
 */
const LATER = Date.now() + 3_600_000;

/**
 * Loads a fresh store from the fake storage, so a second call within a test acts like a restart of
 * the app. `doc` is a getter: call it again after each change to see the present document.
 */
async function started() {
  const bench = createWorkbench();
  await bench.load();
  return { ...bench, ...bench.operations, doc: bench.document.get };
}

const reminders = () => [...tray.posted.values()];

// Storage and tray are shared by the tests, so they are emptied here. The patients held in memory
// by the shared `workbench` stay.
beforeEach(() => {
  memory.clear();
  tray.reset();
});

test.each<[string, (q: string) => Promise<unknown>]>([
  ['the whole site', api.search],
  ["an agent's library", q => agentApi(getAgent('cardio')!).search({ q })],
  ["the library of an agent that shares another agent's server", q => agentApi(getAgent('gi')!).search({ q })],
  ['the syndrome terms', searchSyndromeTerms],
])('names of ward patients are removed from a search before it is sent: search of %s', async (_, search) => {
  // The argument of `newPatient` is the id, so the alias is set separately. Each alias is a bed
  // number followed by a name, while the search below contains the name alone.
  const patients = ['12床王建国', '15床李梅'].map(alias => ({ ...newPatient(alias), alias }));
  await workbench.document.change(doc => ({ ...doc, patients }));
  // Forgets earlier requests, so that `requests[0]` below is the one sent by this search.
  network.reset();
  // Only the request that was sent matters here, so a failed answer is ignored.
  await search('王建国 李梅 冠状动脉').catch(() => {});
  // The base address merely lets a relative URL be parsed. Each name is replaced separately, and
  // the medical term next to them has to arrive unchanged.
  expect(new URL(network.requests[0]!.url, 'http://x').searchParams.get('q')).toBe('〔已隐去〕 〔已隐去〕 冠状动脉');
});

test("adding an allergy does not change the time at which the patient's creatinine was entered", async () => {
  const { addPatient, setSafety, doc } = await started();
  const id = addPatient();
  const { safety } = newPatient('');
  const times = () => doc().patients[0]!.vitalsAt;
  await setSafety(id, { ...safety, cr: '400' });
  const { cr } = times();
  // Saves the whole safety form again with the same creatinine, as a form does when only another
  // field was edited.
  await setSafety(id, { ...safety, cr: '400', allergies: ['青霉素'] });
  // `toEqual` also rules out additional keys: the creatinine keeps its first time, and the allergy
  // list gets no entry in `vitalsAt`.
  expect([cr, times()]).toEqual([expect.any(Number), { cr }]);
});

test('removing a patient deletes all data about this patient, but no data about other patients', async () => {
  const { addPatient, addTask, logEvent, removePatient, doc } = await started();
  const [id, neighbour] = [addPatient(), addPatient()];
  for (const pid of [id, neighbour]) {
    await addTask(pid, '复查血钾', LATER);
    await logEvent({ pid, kind: 'note', title: '病情记录', text: '胸痛缓解' });
  }
  // These two keys must survive: one names no patient, the other names an id that merely begins
  // with the removed id. Deleting by a plain prefix would wrongly catch the second.
  const others = ['qv-shift-neuro', `qv-shift-neuro@${id}0`];
  // The removed patient's id can end a key or be followed by a dot and more text, and both forms
  // have to be found.
  for (const key of [`qv-shift-neuro@${id}`, `qv.agent.cardio@${id}.card.v1`, ...others]) memory.texts.set(key, '{}');
  await removePatient(id);
  expect([...memory.texts.keys()].filter(key => key !== KEY)).toEqual(others);
  expect([doc().tasks, doc().events].map(left => left.map(({ pid }) => pid))).toEqual([[neighbour], [neighbour]]);
  expect(reminders()).toMatchObject([{ data: { path: `/patient/${neighbour}` } }]);
});

describe('the stored data', () => {
  // Covers a missing text, texts that are valid JSON but hold no document, such as `42`, and JSON
  // that was cut off.
  test.each([null, '', 'null', '42', '{"patients":'])(
    'the app starts without patients, instead of crashing, if the stored data are missing or damaged: %j',
    text => {
      expect(reviveWb(text)).toEqual(EMPTY_WB);
    },
  );

  test('if one stored patient record is damaged, the others are kept', () => {
    // Mixes records that can't be used with one that can be repaired. Its alias is an object that
    // throws when converted to text, so a careless conversion would lose the whole document.
    const doc = reviveWb(
      JSON.stringify({
        patients: [
          null,
          { id: 7 },
          {
            id: 'p',
            alias: { toString: 1 },
            sex: 'x',
            status: 'closed',
            specId: 'imaging',
            safety: { cr: '90' },
            vitals: { k: 4, na: {} },
            later: 1,
          },
        ],
        events: [{ pid: 'gone' }, 3, ...Array.from({ length: 900 }, (_, id) => ({ id, pid: 'p', kind: 'vitals' }))],
        tasks: [{ id: 't', pid: 'gone' }],
        cases: [{ id: 'c', specId: '' }],
        projects: [12, -3, 'x'].map(stage => ({ id: 'r', stage, status: '?' })),
        activeId: 'gone',
      }),
    );
    // Unusable values are replaced one by one, while the unknown field `later` is kept. Project
    // stages are forced into the range 0 to 7: 12 becomes 7, -3 becomes 0, and so does the text
    // 'x'. The task of the unknown patient 'gone' is dropped.
    expect(doc).toMatchObject({
      patients: [
        { alias: '', sex: '', status: 'active', specId: 'general', safety: { cr: '90', allergies: [] }, later: 1 },
      ],
      tasks: [],
      cases: [{ specId: 'imaging', status: 'open' }],
      projects: [7, 0, 0].map(stage => ({ stage, specId: 'research', status: 'active' })),
      activeId: '',
    });
    // A number is turned into text, and an object, which can't be a measured value, is left out.
    expect(doc.patients[0]?.vitals).toEqual({ k: '4' });
    // The two unusable events go first. Of the 900 others, the limit `MAX_LOGGED` leaves 800,
    // counted from the start of the list, where the newest are.
    expect([doc.events.length, doc.events[0]?.id]).toEqual([800, '0']);
  });

  test('a stored value without a time gets the time at which its form was last saved', () => {
    const values = { vitals: { k: '4', na: '140' }, specId: 'peds', spec: { agem: '2天', feed: '' } };
    const patients = [
      { id: 'p', updatedAt: 9, dx: '术后第 2 天', safety: { cr: '80' }, ...values, vitalsAt: { na: 3 } },
    ];
    // The title tells which form was saved: the first event stands for the vitals form, the second
    // for the paediatric one.
    const events = [
      { pid: 'p', kind: 'vitals', title: '更新体征/检验', at: 5 },
      { pid: 'p', kind: 'vitals', title: '更新儿科专科信息', at: 4 },
    ];
    // `na` keeps its own time 3. `k` takes 5 and `agem` takes 4 from the events of their forms. No
    // event covers `dx` and `cr`, so they fall back to `updatedAt`, which is 9.
    expect(reviveWb(JSON.stringify({ patients, events })).patients[0]?.vitalsAt).toEqual({
      k: 5,
      na: 3,
      agem: 4,
      dx: 9,
      cr: 9,
    });
  });

  test("a patient's stored values are kept when a field of a form gets a new key", () => {
    const stored = { updatedAt: 9, specId: 'anesth', spec: { anti: '利伐沙班 20 mg qd', plan: '全麻', asa: 'II' } };
    const patients = [
      { ...stored, id: 'p', vitalsAt: { anti: 3 } },
      { ...stored, id: 'unsaved' },
    ];
    // The same old key gets a different new key in each specialty, so renaming has to look at
    // `specId`.
    const onAspirin = { id: 'q', specId: 'neurosurg', spec: { flag_anticoag: '1' } };
    const anticoagulated = { id: 'r', specId: 'neuro', spec: { flag_anticoag: '1' } };
    const answers = { airway: '未吸氧', o2mode: 'NIV' };
    // Two answers compete here, and the one entered at 5 has to win over the one entered at 3.
    const ventilated = { id: 's', specId: 'emergency', spec: answers, vitalsAt: { airway: 3, o2mode: 5 } };
    expect(reviveWb(JSON.stringify({ patients: [onAspirin, anticoagulated, ventilated] })).patients).toMatchObject([
      { spec: { flag_antithrombotics: '1' } },
      { spec: { flag_anticoagulated: '1' } },
      { spec: { o2mode: 'NIV' } },
    ]);
    // Both events carry the same drug under the label of a different form. `slice(5)` cuts off the
    // five characters before the colon, so the first event gets another label with the same value.
    const text = '抗栓/抗凝：利伐沙班 20 mg qd';
    const events = [
      { pid: 'p', kind: 'vitals', title: '更新麻醉科专科信息', text: `抗栓/降糖药停药${text.slice(5)}`, at: 5 },
      { pid: 'p', kind: 'vitals', title: '更新心内科专科信息', text, at: 3 },
    ];
    const read = reviveWb(JSON.stringify({ patients, events }));
    const others = { anaesthesia: '全麻', asa: 'II' };
    // The old key `anti` was used by two forms. Patient 'p' entered it at 3, the time of the
    // cardiology event, so it becomes `antithrombotic`. The other patient has no events, so the
    // present specialty decides and it becomes `lastDoses`.
    expect(read.patients.map(({ spec }) => spec)).toEqual([
      { antithrombotic: '利伐沙班 20 mg qd', ...others },
      { lastDoses: '利伐沙班 20 mg qd', ...others },
    ]);
    // The time moves to the new key together with the value.
    expect(read.patients[0]?.vitalsAt.antithrombotic).toBe(3);
    // Reading the result once more must change nothing, because stored data pass through
    // `reviveWb` at every start.
    expect(reviveWb(JSON.stringify(read))).toEqual(read);
  });

  test('if the stored patients cannot be read at first, neither they nor newly added patients are lost', async () => {
    memory.texts.set(KEY, JSON.stringify({ patients: [newPatient('old')] }));
    // Must be set before `started`, whose `load` is the read that fails.
    memory.failing = 'reads';
    const bench = await started();
    const id = bench.addPatient();
    // While the old data are unread, saving is refused, and the problem stays 'unread' instead of
    // turning into 'unsaved'.
    expect([await bench.flush(), bench.problem.get()]).toEqual([false, 'unread']);
    memory.failing = 'none';
    expect([await bench.flush(), bench.problem.get()]).toEqual([true, null]);
    // A new store sees only what was really written: the added patient in front, followed by the
    // one stored before.
    expect((await started()).doc().patients.map(patient => patient.id)).toEqual([id, 'old']);
  });

  test('the app tells the doctor about every note that could not be saved, not only about the first', async () => {
    const bench = await started();
    const onUnsaved = vi.fn();
    const pid = bench.addPatient();
    bench.onUnsaved(onUnsaved);
    memory.failing = 'writes';
    for (const text of ['突发胸痛', '已呼叫导管室'])
      expect(await bench.logEvent({ pid, kind: 'note', title: '病情记录', text })).toBe(false);
    // `problem` reads 'unsaved' after the first failure and still does after the second, so only
    // the listener's two calls show that both notes were reported.
    expect([bench.problem.get(), onUnsaved.mock.calls.length]).toEqual(['unsaved', 2]);
  });
});

test('the first patient becomes the current patient, and is no longer current after leaving the ward', async () => {
  const { addPatient, updatePatient, setActive, doc } = await started();
  const [first, second] = [addPatient(), addPatient()];
  // New patients are put at the front of the list, yet adding the second one doesn't take the
  // current place from the first.
  expect([doc().activeId, doc().patients[0]?.id]).toEqual([first, second]);
  await updatePatient(first, { status: 'out' });
  expect(doc().activeId).toBe('');
  // Selecting a discharged patient is possible, but `currentPatient` still returns null, because
  // it also checks `isInCare`.
  await setActive(first);
  expect(currentPatient(doc())).toBeNull();
});

test('the timeline is sorted by time, and shows an updated event only once', async () => {
  const { addPatient, logEvent, doc } = await started();
  const event = { pid: addPatient(), kind: 'ask', title: '', text: '' } as const;
  // The later event is logged first, so appending in order of arrival would give the wrong result.
  // A repeated `key` updates the existing event, and the key becomes its id.
  await logEvent({ ...event, key: 'b', at: 2 });
  await logEvent({ ...event, key: 'a', at: 1 });
  await logEvent({ ...event, key: 'a', at: 1, text: 'again' });
  expect(await logEvent({ ...event, pid: 'nobody' })).toBe(false);
  expect(doc().events).toMatchObject([{ id: 'b' }, { id: 'a', text: 'again' }]);
});

test('if the timeline is full, the oldest entries of discharged patients are deleted first', async () => {
  const event = (id: string, pid: string, kind = 'vitals') => ({ id, pid, kind });
  // 797 events, one note and three more events make 801 entries. The note doesn't count towards
  // the limit, so exactly 800 are counted and nothing is dropped on loading.
  const many = Array.from({ length: 797 }, (_, index) => event(`v${index}`, '1床'));
  const gone = [event('left later', '3床'), event('left first', '3床')];
  const events = [...many, event('admission', '8床', 'note'), ...gone, event('8床 on admission', '8床')];
  const patients = [{ id: '1床' }, { id: '8床' }, { id: '3床', status: 'out' }];
  memory.texts.set(KEY, JSON.stringify({ patients, events }));
  const { logEvent, doc } = await started();
  // Leaves out the numbered filler events and shows the last four others, which are the old end of
  // the timeline.
  const rest = () =>
    doc()
      .events.map(({ id }) => id)
      .filter(id => !/^v\d/.test(id))
      .slice(-4);
  const log = () => logEvent({ pid: '1床', kind: 'vitals', title: '更新体征/检验', text: '心率 88' });
  await log();
  // The new event makes 801 counted ones. 'left first' goes, being the oldest of a discharged
  // patient, although '8床 on admission' is older. `slice(1)` skips the new event itself.
  expect(rest().slice(1)).toEqual(['admission', 'left later', '8床 on admission']);
  // Loops three times. The first call drops 'left later', the second '8床 on admission' and the
  // third the oldest filler, so the note is the last one left.
  for (const _ of 'abc') await log();
  expect(rest().at(-1)).toBe('admission');
});

describe('reminders', () => {
  test("a to-do's reminder is cancelled when the to-do is done, and scheduled again when it is reopened", async () => {
    const { addPatient, addTask, toggleTask, doc } = await started();
    const pid = addPatient({ alias: '12床' });
    await addTask(pid, ' 复查血钾 ', LATER);
    expect(reminders()).toEqual([
      { channel: 'wb-task', title: '待办 · 12床', body: '复查血钾', data: { path: `/patient/${pid}` }, at: LATER },
    ]);
    const { id } = doc().tasks[0]!;
    await toggleTask(id);
    // Finishing a to-do also logs an event, whose id is made from the task's id. That lets
    // reopening find this event and remove it.
    expect([reminders(), doc().events]).toMatchObject([[], [{ id: `task:${id}`, title: '完成待办' }]]);
    await toggleTask(id);
    // The new reminder may be scheduled only after `toggleTask` has resolved, so the test waits
    // until `notif` is filled again.
    await vi.waitFor(() => expect(doc().tasks).toMatchObject([{ done: false, notif: expect.any(String) }]));
    expect([reminders(), doc().events]).toMatchObject([[{ title: '待办 · 12床', at: LATER }], []]);
  });

  test('a case or research project that is reopened gets its reminder back', async () => {
    const bench = await started();
    const [followUp, project] = [bench.addCase(), bench.addProject()];
    // The due times differ by a millisecond, so the two reminders can be told apart below.
    await Promise.all([bench.setCaseDue(followUp, LATER), bench.setProjectDue(project, LATER + 1)]);
    await bench.updateCase(followUp, { status: 'closed' });
    await bench.updateProject(project, { status: 'done' });
    await bench.updateCase(followUp, { status: 'open' });
    await bench.updateProject(project, { status: 'active' });
    await vi.waitFor(() => expect(reminders()).toMatchObject([{ at: LATER }, { at: LATER + 1 }]));
  });

  test('a reminder shows the new name after its patient or case is renamed', async () => {
    const bench = await started();
    const pid = bench.addPatient({ alias: '12床' });
    const followUp = bench.addCase();
    await Promise.all([bench.addTask(pid, '复查血钾', LATER), bench.setCaseDue(followUp, LATER)]);
    const titles = () => reminders().map(({ title }) => title);
    // Renames twice without waiting, as fast typing would. The reminder must end up with the last
    // alias, even if the first change is still being handled.
    for (const alias of ['3', '3床']) void bench.updatePatient(pid, { alias });
    void bench.updateCase(followUp, { code: '0421' });
    // Sorted, because the order in which the two reminders are replaced doesn't matter.
    await vi.waitFor(() => expect(titles().sort()).toEqual(['待办 · 3床', '病例随访 · 0421']));

    // Discharge cancels the reminders of the patient's tasks but keeps the tasks, so readmission
    // can schedule them again.
    await bench.updatePatient(pid, { status: 'out' });
    expect(titles()).toEqual(['病例随访 · 0421']);
    await bench.updatePatient(pid, { status: 'active' });
    await vi.waitFor(() => expect(titles()).toContain('待办 · 3床'));
    expect(bench.doc().tasks).toMatchObject([{ notif: expect.any(String) }]);
  });

  test('no reminder is scheduled if the doctor does not allow notifications, or if the time is too near', async () => {
    const { addPatient, addTask, doc } = await started();
    tray.permission = { granted: false, canAsk: true };
    // Ten seconds is too near for a reminder, so the doctor shouldn't even be asked: the
    // permission is still not granted afterwards.
    await addTask(addPatient(), '马上', Date.now() + 10_000);
    expect(tray.permission.granted).toBe(false);
    tray.permission = { granted: false, canAsk: false };
    // False refers to the reminder. The to-do itself is kept, which is why two tasks are counted
    // below.
    expect(await addTask(addPatient(), '稍后', LATER)).toBe(false);
    expect([reminders(), doc().tasks.length]).toEqual([[], 2]);

    // Android may report "can't ask again" after the doctor only closed the question, so the app asks again later.
    const ask = vi.spyOn(notifications, 'requestPermission').mockResolvedValue({ granted: true, canAsk: true });
    // In the background `addTask` still reports failure. Once the app is active again, the same
    // call can ask, and the mocked answer grants permission.
    setPresence('background');
    expect(await addTask(addPatient(), '稍后', LATER)).toBe(false);
    setPresence('active');
    expect(await addTask(addPatient(), '稍后', LATER)).toBe(true);
    ask.mockRestore();
  });

  test('the app cancels outdated reminders, such as those for a removed patient or a closed case', async () => {
    const bench = await started();
    const [pid, closed, project] = [bench.addPatient(), bench.addCase(), bench.addProject()];
    // Everything starts at once, so removing, closing and rescheduling overlap with scheduling
    // that isn't finished. Only the project's last due time may survive, and setting it twice must
    // not post two reminders.
    await Promise.all([
      bench.addTask(pid, '追培养', LATER),
      bench.removePatient(pid),
      bench.setCaseDue(closed, LATER),
      bench.updateCase(closed, { status: 'closed' }),
      bench.setProjectDue(project, LATER),
      bench.setProjectDue(project, LATER + 1),
      bench.setProjectDue(project, LATER + 1),
    ]);
    expect(reminders()).toMatchObject([{ body: '「选题与文献」阶段的节点到了', at: LATER + 1 }]);
    await bench.updateProject(project, { status: 'done' });
    expect(reminders()).toEqual([]);
  });
});

test('a new patient or case is discarded only if the doctor has entered nothing', async () => {
  const bench = await started();
  const untouched = (id: string) => isUntouched.patient(bench.doc(), id, { specId: 'resp' });
  // A blank alias and an empty value count as nothing entered. A sex, a plan or a specialty other
  // than the preset 'resp' each count as input.
  const entries = [{ alias: ' ', vitals: { k: '' } }, { sex: 'F' }, { plan: '观察' }, { specId: 'cardio' }] as const;
  expect(entries.map(fields => untouched(bench.addPatient(fields, 'resp')))).toEqual([true, false, false, false]);
  // The patient's own fields are untouched here, so the task alone has to prevent discarding.
  const withTask = bench.addPatient({}, 'resp');
  await bench.addTask(withTask, '复查');
  expect(untouched(withTask)).toBe(false);

  const preset = { specId: 'imaging', sub: 'chest' };
  const id = bench.addCase(preset.sub);
  expect(isUntouched.case(bench.doc(), id, preset)).toBe(true);
  // A due date is enough to keep a case, even if nothing else was filled in.
  await bench.setCaseDue(id, LATER);
  expect(isUntouched.case(bench.doc(), id, preset)).toBe(false);
});
