/*
 * Follows knowledge articles from the list through reading and editing to the copies on the
 * device. The tests share one service, and edits made through the screen or by direct requests
 * stay in it for later tests. The offline tests first fill the device with `downloadPack`, then
 * change, block or stop the source and check which version the doctor gets. The last test stops
 * the service for good, so it has to remain the last.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, signInAsStaff, startApp } from './app';
import { field, press, tap, visibleText, waitForText } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/**
 * Expects the page to be on `/lixian`. The check for updates comes first, then the switch, then
 * the download.
 */
async function downloadPack(page: Page) {
  await press(page, '检查更新');
  await waitForText(page, '已是网站最新版本');
  await tap(page.getByRole('switch'));
  await press(page, '下载');
  await waitForText(page, '已开启');
  // 「已开启」 appears before the download begins, so this waits for its end.
  await page.getByRole('button', { name: '检查更新', exact: true, disabled: false }).waitFor();
}

test('the knowledge library can be searched and filtered, and its articles can be read', async () => {
  const { page } = await app.open('/square');
  await waitForText(page, '今日推荐');
  // The wheel acts on whatever lies under the pointer, so the pointer first moves over the list.
  await page.mouse.move(200, 500);
  await page.mouse.wheel(0, 3000);
  const search = page.getByPlaceholder('搜索全部智能体');
  // A negative position means that the field has scrolled out at the top. A missing box counts as
  // -1, so a field that was removed from the page passes too.
  await expect.poll(async () => (await search.boundingBox())?.y ?? -1).toBeLessThan(0);
  await tap(page.getByRole('tab', { name: '指南共识' }));
  // The page scrolls to the top of the new list.
  await expect.poll(async () => (await search.boundingBox())?.y ?? -1).toBeGreaterThan(0);
  await press(page, '清除筛选');

  await tap(visibleText(page, '胸部与呼吸').first());
  await waitForText(page, /^胸部与呼吸 · 共 \d+ 条/);
  await search.fill('fleischner 2017');
  await tap(visibleText(page, 'Fleischner 2017：').first());
  await waitForText(page, '单发实性结节');
  await page.goBack();
  await waitForText(page, '已看过');

  await search.fill('没有这个词');
  await waitForText(page, '没有找到匹配的知识');
  await press(page, '清除筛选');
  await tap(visibleText(page, '去设置').first());
  await waitForText(page, '先选你的专业');
});

test('an editor is warned before leaving a knowledge article with unsaved changes', async () => {
  const { page } = await app.open('/kb/1002', signInAsStaff);
  await press(page, '编辑');
  const paragraph = page.getByPlaceholder('这一段的文字').first();
  await paragraph.fill('住院号 20260451');
  await press(page, '保存');
  await waitForText(page, '已隐去 1 处身份信息');
  // The number is masked in the field as well, so the editor sees the text as it was saved.
  await expect.poll(() => paragraph.inputValue()).toBe('住院号 〔已隐去〕');
  // Holds the next save for 1500 ms, which leaves time to change the paragraph while the reply is
  // pending.
  await app.addFault({ path: '/api/agent/imaging/knowledge/1002', delay: 1500, times: 1 });
  await press(page, '保存');
  await paragraph.fill('保存途中又改的');
  // The button becomes usable when the save has ended. The later change is not part of it, so
  // leaving must still bring the warning.
  await page.getByRole('button', { name: '保存', exact: true, disabled: false }).waitFor();
  await press(page, '返回');
  await waitForText(page, '还没保存');
  await press(page, '继续编辑');

  await press(page, '保存');
  await waitForText(page, '已保存，网站和 App 同步更新');
  await press(page, '返回');
  await waitForText(page, '网页版');
  await waitForText(page, '保存途中又改的');

  await press(page, '编辑');
  await paragraph.fill('不要的');
  await press(page, '返回');
  await press(page, '不保存，离开');
  await waitForText(page, '网页版');
  // The discarded text was never saved, so the article still shows the version before it.
  await waitForText(page, '保存途中又改的');
});

test('an edited knowledge article can still be saved after the editor had to sign in again', async () => {
  const { page, context } = await app.open('/login');
  async function signIn(phone = '13800000002', password = 'demo-staff') {
    await field(page, '账号').fill(phone);
    await field(page, '密码').fill(password);
    await press(page, '登录');
  }
  await signIn();
  await page.waitForURL(({ pathname }) => pathname === '/');
  await page.goto('/kb-edit/1004');
  await field(page, '标题').fill('改了很久的标题');
  // Ends the session while the editor stays open, so the next save has no one to act for.
  await context.clearCookies();
  await press(page, '保存');
  await press(page, '重新登录');
  // This account can sign in but may not edit. The draft thus has to survive a second refusal and
  // a third sign-in.
  await signIn('13800000001', 'demo-doctor');
  await press(page, '保存');
  await waitForText(page, '需要管理员权限');
  await press(page, '重新登录');
  await signIn();
  await press(page, '保存');
  await waitForText(page, '已保存，网站和 App 同步更新');
  expect(await field(page, '标题').inputValue()).toBe('改了很久的标题');
});

test('a doctor can read the offline copy of an article only until the website withdraws the article', async () => {
  const { page } = await app.open('/lixian');
  await downloadPack(page);
  // The first digit can't be 0, so at least one article must be on the device.
  await waitForText(page, /^[1-9]\d* 条 · /);
  // Neither this reply nor the pending one below delivers the article, so its text can only come
  // from the device.
  await page.route('**/zhinengti/**', route => route.fulfill({ status: 404 }));
  await page.route('**/knowledge/1001', () => {});
  await page.goto('/kb/1001');
  await waitForText(page, '离线副本');

  // Replies slowly, so that the app has time to look for another offline copy first.
  const waitForCopy = () => page.waitForTimeout(900);
  // Playwright asks the newest matching route first, so this one takes over from the handler that
  // leaves requests pending.
  await page.route('**/knowledge/1001', async route => {
    await waitForCopy();
    await route.fulfill({ status: 404, json: { error: '已下架' } });
  });
  await page.reload();
  await waitForText(page, '可能已撤下');
  expect(await visibleText(page, '离线副本').count()).toBe(0);

  // Now the connection fails, which alone would be a reason to show the offline copy. The earlier
  // 404 must still count, so the copy may not return.
  await page.route('**/knowledge/1001', async route => {
    await waitForCopy();
    await route.abort();
  });
  // Reloads on each attempt and reads whichever of the two texts is on the screen, until it is the
  // error.
  await expect
    .poll(async () => {
      await page.reload();
      return visibleText(page, /离线副本|加载失败/)
        .first()
        .innerText();
    })
    .toContain('加载失败');
});

test('after a dose in an article is corrected, the doctor sees the new dose, even offline', async () => {
  const { page, context } = await app.open('/lixian', signInAsStaff);
  // Shares the cookies of the page, so the service accepts the change as one by staff. The app
  // itself isn't told about it.
  const correct = (dose: string) =>
    page.request.put('/api/agent/imaging/knowledge/1004', {
      data: { title: '肾上腺素', summary: dose, keyPoints: [], content: [{ t: 'p', text: `静脉推注 ${dose}` }] },
    });
  async function openAndReadDose(dose: string) {
    await tap(visibleText(page, '肾上腺素').first());
    await waitForText(page, `静脉推注 ${dose}`);
  }
  await correct('5 mg');
  await downloadPack(page);
  await page.getByPlaceholder('搜标题、摘要').fill('肾上腺素');
  await openAndReadDose('5 mg');
  await page.goBack();
  // No check for updates follows, so the device still holds 5 mg. The opened article must show 0.5
  // mg from the service nevertheless.
  await correct('0.5 mg');
  await openAndReadDose('0.5 mg');
  await page.goBack();
  await correct('0.4 mg');
  // Brings 0.4 mg to the device. This has to happen before the network is cut, as the last reading
  // depends on it.
  await press(page, '检查更新');
  await waitForText(page, '已是网站最新版本');
  await context.setOffline(true);
  await openAndReadDose('0.4 mg');
  await waitForText(page, '离线副本');
});

test('typing into the search of the knowledge library causes no errors on a slow phone', async () => {
  const { page, context } = await app.open('/square');
  const errors: string[] = [];
  // Collects exceptions that nothing in the page has caught.
  page.on('pageerror', ({ message }) => errors.push(message));
  const search = page.getByPlaceholder('搜索全部智能体');
  await waitForText(page, '胸部与呼吸');
  await (await context.newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // The list measures its rows after a timeout of 0. Makes it longer, so that the sizes arrive after the next key.
  await page.evaluate(`{
    const timeout = setTimeout;
    window.setTimeout = (work, ms, ...values) => timeout(work, ms === 0 ? 400 : ms, ...values);
  }`);
  for (const word of ['fleischner', 'aspects', 'li-rads']) {
    await search.fill('');
    // Keys follow each other after 150 ms, well within the 400 ms of the stretched timeout.
    await search.pressSequentially(word, { delay: 150 });
  }
  await waitForText(page, /LI-RADS/);
  expect(errors).toEqual([]);
});

test('the offline store refuses forged, outdated and damaged content', async () => {
  const { page } = await app.open('/lixian', signInAsStaff, { offline: true });
  const manifest = async () => (await page.request.get('/cas/manifest.json')).json();
  const edit = (title: string) =>
    page.request.put('/api/agent/imaging/knowledge/1003', {
      data: { title, summary: '', keyPoints: [], content: [{ t: 'p', text: `${title}的正文` }] },
    });
  // Replaces the given replies for one check and waits for the warning. It then removes all routes
  // of the page, so a caller can't keep its own route across this call.
  async function expectRefusal(warning: string, answers: Record<string, object>) {
    for (const [path, answer] of Object.entries(answers)) await page.route(path, route => route.fulfill(answer));
    await press(page, '检查更新');
    await waitForText(page, warning);
    await page.unrouteAll();
  }

  // Fetched before the edit, so it is older than the manifest that the download brings. It is a
  // genuine reply of the service, which leaves its age as the reason to refuse it.
  const olderManifest = await manifest();
  await edit('留在本机的一版');
  await downloadPack(page);

  await edit('没有到达的一版');
  // Changes one field of a genuine manifest, so the content no longer fits its signature.
  await expectRefusal('没通过校验', { '**/manifest.json': { json: { ...(await manifest()), issuedAt: 1 } } });
  // The first source fails, so the app turns to the mirror, which offers the older manifest.
  await expectRefusal('更旧的清单被拒绝', {
    '/cas/manifest.json': { status: 503 },
    '/mirror/cas/manifest.json': { json: olderManifest },
  });
  // The address of the content contains its hash. The forged text is served under the correct
  // address, so only a check of the content itself can expose it.
  const { hash } = await (await page.request.get('/api/cas/resolve?name=kb:imaging:1003')).json();
  await expectRefusal('没通过校验', { [`**/cas/${hash}`]: { json: { title: '伪造的一版' } } });

  // From here on the page and the article must come from the device. Tests placed after this one
  // would find no service.
  await app.stopService();
  await page.reload();
  await expectRefusal('没有连上网站', {});
  await page.getByPlaceholder('搜标题、摘要').fill('一版');
  // This version was downloaded before the refused ones, and none of them may have replaced it.
  await tap(visibleText(page, '留在本机的一版').first());
  await waitForText(page, '留在本机的一版的正文');
  // The `s` flag lets the dot match line breaks, as the two notes may stand on separate lines.
  await waitForText(page, /离线副本.*网站已有更新版本/s);
});
