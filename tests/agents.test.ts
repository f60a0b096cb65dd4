/*
 * Drives the agent screens in a browser and compares what the doctor types or has stored with the
 * body of the request to `/ask` and with the text then shown. One app serves the tests, apart from
 * the test that stops its own service. `openOnPhone` stores the starting documents before the page
 * loads; `ask` sends a question and returns its body; `waitForAnswer` must come before the next
 * question, because the send button is missing while an answer runs. Phrases inside a question
 * steer the answer: "演示慢速" makes it slow and "演示报错" makes it break off.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { newPatient } from '#/workbench/patients/patient';
import { type App, signIn, startApp } from './app';
import { button, clipboard, field, press, tap, visibleText, waitForText } from './screen';
import { storeDocuments, storedDocument } from './stored';
import { waitForToast } from './toasts';

/**
 * Shared between tests, so a fault added to it is limited with `times: 1` and doesn't stay on for
 * later tests.
 */
let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/**
 * A string name matches part of a label, and a screen that is hidden can still hold tabs.
 * Therefore hidden tabs are filtered out and the last visible match is tapped.
 */
const openTab = (page: Page, name: string) => tap(page.getByRole('tab', { name }).filter({ visible: true }).last());

/**
 * The button's name starts with the field's label and a full-width colon. The pattern stops there,
 * so it finds the button whatever follows the colon.
 */
async function choose(page: Page, select: string, option: string) {
  await press(page, new RegExp(`^${select}：`));
  await tap(page.getByRole('radio', { name: option }).first());
}

/** Sends a question and returns the body of the request. */
async function ask(page: Page, question: string) {
  await field(page, '问题').fill(question);
  // The wait starts before the press. If it started afterwards, a fast request could be missed and
  // the test would hang.
  const [sent] = await Promise.all([page.waitForRequest('**/ask'), press(page, '发送')]);
  return sent.postDataJSON();
}

/**
 * Takes the return of the send button as the end of the answer. It says nothing about whether the
 * answer is complete.
 */
const waitForAnswer = (page: Page) => button(page, '发送').waitFor();
const patientCheckbox = (page: Page) => page.getByRole('checkbox', { name: '带上在管患者' }).filter({ visible: true });

/**
 * The name stands in both `alias` and `plan`, and the plan adds an admission number and a phone
 * number, so a leak from either field can be found. Potassium 6.5 triggers the critical value
 * alert, and creatinine 180 is a value that no other person in these tests has, apart from one
 * stored form.
 */
const PATIENT = {
  ...newPatient('p1'),
  alias: '12床王建国',
  age: '76',
  sex: 'F',
  dx: '房颤',
  plan: '住院号：20260451，请王建国的女儿来，家属电话 13912345678',
  vitals: { k: '6.5' },
  safety: { weight: '56', cr: '180', allergies: [] },
};

/**
 * The default for `on` is evaluated at each call, so it sees the app that `beforeAll` has started.
 * Entries in `stored` replace whole documents: a test that passes its own `qv.workbench.v1` gets
 * nothing from `patient`.
 */
async function openOnPhone(path: string, { on = app, patient = false, stored = {}, offline = false } = {}) {
  const { page, context } = await on.newPhone({ offline });
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  // The documents must be in place before `goto`, because the app starts from what is stored.
  // Without the accepted disclaimer in them, the tests would start from a different state.
  await storeDocuments(page, on.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } },
    'qv.workbench.v1': patient ? { patients: [PATIENT], activeId: 'p1' } : {},
    ...stored,
  });
  await page.goto(path);
  return page;
}

test("the doctor can ask an agent about the current patient without sending the patient's name to the server", async () => {
  const page = await openOnPhone('/agent/cardio', { patient: true });
  // Collects addresses and bodies, since a name could leave the phone in either. The address is
  // decoded because Chinese text is percent-encoded there and the check at the end wouldn't
  // recognise it.
  let traffic = '';
  page.on('request', request => {
    traffic += decodeURIComponent(request.url()) + request.postData();
  });
  // Makes the first answer so slow that it can be stopped.
  await page.route(
    '**/ask',
    route => route.continue({ postData: route.request().postData()!.replace('怎么选', '怎么选演示慢速') }),
    { times: 1 },
  );

  // The route above rewrites "怎么选" in the request alone, so the question on the screen stays as
  // typed. It works once, so the continued answer is not slowed down by it.
  await ask(page, '房颤 CHA₂DS₂-VASc 3 分，抗凝药和剂量怎么选？');
  await waitForText(page, /^已带上：在管患者：76岁，女.*用药安全：体重 56 kg/);
  // The alert comes from the potassium in the patient's record; the question doesn't mention it.
  await page.getByRole('alert').getByText('6.5 mmol/L').waitFor();
  await waitForText(page, '知识库里最接近的是');
  await press(page, '停止');
  await waitForText(page, '回答已停止。');
  await press(page, '继续回答');
  await waitForText(page, '复制交班');
  // The continued answer must take the place of the stopped one or extend it. A count of 2 would
  // mean that its opening is shown twice.
  expect(await visibleText(page, '知识库里最接近的是').count()).toBe(1);

  await tap(visibleText(page, /^\[1\]$/).first());
  await page.getByRole('heading', { name: '知识详情' }).waitFor();
  await page.goBack();
  await press(page, /复制入病程$/);
  await waitForToast(page, '已复制，已存记录');
  // A dot doesn't match a line break, so the patient's line must come directly after the title,
  // and the critical values directly after that. `[\s\S]*` then allows any number of lines before
  // the sources.
  expect(await clipboard(page)).toMatch(/^【心内科智能体会诊参考】.*\n患者情况：.*\n危急值：[\s\S]*\n依据：/);
  await press(page, /保存为长图$/);
  await waitForText(page, '长图预览');
  await press(page, '关闭');
  await press(page, /添加到知识库$/);
  await waitForText(page, '已提交知识库');
  // Proves that the patient's data was sent at all. Without this, the check for the missing name
  // would also pass if nothing had been attached.
  expect(traffic).toContain('76岁');
  expect(traffic).not.toMatch(/王建国|12床|20260451|13912345678/);

  await press(page, '查看');
  await press(page, /心内科：房颤 CHA/);
  await waitForText(page, '当时带上：在管患者');
  await page.goto('/asks');
  // The two search words stand apart in the question that was asked, with the score's name between
  // them.
  await page.getByPlaceholder('搜问题').fill('房颤 抗凝');
  await press(page, /危急值.*房颤/);
  await waitForText(page, '按常用成人危急值界值提示，以本院危急值制度为准。');
  // Deleting takes two presses, and both buttons have the same name.
  await press(page, '删除');
  await press(page, '删除');
  await waitForText(page, '还没有问答记录');

  // The chat still holds the answer after its record is deleted. Opening the chat again must not
  // create the record a second time.
  await page.goto('/agent/cardio');
  await waitForText(page, '复制交班');
  await page.goto('/asks');
  await waitForText(page, '还没有问答记录');
});

test('an allergy that was typed for one person is sent only with questions about that person', async () => {
  // Holds back the first reply about patient fields for 8 seconds, so the steps below also have to
  // work while that reply is late.
  await app.addFault({ path: '/api/agent/neuro/patient-fields', delay: 8000, times: 1 });
  const page = await openOnPhone(`/agent/neuro?alone=case&q=${encodeURIComponent('52岁女，尿痛')}`, {
    stored: { 'qv-safety-neuro': { allergies: ['青霉素'], savedAt: Date.now() } },
  });
  // The stored allergy belongs to nobody in particular, and the question in the link describes a
  // woman of 52. The app leaves the allergy out and says so.
  await waitForText(page, '没带上一位患者的：青霉素过敏');
  await waitForAnswer(page);
  // After the doctor takes the allergy back, it counts for the next question, although that one
  // names a man of 58.
  await press(page, '取回');
  expect((await ask(page, '58岁男，咽痛')).safety.allergies).toEqual(['青霉素']);
  await waitForAnswer(page);

  // For the next person, the list of allergies is empty again.
  const nextQuestion = '30岁女，尿路感染';
  // The question is filled in before the allergy is chosen, because its text tells the app that
  // this is another person. `ask` then fills in the same text, so the choice still belongs to it.
  await field(page, '问题').fill(nextQuestion);
  await press(page, /^用药安全 · /);
  await press(page, '磺胺');
  await waitForText(page, '已带：磺胺过敏');
  expect((await ask(page, nextQuestion)).safety.allergies).toEqual(['磺胺']);
});

test("the page scrolls to the start of a new answer, and then doesn't move while the doctor reads", async () => {
  const page = await openOnPhone('/agent/emergency', { patient: true });
  // A small screen makes the positions matter: the answer has little room below the question.
  await page.setViewportSize({ width: 360, height: 640 });
  // Measures from the top of the screen. The last match is used because an earlier answer can
  // contain the same text, and rounding hides shifts of less than a pixel.
  const topOf = async (text: string) => Math.round((await visibleText(page, text).last().boundingBox())?.y ?? 0);
  const question = '高钾血症先做什么，演示慢速';
  // Returns two results instead of one, so a failure shows which place is wrong. The question must
  // be near the top, and the start of the answer must be within the upper 500 of 640 pixels.
  const arePlacesRight = async (start: string, asked = question) => [
    (await topOf(asked)) < 150,
    (await topOf(start)) < 500,
  ];

  await ask(page, question);
  await waitForText(page, '知识库里最接近的是');
  await expect.poll(() => arePlacesRight('知识库里最接近的是')).toEqual([true, true]);
  // The wheel acts on whatever is under the pointer, so the pointer is first moved over the
  // conversation. The small scroll stands for a doctor who has begun to read.
  await page.mouse.move(180, 300);
  await page.mouse.wheel(0, 60);
  await expect.poll(() => topOf(question)).toBeLessThan(100);
  const place = await topOf(question);
  // A fixed wait, because no event marks that nothing has moved. The slow answer gives the page
  // time to shift if it were going to.
  await page.waitForTimeout(1500);
  expect(await topOf(question)).toBe(place);
  await waitForAnswer(page);
  // The calculated part must stand below the start of the answer. Above it, it would push down the
  // text being read.
  expect(await topOf('已计算')).toBeGreaterThan(await topOf('知识库里最接近的是'));

  await page.reload();
  await expect.poll(() => arePlacesRight('知识库里最接近的是')).toEqual([true, true]);
  const line = visibleText(page, /^已带上：/);
  const height = async () => (await line.boundingBox())!.height;
  // Below 25 pixels the line is folded to a single row; above 50 it has opened to several.
  await expect.poll(height).toBeLessThan(25);
  await tap(line);
  await expect.poll(height).toBeGreaterThan(50);

  const aboutOtherPatient = '15床肌酐 90，依诺肝素怎么给';
  await ask(page, aboutOtherPatient);
  await expect.poll(() => topOf(aboutOtherPatient)).toBeLessThan(150);
  await waitForAnswer(page);

  // Has no `times` limit, so requests fail from here on and the answer has to come from the phone
  // itself.
  await page.route('**/ask', route => route.abort());
  await field(page, '问题').fill('低血糖怎么办');
  await press(page, '发送');
  await waitForText(page, '本机离线兜底');
  await expect.poll(() => arePlacesRight('当前连不上', '低血糖怎么办')).toEqual([true, true]);
});

/**
 * A function, so that `savedAt` is the time at which the test runs and not the time at which the
 * module was loaded.
 */
const youngMan = () => ({ age: '25', sex: 'M', cr: '70', sbp: '125', dbp: '80', savedAt: Date.now() });
/**
 * Has no creatinine and no blood pressure. If either appears in a request about this patient, it
 * was carried over from someone else.
 */
const OTHER_PATIENT = {
  ...newPatient('p2'),
  alias: '15床',
  age: '28',
  sex: 'F',
  safety: { weight: '48', allergies: [] },
};

test('values that were typed for a patient are sent only with questions about this patient', async () => {
  // Sets up three possible sources of a mix-up: a young man's typed values, a three-hour-old chat
  // about someone else, and two patients of whom the first is current.
  const stored = {
    'qv-shift-emergency': youngMan(),
    'qv.agent.emergency.chat.v1': [{ id: Date.now() - 3 * HOUR, q: '上一位怎么抗凝', a: '暂停抗凝', done: true }],
    'qv.workbench.v1': { patients: [PATIENT, OTHER_PATIENT], activeId: 'p1' },
  };
  const page = await openOnPhone('/agent/emergency', { stored });
  // The old exchange is marked with its date and time. The year may be there or not.
  await waitForText(page, /^(?:\d{4}-)?\d\d-\d\d \d\d:\d\d$/);
  await press(page, /^12床王建国 · 76岁女 · 可补充数值/);
  await field(page, '收缩压').fill('95');
  await field(page, '舒张压').fill('45');
  await press(page, '隐藏');
  await press(page, /^用药安全 · 体重 56 kg/);
  await press(page, '青霉素');
  const aboutPatient = await ask(page, '王建国能出院吗');
  // The record supplies 76, F and 180; the form supplies 95. The mean pressure is worked out from
  // 95/45: (95 + 2 × 45) / 3 = 61.7, rounded to 62.
  expect(aboutPatient.patient.params).toMatchObject({ age: 76, sex: 'F', cr: 180, sbp: 95, map: 62 });
  expect(aboutPatient.safety.allergies).toEqual(['青霉素']);
  // 25岁 and 125 would come from the young man's values. The name was typed in the question itself
  // and must be gone from there too.
  expect(aboutPatient.q).not.toMatch(/25岁|125|王建国/);
  await waitForToast(page, '已记入 12床王建国：血压 95/45');
  await waitForAnswer(page);

  // Without the patient, the young man's values apply again: 125 instead of 95. The history is
  // empty because the exchange before it was about the patient.
  await tap(patientCheckbox(page));
  await waitForText(page, /^未带 12床王建国，已带：25岁 男/);
  expect(await ask(page, '这一位呢')).toMatchObject({ history: [], patient: { params: { age: 25, sbp: 125 } } });
  await waitForAnswer(page);

  await page.goto('/patient/p2');
  await tap(page.getByRole('radio', { name: '设为当前患者' }));
  // Waits until the change is stored. `goto` loads the page anew from the stored documents, so
  // leaving too early could bring back the first patient.
  await expect.poll(async () => (await storedDocument(page, 'qv.workbench.v1')).activeId).toBe('p2');
  await page.goto('/agent/emergency');
  await waitForText(page, /^15床 · 28岁女 · 可补充数值/);
  const { history, patient, safety } = await ask(page, '依诺肝素怎么给');
  // An exact comparison: the first patient's 95/45, creatinine, penicillin allergy and
  // conversation must all be absent.
  expect([history, patient.params, safety.allergies]).toEqual([[], { age: 28, sex: 'F', weight: 48 }, []]);
  await waitForAnswer(page);
  // A newborn of 3.2 kg can't be the woman of 28, so her values are left out although she is the
  // current patient.
  expect((await ask(page, '3.2 kg 新生儿复苏，肾上腺素怎么给')).patient).toBeUndefined();
  await waitForText(page, '未带 15床');
  await waitForAnswer(page);
  // Naming the current patient's own bed keeps the values attached.
  expect(await ask(page, '15床依诺肝素减量吗')).toMatchObject({ patient: { params: { age: 28 } } });
  await waitForAnswer(page);
  // Bed 12 is in the list but isn't current. The question gets no patient at all, neither the one
  // it names nor the current one, and no history.
  const aboutFirstPatient = await ask(page, '12床呢');
  expect([aboutFirstPatient.patient, aboutFirstPatient.history]).toEqual([undefined, []]);
  await waitForAnswer(page);

  await page.goto('/patient/p1');
  await tap(page.getByRole('radio', { name: '设为当前患者' }));
  await expect.poll(async () => (await storedDocument(page, 'qv.workbench.v1')).activeId).toBe('p1');
  // The allergy was entered with the emergency agent. It shows up with a different agent because
  // it was saved in the patient's record.
  await page.goto('/agent/resp');
  await waitForText(page, /^用药安全 · .*过敏：青霉素/);
  await page.goto('/agent/emergency');
  await waitForText(page, /^12床王建国 · 76岁女 · 95\/45/);
});

test("a line above the question says whether the current patient's values will be sent, and a tap on it changes this", async () => {
  const page = await openOnPhone('/agent/emergency', { patient: true });
  await field(page, '问题').fill('15床血钾 2.1');
  await waitForText(page, '未带 12床王建国（问的像是另一位患者）');
  // The doctor's choice overrules the guess. It survives an edit to the same question about bed
  // 15, but not a change to the bed next door.
  await press(page, '带上');
  await field(page, '问题').fill('15床血钾 2.1，怎么补');
  await waitForText(page, /^带上在管患者 12床王建国/);
  await field(page, '问题').fill('隔壁床血钾 2.1');
  await waitForText(page, '未带 12床王建国（问的像是另一位患者）');

  const { q, patient } = await ask(page, '现在血压 79/41，怎么处理');
  // The patient's details come first, followed by a sentence that gives the question priority
  // where the two differ.
  expect(q).toMatch(/。以上与提问不同处，以提问为准。现在血压 79\/41，怎么处理$/);
  expect(patient.params).toMatchObject({ cr: 180 });
  // The pressure in the question stays in the text and isn't turned into a value of the patient.
  // The alert for 79 still appears.
  expect(patient.params).not.toHaveProperty('sbp');
  await waitForText(page, /^收缩压 79/);
  await waitForAnswer(page);

  // While the weight is typed, it differs from the weight in the question. This must not look like another person.
  await field(page, '问题').fill('肺炎，60kg，头孢曲松多少');
  await press(page, /^用药安全 · /);
  await field(page, '体重').fill('');
  // Typing key by key makes the weight pass through empty, 6 and 61. Filling it in at once would
  // skip these states.
  await field(page, '体重').pressSequentially('61', { delay: 100 });
  const weight = async () => (await storedDocument(page, 'qv.workbench.v1')).patients;
  await expect.poll(weight).toMatchObject([{ safety: { weight: '61' } }]);

  const aboutMan = '52岁男，感染性休克';
  await field(page, '问题').fill(aboutMan);
  await press(page, /^用药安全 · .*未填/);
  // The question is about a man, so this allergy goes with the question but must not enter the
  // current patient's record, which is checked below.
  await press(page, '青霉素');
  await waitForText(page, '未带 12床王建国（问的像是另一位患者），已带：青霉素过敏');
  expect((await ask(page, aboutMan)).safety.allergies).toEqual(['青霉素']);
  await waitForText(page, '提问时没带患者资料，肾功能没有核对');
  expect(await storedDocument(page, 'qv.workbench.v1')).toMatchObject({ patients: [{ safety: { allergies: [] } }] });
  await waitForAnswer(page);

  const aboutWoman = '30岁女，发热';
  await field(page, '问题').fill(aboutWoman);
  // The safety panel is still open from the question before. The request must hold the new allergy
  // alone, without penicillin.
  await press(page, '磺胺');
  await waitForText(page, '未带 12床王建国，已带：磺胺过敏');
  expect((await ask(page, aboutWoman)).safety.allergies).toEqual(['磺胺']);
});

test("the current patient's values are sent with a question about a decision tree, but not with one about an article", async () => {
  const page = await openOnPhone('/agent/cardio?tab=path', { patient: true });
  const [sent] = await Promise.all([
    page.waitForRequest('**/ask'),
    tap(page.getByRole('button', { name: '用这条路径提问' }).last()),
  ]);
  const { q, patient } = sent.postDataJSON();
  // The values come before the text of the decision path, which must close the question unchanged.
  expect(q).toMatch(/76岁.*以提问为准。非瓣膜性房颤：先算卒中风险，再看出血。请按分层给出下一步，并说明依据。$/);
  expect(patient.params).toMatchObject({ age: 76, cr: 180 });
  await waitForText(page, /^已带上：在管患者：76岁，女/);
  await waitForAnswer(page);

  // Here the topic is a published article and not a patient, so nothing is attached, and the
  // answer says which checks were not made.
  await page.goto(`/agent/cardio?topic=${encodeURIComponent('房颤抗凝指南')}&kind=drug`);
  const article = page.waitForRequest('**/ask');
  await press(page, /房颤抗凝.*药/);
  expect((await article).postDataJSON().patient).toBeUndefined();
  await waitForText(page, '提问时没带患者资料，过敏、肾功能没有核对');
});

test("if an agent is opened from a patient's page, the next question is about this patient", async () => {
  const page = await openOnPhone('/agent/emergency', { patient: true });
  // Each entry is a path followed by the buttons to press in order. From the patient's page it
  // takes two presses, from the home page one.
  const buttons = [
    ['/patient/p1', '问智能体', /^急诊重症/],
    ['/', '问急诊重症'],
  ] as const;
  for (const [path, ...names] of buttons) {
    // The question about a child of 2 makes the app drop the current patient, so there is
    // something to undo. The loop can repeat because its buttons lead back to this agent.
    expect((await ask(page, '2岁女孩，心率170，呼吸50')).patient).toBeUndefined();
    await waitForText(page, /^儿童心率 <40、呼吸 <8 时才提示/);
    await waitForAnswer(page);
    await waitForText(page, '未带 12床王建国');
    await page.goto(path);
    // The note of the day and the patient's score appear late and move the button below them.
    if (path === '/') for (const late of ['展开阅读 →', /^CHA₂DS₂-VASc/]) await waitForText(page, late);
    for (const name of names) await press(page, name);
    await waitForText(page, /^带上在管患者 12床王建国/);
    expect((await ask(page, '老人发热用什么')).patient.params).toMatchObject({ age: 76, cr: 180 });
    await waitForAnswer(page);
  }
});

test("an agent's answer about a child asks the doctor to judge the heart rate by the child's age", async () => {
  // The last value is the number of notes expected. Both questions name a relative, and that
  // person's age decides: the child of 2 gets the note even from the emergency agent, and the
  // mother of 35 doesn't get it from the children's agent.
  const cases = [
    ['/agent/emergency', '她孙子2岁也发烧，心率170，呼吸50', 1],
    ['/agent/peds', '他妈妈35岁也发烧，心率170，呼吸32', 0],
  ] as const;
  for (const [path, question, notes] of cases) {
    const page = await openOnPhone(path, { patient: true });
    await ask(page, question);
    await waitForAnswer(page);
    await expect
      .poll(() => visibleText(page, /^儿童心率 <40、呼吸 <8 时才提示/).count(), { message: question })
      .toBe(notes);
  }
});

test('a question about a saved case is sent to the agent without the values of a different patient', async () => {
  // Three sources could wrongly be added to the case: the form's values, the typed weight and the
  // current patient.
  const stored = {
    'qv-shift-imaging': youngMan(),
    'qv-safety-imaging': { weight: '70', savedAt: Date.now() },
    'qv.workbench.v1': {
      patients: [PATIENT],
      activeId: 'p1',
      cases: [{ id: 'c1', age: '35', sex: 'F', findings: '左附件区囊实性包块' }],
    },
  };
  const page = await openOnPhone('/case/c1', { stored });
  const sent = page.waitForRequest('**/ask');
  await press(page, /智能体鉴别$/);
  const { q, patient, safety } = (await sent).postDataJSON();
  expect([q, patient, safety]).toEqual([expect.stringMatching(/^35岁女.*包块/), undefined, undefined]);
  await waitForText(page, '未带 12床王建国');
  await waitForText(page, '复制入病程');
  // A follow-up about the case keeps the first question as history and is sent exactly as typed.
  expect(await ask(page, '需要增强吗')).toMatchObject({ q: '需要增强吗', history: [{ q }] });
  await waitForAnswer(page);

  // The current patient's page still shows its placeholder, so the answer about the case was not
  // filed there.
  await page.goto('/patient/p1');
  await waitForText(page, '结果会自动出现在这里');
});

test('before a question about a scan is sent to an AI agent, the app asks whether the scan is for the current patient', async () => {
  const stored = {
    'qv-shift-imaging': youngMan(),
    'qv-safety-imaging': { allergies: ['碘对比剂'], savedAt: Date.now() },
  };
  const page = await openOnPhone('/agent/imaging?tab=flow', { patient: true, stored });
  // Goes through the form once and returns the request's body. It starts by opening the tab again,
  // because the run before ended at the answer.
  async function start(answer: '是' | '不是', sendsTypedValues = false) {
    await openTab(page, '工作流');
    await field(page, '临床问题 / 申请单').fill('疑肺栓塞');
    if (sendsTypedValues)
      await tap(page.getByRole('checkbox', { name: /^带上：25岁 男，肌酐 70，125\/80，过敏：碘对比剂/ }));
    await press(page, /交给智能体$/);
    // The wait can start after the form is handed over, because that press only brings up the
    // question about the patient. The request follows the doctor's answer.
    const sent = page.waitForRequest('**/ask');
    await press(page, answer);
    const body = (await sent).postDataJSON();
    await waitForAnswer(page);
    return body;
  }
  await waitForText(page, '带上：25岁 男');
  // With the box unticked and the answer "不是", neither the typed values nor the patient may be
  // sent.
  const bare = await start('不是');
  expect([bare.q, bare.patient, bare.safety]).toEqual([expect.stringMatching(/^【工作流·/), undefined, undefined]);
  const withTypedValues = await start('不是', true);
  expect(withTypedValues).toMatchObject({ history: [], safety: { mode: 'contrast', allergies: ['碘对比剂'] } });
  expect(withTypedValues.q).toMatch(/25岁.*\n【工作流·/);
  const forPatient = await start('是');
  // Weight 56 comes from the record. The list of allergies is empty because the contrast allergy
  // was typed for the young man.
  expect(forPatient).toMatchObject({ history: [], safety: { mode: 'contrast', weight: 56, allergies: [] } });
  await expect.poll(() => patientCheckbox(page).isChecked()).toBe(true);
});

test('if the connection fails during an answer, the text that the doctor copies says that the answer is incomplete', async () => {
  const page = await openOnPhone('/agent/emergency', { patient: true });
  await ask(page, '12床王建国，住院号：20260451，高钾血症先做什么，演示报错');
  await waitForToast(page, '连接中断，回答没有收完。');
  await press(page, /复制入病程$/);
  // An answer that broke off can't be offered to the knowledge library.
  expect(await visibleText(page, '添加到知识库').count()).toBe(0);
  // Polls because the clipboard is written some time after the press.
  await expect.poll(() => clipboard(page)).toContain('意见：\n回答未完');
  await press(page, /复制回答$/);
  await expect.poll(() => clipboard(page)).toMatch(/^回答未完/);

  await press(page, '查看');
  // The `s` flag lets the dot cross line breaks within the button's text. The saved record has to
  // carry the same warning as the chat.
  await press(page, /急诊重症：.*回答未完/s);
  await waitForText(page, '回答未完：');
  await press(page, /复制入病程$/);
  await expect.poll(() => clipboard(page)).toContain('意见：\n回答未完');
});

test('a half-typed question and a pasted report are still there after a change of tab', async () => {
  const page = await openOnPhone('/agent/cardio', { patient: true });
  // Unticks the patient, so the test also shows that this choice survives the change of tab.
  await tap(patientCheckbox(page));
  await field(page, '问题').fill('写到一半');
  await openTab(page, '床旁');
  await waitForText(page, '填入另一位患者的数值（不是 12床王建国）');
  await openTab(page, '问答');
  await expect.poll(() => field(page, '问题').inputValue()).toBe('写到一半');
  await waitForText(page, '未带 12床王建国');

  await page.goto('/agent/imaging?tab=qc');
  await field(page, '报告全文').fill('右肺上叶见结节');
  await openTab(page, '问答');
  await openTab(page, '报告质控');
  await expect.poll(() => field(page, '报告全文').inputValue()).toBe('右肺上叶见结节');
});

test('a link that contains a question asks the agent only once, even if the page is reloaded', async () => {
  // The "%20" is part of the question. Decoding the address twice would turn "10%20ml" into "10
  // ml", and the exact match at the end would fail.
  const q = '高钾血症先稳心肌，10%20ml 演示慢速';
  const page = await openOnPhone(`/agent/emergency?tab=prefs&q=${encodeURIComponent(q)}`);
  await waitForText(page, '知识库里最接近的是');
  // Changing tabs interrupts the answer. On return the app must offer to continue and not send the
  // link's question again.
  await openTab(page, '今日简报');
  await openTab(page, '问答');
  await waitForText(page, '回答被中断。可以点「继续回答」');
  await page.reload();
  await openTab(page, '问答');
  await waitForText(page, '回答被中断。可以点「继续回答」');
  // Leaves time for a second copy of the question to appear before the copies are counted.
  await page.waitForTimeout(500);
  expect(await page.getByText(q, { exact: true }).count()).toBe(1);
});

test('a question is not lost if the page is reloaded in the middle of the answer', async () => {
  const page = await openOnPhone('/agent/emergency');
  await ask(page, '高钾血症先做什么，演示慢速');
  await waitForText(page, '知识库里最接近的是');
  await page.reload();
  await waitForText(page, '可以点「继续回答」');
});

test('the values in the obstetric form are sent with every question until the doctor clears them', async () => {
  // Has its own app because its service is stopped below, which would break the tests that share
  // the other one.
  const stoppableApp = await startApp();
  const page = await openOnPhone('/agent/obgyn', { on: stoppableApp, offline: true });
  await press(page, /^未填写患者信息/);
  // Simulates an on-screen keyboard, which changes the space that the open form has.
  await page.evaluate(() => window.__platform.setKeyboard(250));
  await choose(page, '患者状态', '产后');
  await field(page, '年龄').fill('31');
  // The form stays open while the keyboard is shown, even if the doctor takes a long time for the next value.
  await page.waitForTimeout(2000);
  await choose(page, '分娩', '剖宫产');
  await field(page, '产后第').fill('2');
  await press(page, '隐藏');
  await press(page, /^用药安全/);
  await field(page, '肌酐').fill('90');
  await page.evaluate(() => window.__platform.setKeyboard(0));

  const sent = await ask(page, '产后出血怎么处理，演示报错');
  expect(sent.q).toMatch(/31.*剖宫产.*2.*【用药安全】肌酐 90/);
  // Nobody typed the sex; with this form it is sent as F.
  expect(sent.patient.params).toMatchObject({ age: 31, sex: 'F', cr: 90 });
  await waitForText(page, '连接中断，回答没有收完。');

  // The service worker must control the page before the service stops. Otherwise the reload would
  // have nothing to load from.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  await stoppableApp.stopService();
  await page.reload();
  await waitForText(page, '连接中断，回答没有收完。');
  await press(page, '重新回答');
  await waitForText(page, '没有网络 · 本机离线兜底');
  // The form's values outlive the failed answer, the reload and the loss of the service.
  await waitForText(page, /^已带上：.*剖宫产/);
  await waitForText(page, '本机已算');
  await waitForText(page, '你以前问过');

  await press(page, /31.*展开$/);
  await press(page, '换患者，清空');
  await choose(page, '患者状态', '非妊娠');
  await field(page, '末次月经').fill('2026-01-05');
  // No "3" may come before the new status, so the age of 31 is gone. No "【" may follow the date,
  // so the section with creatinine 90 is gone as well.
  expect((await ask(page, '下一位')).q).toMatch(/^[^3]*非妊娠.*2026-01-05[^【]*下一位$/);
  await stoppableApp.close();
});

test("an impossible breathing rate typed into an agent's form is not sent to the agent", async () => {
  const page = await openOnPhone('/agent/peds?tab=bedside');
  await press(page, /^未填写患者信息/);
  await page.evaluate(() => window.__platform.setKeyboard(250));
  await field(page, '心率').fill('140');
  await field(page, '呼吸').fill('400');
  await waitForText(page, '数值超出可能范围，未带入');
  await press(page, '隐藏');
  await page.getByPlaceholder('粘贴病程').fill('体重 12 kg');
  await press(page, '识别填入');
  await page.getByPlaceholder('如：下一步怎么处理').fill('退热药怎么给');
  const sent = page.waitForRequest('**/ask');
  await press(page, '带入问答');
  const { q, patient } = (await sent).postDataJSON();
  expect(q).toContain('心率 140');
  // An exact comparison, so the rate of 400 may not appear under any key. The pasted weight joins
  // the heart rate that was typed before it.
  expect(patient.params).toEqual({ hr: 140, weight: 12 });
});

test("a pasted note is sent without the patient's name, even if the name is also a common word", async () => {
  const stored = { 'qv.workbench.v1': { patients: [{ ...newPatient('p1'), alias: '3床张力' }], activeId: 'p1' } };
  const page = await openOnPhone('/agent/emergency?tab=bedside', { stored });
  await page.getByPlaceholder('粘贴病程').fill('今晨张力诉胸痛，考虑张力性气胸，体重 62 kg');
  const sent = page.waitForRequest('**/tools');
  await press(page, '识别填入');
  // "张力" is removed where it is the patient's name but kept inside "张力性气胸" (tension pneumothorax),
  // where removing it would destroy the diagnosis.
  expect((await sent).postDataJSON().text).toBe('今晨〔已隐去〕诉胸痛，考虑张力性气胸，体重 62 kg');
});

test("pasting a new patient's note into an agent's form removes the previous patient's values", async () => {
  const page = await openOnPhone('/agent/emergency?tab=bedside', {
    stored: { 'qv-safety-emergency': { cr: '180', allergies: ['青霉素'], savedAt: Date.now() } },
  });
  const paste = async (note: string) => {
    await page.getByPlaceholder('粘贴病程').fill(note);
    await press(page, '识别填入');
  };
  // Reads the card in a fixed order: age, weight, systolic pressure, heart rate. An empty string
  // means that the field is blank.
  const card = () => Promise.all(['年龄', '体重', '收缩压', '心率'].map(label => field(page, label).inputValue()));
  await paste('男，45 岁，体重 80 kg，BP 78/40');
  await expect.poll(card).toEqual(['45', '80', '78', '']);
  // This note says nothing about who the person is, so it updates the card: 78 becomes 108 and the
  // rest stays.
  await paste('复测 BP 108/66');
  await expect.poll(card).toEqual(['45', '80', '108', '']);
  // 54 differs from 45, so the app asks whether this is the same person. After "是" the age is
  // corrected, and weight 80 and pressure 108 stay.
  await paste('54 岁，HR 90');
  await press(page, '是');
  await expect.poll(card).toEqual(['54', '80', '108', '90']);
  await paste('女，72 岁，HR 96');
  // After "不是" the card keeps just what the new note says. The stored creatinine and penicillin
  // allergy must go too, which the request below confirms.
  await press(page, '不是');
  await expect.poll(card).toEqual(['72', '', '', '96']);
  await page.getByPlaceholder('如：下一步怎么处理').fill('抗生素怎么选');
  const sent = page.waitForRequest('**/ask');
  await press(page, '带入问答');
  expect((await sent).postDataJSON().safety).toBeUndefined();

  await openTab(page, '床旁速算');
  // The delayed reply arrives after the card was cleared and a new heart rate typed. Its 90/60
  // must not fill the card again.
  await app.addFault({ path: '/api/agent/emergency/tools', delay: 1500, times: 1 });
  const late = page.waitForResponse('**/tools');
  await paste('BP 90/60');
  await press(page, '清空患者卡');
  await field(page, '心率').fill('61');
  await late;
  // The button has its normal name again once the reply has been dealt with, so the card is read
  // after that and not before.
  await page.getByRole('button', { name: '识别填入' }).waitFor();
  expect(await card()).toEqual(['', '', '', '61']);
});

test('after the doctor has corrected a heart rate, a late score for the wrong one is not shown', async () => {
  const page = await openOnPhone('/agent/emergency?tab=bedside');
  // Keeps back requests that contain 170, so the test can decide when the outdated score arrives.
  const late: Route[] = [];
  await page.route('**/tools', route =>
    route.request().postData()?.includes('170') ? void late.push(route) : route.continue(),
  );
  await field(page, '收缩压').fill('100');
  await field(page, '心率').fill('170');
  await expect.poll(() => late.length).toBe(1);
  await field(page, '心率').fill('80');
  // 80 / 100 = 0.8. The held request would give 170 / 100 = 1.7.
  await button(page, /^休克指数\s*0\.8/).waitFor();
  // Lets the old request through and waits for its response. The score of 0.8 must still be there
  // to press afterwards.
  await Promise.all([page.waitForResponse('**/tools'), late[0]!.continue()]);
  await press(page, /^休克指数\s*0\.8/);
});

test("a pasted note about another person doesn't change the current patient's record", async () => {
  // This agent's bedside card has no field for the sex, and only the sex differs between the two patients.
  const page = await openOnPhone('/agent/neuro?tab=bedside', { patient: true });
  await page.getByPlaceholder('粘贴病程').fill('男，76 岁，BP 190/110');
  await press(page, '识别填入');
  await press(page, '不是');
  await page.getByPlaceholder('如：下一步怎么处理').fill('能溶栓吗');
  const sent = page.waitForRequest('**/ask');
  await press(page, '带入问答');
  // The pressure gives a mean of (190 + 2 × 110) / 3 = 136.7, rounded to 137. The exact comparison
  // also rules out the current patient's sex and creatinine.
  expect((await sent).postDataJSON().patient.params).toEqual({ age: 76, sbp: 190, dbp: 110, map: 137 });
  await waitForText(page, '未带 12床王建国');
  const { patients } = await storedDocument(page, 'qv.workbench.v1');
  expect(patients).toMatchObject([{ vitals: { k: '6.5' } }]);
});

test('a calculator opens with the values that the doctor has typed, and never saves the result for the wrong patient', async () => {
  const page = await openOnPhone('/agent/emergency?tab=bedside', { patient: true });
  // Works for both pairs of values used here, because 134 / 78 and 130 / 76 both round to 1.7.
  const opensWith = async (values: string[]) => {
    // The scores change their order while values are typed, so this waits for the final result.
    await press(page, /^休克指数\s*1\.7/);
    // The screen below also has a field with this name, so this waits for the calculator.
    await page.getByRole('heading', { name: '休克指数' }).filter({ visible: true }).first().waitFor();
    await expect
      .poll(() => Promise.all(['心率', '收缩压'].map(label => field(page, label).inputValue())))
      .toEqual(values);
  };
  await field(page, '心率').fill('134');
  await field(page, '收缩压').fill('78');
  await opensWith(['134', '78']);
  await waitForText(page, /^当前患者 12床王建国.*存记录会记入其时间线$/);

  await page.goBack();
  await press(page, /^12床王建国/);
  // 30 contradicts the record's 76, so the values no longer count as the current patient's, and
  // the result is saved to the general list.
  await field(page, '年龄').fill('30');
  await waitForText(page, '填写的年龄或性别与当前患者不符，所填数值都不会带上，请核对。');
  await opensWith(['134', '78']);
  await press(page, '存记录');
  await waitForToast(page, '已存到「工作台 · 计算记录」');

  await page.goto('/agent/emergency');
  await ask(page, '另一位 50 岁男，血压 76/40，心率 130，怎么处理？');
  await waitForAnswer(page);
  // These values come from the question's text, where the pressure stands before the heart rate.
  await opensWith(['130', '76']);
  expect(await visibleText(page, '12床').count()).toBe(0);
  await press(page, '存记录');
  await waitForToast(page, '已存到「工作台 · 计算记录」');
  // Neither saved result may be on a patient's timeline. A document without any events counts as
  // an empty list.
  expect((await storedDocument(page, 'qv.workbench.v1')).events ?? []).toEqual([]);
});

test("from an agent's list of new articles, the doctor can ask a question or open the knowledge library", async () => {
  const page = await openOnPhone('/agent/cardio?tab=brief');
  await press(page, '让智能体展开讲讲 →');
  await press(page, /自己写一个问题$/);
  await expect.poll(() => field(page, '问题').inputValue()).toMatch(/^关于「.+」，$/);
  await press(page, '发送');
  await waitForAnswer(page);

  await openTab(page, '今日简报');
  await press(page, '近 30 天');
  // Records the searches in order, decoded so that the Chinese words can be compared.
  const searches: string[] = [];
  page.on(
    'request',
    request => void (request.url().includes('/search?') && searches.push(decodeURI(new URL(request.url()).search))),
  );
  await press(page, /^指南与共识 · \d+ ›$/);
  await waitForText(page, /^共 \d+ 条$/);
  await page.getByPlaceholder('搜疾病').pressSequentially('房颤');
  // Typing the word key by key must lead to one search, without one for "房" alone. With a word,
  // the order changes from newest to most relevant.
  await expect
    .poll(() => searches)
    .toEqual(['?kind=guideline&sort=new&page=1', '?q=房颤&kind=guideline&sort=rel&page=1']);

  await openTab(page, '我的偏好');
  await press(page, /^胸痛中心/);
  await press(page, '心律失常');
  await press(page, '保存偏好');
  await waitForText(page, '已保存在本机');
  await page.goto('/agent/cardio?tab=brief');
  await waitForText(page, '按「心律失常」排序');

  await openTab(page, '投稿入库');
  // The spaces around the address imitate a careless paste, and the submission must still succeed.
  await field(page, '文章链接').fill(' https://journal.example/af ');
  await press(page, '提交入库');
  // The next link is typed before the first result is awaited. That result must not empty the
  // field.
  await field(page, '文章链接').fill('https://journal.example/next');
  await waitForText(page, /^已入库/);
  await waitForText(page, /^文章 · #\d+$/);
  expect(await field(page, '文章链接').inputValue()).toBe('https://journal.example/next');
});

test("a signed-in doctor can add an answer to the knowledge library and share it without the patient's details", async () => {
  const page = await openOnPhone('/agents');
  await press(page, '我想要我科室的智能体');
  await field(page, '科室 / 亚专业').fill('病理科');
  await press(page, '提交');
  await waitForText(page, '已收到，谢谢');

  await signIn(page);
  await page.goto('/agent/emergency');
  await ask(page, '住院号：20260451，高钾血症先做什么');
  // The app can't complete the new item at first. It tries again when the tab is opened the next time.
  await page.route('**/knowledge/*', route => route.abort());
  await press(page, '添加到知识库');
  await waitForText(page, '已提交知识库，审核通过后');
  // Lifts the block, and the reload gives the app its second chance to complete the item.
  await page.unrouteAll();
  await page.reload();
  await waitForText(page, '编辑已入库的条目');

  await press(page, '发到同行广场讨论');
  await page.waitForURL('**/compose?**');
  // The draft is read from the last visible text box, since other screens may hold text boxes too.
  // The admission number typed in the question must not reach it.
  const draft = await page.locator('textarea').filter({ visible: true }).last().inputValue();
  expect(draft).toContain('【问急诊重症智能体】');
  expect(draft).not.toContain('20260451');
});
