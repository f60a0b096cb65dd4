/*
 * Checks in a real browser how a doctor finds things: search, filtered lists, decision pathways, a
 * step-by-step guide, and how these screens take a double tap. One app, meaning a service and a
 * browser, is started before the tests and shared by them, while each test opens its own phone
 * with separate storage and cookies. Faults belong to the shared service, so the one used here is
 * limited to a single request. Checks that something is absent don't retry, so they come after a
 * wait that shows the screen has settled.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { button, clipboard, press, tap, visibleText, waitForText } from './screen';
import { waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/** Finds the search field by its name, because the fields of earlier screens stay in the page. */
const searchField = (page: Page) => page.getByRole('textbox', { name: /我的问答/ });
/**
 * Needs a screen with exactly one visible text field, because Playwright refuses to fill a locator
 * that matches several.
 */
const filterField = (page: Page) => page.getByRole('textbox').filter({ visible: true });

test("the search shows the app's calculators at once, and pages of the website as soon as they arrive", async () => {
  const { page } = await app.open('/tools');
  await press(page, /^搜工具/);
  await searchField(page).fill('e-GFR');
  await press(page, /eGFR 估算/);
  await page.waitForURL('**/tool/egfr?*');
  await page.goBack();

  await searchField(page).fill('肾功能速查');
  await press(page, /网页版/);
  await page.waitForURL('**/web?*');
  await page.goBack();
  await expect.poll(() => searchField(page).inputValue()).toBe('肾功能速查');
});

test('the search ignores a late reply to an earlier search text', async () => {
  const { page } = await app.open('/search');
  await app.addFault({ path: `/api/search?q=${encodeURIComponent('转运')}`, delay: 900, times: 1 });
  const requestSent = page.waitForRequest(/api\/search\?q=/);
  // `%E8%BD%AC` is 转 in a URL, the first character of the first search text. The pattern therefore
  // can't match the reply for `egfr`.
  const replyReceived = page.waitForResponse(/api\/search\?q=%E8%BD%AC/);
  await searchField(page).fill('转运');
  // The first request must have left before the text changes. Otherwise there might be no late
  // reply to ignore.
  await requestSent;
  await searchField(page).fill('egfr');
  await replyReceived;
  await button(page, /速查表/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('when the doctor changes the search text, the results for the old text disappear at once', async () => {
  const { page } = await app.open('/search');
  await searchField(page).fill('转运');
  await button(page, /院内转运/).waitFor();
  // This handler neither answers nor forwards the request, so it stays open. The old results must
  // then disappear without any help from a new reply.
  await page.route('**/api/search?*', () => {});
  await searchField(page).fill('egfr');
  await button(page, /eGFR 估算/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('the search scrolls back to the first result when the search text changes', async () => {
  const { page } = await app.open('/search');
  // The position is measured from the top of the viewport, so it becomes negative once the button
  // has scrolled out above it.
  const place = async () => (await button(page, '全部').boundingBox())?.y;
  await searchField(page).fill('急');
  // The wheel scrolls whatever is under the mouse, so the mouse must first be over the results.
  await button(page, '全部').hover();
  await page.mouse.wheel(0, 900);
  await expect.poll(place).toBeLessThan(0);
  await searchField(page).fill('急性');
  await expect.poll(place).toBeGreaterThan(0);
});

test('a search filter can be removed even if it has no results', async () => {
  const { page } = await app.open('/search');
  await searchField(page).fill('卒中');
  await press(page, '场景');
  await expect.poll(() => button(page, /诊疗路径/).count()).toBe(0);
  await searchField(page).fill('Kaplan');
  await waitForText(page, '没有找到「Kaplan」');
  await press(page, '全部');
  await button(page, /Kaplan-Meier/).waitFor();
});

test('a decision pathway leads to its conclusion, and the doctor can go back to every question', async () => {
  const { page, context } = await app.open('/list/pathways');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await filterField(page).fill('PE_DX');
  await press(page, /疑似肺栓塞/);
  await press(page, /^稳定/);
  await press(page, /^>4 分/);
  await press(page, /^有充盈缺损/);
  await waitForText(page, '结论 · 确诊肺栓塞');
  await press(page, '复制决策过程');
  await waitForToast(page, '已复制');
  // A dot doesn't match a line break, so this also checks the order: the line with the first
  // answer, the line with the second, one line for the third, and directly below it the
  // conclusion.
  expect(await clipboard(page)).toMatch(/：稳定\n.*：>4 分.*\n.*\n结论：确诊肺栓塞。/);

  await press(page, '上一步');
  await waitForText(page, /^第 3 步/);
  // Pressing an earlier question jumps straight from step 3 to step 1, where there is nothing to
  // restart.
  await press(page, /血流动力学/);
  await waitForText(page, /^第 1 步/);
  await expect.poll(() => button(page, '重新开始').count()).toBe(0);
});

test('the conclusion of a decision pathway shows important words in bold, not with asterisks', async () => {
  const { page } = await app.open('/pathway/cardiac_arrest');
  await press(page, /^可电击/);
  const order = page.getByText(/^立即除颤（/);
  await order.waitFor();
  expect(await order.evaluate(words => getComputedStyle(words).fontWeight)).toBe('700');
  expect(await page.locator('body').innerText()).not.toContain('**');
});

test("a double tap opens a screen, but doesn't press a button on the new screen", async () => {
  const { page } = await app.open('/tools');
  await page.waitForTimeout(500);
  await button(page, /^临床工具/).dblclick();
  await page.waitForURL('**/list/tools');
  // The address is already right after the first tap. The pause gives a wrong second press time to
  // lead elsewhere.
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe('/list/tools');
});

test('a double tap answers only one question of a decision pathway', async () => {
  const { page } = await app.open('/pathway/pe_dx');
  await button(page, /^稳定/).dblclick();
  await waitForText(page, /^第 2 步/);
  // If the second tap counted as an answer too, step 3 would replace step 2 during this pause.
  await page.waitForTimeout(400);
  expect(await visibleText(page, /^第 2 步/).count()).toBe(1);
});

test("a double tap opens a list of choices, but doesn't choose one", async () => {
  const { page } = await app.open('/agent/cardio');
  await press(page, /^未填写患者信息/);
  const select = button(page, 'NYHA：请选择');
  // Scrolls the button to the bottom, where the list of choices will appear.
  await select.evaluate(line => line.scrollIntoView({ block: 'end' }));
  await page.waitForTimeout(350);
  await select.dblclick();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  // The locator's name includes 请选择, so it finds the button only if no class was chosen.
  await select.waitFor();
});

test('the step-by-step guide for sepsis shows how many steps are already done', async () => {
  const { page } = await app.open('/pack/yeban');
  await press(page, /脓毒症场景/);
  await waitForText(page, '已完成 0/5');
  await press(page, /^1 qSOFA/);
  await page.waitForURL('**/tool/qsofa');
  for (const item of [0, 1, 2]) await tap(page.getByRole('radio', { name: '是', exact: true }).nth(item));
  await tap(await resultButton(page, '存记录'));
  await page.goBack();
  await waitForText(page, '已完成 1/5');
  await page.goBack();
  await waitForText(page, '场景 · 本班已打开');
});

test('tools and decision pathways can be searched without a network', async () => {
  const { page, context } = await app.open('/tools', undefined, { offline: true });
  // `open` has already waited until the service worker controls the page, so the app can do
  // without the network from here on.
  await context.setOffline(true);
  await press(page, /用药安全/);
  await page.getByRole('heading', { name: '用药安全' }).waitFor();
  await press(page, '全部');
  await waitForText(page, /^\S+ · \d+$/);
  await filterField(page).fill('没有这样的工具');
  await press(page, '全局搜索');
  await searchField(page).fill('脓毒症');
  await press(page, /脓毒症 1 小时/);
  await waitForText(page, /^第 1 步/);
});
