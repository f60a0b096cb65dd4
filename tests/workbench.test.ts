/*
 * Plays through a doctor's work with patients, to-dos, follow-up cases and research projects, from
 * the start screen to the calculators and forms that take over a patient's values. Most tests
 * write a prepared state into the phone's storage, open the app on it through `openWorkbench`, act
 * by tapping and typing, and then check the screen, the recorded toasts, the clipboard or the
 * storage itself. Reminders and switching to another app are simulated through
 * `window.__platform`. Each test gets its own phone, so no state passes from one to the next,
 * although they share one service.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { HOUR } from '#/core/time/durations';
import { type App, startApp } from './app';
import { button, clipboard, field, press, tap, visibleText, waitForText, waitUntilGone } from './screen';
import { storeDocuments, storedDocument } from './stored';
import { toasts, waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/**
 * The hint inside the to-do input, by which `field` finds it.
 */
const NEW_TASK = '如：复查血气、追痰培养';

/**
 * Stores the state before the first load of the app, so that the app starts with it. Without a
 * `workbench` the doctor has no patients yet.
 */
async function openWorkbench(specialty: string, workbench = {}) {
  const { page, context } = await app.newPhone();
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await storeDocuments(page, app.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true, specialty } },
    'qv.workbench.v1': workbench,
  });
  await page.goto('/');
  // The note of the day appears late and moves everything below it.
  await waitForText(page, '展开阅读');
  return page;
}

/**
 * Waits for a notification and taps the first one in the list, so the expected reminder has to be
 * the first. The title is compared before the tap, so a missing or wrong reminder fails here and
 * not on some later screen.
 */
async function tapReminder(page: Page, title: string) {
  const posted = await page.waitForFunction(() => window.__platform.notifications()[0]);
  const reminder = await posted.jsonValue();
  expect(reminder?.title).toBe(title);
  await page.evaluate(id => window.__platform.tapNotification(id), reminder!.id);
}

test("an open calculator doesn't keep the values of the previous patient", async () => {
  // The second patient has no creatinine. Any value seen in that field after the switch must
  // therefore be a leftover of the first patient.
  const patients = [
    { id: 'a', alias: '1床', age: '60', sex: 'F', safety: { cr: '400' } },
    { id: 'b', alias: '2床', age: '30' },
  ];
  const page = await openWorkbench('', { patients, activeId: 'a' });
  await press(page, /^2床/);
  await field(page, NEW_TASK).fill('看看');
  await press(page, '1 小时');
  await press(page, '添加待办');
  await page.goBack();
  await press(page, /^eGFR 肾/);
  await expect.poll(() => field(page, '血肌酐 Scr').inputValue()).toBe('400');

  // The reminder leads to the other patient while the calculator stays open underneath, so going
  // back returns to the same calculator and not to a fresh one.
  await tapReminder(page, '待办 · 2床 · 30岁');
  await waitForText(page, '未填诊断，点右上角编辑');
  await tap(page.getByRole('radio', { name: '设为当前患者' }));
  await page.goBack();
  // Only the age of 30 can be carried over from this patient, hence 1 item, and the 400 has to
  // disappear.
  await waitForText(page, '已按 2床 · 30岁 带入 1 项');
  await expect.poll(() => field(page, '血肌酐 Scr').inputValue()).toBe('');
});

test("an open calculator is updated with the patient's new values, but keeps what the doctor has typed", async () => {
  const patients = [{ id: 'a', alias: '1床', age: '60', sex: 'F', safety: { cr: '60' } }];
  const page = await openWorkbench('', { patients, activeId: 'a' });
  await press(page, /^1床/);
  await field(page, NEW_TASK).fill('看看');
  await press(page, '1 小时');
  await press(page, '添加待办');
  await page.goBack();
  await press(page, /^eGFR 肾/);
  // Differs from the stored age of 60, so the last check can tell a kept entry from a value that
  // was filled in again.
  await field(page, '年龄').fill('61');

  await tapReminder(page, '待办 · 1床 · 60岁女');
  await press(page, /^用药安全/);
  await field(page, '肌酐').fill('400');
  await page.goBack();
  await waitForText(page, '所用肌酐');
  // The creatinine came from the patient and wasn't touched in the calculator, so it follows the
  // change from 60 to 400, while the typed 61 stays.
  await expect.poll(() => field(page, '血肌酐 Scr').inputValue()).toBe('400');
  expect(await field(page, '年龄').inputValue()).toBe('61');
});

test("a calculator that is opened from a discharged patient's timeline uses this patient's values", async () => {
  const at = Date.now() - 10 * HOUR;
  const safety = { weight: '70', allergies: ['对乙酰氨基酚'] };
  const measured = { vitals: { hr: '88', sbp: '96' }, vitalsAt: { hr: at, sbp: at } };
  // The current patient weighs 45 kg and the discharged one 70 kg, so a mix-up of the two would
  // show in the carried values.
  const patients = [
    { id: 'a', alias: '1床', age: '60', sex: 'F', safety: { weight: '45' } },
    { id: 'b', alias: '2床', age: '50', sex: 'M', status: 'out', safety, ...measured },
  ];
  const saved = { pid: 'b', kind: 'calc', text: '已计算', at };
  const events = ['apap_safety', 'shock_index'].map(ref => ({ ...saved, id: ref, ref, title: `旧${ref}` }));
  const page = await openWorkbench('', { patients, activeId: 'a', events });
  await page.goto('/patient/b');
  await press(page, /旧apap_safety/);
  await waitForText(page, '已按 2床 · 50岁男 · 已转出 带入 1 项，请逐项核对 · 存记录会记入其时间线');
  await waitForText(page, /^对乙酰氨基酚：.*过敏/);
  await press(page, '存记录');
  await waitForToast(page, '已记入工作台 · 2床');
  // `toMatchObject` compares the length of arrays, so there must be exactly three events: the new
  // one in front and the two old ones, which `{}` accepts whatever they contain. `activeId` must
  // still be the first patient, since looking at an old result doesn't switch patients.
  const kept = [{ pid: 'b', ref: 'apap_safety', text: expect.stringMatching(/^每日最大量 4000 mg/) }, {}, {}];
  expect(await storedDocument(page, 'qv.workbench.v1')).toMatchObject({ activeId: 'a', events: kept });

  await page.goBack();
  await press(page, /旧shock_index/);
  // The 2 items are heart rate and systolic pressure. Both were measured 10 hours ago, so the
  // message also gives a time.
  await waitForText(page, /^已按 2床 · 50岁男 · 已转出 带入 2 项（最早 /);
  // Without a patient in the address, the calculator goes back to the current patient.
  await page.goto('/tool/apap_safety');
  await waitForText(page, /^已按 1床 · 60岁女 带入 1 项/);
  // If the patient was deleted, the calculator must not use another patient's values.
  await page.goto('/tool/apap_safety?pid=gone');
  await waitForText(page, '急性摄入总量(可留空)');
  expect(await field(page, '体重').inputValue()).toBe('');
});

/** Lets the doctor leave the app now and reopen it after 15 hours. */
async function reopenAfter15Hours(page: Page) {
  // The fake clock has to be in place before the app goes to the background, so that the app
  // leaves at the present time and returns at the later one. `setSystemTime` moves only the date
  // and fires no timers, so whatever changes afterwards comes from the return to the app.
  await page.clock.install();
  await page.evaluate(() => window.__platform.setPresence('background'));
  await page.clock.setSystemTime(Date.now() + 15 * HOUR);
  await page.evaluate(() => window.__platform.setPresence('active'));
}

test('when the doctor reopens the app after 15 hours, the NEWS2 score shows when the vital signs were measured', async () => {
  const vitals = { rr: '16', spo2: '98', sbp: '120', dbp: '70', hr: '75', temp: '36.8', gcs: '15' };
  const measured = Object.fromEntries(Object.keys(vitals).map(key => [key, Date.now()]));
  const page = await openWorkbench('', {
    patients: [{ id: 'a', alias: '1床', vitals, vitalsAt: measured }],
    activeId: 'a',
  });
  // All seven values lie in the normal range and score 0. The `^` makes sure that no time stands
  // before a fresh score, while the second pattern demands one.
  await waitForText(page, /^NEWS2 0/);
  await reopenAfter15Hours(page);
  await waitForText(page, /^\[.*\d\d:\d\d\] NEWS2 0/);
});

test("when the doctor reopens the app after 15 hours, an agent's form no longer has the last patient's values", async () => {
  const page = await openWorkbench('');
  await page.goto('/agent/emergency?tab=bedside');
  await field(page, '心率').fill('134');
  await waitForText(page, /^已填 1 项/);
  await reopenAfter15Hours(page);
  // Nothing was saved or cleared by hand, so the return after 15 hours is what empties the field.
  await expect.poll(() => field(page, '心率').inputValue()).toBe('');
});

test('patient values that the doctor has typed are saved and appear in the handoff, even without a tap on "save"', async () => {
  const page = await openWorkbench('');
  await press(page, '新建第一位患者');
  await field(page, 'K⁺').fill('7.4');
  await page.goBack();
  // Going back is what saves here. The toast repeats the potassium value so that the doctor can
  // check it.
  await waitForToast(page, '已自动保存，请核对：K⁺ 7.4');
  await press(page, /^未命名.*危急 1/);

  for (const [label, value] of Object.entries({ 'K⁺': '6.8', 收缩压: '88', 舒张压: '50' }))
    await field(page, label).fill(value);
  await press(page, '复制 SBAR 交班');
  await waitForToast(page, 'SBAR 交班已复制');
  expect(await clipboard(page)).toContain('体征/检验：BP 88/50，K⁺ 6.8 mmol/L');
  // The new potassium value replaces the first one, and the two pressures join it, so the message
  // lists three values and the critical count below goes from 1 to 3.
  await waitForText(page, '请核对：收缩压 88，舒张压 50，K⁺ 6.8');
  await page.goBack();
  await press(page, /^未命名.*危急 3/);
  await expect.poll(() => visibleText(page, '更新体征/检验').count()).toBe(2);

  // While the doctor uses another app, Android may end this one.
  await field(page, '心率').fill('150');
  await page.evaluate(() => window.__platform.setPresence('background'));
  const stored = async () => (await storedDocument(page, 'qv.workbench.v1')).patients;
  // Reads the storage and not the screen, because only stored values outlast the end of the app.
  // The value has to arrive there without going back or tapping a button.
  await expect.poll(stored).toMatchObject([{ vitals: { hr: '150' } }]);
});

test("typing the same value again counts as a new measurement, but touching the field alone doesn't", async () => {
  const vitals = { rr: '20', spo2: '95', sbp: '105', hr: '95', temp: '37', gcs: '15' };
  const yesterday = Date.now() - 25 * HOUR;
  const vitalsAt = Object.fromEntries(Object.keys(vitals).map(key => [key, yesterday]));
  const spec = { o2mode: '面罩' };
  const page = await openWorkbench('', {
    patients: [{ id: 'a', alias: '5床', specId: 'emergency', spec, vitals, vitalsAt }],
  });
  await press(page, /^5床/);
  // Changes the oxygen device and returns to the stored one. Like the potassium that is typed and
  // deleted and the letter in the heart rate field, this leaves the values as they were, so the
  // vital signs must still count as old when the patient is reopened.
  for (const chosen of ['鼻导管', '面罩']) await press(page, chosen);
  for (const typed of ['6', '']) await field(page, 'K⁺').fill(typed);
  await field(page, '心率').press('End');
  await field(page, '心率').press('x');
  await page.goBack();
  await press(page, /^5床/);
  await waitForText(page, /^体征较久没更新/);
  // These four get new values, which leaves only breathing and GCS in the warning.
  for (const label of ['收缩压', '心率', 'SpO₂', '体温']) await field(page, label).fill('90');
  await waitForText(page, /^呼吸、GCS较久没更新/);
  for (const [label, value] of Object.entries({ 呼吸: '20', GCS: '15' }))
    for (const typed of ['', value]) await field(page, label).fill(typed);
  await waitUntilGone(page, '较久没更新');
  await page.goBack();
  await waitForToast(page, '5床 · 已自动保存');
  const [{ vitalsAt: times }] = (await storedDocument(page, 'qv.workbench.v1')).patients as [
    { vitalsAt: Record<string, number> },
  ];
  // If the oldest time is later than yesterday's, every vital sign has been given a new time.
  expect(Math.min(...Object.values(times))).toBeGreaterThan(yesterday);
  // The first visit changed nothing and must not have reported a save, so the one message belongs
  // to the second visit.
  expect((await toasts(page)).filter(text => text.includes('已自动保存'))).toHaveLength(1);
});

test('when the doctor saves the vital signs, the chosen oxygen mask is saved too', async () => {
  const page = await openWorkbench('emergency', { patients: [{ id: 'a', alias: '5床', specId: 'emergency' }] });
  await press(page, /^5床/);
  await press(page, '面罩');
  const vitals = { 收缩压: '105', 舒张压: '60', 心率: '95', 呼吸: '22', 'SpO₂': '95', 体温: '37', GCS: '15' };
  for (const [label, value] of Object.entries(vitals)) await field(page, label).fill(value);
  await press(page, '保存体征');
  // Breathing 22 gives 2 points, SpO₂ 95 gives 1, pressure 105 gives 1, pulse 95 gives 1 and extra
  // oxygen 2, which makes 7. Without the mask it would be 5.
  await button(page, /^NEWS2 7/).waitFor();
  await waitForText(page, '已自动保存，请核对：气道/通气 面罩');
});

test('the app warns the doctor of an impossible weight, such as 3200 kg, and ignores this weight', async () => {
  const page = await openWorkbench('', { patients: [{ id: 'a', alias: '3床', age: '8', sex: 'F' }] });
  await press(page, /^3床/);
  await press(page, /^用药安全/);
  await field(page, '体重').fill('3200');
  // Moves the focus away from the weight, as a doctor does who goes on to the next field.
  await field(page, '肌酐').click();
  await waitForText(page, '超出 0.3–350 范围，不会计入');
  // Gives the app something valid to save next to the weight that it ignores.
  await press(page, '青霉素');
  await page.goBack();
  await press(page, /^3床/);
  await press(page, /^用药安全/);
  // A weight of 2 kg is within the limits, so it is saved, but for a child of 8 years the doctor
  // is asked to check it.
  await field(page, '体重').fill('2');
  await page.goBack();
  await waitForToast(page, '3床 · 已自动保存，请核对：体重 2');
  // Looks through all toasts since the start, so the impossible weight must not have been reported
  // at either visit.
  expect((await toasts(page)).join()).not.toContain('3200');
  await press(page, /^3床/);
  await press(page, '编辑');
  await field(page, '年龄').fill('2');
  await waitForText(page, /^换了患者？/);
  await press(page, '完成');
  // The question has to remain after editing is finished, not just while the age is being typed.
  await waitForText(page, /^换了患者？/);
});

test('the message "saved" names only the patient whose values were just saved, not the previous patient', async () => {
  const page = await openWorkbench('emergency', { patients: ['1床', '2床'].map(alias => ({ id: alias, alias })) });
  for (const bed of ['1床', '2床']) {
    await press(page, new RegExp(`^${bed}`));
    for (const label of ['收缩压', '舒张压', '心率', '呼吸', 'SpO₂']) await field(page, label).fill('90');
    // After this time, a new toast no longer repeats the text of the one before.
    await page.waitForTimeout(1600);
    await page.goBack();
    await waitForToast(page, `${bed} · 已自动保存`);
  }
  // The record also holds the toast about the first bed, so only the newest one is examined.
  expect((await toasts(page)).at(-1)).not.toContain('1床');
});

test('a note and a to-do that were typed but not added are kept, and are in the handoff text', async () => {
  const page = await openWorkbench('', { patients: [{ id: 'a', alias: '8床' }] });
  await press(page, /^8床/);
  await field(page, '记一笔病情变化').fill('家属述青霉素过敏性休克');
  await field(page, NEW_TASK).fill('追培养');
  await page.goBack();
  await press(page, /^8床/);
  await press(page, '1 小时');
  await press(page, '编辑');
  // The bed is renamed while the to-do is still a draft, so both lines of the toast have to use
  // the new name.
  await field(page, '床号 / 代号').fill('9床');
  await field(page, 'K⁺').fill('5.9');
  await page.goBack();
  await waitForToast(page, '9床 · 已自动保存，请核对：K⁺ 5.9\n9床 · 已添加待办：追培养');
  await press(page, /^9床/);
  // Unlike the to-do, which was added on leaving because a time had been chosen, the note is still
  // waiting in its field.
  await expect.poll(() => field(page, '记一笔病情变化').inputValue()).toBe('家属述青霉素过敏性休克');
  await press(page, '复制 SBAR 交班');
  await waitForToast(page, 'SBAR 交班已复制');
  // A dot doesn't match a line break, so the to-do has to stand on the line right after the note.
  expect(await clipboard(page)).toMatch(/家属述青霉素过敏性休克.*\n.*\[.*\] 追培养/);
  // Copying the handoff uses up the draft, so the same note can't be added a second time.
  await expect.poll(() => field(page, '记一笔病情变化').inputValue()).toBe('');
  await tap(page.getByRole('checkbox', { name: '追培养' }));
  await press(page, '已完成 1');
});

test('a new patient is not kept in the list if the doctor goes back without typing anything', async () => {
  const page = await openWorkbench('cardio');
  await press(page, '+ 新建');
  await waitForText(page, '病史与危险因素');
  await page.goBack();
  // The invitation to add a first patient shows that the list is empty again.
  await waitForText(page, '新建第一位');
});

test('the app reminds a radiologist to enter the final diagnosis of a saved patient case', async () => {
  const page = await openWorkbench('imaging');
  await press(page, '新增随访病例');
  await field(page, '病例代号').fill('0421');
  // With notifications refused and no way to ask again, choosing a date must tell the doctor that
  // no reminder will come. The permission is then granted for the rest of the test.
  await page.evaluate(() => window.__platform.setNotificationPermission({ granted: false, canAsk: false }));
  await press(page, '3 天');
  await waitForToast(page, '手机不会提醒');
  await waitForText(page, '保存到待随访');
  await page.evaluate(() => window.__platform.setNotificationPermission({ granted: true, canAsk: false }));
  await press(page, '1 周');
  await press(page, '保存，到点提醒我查结果');
  await waitForText(page, '待随访病例');

  await tapReminder(page, '病例随访 · 0421');
  await field(page, '最终结果').fill('浸润性腺癌');
  await press(page, '部分符合');
  await press(page, '结案，归入「未分类」病例库');
  await waitForToast(page, '已归入');
  await page.goto('/cases');
  // The library holds a single closed case, rated as partly right, and shows 50%.
  for (const text of ['结果：浸润性腺癌', '50%']) await waitForText(page, text);
});

test("the case library lists the doctor's unfinished cases too, not only the finished cases", async () => {
  const page = await openWorkbench('emergency', { cases: [{ id: 'c', code: '0421', status: 'open' }] });
  await page.goto('/cases');
  await waitForText(page, '待随访病例');
  await press(page, /^0421/);
  await waitForText(page, '随访计划');
});

test('the app reminds the doctor when the next step of a research project is due', async () => {
  const page = await openWorkbench('research');
  await press(page, '新建课题');
  await field(page, '课题名称').fill('斑块逆转');
  await field(page, '目标样本量').fill('300');
  await field(page, '已入组').fill('120');
  await press(page, '2 周');
  await page.goBack();
  // 120 of 300 participants are 40%.
  await waitForText(page, '入组 40%');
  await tapReminder(page, '课题节点 · 斑块逆转');
  await press(page, '标记课题完成');
  await waitForToast(page, '已标记完成');
  await page.goto('/');
  await waitForText(page, '展开阅读');
  await press(page, /^另有 1 个已完成课题/);
  await waitForText(page, '斑块逆转');
});

test('all to-dos and favourites can be reached, even if the list is long', async () => {
  const tasks = Array.from({ length: 9 }, (_, index) => ({ id: `t${index}`, pid: 'a', text: `第 ${index + 1} 件` }));
  const page = await openWorkbench('', { patients: [{ id: 'a', alias: '8床' }], tasks });
  // Eight of the nine to-dos are shown at first, and this button unfolds the last one. The 13
  // favourites below likewise leave one hidden.
  await press(page, '还有 1 项');
  await waitForText(page, /第 9 件/);
  const favorites = Array.from({ length: 13 }, (_, index) => ({
    kind: 'tool',
    key: `k${index}`,
    title: `工具 ${index}`,
  }));
  // Replaces only the app state. The patient and the to-dos stay in storage, so both long lists
  // appear together after the next load.
  await storeDocuments(page, app.address, { 'qv.app.state.v1': { prefs: { acceptedDisclaimer: true }, favorites } });
  await page.goto('/');
  // Waits for both lists, because on a busy machine the second one appears later.
  await waitForText(page, '第 1 件');
  await waitForText(page, '工具 0');
  for (const left of [1, 0]) {
    await press(page, '还有 1 项');
    // Both lists have a button with the same label. Waiting for the count keeps the second press
    // from hitting the button that is about to vanish.
    await expect.poll(() => button(page, '还有 1 项').count()).toBe(left);
  }
  await waitForText(page, '工具 12');
  await press(page, '取消收藏');
  await waitUntilGone(page, '工具 12');
});

test("a double tap on one row of the patient list doesn't also press the next row", async () => {
  const patients = ['1床', '2床', '3床', '5床'].map(alias => ({ id: alias, alias }));
  const page = await openWorkbench('', { patients });
  const names = async (role: 'checkbox' | 'button', name: string | RegExp) =>
    page.getByRole(role, { name }).evaluateAll(all => all.map(one => one.getAttribute('aria-label')));
  await page.waitForTimeout(350);
  await page.getByRole('button', { name: '设为当前患者：5床' }).dblclick();
  // `expect.poll` is content with the first match, so without this pause it could pass before a
  // wrong second press takes effect.
  await page.waitForTimeout(350);
  await expect.poll(() => names('button', /^取消当前患者：/)).toEqual(['取消当前患者：5床']);
});

test.each([
  ['今日待办', '当班推荐'],
  ["the patient's own list", '时间线'],
])(
  'a ticked to-do stays in its place for a moment, so that the next tap hits the right one: %s',
  async (list, next) => {
    const tasks = ['血钾', '血气', 'CT', '换药'].map((text, index) => ({
      id: text,
      pid: 'a',
      text,
      due: 1000 + index,
    }));
    const page = await openWorkbench('', { patients: [{ id: 'a', alias: '1床' }], tasks });
    if (list !== '今日待办') await press(page, /^1床/);
    const tick = (name: string) => page.getByRole('checkbox', { name, exact: true }).filter({ visible: true });
    const shown = () =>
      page
        .getByRole('checkbox', { name: /^(?:血钾|血气|CT|换药)$/ })
        .filter({ visible: true })
        .evaluateAll(all =>
          all.map(one => `${one.getAttribute('aria-checked') === 'true' ? '✓' : ''}${one.ariaLabel}`),
        );
    const below = page.getByText(next, { exact: true }).filter({ visible: true });
    await below.scrollIntoViewIfNeeded();
    await page.waitForTimeout(350);
    // The position is measured before the first tick, and `mouse.click` goes to that point
    // whatever lies there. If the ticked row vanished at once, the click would hit CT instead of
    // 血气.
    const { x, y } = (await tick('血气').boundingBox())!;
    await tick('血钾').dblclick();
    await page.waitForTimeout(350);
    await page.mouse.click(x + 20, y + 20);
    await expect.poll(shown).toEqual(['✓血钾', '✓血气', 'CT', '换药']);
    await tap(tick('血钾'));
    await expect.poll(shown).toEqual(['血钾', '✓血气', 'CT', '换药']);
    // The page itself checks this, because the moment is short: the list has just closed up and moved the text below.
    const takesTouch = await below.evaluate(
      async (text, row) => {
        // Checks frame by frame until the ticked row has left the page, then at once looks at what
        // a touch on the text below would hit. The row is passed as an element handle, because a
        // locator couldn't find it once it is gone.
        while (row?.isConnected) await new Promise(requestAnimationFrame);
        const { left, top } = text.getBoundingClientRect();
        return document.elementFromPoint(left + 5, top + 5) === text;
      },
      await tick('血气').elementHandle(),
    );
    // Right after the list has closed up, a touch must not reach the text that has just moved.
    // After the pause below, taps work again.
    expect(takesTouch).toBe(false);
    expect(await shown()).toEqual(['血钾', 'CT', '换药']);
    await page.waitForTimeout(650);
    await tap(tick('CT'));
    await expect.poll(shown).toEqual(['血钾', '✓CT', '换药']);
  },
);

test("a double tap on an allergy selects it and doesn't unselect it again", async () => {
  const page = await openWorkbench('', { patients: [{ id: 'a', alias: '1床', dx: '肺炎，磺胺过敏' }] });
  await press(page, /^1床/);
  await press(page, /^用药安全/);
  await press(page, '磺胺');
  await button(page, '青霉素').dblclick();
  await page.getByRole('button', { name: '青霉素', exact: true, pressed: true }).waitFor();
  const stored = async () => (await storedDocument(page, 'qv.workbench.v1')).patients;
  // The stored list shows that the second click didn't remove 青霉素 and that the earlier choice was
  // kept.
  await expect.poll(stored).toMatchObject([{ safety: { allergies: ['磺胺', '青霉素'] } }]);
});

test('all research projects can be reached, even if the list is long', async () => {
  const projects = Array.from({ length: 11 }, (_, index) => ({
    id: `p${index}`,
    title: `第 ${index + 1} 项`,
    due: 1 + index,
  }));
  const page = await openWorkbench('research', { projects });
  // Ten of the eleven projects are shown at first, so one is left to unfold.
  await press(page, '还有 1 个课题');
  await waitForText(page, '第 11 项');
});
