/*
 * Drives the calculators as a doctor would, by typing, choosing and tapping, and checks the
 * result, the copied text and the history. Input reaches a calculator in three ways here: through
 * its fields, through the JSON in the link's `v` parameter, and from the stored current patient.
 * The tests share one running service, and each opens its own page, so stored data has to be put
 * in place by the test that needs it.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { newPatient } from '#/workbench/patients/patient';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { button, clipboard, field, press, tap, waitForText } from './screen';
import { storeDocuments } from './stored';
import { waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const choose = (page: Page, name: string) => tap(page.getByRole('radio', { name, exact: true }));

test('a calculator shows a new result after every key, and the result can be copied and found in the history', async () => {
  const { page, context } = await app.open('/tool/egfr');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const creatinine = field(page, '血肌酐 Scr');
  // The second character is a full-width zero. The copied record further down has to contain a
  // plain 80.
  await creatinine.fill('8０');
  await choose(page, 'µmol/L');
  await choose(page, '女');
  await press(page, '计算');
  // The age is still missing, so the app names what to fill in and offers nothing to copy.
  await waitForText(page, '请填写血肌酐、年龄并选择性别');
  expect(await button(page, '复制入病历').count()).toBe(0);

  await field(page, '年龄').fill('60');
  await waitForText(page, '72.7');
  await creatinine.press('End');
  // The extra zero turns 80 into 800 µmol/L, which drops the result into stage G5. Backspace
  // brings back 80 and with it 72.7, without another tap on 计算.
  await creatinine.press('0');
  await waitForText(page, 'G5（<15）');
  await creatinine.press('Backspace');
  await waitForText(page, '72.7');

  await tap(await resultButton(page, '复制入病历'));
  await waitForToast(page, '已复制，可粘贴进病历');
  const record = await clipboard(page);
  expect(record).toContain(
    '输入：血肌酐 Scr：80；肌酐单位：µmol/L；年龄：60 岁；性别：女\n结果：72.7 mL/min/1.73m²（eGFR）',
  );

  await press(page, '收藏');
  await press(page, '展开');
  await waitForText(page, '适用场景');

  await page.goto('/history');
  await waitForText(page, '结果：72.7');
  await press(page, /^eGFR 估算肾小球滤过率/);
  await button(page, '取消收藏').waitFor();
  // The page load before kept the favourite, but the calculator opens with an empty field.
  await expect.poll(() => field(page, '血肌酐 Scr').inputValue()).toBe('');
});

test("a calculator's result stays visible above the keyboard", async () => {
  const { page } = await app.open(`/tool/egfr?v=${encodeURIComponent('{"scr":"80","age":"60","sex":"F","x":"1"}')}`);
  await field(page, '年龄').click();
  await page.evaluate(() => window.__platform.setKeyboard(300));
  const strip = button(page, /查看结果$/);
  await strip.getByText('eGFR 72.7').waitFor();
  // Ten more years lower the result from 72.7 to 68.3, which shows that the strip follows the
  // typing and isn't just a copy of the first result.
  await field(page, '年龄').fill('70');
  await strip.getByText('eGFR 68.3').waitFor();
});

test('a calculator reads "12,000" as one number, and says how many questions are unanswered', async () => {
  const { page } = await app.open('/tool/apap_safety');
  await field(page, '体重').fill('60');
  await field(page, '急性摄入总量').pressSequentially('12,000');
  // 12000 mg / 60 kg = 200 mg/kg. Reading only the 12 before the comma would give 0.2.
  await waitForText(page, /200\smg\/kg（达中毒阈值）/);
  await field(page, '体重').fill('6-0');
  await press(page, '计算');
  await waitForText(page, '「体重」请只填一个数字');

  await page.goto(`/tool/gbs?v=${encodeURIComponent('{"sex":"M","urea":5,"hb":140,"sbp":120}')}`);
  await waitForText(page, '尚有 5 项未选');
  await choose(page, '是 +1');
  // One answer takes the count from 5 to 4, and a result may already be shown while questions are
  // open.
  await tap(button(page, /查看结果$/).getByText(/尚有\s4\s项未选/));
  await waitForText(page, '选完后结果可能改变');
});

test("the dose table for antibiotics still warns of the patient's allergy after the doctor has cleared the input fields", async () => {
  const patient = { ...newPatient('p1'), alias: '3床', safety: { allergies: ['青霉素'] } };
  const stored = { 'qv.workbench.v1': { patients: [patient], activeId: 'p1' } };
  const kidneys = encodeURIComponent('{"renal":"aki"}');
  const { page } = await app.open(`/tool/abx_renal?v=${kidneys}`, phone => storeDocuments(phone, app.address, stored));
  // Clearing empties the fields, but the allergy belongs to the stored patient and must still
  // produce its warning.
  await press(page, '清空');
  await choose(page, '哌拉西林他唑巴坦');
  await waitForText(page, '哌拉西林：患者青霉素过敏');
  await waitForText(page, '急性肾损伤时估算公式会高估肾功能');
});

test('if the list of saved results fails to open, a tap on "retry" shows every saved result exactly once', async () => {
  const { page } = await app.open(`/tool/egfr?v=${encodeURIComponent('{"scr":"80","age":"60","sex":"F"}')}`);
  // The double click must save one record. The count of delete buttons at the end checks this.
  await (await resultButton(page, '存记录')).dblclick();
  await waitForToast(page, '已存到');

  // The saved results show their times, so the list can't be drawn while the clock throws an error.
  await page.addInitScript(() => {
    const { getMinutes } = Date.prototype;
    Date.prototype.getMinutes = function () {
      // The name is read at every call, so setting it later mends the clock in the open page,
      // without a reload that would bypass the retry button.
      if (window.name !== 'mended') throw new Error('no clock');
      return getMinutes.call(this);
    };
  });
  await page.goto('/history');
  await waitForText(page, '这一页打不开');
  await button(page, '返回上一页').waitFor();
  await page.evaluate(() => Object.assign(window, { name: 'mended' }));
  await press(page, '重试');
  await waitForText(page, '结果：72.7');
  expect(await button(page, /^删除/).count()).toBe(1);
});
