/*
 * Breaks one thing at a time, such as the storage, a reply or its timing, and checks what the
 * doctor then sees on the screen. The tests share one running app, but each opens a page of its
 * own through `app.open`. Faults come from two places: `app.addFault` puts them into the shared
 * service, while Playwright routes and patched browser functions belong to the page of one test.
 * Some tests also hold replies back or replace the clock, so the order of their steps matters.
 */
import type { Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { newPatient } from '#/workbench/patients/patient';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { button, field, press, tap, visibleText, waitForText } from './screen';
import { storeDocuments, storedDocument } from './stored';
import { toasts, waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
// Faults sit in the shared service and outlive the page. The notices test adds one without
// `times`, which could otherwise reach a later test.
afterEach(() => fetch(`${app.address}/__faults`, { method: 'DELETE' }));
afterAll(() => app.close());

/**
 * Answers inside the browser, so neither the service nor a fault in it sees the request. Something
 * must follow the path: an address that ends right there does not match.
 */
const replyWith = (page: Page, path: string, json: unknown) =>
  page.route(`**${path}?*`, route => route.fulfill({ json }));

test('if the storage is full, the app tells the doctor, and saves the calculated result later', async () => {
  const { page } = await app.open('/tool/egfr');
  await field(page, '血肌酐 Scr').fill('80');
  for (const choice of ['µmol/L', '女']) await tap(page.getByRole('radio', { name: choice, exact: true }));
  await field(page, '年龄').fill('60');
  // A function can't be copied out of the page, so the test keeps a handle to it. The later
  // `evaluate` gets the same native `put` back through this handle.
  const put = await page.evaluateHandle(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('full', 'QuotaExceededError');
    };
    return put;
  });
  await tap(await resultButton(page, '存记录'));
  await waitForToast(page, '没能保存到本机');
  await page.waitForTimeout(2100);
  // `put` still throws during this second attempt, so a message of success here would be false.
  await tap(await resultButton(page, '存记录'));
  expect((await toasts(page)).join()).not.toContain('已存到');

  await page.evaluate(put => {
    // Writing has to work again before the app learns that it is in the background. The test
    // doesn't tap the button after this, so the entry must come from the app's own later save.
    IDBObjectStore.prototype.put = put;
    window.__platform.setPresence('background');
  }, put);
  // Two taps were made, yet exactly one entry may be stored.
  await expect.poll(async () => (await storedDocument(page, 'qv.app.state.v1')).history).toHaveLength(1);
  // Loads the app anew, so the result has to come from the storage and not from memory.
  await page.goto('/history');
  await waitForText(page, '结果：72.7');
  expect(await visibleText(page, '结果：72.7').count()).toBe(1);
});

test('if the vital signs could not be saved, the doctor sees an error, not "saved", and can tap "save" again', async () => {
  const workbench = { patients: [{ id: 'p1', alias: '1床' }], activeId: 'p1' };
  const { page, context } = await app.open('/patient/p1', page =>
    storeDocuments(page, app.address, { 'qv.workbench.v1': workbench }),
  );
  await field(page, 'K⁺').fill('7.4');
  const devtools = await context.newCDPSession(page);
  // Wipes the database from outside the page and replies afterwards. Whoever waits for this reply
  // therefore continues with the data already gone.
  await page.route('**/clear', async route => {
    await devtools.send('Storage.clearDataForOrigin', { origin: app.address, storageTypes: 'indexeddb' });
    await route.fulfill({ body: '' });
  });
  // The app has stored the typed value by now, so the next write comes from the button.
  await page.waitForTimeout(1000);
  // Sabotages a single write. The first `put` restores the native function, issues the real
  // request and then blocks the page until the database is wiped. `put` itself returns normally,
  // so the app can't learn of this failure from an exception.
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = function (...values) {
      IDBObjectStore.prototype.put = put;
      const request = put.apply(this, values);
      const clearing = new XMLHttpRequest();
      // `false` makes the request synchronous. With an asynchronous one, the write could finish
      // before the database is cleared.
      clearing.open('GET', '/clear', false);
      clearing.send();
      return request;
    };
  });
  await press(page, '保存体征');
  await waitForToast(page, '没能保存到本机');
  await expect.poll(() => button(page, '保存体征').isEnabled()).toBe(true);
  expect((await toasts(page)).join()).not.toContain('已保存');
});

test('the app opens even if it has stored several megabytes about patients', async () => {
  // The four million letters give the document its size. The alias beside them shows that the app
  // has really read it.
  const record = { patients: [{ ...newPatient('p1'), alias: '12床' }], activeId: 'p1', filler: 'x'.repeat(4_000_000) };
  const { page } = await app.open('/', page => storeDocuments(page, app.address, { 'qv.workbench.v1': record }));
  await waitForText(page, '12床');
});

test("a calculator's description that arrives incomplete is neither shown nor stored", async () => {
  // Cuts one reply, so the request after the reload gets the whole text. A stored fragment would
  // show up there in place of 「适用场景」.
  await app.addFault({ path: '/api/tool-md/egfr', cutAfter: 60, times: 1 });
  const { page } = await app.open('/tool/egfr');
  await press(page, '展开');
  await waitForText(page, '说明暂不可用');
  await page.reload();
  await press(page, '展开');
  await waitForText(page, '适用场景');
});

test('a setting that the doctor changes while the saved settings are loading is not lost', async () => {
  // Holds one function per waiting request. The first request comes with the page, the other two
  // follow the presses of 「保存偏好」. Calling an entry releases that request, so the test decides when
  // it gets its reply.
  const letThrough: (() => void)[] = [];
  const { page } = await app.open('/agent/cardio?tab=prefs', page =>
    page.route('**/cardio/profile', async route => {
      await new Promise<void>(resolve => letThrough.push(resolve));
      await route.continue();
    }),
  );
  const waitUntilChosen = (name: string | RegExp) => page.getByRole('button', { name, pressed: true }).waitFor();
  const choose = async (name: string | RegExp) => {
    await press(page, name);
    await waitUntilChosen(name);
  };
  await choose(/^胸痛中心/);
  await expect.poll(() => letThrough.length).toBe(1);
  letThrough[0]!();
  await press(page, '保存偏好');
  await expect.poll(() => letThrough.length).toBe(2);
  // The first save is still held here. Its reply must not undo this newer choice.
  await choose('副主任及以上');
  letThrough[1]!();
  await press(page, '保存偏好');
  await expect.poll(() => letThrough.length).toBe(3);
  await waitUntilChosen('副主任及以上');
  // The second save is still waiting, so the app must not report success yet.
  expect(await visibleText(page, '已保存').count()).toBe(0);
  letThrough[2]!();
  await waitForText(page, '已保存在本机');
  // This choice was made before the settings had loaded, and must have survived the load and both
  // saves.
  await waitUntilChosen(/^胸痛中心/);
});

test("if the notices can't be loaded, the app shows an error instead of an empty list", async () => {
  await app.addFault({ path: '/api/app/notices', status: 500 });
  const { page } = await app.open('/notices');
  await waitForText(page, '没能加载出来');
  // The route answers before the request leaves the browser, so the fault no longer matters. An
  // empty list is now a true result and has its own text.
  await replyWith(page, '/api/app/notices', { items: [] });
  await press(page, '重试');
  await waitForText(page, '还没有推送');
});

test("one damaged notice or search result doesn't hide the others", async () => {
  // Converting this object to a string throws a TypeError, because its `toString` is not a
  // function. It also passes through JSON unchanged.
  const bad = { toString: 1 };
  const { page } = await app.open('/notices', async page => {
    await replyWith(page, '/api/app/notices', {
      items: [
        { id: 1, title: bad, body: bad },
        { id: 2, title: '心衰指南更新' },
      ],
    });
    await replyWith(page, '/api/search', {
      results: [
        { href: '/lujing/a', title: bad },
        { href: bad, title: '甲' },
        { href: '/lujing/b', title: '罕见病路径', excerpt: bad },
      ],
    });
  });
  await waitForText(page, '心衰指南更新');
  await page.goto('/search');
  await page.locator('input').fill('罕见');
  await waitForText(page, '罕见病路径');
});

test('a page of another website opens in the browser, not inside the app', async () => {
  const opened: string[] = [];
  const { page } = await app.open('/me', async page => {
    // Takes the place of `window.open`, so the address is recorded and no window appears.
    await page.exposeFunction('open', (address: string) => opened.push(address));
  });
  await page.goto('/web?path=https://other.example/login&title=医生登录');
  await expect.poll(() => opened, { timeout: 10_000 }).toEqual(['https://other.example/login']);
  await page.waitForURL(url => url.pathname === '/');
  expect(await page.locator('iframe').count()).toBe(0);

  // A scheme without a host is not a valid URL, so there is nothing to open.
  await page.goto('/web?path=http://');
  await waitForText(page, '这个链接打不开，请返回上一页');
});

test("if a page of the app's website doesn't load, the app shows an error message", async () => {
  const { page } = await app.open('/web?path=/labs/roc', async page => {
    await page.clock.install();
    // The handler neither answers nor aborts. The request stays pending without an error, and the
    // app has to give up by its own timer.
    await page.route(`${app.address}/labs/roc`, () => {});
  });
  // The screen must be there before the clock moves, or its timer might start too late to run out.
  await button(page, '分享').waitFor();
  await page.clock.runFor(21_000);
  await waitForText(page, '页面加载失败');
});
