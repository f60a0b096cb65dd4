/*
 * Drives one conversation of the emergency agent from the outside and checks what reaches the
 * screen, the server, storage, the archive and the patient's timeline. A question opens a stream
 * on the fake network; the test feeds it lines of JSON, ends it by completing, failing or
 * stopping, and waits until the conversation has settled before it looks at the results. The
 * conversation, the workbench document and the fake storage are shared by all tests, so they are
 * emptied before each one. The inputs given with a question decide whom it is about, and most
 * cases turn on keeping the values, names and history of different people apart.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clearArchive, loadArchive } from '#/agents/archive/archive';
import type { ContextInputs } from '#/agents/ask/context/contextInputs';
import { doseNotesOf } from '#/agents/ask/copies/answerCopies';
import { answerWithWarnings } from '#/agents/ask/copies/answerWarnings';
import { submitAnswer } from '#/agents/ask/copies/knowledgeSubmissions';
import { textsForPublication } from '#/agents/ask/copies/textsForPublication';
import { deskStore } from '#/agents/desk/deskStore';
import { emptySafety } from '#/bedside/safety/safetyRecord';
import { EMPTY_CARD } from '#/core/agents/profile/bedsideCard';
import { profileStore } from '#/core/agents/profile/profileStore';
import { getAgent } from '#/core/agents/registry/registry';
import { DAY } from '#/core/time/durations';
import type { AppPresence } from '#/platform/foreground.types';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { operations, workbench } from '#/workbench/document/workbench';
import { newPatient, type WardPatient } from '#/workbench/patients/patient';
import { createConversation } from './conversation';
import { type AgentTurn, loadTurns, type Phase, phaseOf, saveTurns } from './turns';

/**
 * Vitest moves `vi.mock` above the imports, so the set its factory uses has to be hoisted too. A
 * plain const could still be uninitialised when an imported module subscribes.
 */
const presence = vi.hoisted(() => new Set<(presence: AppPresence) => void>());
vi.mock('#/platform/foreground', () => ({
  foreground: {
    // Nothing calls the listeners by itself: a test sends the app to the background by calling
    // every function in the set.
    subscribe(listener: (presence: AppPresence) => void) {
      presence.add(listener);
      return () => presence.delete(listener);
    },
  },
}));

const agent = getAgent('emergency')!;
/**
 * A question about nobody on the ward, with the desk as it stood when the module was loaded. What
 * a test types at a desk later doesn't show up here.
 */
const PLAIN: ContextInputs = {
  profile: agent.defaults,
  desk: deskStore({ agent }).get(),
  card: EMPTY_CARD,
  attach: true,
  wardPatient: null,
};
/**
 * The potassium of 6.8 is critical, so questions with this patient raise an alert without any
 * value from the service.
 */
const patient = { ...newPatient('p1'), age: '70', vitals: { k: '6.8' } };
const WITH_PATIENT = { ...PLAIN, wardPatient: patient };

/**
 * One conversation serves all tests. Whoever opens it again must put the new function into
 * `close`, or `afterEach` would close an opening that has already ended.
 */
const chat = createConversation(agent);
let close: () => void;

const tick = () => new Promise(resolve => setTimeout(resolve));
/**
 * The newest stream, looked up at each call. A test that needs an earlier one after another
 * question was sent has to keep it in a constant.
 */
const stream = () => network.streams.at(-1)!;
const sent = () => JSON.parse(stream().body as string);
/**
 * The service's format is one JSON object per line. Several events passed together arrive as a
 * single chunk.
 */
const arrive = (...events: object[]) => stream().arrive(events.map(event => `${JSON.stringify(event)}\n`).join(''));
const delta = (text: string) => ({ type: 'delta', text });
const last = () => chat.get().turns.at(-1)!;
/**
 * Reads the raw text in storage rather than the conversation's memory, so it shows what would
 * survive closing the app. It throws if nothing has been stored yet.
 */
const stored = (): AgentTurn[] => JSON.parse(memory.texts.get('qv.agent.emergency.chat.v1')!);
const timeline = () => workbench.document.get().events;

/**
 * `running` turning false is not quite the end: the extra tick lets promise callbacks that are
 * still waiting finish before a test reads storage.
 */
async function settled() {
  await vi.waitUntil(() => !chat.get().running, { interval: 1, timeout: 20_000 });
  await tick();
}

/**
 * Text arrives directly after `send`, without waiting, so the stream has to be open by the time
 * `send` returns.
 */
async function answered(q: string, a: string, inputs = PLAIN) {
  chat.send(q, inputs);
  arrive(delta(a));
  stream().complete();
  await settled();
}

/**
 * With some text in `a` the turn ends as one that can be continued. An empty `a` would give a turn
 * that was stopped before its first word.
 */
async function cutOff(q: string, a: string, inputs = PLAIN) {
  chat.send(q, inputs);
  arrive(delta(a));
  chat.stop();
  await settled();
}

/**
 * Stands for leaving the conversation and coming back. The tick gives the stored turns time to
 * load before the test goes on.
 */
async function reopen() {
  close();
  close = chat.open();
  await tick();
}

// The conversation is opened last, after turns, archive and ward have been reset, so that it
// starts from the emptied state.
beforeEach(async () => {
  network.reset();
  await loadTurns(agent);
  await saveTurns(agent, []);
  await clearArchive();
  await workbench.document.change(doc => ({ ...doc, patients: [patient], events: [] }));
  close = chat.open();
  await tick();
});
afterEach(() => close());

it('stores an answer in the conversation, in the archive and on the patient’s timeline', async () => {
  // The array is evaluated from left to right: blank text is refused, the second question is
  // accepted with its spaces trimmed, and the third is refused because the second is still being
  // answered.
  expect([chat.send(' ', PLAIN), chat.send(' 高钾怎么办 ', WITH_PATIENT), chat.send('再问', PLAIN)]).toEqual([
    false,
    true,
    false,
  ]);
  const tools = { params: { k: 7.1, na: 110 } };
  arrive({ type: 'meta', mode: 'llm', sources: [{ id: 1, title: '甲' }], tools }, delta('先**补钙**'), delta('[1]'));
  stream().complete();
  await settled();

  expect(stored()).toMatchObject([
    { q: '高钾怎么办', a: '先**补钙**[1]', done: true, pid: 'p1', sources: [{ id: 1 }] },
  ]);
  // The service's potassium of 7.1 adds no second warning beside the recorded 6.8, since both are
  // too high. The sodium of 110 is not in the record, so it gets its own alert.
  expect(last().alerts).toEqual([expect.stringContaining('6.8'), expect.stringContaining('110')]);
  const ref = `emergency:${last().id}`;
  expect(await loadArchive()).toMatchObject([{ id: ref, doseNotes: [], scores: [] }]);
  // The timeline shows plain words: the bold marks and the source number [1] of the stored answer
  // are gone.
  expect(timeline()).toMatchObject([
    { id: `ask:${ref}`, ref, title: '急诊重症：高钾怎么办', text: '先补钙', level: 'high' },
  ]);
});

/**
 * Returns a function because the table below is built before there is a stream to fail.
 */
const failWith = (line: object) => () => {
  arrive({ type: 'error', ...line });
  stream().complete();
};

/**
 * The stream ends normally here. What makes the answer unfinished is the `truncated` flag of the
 * notice.
 */
const cutShort = () => {
  arrive({ type: 'notice', text: '先到这里', truncated: true });
  stream().complete();
};

it.each<[end: string, text: string, () => void, Phase, Partial<AgentTurn>]>([
  ['stopped before its first word', '', () => chat.stop(), 'stopped', { error: undefined }],
  ['stopped later', '半', () => chat.stop(), 'unfinished', { error: expect.stringMatching(/^回答已停止。/) }],
  ['connection lost', '半', () => stream().fail(), 'unfinished', { error: expect.stringMatching(/^连接中断/) }],
  ['cut short by the service', '半', cutShort, 'unfinished', { error: undefined, notice: '先到这里' }],
  ['an error after which it can be continued', '半', failWith({ error: '忙', resumable: true }), 'unfinished', {}],
  ['another error', '半', failWith({ error: '忙' }), 'failed', { error: '忙' }],
  ['no text', '', () => stream().complete(), 'failed', { error: '回答失败' }],
  [
    'service not reachable',
    '',
    () => stream().fail(),
    'whole',
    { mode: 'local', a: expect.stringContaining('本机离线整理') },
  ],
])(
  'recognises whether an answer is complete, has failed or can be continued: %s',
  async (_, text, end, phase, expected) => {
    chat.send('问', PLAIN);
    if (text) arrive(delta(text));
    expect(phaseOf(last())).toBe('writing');
    end();
    await settled();
    expect(phaseOf(last())).toBe(phase);
    // `expected` comes last so that a row can override `a`: if the service can't be reached before
    // the first word, the turn holds an answer written on the device instead of the empty text.
    expect(last()).toMatchObject({ a: text, ...expected });
    // Of these endings, the archive takes just the unfinished ones that have text. Failed turns,
    // turns without a word and the local answer stay out.
    expect(await loadArchive()).toHaveLength(phase === 'unfinished' ? 1 : 0);
  },
);

it('an interrupted answer keeps its sources when the doctor continues it', async () => {
  chat.send('问', WITH_PATIENT);
  arrive({ type: 'meta', sources: [{ id: 1 }] }, delta('上'), { type: 'notice', text: '先到这里', truncated: true });
  stream().complete();
  await settled();

  chat.resume(last().id, WITH_PATIENT);
  // The text so far goes out as `continueFrom`, and the turn being continued is not repeated in
  // the history.
  expect(sent()).toMatchObject({ continueFrom: '上', history: [], patient: { params: { age: 70 } } });
  arrive({ type: 'meta', sources: [{ id: 2 }], subs: ['tox'] }, { type: 'notice', text: '另一条' }, delta('下'));
  stream().fail();
  await settled();
  // The continuation brings its own sources and a second notice, yet those of the first part stay.
  // `truncated` is reset, because this time the answer ended with a lost connection, which `cut`
  // records.
  expect(last()).toMatchObject({ a: '上下', sources: [{ id: 1 }], notice: '先到这里', truncated: false, cut: true });
  // The continuation's single `subs` entry counts once. `beforeEach` doesn't reset the profile
  // itself, so another test that sends `tox` could change this number.
  expect(profileStore(agent).profile.get().learned).toEqual({ tox: 1 });
  expect(await loadArchive()).toMatchObject([{ a: '上下' }]);
});

/**
 * `episodeStart` tells apart two people who are not on the ward, even if the same age was typed
 * for both.
 */
const withTypedAge = (age: string, episodeStart?: number): ContextInputs => ({
  ...PLAIN,
  desk: { ...PLAIN.desk, ready: true, values: { ...PLAIN.desk.values, age }, episodeStart },
});
const OTHER_PATIENT = { ...PLAIN, wardPatient: newPatient('p2') };

it.each<[string, ContextInputs, ContextInputs]>([
  ['another ward patient', WITH_PATIENT, OTHER_PATIENT],
  ['another person who is not on the ward', withTypedAge('70'), withTypedAge('70', 1)],
  ['a ward patient, then somebody who is not on the ward', WITH_PATIENT, withTypedAge('70')],
])('refuses to continue an answer with the values of another person: %s', async (_, own, other) => {
  await cutOff('剂量', '半', own);
  // Asking again is refused as well as continuing: both reuse the old turn, which belongs to
  // somebody else. The next line checks that the refusal left it untouched.
  expect([chat.resume(last().id, other), chat.retry(last().id, other)]).toEqual([false, false]);
  expect(last()).toMatchObject({ a: '半', done: true, cut: true });
  expect([chat.resume(last().id, own), chat.get().running]).toEqual([true, true]);
});

// Same person, other values: the half answer was written for 70, so nothing may be appended to it,
// but the question may be asked again from the start with 35.
it('an unfinished answer can’t be continued after the doctor has changed the patient’s age', async () => {
  await cutOff('剂量', '半', withTypedAge('70'));
  expect([chat.resume(last().id, withTypedAge('35')), chat.retry(last().id, withTypedAge('35'))]).toEqual([
    false,
    true,
  ]);
  expect(last()).toMatchObject({ a: '', params: { age: 35 } });
});

it.each<[string, ContextInputs, ContextInputs]>([
  ['another ward patient', WITH_PATIENT, OTHER_PATIENT],
  ['no patient', WITH_PATIENT, PLAIN],
  ['nobody, with the typed values cleared', withTypedAge('70'), withTypedAge('', 1)],
  ['another person who is not on the ward', withTypedAge('', 1), withTypedAge('', 2)],
])('doesn’t send earlier questions about another patient: after a switch to %s', async (_, first, second) => {
  await answered('甲', '答', first);
  await answered('乙', '答', second);
  // Going back to the first person brings back the history about that person alone: 乙 is left out
  // although it was asked in between.
  expect(sent().history).toEqual([]);
  await answered('再问甲', '答', first);
  expect(sent().history).toEqual([{ q: '甲', a: '答' }]);
});

const safety = { ...emptySafety(), weight: '70', cr: '177' };
/**
 * With creatinine in µmol/L, the Cockcroft-Gault formula for men gives (140 − 82) × 70 × 1.23 /
 * 177, about 28 ml/min, which is below the limit of 30 in the expected note.
 */
const FRAIL = { ...PLAIN, wardPatient: { ...patient, age: '82', sex: 'M' as const, safety } };
/**
 * The same formula gives about 97 ml/min here, so no note on poor clearance is due from the
 * record.
 */
const FIT = { ...PLAIN, wardPatient: { ...FRAIL.wardPatient, age: '50', safety: { ...safety, cr: '80' } } };
const BOY = {
  ...PLAIN,
  wardPatient: { ...patient, age: '8', sex: 'M' as const, safety: { ...safety, weight: '25', cr: '' } },
};
/**
 * 3050 g in a question agrees with the recorded 3.1 kg after rounding, so 20 mg/kg still becomes
 * 62 mg. 1200 g doesn't agree, and no dose is calculated.
 */
const BABY = { ...PLAIN, wardPatient: { ...patient, age: '', safety: { ...safety, weight: '3.1', cr: '' } } };
const NOT_AS_ASKED = '本机没有按问题里写的年龄、体重、肾功能核对剂量，请自行核对';

/** The questions are separated by "|". `notes` are the dose notes below the last answer. */
it.each<[questions: string, ContextInputs, answer: string, notes: RegExp[]]>([
  ['依诺肝素一次打多少', FRAIL, '依诺肝素 1 mg/kg 皮下', [/CrCl <30/, /= 70 mg/, /^以上按体重计算/]],
  ['今早称体重58公斤，依诺肝素一次打多少', FRAIL, '依诺肝素 1 mg/kg 皮下', [/CrCl <30/, /^本机没有按/]],
  ['今早称体重58公斤|依诺肝素一次打多少', FRAIL, '依诺肝素 1 mg/kg 皮下', [/CrCl <30/, /^本机没有按/]],
  ['体重70公斤，依诺肝素一次打多少', FRAIL, '依诺肝素 1 mg/kg 皮下', [/CrCl <30/, /= 70 mg/, /^以上按体重计算/]],
  ['eGFR 30以下还能用二甲双胍吗', FRAIL, '二甲双胍 0.5 g 每日两次', [/^eGFR/, /^本机没有按/]],
  ['肌酐180，还能用布洛芬止痛吗', FIT, '布洛芬 10 mg/kg 口服', [/^本机没有按/]],
  ['肌酐180，要复查吗', FIT, '明早复查', []],
  ['他8岁半，布洛芬多少', BOY, '布洛芬 10 mg/kg 口服', [/= 250 mg/]],
  ['他弟弟8个月也发烧，布洛芬多少', BOY, '布洛芬 10 mg/kg 口服', [/^本机没有按/]],
  ['今天体重3050g，咖啡因负荷量多少', BABY, '咖啡因 20 mg/kg 静滴', [/= 62 mg/]],
  ['1200g 咖啡因负荷量多少', BABY, '咖啡因 20 mg/kg 静滴', [/^本机没有按/]],
  ['18公斤，布洛芬多少', PLAIN, '布洛芬 10 mg/kg 口服', [/^本机没有按/]],
])(
  'calculates no dose from the patient record if a question gives another age, weight or kidney function: %s',
  async (questions, inputs, answer, notes) => {
    // A weight stated in an earlier question about the same patient still counts: after 58 kg, the
    // next question gets no dose based on the recorded 70 kg.
    for (const q of questions.split('|')) await answered(q, answer, inputs);
    // The lists are compared whole, so an additional note fails the test just as a missing one
    // does.
    expect(doseNotesOf(last()).map(({ text }) => text)).toEqual(notes.map(note => expect.stringMatching(note)));
    const isNoted = notes.some(note => note.test(NOT_AS_ASKED));
    expect((await loadArchive())[0]?.doseNotes?.at(-1)?.text === NOT_AS_ASKED).toBe(isNoted);
  },
);

it('the potassium from the patient record is not used for calculations if the question contains a different potassium', async () => {
  const vitals = { k: '6.5', sbp: '131', dbp: '78' };
  const inputs = { ...PLAIN, wardPatient: { ...FRAIL.wardPatient, vitals } };
  // The record without potassium and creatinine, the two values the question gives differently.
  // The mean pressure is derived: (131 + 2 × 78) / 3 = 95.7, rounded to 96.
  const unnamed = { age: 82, sex: 'M', weight: 70, sbp: 131, dbp: 78, map: 96 };
  chat.send('血钾 7.1，肌酐 300', inputs);
  expect([sent().patient.params, sent().safety]).toEqual([unnamed, { age: 82, weight: 70, allergies: [] }]);
  // The differing record values are left out of the structured parameters but still go along as
  // text, with a sentence that the question takes precedence.
  expect(sent().q).toMatch(/K⁺ 6\.5.*肌酐 177.*。以上与提问不同处，以提问为准。血钾 7.1，肌酐 300$/);
  // The stored turn keeps the record's own numbers, although they were held back from the request.
  expect(last()).toMatchObject({ params: { cr: 177, k: 6.5 }, safety: { cr: 177 } });
  arrive({ type: 'meta', tools: { params: { k: 7.1, cr: 300, na: 110 } } }, delta('答'));
  expect(last().alerts).toEqual([expect.stringContaining('6.5'), expect.stringContaining('110')]);
  stream().complete();
  await settled();
  chat.send('血压怎么降', inputs);
  // This question names no value at all. Potassium and creatinine stay out because the earlier
  // question, which is still part of the talk, contradicted them.
  expect(sent().patient.params).toEqual(unnamed);
  stream().complete();
  await settled();
});

const STOPPED = '肌酐310 怎么处理';

/** A question about the patient FIT is stopped, the next question is answered, and then FIT is asked about again. */
it.each<[stopped: string, a: string, next: string, nextInputs: ContextInputs, history: string[]]>([
  ['肌酐 310 了，万古霉素怎么用', '先查', '首剂和维持各多少', FIT, ['肌酐 310 了，万古霉素怎么用', '首剂和维持各多少']],
  ['3床肌酐310 万古霉素怎么用', '先', '3床美罗培南怎么用', FIT, ['某床肌酐310 万古霉素怎么用', '某床美罗培南怎么用']],
  [STOPPED, '', '首剂和维持各多少', FIT, ['首剂和维持各多少']],
  [STOPPED, '先查', STOPPED, PLAIN, []],
  [STOPPED, '先查', '5床肌酐 310 怎么处理', PLAIN, []],
  ['3床肌酐310 怎么处理', '先查', '5床肌酐310 怎么处理', PLAIN, []],
  [STOPPED, '先查', '肌酐205 怎么处理', PLAIN, [STOPPED]],
  [STOPPED, '先查', '肌酐130 怎么处理', FIT, ['肌酐130 怎么处理']],
])(
  'if the doctor stops a question and corrects it, the first version is not sent with later questions: "%s", stopped at "%s", then "%s"',
  async (stopped, a, next, nextInputs, history) => {
    // The rows differ in what counts as a correction. For FIT, 130 replaces 310. The same 310
    // asked again for nobody on the ward also replaces it, even with a bed number added or
    // changed. 205 for nobody on the ward replaces nothing, so the stopped question stays in the
    // history. A question stopped before its first word isn't in the history either.
    chat.send(stopped, FIT);
    if (a) arrive(delta(a));
    chat.stop();
    await settled();
    await answered(next, '答', nextInputs);
    await answered('多久复查', '答', FIT);
    expect(sent().history.map(({ q }: AgentTurn) => q)).toEqual(history);
    // The recorded creatinine is held back just as long as a question that names another one is in
    // the history. Once the corrected question is dropped, it is sent again.
    expect('cr' in sent().patient.params).toBe(!history.join().includes('肌酐'));
  },
);

it('an agent still remembers a question after the doctor has stopped the answer twice', async () => {
  // The first round leaves some text, the second none. The empty repetition must not push out the
  // first one, and the question may appear in the history just once.
  for (const a of ['先查', '']) {
    chat.send(STOPPED, FIT);
    if (a) arrive(delta(a));
    chat.stop();
    await settled();
  }
  await answered('首剂多少', '答', FIT);
  expect(sent().history.map(({ q }: AgentTurn) => q)).toEqual([STOPPED]);
});

it('warns of a critical value in the question, even if the record has a different value', async () => {
  const low = { ...FRAIL.wardPatient, vitals: { k: '2.5' } };
  chat.send('血钾 7.1', { ...PLAIN, wardPatient: low });
  arrive({ type: 'meta', tools: { params: { k: 7.1 } } });
  // 2.5 is too low and 7.1 too high, so neither warning covers the other and both are expected.
  const alerts = [expect.stringContaining('2.5'), expect.stringContaining('7.1')];
  expect(last().alerts).toEqual(alerts);
  stream().fail();
  await settled();
  const results = expect.arrayContaining([expect.objectContaining({ key: 'egfr' })]);
  expect(last()).toMatchObject({ mode: 'local', alerts, tools: { results } });

  // A critical value of last week gives no alert, even if the service sends this value back.
  const older = { ...patient, vitals: { k: '6.9' }, vitalsAt: { k: Date.now() - 8 * DAY } };
  // 7.1 differs from the old record and counts as a new finding. 6.9 is the outdated value itself
  // coming back.
  for (const [k, due] of [
    [7.1, [expect.stringContaining('7.1')]],
    [6.9, undefined],
  ] as const) {
    chat.send('血钾高怎么处理', { ...PLAIN, wardPatient: older });
    arrive({ type: 'meta', tools: { params: { k } } });
    expect(last().alerts).toEqual(due);
    stream().complete();
    await settled();
  }
});

it('the app doesn’t calculate the kidney function from the recorded creatinine if a question contains a newer creatinine', async () => {
  const ask = async (q: string, cr = '80') => {
    // A changed creatinine is stamped with the present time, which makes it newer than the 420
    // mentioned in an earlier question. The default of 80 carries no time.
    const typedAt = cr === '80' ? {} : { vitalsAt: { cr: Date.now() } };
    const wardPatient = { ...FIT.wardPatient, ...typedAt, safety: { ...safety, cr } };
    await workbench.document.change(doc => ({ ...doc, patients: [wardPatient] }));
    chat.send(q, { ...PLAIN, wardPatient });
    // Failing before the first word forces the local answer, so the results read below were
    // calculated by the app and not by the service.
    stream().fail();
    await settled();
    return last().tools?.results?.map(({ key }) => key) ?? [];
  };
  const kidneys = expect.arrayContaining(['egfr', 'crcl']);
  // Age, sex and weight in this question match the record, so naming them doesn't stop the
  // calculation.
  expect(await ask('50 岁男，70 kg，万古霉素怎么给')).toEqual(kidneys);
  // The second question has no creatinine in it: the 420 from the first one still rules out the
  // recorded 80. The 410 entered afterwards lifts that again.
  for (const q of ['肌酐 420，依诺肝素怎么减量', '万古霉素怎么给']) expect(await ask(q)).toEqual([]);
  expect(await ask('万古霉素怎么给', '410')).toEqual(kidneys);
});

it('the medical scores in an answer are stored for the right patient, even if the doctor opens another patient meanwhile, but not for a deleted patient', async () => {
  const desks = ['p1', undefined].map(pid => deskStore({ agent, pid }));
  const closeDesks = desks.map(desk => desk.open());
  await vi.waitUntil(() => desks.every(desk => desk.get().ready));
  for (const { get, actions } of desks) await actions.setValues({ ...get().values, sbp: '95' });
  const scores = () => desks.map(({ get }) => get().values.scores.length);
  // These are snapshots. Whatever happens to the desks later, each question carries the values
  // that stood there at this moment.
  const [aboutPatient, aboutOffWard] = desks.map(({ get }) => ({ ...PLAIN, desk: get() })) as [
    ContextInputs,
    ContextInputs,
  ];
  const tools = { results: [{ key: 'news2', name: 'NEWS2', href: '', level: 'ok', primary: { label: '', value: 7 } }] };

  chat.send('讲讲惊厥的处置要点', {
    ...aboutOffWard,
    desk: { ...aboutOffWard.desk, ready: false },
    isAboutNoPatient: true,
  });
  arrive({ type: 'meta', tools });
  stream().complete();
  await settled();
  expect(scores()).toEqual([0, 0]);

  // An old question that is asked again may contain old values.
  chat.send('血钠 110，评分', { ...aboutPatient, wardPatient: patient, isOldQuestion: true });
  arrive({ type: 'meta', tools: { ...tools, params: { na: 110 } } }, delta('答'));
  stream().complete();
  await settled();
  expect([last().alerts, scores()]).toEqual([[expect.stringContaining('6.8')], [0, 0]]);

  chat.send('评分', { ...aboutPatient, wardPatient: patient });
  // The desk is closed before the score arrives, so the result has to reach the patient's stored
  // values by itself and must not land on the desk that is still open.
  closeDesks[0]!();
  arrive({ type: 'meta', tools }, delta('答'));
  expect(scores()).toEqual([1, 0]);
  stream().complete();
  await settled();

  chat.send('再评一次', { ...aboutPatient, wardPatient: patient });
  await vi.waitUntil(() => desks[0]!.get().ready);
  // The patient is deleted while the answer is running. A score arriving afterwards must not write
  // a storage entry for p1 again.
  await operations.removePatient('p1');
  arrive({ type: 'meta', tools }, delta('答'));
  stream().complete();
  await settled();
  expect([...memory.texts.keys()].filter(key => key.includes('@p1'))).toEqual([]);
  closeDesks[1]!();
});

it('removes the patient’s name from everything that is sent to the server or published', async () => {
  const wardPatient = { ...patient, alias: '12床王建国' };
  const named = { ...PLAIN, wardPatient, patientName: '王建国' };
  const setWard = (...patients: WardPatient[]) => workbench.document.change(doc => ({ ...doc, patients }));
  await setWard(wardPatient);
  await answered('65岁女，和王建国一样低钾', '可以和王建国一样补钾', { ...PLAIN, patientName: '王建国' });
  await answered('看看王建国的血钾，住院号：20260451', '王建国的血钾高', named);
  const whole = last();
  await cutOff('然后呢', '给王建国补钙', named);
  // The half answer is loaded from storage again, so hiding the name can't depend on what the
  // conversation had in memory.
  await reopen();
  chat.resume(last().id, named);
  // One entry, the whole answer about this patient: the first question was about nobody on the
  // ward, and the interrupted one is the one being continued.
  expect(sent().history).toHaveLength(1);
  expect(stream().body).not.toContain('王建国');

  // The name is still removed after the patient's record was deleted.
  await setWard();
  expect(textsForPublication(whole)).toEqual({
    q: '看看〔已隐去〕的血钾，住院号：〔已隐去〕',
    a: '〔已隐去〕的血钾高',
  });
  expect(textsForPublication(last()).a).toMatch(/^回答未完.*\n\n给〔已隐去〕补钙$/);
  // The same reply serves all three requests of the submission, the POST, the GET and the PUT.
  network.answer = () => ({ body: { id: 7, canEdit: true, item: { id: 7, title: '问' } } });
  await submitAnswer(agent, whole, chat.mark);
  expect(network.requests.map(({ method }) => method)).toEqual(['POST', 'GET', 'PUT']);
  expect(JSON.stringify(network.requests)).not.toContain('王建国');
  stream().complete();
  await settled();
  // Asked for nobody on the ward, so the very first question returns as history. The name in it is
  // replaced although the ward is empty by now.
  chat.send('口服还是静脉', PLAIN);
  expect(sent().history).toEqual([{ q: '65岁女，和〔已隐去〕一样低钾', a: '可以和〔已隐去〕一样补钾' }]);
});

it('hides the names of all ward patients in a question, but not a medical word that is written like a name', async () => {
  const safety = { ...patient.safety, allergyOther: '张力自述花生，王建国自述虾' };
  const ticked = { ...patient, alias: '12床张力', safety, dx: '王建国的肺炎', plan: '请王建国的女儿签字' };
  // 高热 means high fever. As the alias of p3 it looks like a name, yet it must stay readable in the
  // question.
  const patients = [ticked, { ...newPatient('p2'), alias: '3床王建国' }, { ...newPatient('p3'), alias: '5床高热' }];
  await workbench.document.change(doc => ({ ...doc, patients }));
  chat.send('张力和王建国都是张力性气胸，高热', { ...PLAIN, wardPatient: ticked });
  // 张力 is hidden where it is the patient and kept in 张力性气胸, a tension pneumothorax. Names inside
  // the diagnosis and the plan are hidden too.
  expect(sent().q).toMatch(/〔已隐去〕的肺炎.*〔已隐去〕的女儿签字.*〔已隐去〕和〔已隐去〕都是张力性气胸，高热$/);
  expect(sent().safety.allergies).toEqual(['〔已隐去〕自述花生', '〔已隐去〕自述虾']);
  // Matches the two names in the question as typed, not the further ones hidden in the record's
  // text.
  expect(last().phi).toBe(2);
  stream().complete();
  await settled();
});

it.each<[string, () => void]>([
  ['connection lost', () => stream().fail()],
  ['cut short by the service', cutShort],
])(
  'marks an incomplete answer in the archive and on the timeline until it is continued to its end: %s',
  async (_, end) => {
    chat.send('高钾', WITH_PATIENT);
    arrive(delta('普通胰岛素 10 U 静脉推注，同时'));
    end();
    await settled();
    expect(await loadArchive()).toMatchObject([{ unfinished: true }]);
    expect(timeline()).toMatchObject([{ text: '回答未完\n普通胰岛素 10 U 静脉推注，同时' }]);

    chat.resume(last().id, WITH_PATIENT);
    arrive(delta('给葡萄糖'));
    // The answer already has all its words when it is stored as interrupted.
    for (const tell of presence) tell('background');
    await tick();
    stream().complete();
    await settled();
    expect((await loadArchive())[0]).not.toHaveProperty('unfinished');
    // Matching an array also checks its length: the continuation has to update the existing event,
    // not add a second one.
    expect(timeline()).toMatchObject([{ text: '普通胰岛素 10 U 静脉推注，同时给葡萄糖' }]);
  },
);

it('a copied answer says if a part of the question was not sent', async () => {
  const named = { ...patient, alias: '12床王建国' };
  // Each repetition has 9 characters with its line break, so the 160 of them make 1440, too many
  // once the patient's values are added.
  await answered(`${'入院查血钾正常。\n'.repeat(160)}王建国怎么办？`, '补钙', { ...WITH_PATIENT, wardPatient: named });
  const [record] = await loadArchive();
  const told = /^带上患者信息后问题过长，「入院.+…[^」]+。」共 \d{3} 个字没有发出，回答未考虑这部分。\n+补钙$/;
  expect(answerWithWarnings(record!.a, record!)).toMatch(told);
  expect(timeline()).toMatchObject([{ text: '问题没发全\n补钙' }]);
  // The copied answer quotes the beginning and end of what was left out; the published one gives
  // just the number of characters.
  expect(textsForPublication(last()).a).toMatch(/过长，其中共 \d{3} 个字没有发出/);

  chat.retry(last().id, { ...WITH_PATIENT, wardPatient: named });
  stream().fail();
  await settled();
  // The answer now comes from the device, so the remark about unsent text has to go with the old
  // answer.
  expect(last()).toMatchObject({ mode: 'local', unsent: undefined });
});

it('if a question is repeated, the new answer replaces the old one', async () => {
  for (const q of ['一', '二', '三', '四']) await answered(q, q.repeat(2000), WITH_PATIENT);
  await cutOff('断', '半', WITH_PATIENT);
  await answered('五', '旧', WITH_PATIENT);
  const old = last();
  await answered('六', '答');
  chat.mark(old, { kb: 'ok', kbId: 7 });

  chat.retry(old.id, WITH_PATIENT);
  // Of the whole answers the last two go along, each shortened from 2000 to 1500 characters; 一 and
  // 二 drop out. 六 is missing because it came later and was about nobody on the ward.
  const whole = ['三', '四'].map(q => ({ q, a: q.repeat(1500) }));
  expect(sent().history).toEqual([...whole, { q: '断', a: '半' }]);
  // `old` has the same id as the repeated turn, but a mark meant for the replaced answer must not
  // stick to the new one.
  chat.mark(old, { kbFull: true });
  const anew = chat.get().turns[5];
  expect(anew).toMatchObject({ id: old.id, a: '', done: false, pid: 'p1' });
  expect(Object.keys(anew!).filter(key => key.startsWith('kb'))).toEqual([]);
});

it('stores an unfinished answer when the app goes to the background or the tab is closed', async () => {
  chat.send('问', PLAIN);
  arrive(delta('上'));
  for (const tell of presence) tell('background');
  await tick();
  // The stored copy is already marked as interrupted, in case the app doesn't return. In memory
  // the answer goes on, as the next text shows.
  expect(stored()).toMatchObject([{ a: '上', cut: true }]);
  arrive(delta('下'));
  expect(last()).toMatchObject({ a: '上下', done: false });

  await reopen();
  expect(stream().aborted).toBe(true);
  for (const turns of [chat.get().turns, stored()])
    expect(turns).toMatchObject([{ a: '上下', error: '回答被中断。可以点「继续回答」接着往下写。' }]);
  expect(await loadArchive()).toMatchObject([{ a: '上下' }]);
});

it('after the doctor has deleted an answer from the archive, the app doesn’t save the same answer there again', async () => {
  await cutOff('问', '半', WITH_PATIENT);
  await clearArchive();
  await operations.removeEvent(timeline()[0]!.id);

  await reopen();
  // The continuation fails without adding a word, so the answer is the same as the deleted one and
  // stays deleted.
  chat.resume(last().id, WITH_PATIENT);
  stream().fail();
  await settled();
  await answered('另一问', '答');
  expect(await loadArchive()).toMatchObject([{ q: '另一问' }]);
  expect(timeline()).toEqual([]);
});

it('a new question stands below the earlier ones, even if the doctor asks it before these are loaded', async () => {
  await answered('旧', '答');
  close();
  close = chat.open();
  // There is no tick after opening, so the question is sent while the earlier turns are still
  // loading.
  await answered('新', '答');
  expect(chat.get().turns.map(({ q }) => q)).toEqual(['旧', '新']);

  close();
  close = chat.open();
  chat.send('未完', PLAIN);
  // Closed before loading has finished: the stored turns must be kept and the new one put below
  // them.
  close();
  await tick();
  expect(stored().map(({ q }) => q)).toEqual(['旧', '新', '未完']);
  // Gives `afterEach` an open conversation to close.
  close = chat.open();
});

it('if the doctor clears the conversation during an answer, the rest of the answer is ignored', async () => {
  chat.send('问', PLAIN);
  arrive(delta('半'));
  chat.clear();
  await settled();
  expect([chat.get().turns, stored(), await loadArchive()]).toEqual([[], [], []]);
});

it('if the doctor clears the conversation and asks a new question, the old answer can’t interrupt the new answer', async () => {
  chat.send('旧问', PLAIN);
  // Kept here because `stream()` returns the new question's stream after the next `send`.
  const late = stream();
  chat.clear();
  chat.send('新问', PLAIN);
  late.complete();
  await tick();
  expect(chat.get()).toMatchObject({ running: true, turns: [{ q: '新问' }] });
});
