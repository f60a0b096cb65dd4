import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ACCOUNTS } from '../service/accounts';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { told } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const { phone, password } = ACCOUNTS[0]!;
const signIn = (page: Page) => page.request.post('/api/doctor/login', { data: { phone, password } });
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
/** Its name ends with how often the post was liked. */
const like = (page: Page) => page.getByRole('button', { name: /^点赞/ }).filter({ visible: true });
const tab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).filter({ visible: true }).first();
const reads = (page: Page, text: string | RegExp) => page.getByText(text).filter({ visible: true }).first().waitFor();

async function pick(page: Page, label: string, file: string | { name: string; mimeType: string; buffer: Buffer }) {
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: label }).click();
  await (await chooser).setFiles(file);
}

/** A film that the browser has recorded itself, padded to more than one slice of an upload. */
async function film(page: Page) {
  const bytes = await page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm' });
    const painting = setInterval(() => canvas.getContext('2d')?.fillRect(0, 0, 99, 99), 30);
    const recorded = new Promise<Blob>(resolve =>
      recorder.addEventListener('dataavailable', ({ data }) => resolve(data)),
    );
    recorder.start();
    setTimeout(() => recorder.stop(), 1000);
    const data = await (await recorded).arrayBuffer();
    clearInterval(painting);
    return [...new Uint8Array(data)];
  });
  return { name: 'echo.webm', mimeType: 'video/webm', buffer: Buffer.concat([Buffer.from(bytes)], 5_000_000) };
}

test('a result becomes a post with a picture and a film, which is answered, liked, reposted and found under the tool', async () => {
  const { page } = await app.open('/tool/egfr', signIn);
  await page.getByLabel('血肌酐 Scr').fill('80');
  await page.getByRole('radio', { name: 'µmol/L' }).click();
  await page.getByRole('radio', { name: '女' }).click();
  await page.getByLabel('年龄').fill('60');
  await (await resultButton(page, '问同行')).click();
  await reads(page, '工具 · eGFR');
  expect(await page.getByLabel('正文').inputValue()).toContain('72.7');

  await page.getByLabel('标题（选填）').fill('还要复查吗');
  await pick(page, '图片 0/9', 'assets/logo.png');
  await reads(page, '图片 1/9');
  const clip = await film(page);
  await pick(page, '视频', clip);
  await reads(page, '已加视频');
  await button(page, '发布').click();

  await reads(page, '还没有回复');
  expect(await page.getByText('{{att').count()).toBe(0);
  const video = page.locator('video').filter({ visible: true });
  const served = await page.request.get((await video.getAttribute('src'))!);
  expect((await served.body()).equals(clip.buffer)).toBe(true);
  await button(page, '查看图片 1').click();
  await button(page, '关闭').click();

  await page.getByLabel('发表你的回复').fill('三个月后复查');
  await page.getByRole('switch', { name: '匿名回复' }).click();
  await button(page, '回复').last().click();
  await reads(page, '1 条回复');
  await button(page, '回复').first().click();
  await page.getByLabel('发表你的回复').fill('再加尿白蛋白');
  await button(page, '回复').last().click();
  await reads(page, '回复 @匿名医生：三个月后复查');
  await like(page).click();

  await page.goBack();
  await reads(page, '还要复查吗');
  await expect.poll(() => like(page).first().getAttribute('aria-pressed')).toBe('true');
  expect(await like(page).count()).toBe(5);
  await button(page, '转发').first().click();
  await page.getByRole('dialog').getByRole('button', { name: '转发', exact: true }).click();
  await reads(page, '林知远 转发了');
  await page.goto('/mine');
  await reads(page, '林知远 转发了');
});

test('a post, a reply and a repost come back masked, and go out at the second press', async () => {
  const { page } = await app.open('/compose', signIn);
  const sent: (string | null)[] = [];
  page.on(
    'request',
    request => request.url().includes('/api/posts') && request.postData() && sent.push(request.postData()),
  );
  async function write(box: Locator, send: Locator) {
    const before = sent.length;
    await box.fill('患者王建国，住院号 20260451');
    await send.click();
    await reads(page, '已隐去 2 处身份信息');
    expect(await box.inputValue()).toBe('患者〔已隐去〕，住院号 〔已隐去〕');
    expect(sent).toHaveLength(before);
    await send.click();
    await expect.poll(() => sent.length).toBe(before + 1);
  }

  await write(page.getByLabel('正文'), button(page, '发布'));
  await reads(page, '还没有回复');
  await write(page.getByLabel('发表你的回复'), button(page, '回复').last());
  await reads(page, '1 条回复');
  await button(page, '转发').click();
  const sheet = page.getByRole('dialog');
  await write(sheet.getByRole('textbox'), sheet.getByRole('button', { name: '转发', exact: true }));
  expect(sent.join()).not.toMatch(/王建国|20260451/);
});

test('the hearts are those of whoever is signed in', async () => {
  const { page } = await app.open('/square', async page => {
    await signIn(page);
    const { items } = await (await page.request.get('/api/posts')).json();
    if (!items[0].liked) await page.request.post(`/api/posts/${items[0].id}/like`);
    await page.context().clearCookies();
  });
  const heart = () => like(page).first();
  await tab(page, '同行广场').click();
  await heart().click();
  await page.getByLabel('账号', { exact: true }).fill(phone);
  await page.getByLabel('密码', { exact: true }).fill(password);
  await button(page, '登录').click();
  await expect.poll(() => heart().getAttribute('aria-pressed'), { timeout: 15_000 }).toBe('true');

  await tab(page, '我的').click();
  await button(page, '退出登录').click();
  await button(page, '退出').click();
  await tab(page, '广场').click();
  await reads(page, '游客可浏览');
  expect(await heart().getAttribute('aria-pressed')).not.toBe('true');
});

test('the composer waits for the session, and a draft outlasts its end', async () => {
  await app.fault({ path: '/api/doctor/me', delay: 2500, times: 1 });
  const { page, context } = await app.open('/compose?cat=vent', signIn);
  await page.getByLabel('正文').fill('写了很久的一段话');
  await context.clearCookies();
  await button(page, '发布').click();
  await button(page, '重新登录').click();
  await page.getByLabel('账号', { exact: true }).fill(phone);
  await page.getByLabel('密码', { exact: true }).fill(password);
  await button(page, '登录').click();
  await button(page, '发布').click();
  await reads(page, '还没有回复');
  await reads(page, '写了很久的一段话');
});

test('a post that fails after its writer has left is told of, and stands there at the next opening', async () => {
  const { page } = await app.open('/square', signIn);
  await tab(page, '同行广场').click();
  await button(page, '发帖').click();
  await page.getByLabel('正文').fill('还没有人看到的一段话');
  // Refused once the next post has been begun.
  let refuse = () => {};
  const begun = new Promise<void>(resolve => {
    refuse = resolve;
  });
  await page.route('**/api/posts', async route => {
    if (route.request().method() !== 'POST') return route.fallback();
    await begun;
    await route.fulfill({ status: 500, json: { error: '繁忙' } });
  });
  await button(page, '发布').click();
  await button(page, '取消').click();
  await button(page, '发帖').click();
  await expect.poll(() => page.getByLabel('正文').inputValue()).toBe('');
  refuse();
  await told(page, '繁忙（写好的内容已保留）');
  await page.getByLabel('正文').fill('另一段话');
  await button(page, '取消').click();
  await button(page, '发帖').click();
  await expect.poll(() => page.getByLabel('正文').inputValue()).toBe('还没有人看到的一段话');
});

test('a guest reads the community to its end and the feed; a section that is left keeps its posts', async () => {
  const { page } = await app.open('/square');
  const asked: string[] = [];
  page.on('request', request => request.url().includes('/api/posts') && asked.push(request.url()));
  await tab(page, '同行广场').click();
  await reads(page, '夜班遇到肌酐骤升');
  await page.mouse.move(190, 500);
  await expect
    .poll(() => page.mouse.wheel(0, 3000).then(() => page.getByText('— 到底了 —').count()), { timeout: 15_000 })
    .toBe(1);

  await tab(page, 'Orbisca').click();
  await tab(page, '学科动态').click();
  await button(page, '心内科').click();
  await page.getByText('房颤抗凝管理').first().click();
  await reads(page, '查看原文');
  await page.goBack();
  await tab(page, '同行广场').click();
  await reads(page, '夜班遇到肌酐骤升');
  expect(asked).toHaveLength(2);

  await page.evaluate(() => window.__platform.pressBack());
  await expect.poll(() => tab(page, '知识库').getAttribute('aria-selected')).toBe('true');
  await tab(page, '同行广场').click();
  await like(page).first().click();
  await reads(page, '忘记密码');
});

test('under one’s own anonymous post a reply starts without a name, also after a later opening', async () => {
  const { page } = await app.open('/compose', signIn);
  const anonymous = page.getByRole('switch', { name: '匿名回复' });
  await page.getByLabel('正文').fill('不想让同事知道的一段话');
  await page.getByRole('switch', { name: '匿名', exact: true }).click();
  await button(page, '发布').click();
  await reads(page, '还没有回复');
  expect(await anonymous.isChecked()).toBe(true);
  await page.reload();
  expect(await anonymous.isChecked()).toBe(true);
  await page.getByLabel('发表你的回复').fill('补充一句');
  await button(page, '回复').last().click();
  await reads(page, '1 条回复');
  expect(await page.getByText('林知远').count()).toBe(0);
});

test('what arrived without its answer is seen, and a reply that failed keeps its name and whom it answers', async () => {
  const { page, context } = await app.open('/mine', async page => {
    await signIn(page);
    await page.request.post('/api/posts', { data: { contentMd: '电梯里写的帖子' } });
  });
  const { items } = await (await page.request.get('/api/posts?mine=1')).json();
  const path = `/api/posts/${items[0].id}`;
  await page.request.post(`${path}/replies`, { data: { content: '第一条' } });
  const losesAnswer = (action: string) => app.fault({ path: `${path}/${action}`, cutAfter: 1, times: 1 });
  const box = page.getByLabel('发表你的回复');
  const anonymous = page.getByRole('switch', { name: '匿名回复' });

  await page.getByText('电梯里写的帖子').first().click();
  await reads(page, '1 条回复');
  await button(page, '回复').first().click();
  await box.fill('第二条');
  await anonymous.click();
  await losesAnswer('replies');
  await button(page, '回复').last().click();
  await reads(page, '没有收到回应');
  await reads(page, '2 条回复');
  await page.goBack();
  await page.getByText('电梯里写的帖子').first().click();
  await reads(page, '回复 @林知远');
  expect(await box.inputValue()).toBe('第二条');
  expect(await anonymous.isChecked()).toBe(true);

  await losesAnswer('repost');
  await button(page, '转发').click();
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('textbox').fill('值得一读');
  await sheet.getByRole('button', { name: '转发', exact: true }).click();
  await sheet.getByText('没有收到回应').waitFor();
  await button(page, '转发 1').waitFor();

  await context.setOffline(true);
  await sheet.getByRole('button', { name: '转发', exact: true }).click();
  await sheet.getByText('没有收到回应').waitFor();
  expect(await sheet.getByRole('textbox').inputValue()).toBe('值得一读');
  await sheet.getByRole('button', { name: '取消' }).click();
  await button(page, '回复').last().click();
  await reads(page, '回复没能加载出来');
  await reads(page, '第一条');
  await context.setOffline(false);
  await button(page, '重试').click();
  await reads(page, '2 条回复');
  await page.goBack();
  await reads(page, '林知远 转发了');
});

test('a repost or a reply that arrives late leaves alone what is being written by then', async () => {
  const { page } = await app.open('/mine', async page => {
    await signIn(page);
    for (const contentMd of ['甲帖', '乙帖']) await page.request.post('/api/posts', { data: { contentMd } });
  });
  const { items } = await (await page.request.get('/api/posts?mine=1')).json();
  const path = `/api/posts/${items[0].id}`;
  for (const isAnon of [false, true]) await page.request.post(`${path}/replies`, { data: { content: '在吗', isAnon } });
  /** Lets `meanwhile` happen before the service has answered. */
  async function late(action: string, press: Locator, meanwhile: () => Promise<unknown>) {
    let arrive = () => {};
    const held = new Promise<void>(resolve => {
      arrive = resolve;
    });
    await page.route(`**${path}/${action}`, route =>
      route.request().method() === 'POST' ? held.then(() => route.continue()) : route.continue(),
    );
    await press.click();
    await meanwhile();
    arrive();
  }

  const sheet = page.getByRole('dialog');
  const anonymous = sheet.getByRole('switch', { name: '匿名转发' });
  await button(page, '转发').first().click();
  await sheet.getByRole('textbox').fill('转乙帖');
  await late('repost', sheet.getByRole('button', { name: '转发', exact: true }), async () => {
    await sheet.getByRole('button', { name: '取消' }).click();
    await button(page, '转发').nth(1).click();
    await sheet.getByRole('textbox').fill('转甲帖');
    await anonymous.click();
  });
  await reads(page, '林知远 转发了');
  expect(await sheet.getByRole('textbox').inputValue()).toBe('转甲帖');
  expect(await anonymous.isChecked()).toBe(true);
  await sheet.getByRole('button', { name: '取消' }).click();

  await page.getByText('乙帖', { exact: true }).first().click();
  await button(page, '回复').first().click();
  await page.getByLabel('发表你的回复').fill('在');
  await late('replies', button(page, '回复').last(), () => button(page, '回复').nth(1).click());
  await reads(page, '3 条回复');
  await reads(page, '回复 @匿名医生');
  expect(await page.getByLabel('发表你的回复').inputValue()).toBe('');
});
