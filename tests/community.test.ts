/*
 * Checks the doctors' community in a real browser: writing posts with pictures and video,
 * replying, reposting, liking, hiding patients' details, and keeping drafts when sending fails.
 * The tests share one service, so posts and likes made by one test are still there for the next,
 * while each phone has its own cookies and storage. Tests that need a certain state create it
 * through the API, often in the `prepare` step before the page opens. Failures and delays come
 * either from faults in the service or from routes that hold back, abort or replace requests in
 * the browser.
 */
import type { Locator, Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { ACCOUNTS } from '../service/accounts';
import { type App, signIn, startApp } from './app';
import { resultButton } from './resultButton';
import { button, field, press, tap, visibleText, waitForText } from './screen';
import { waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/**
 * The same account that `signIn` uses by default, so signing in through the form continues as the
 * same doctor.
 */
const { phone, password } = ACCOUNTS[0]!;
/** The button's name ends with the number of likes. */
const like = (page: Page) => button(page, /^点赞/);
/**
 * The name must match exactly, because 广场 is also part of 同行广场. Hidden tabs are left out, because
 * earlier screens stay in the page.
 */
const tab = (page: Page, name: string) =>
  page.getByRole('tab', { name, exact: true }).filter({ visible: true }).first();

async function pick(page: Page, label: string, file: string | { name: string; mimeType: string; buffer: Buffer }) {
  // Starts listening before the press, because the event could otherwise fire before anyone waits
  // for it.
  const chooser = page.waitForEvent('filechooser');
  await press(page, label);
  await (await chooser).setFiles(file);
}

/** Records a video in the browser, and makes it so long that it is uploaded in several parts. */
async function recordVideo(page: Page) {
  const bytes = await page.evaluate(async () => {
    const canvas = document.createElement('canvas');
    const recorder = new MediaRecorder(canvas.captureStream(), { mimeType: 'video/webm' });
    // A canvas stream gets new frames only when the canvas is painted, so it is painted again
    // every 30 ms while recording.
    const painting = setInterval(() => canvas.getContext('2d')?.fillRect(0, 0, 99, 99), 30);
    const recorded = new Promise<Blob>(resolve =>
      recorder.addEventListener('dataavailable', ({ data }) => resolve(data)),
    );
    // Started without a time slice, so the recorder delivers its data in one piece after `stop`.
    // The listener above is already in place by then.
    recorder.start();
    setTimeout(() => recorder.stop(), 1000);
    const data = await (await recorded).arrayBuffer();
    clearInterval(painting);
    // A blob can't be passed from the page to the test, but a plain array of numbers can.
    return [...new Uint8Array(data)];
  });
  // The second argument is the total length: the space after the recorded bytes is filled with
  // zeros. A recording of 20,000 bytes would be followed by 4,980,000 zeros.
  return { name: 'echo.webm', mimeType: 'video/webm', buffer: Buffer.concat([Buffer.from(bytes)], 5_000_000) };
}

test("a calculator's result can be posted with a picture and a video, and colleagues can answer and repost it", async () => {
  const { page } = await app.open('/tool/egfr', signIn);
  await field(page, '血肌酐 Scr').fill('80');
  await tap(page.getByRole('radio', { name: 'µmol/L' }));
  await tap(page.getByRole('radio', { name: '女' }));
  await field(page, '年龄').fill('60');
  await tap(await resultButton(page, '问同行'));
  await waitForText(page, '工具 · eGFR');
  // For a woman of 60 with 80 µmol/L, which is about 0.905 mg/dL, the 2021 CKD-EPI equation gives
  // 72.7. The wrong unit or sex would give another number.
  await expect.poll(() => field(page, '正文').inputValue()).toContain('72.7');

  await field(page, '标题（选填）').fill('还要复查吗');
  await pick(page, '图片 0/9', 'assets/logo.png');
  await waitForText(page, '图片 1/9');
  const clip = await recordVideo(page);
  await pick(page, '视频', clip);
  await waitForText(page, '已加视频');
  await press(page, '发布');

  await waitForText(page, '还没有回复');
  const video = page.locator('video').filter({ visible: true });
  const served = await page.request.get((await video.getAttribute('src'))!);
  // Compares every byte, so a part that is lost, repeated or joined in the wrong order makes the
  // test fail.
  expect((await served.body()).equals(clip.buffer)).toBe(true);
  expect(await visibleText(page, '{{att').count()).toBe(0);
  await press(page, '查看图片 1');
  await press(page, '关闭');

  await field(page, '发表你的回复').fill('三个月后复查');
  await tap(page.getByRole('switch', { name: '匿名回复' }));
  await press(page, '回复');
  await waitForText(page, '1 条回复');
  // The first of these buttons belongs to the reply that was just posted, so the next reply quotes
  // it.
  await tap(button(page, '回复').first());
  await field(page, '发表你的回复').fill('再加尿白蛋白');
  await press(page, '回复');
  await waitForText(page, '回复 @匿名医生：三个月后复查');
  await tap(like(page));

  await page.goBack();
  await waitForText(page, '还要复查吗');
  await expect.poll(() => like(page).first().getAttribute('aria-pressed')).toBe('true');
  await expect.poll(() => like(page).count()).toBe(5);
  await tap(button(page, '转发').first());
  await tap(page.getByRole('dialog').getByRole('button', { name: '转发', exact: true }));
  await waitForText(page, '林知远 转发了');
  // Loads the app afresh, so the repost must now come from the service and not from the page's
  // memory.
  await page.goto('/mine');
  await waitForText(page, '林知远 转发了');
});

test("a patient's name in a post is hidden before the post is sent", async () => {
  const { page } = await app.open('/compose', signIn);
  // Holds the bodies of all requests to the posts API. Requests without a body, such as those that
  // load a list, are left out.
  const sent: (string | null)[] = [];
  page.on(
    'request',
    request => request.url().includes('/api/posts') && request.postData() && sent.push(request.postData()),
  );
  // Sending takes two taps. The first only replaces the name and the hospital number in the field
  // and reports two hidden details, so that the doctor can check the text. The second sends it.
  // The number of requests must stay the same after the first tap and grow by one after the
  // second.
  async function sendMasked(box: Locator, send: Locator) {
    const before = sent.length;
    await box.fill('患者王建国，住院号 20260451');
    await tap(send);
    await waitForText(page, '已隐去 2 处身份信息');
    await expect.poll(() => box.inputValue()).toBe('患者〔已隐去〕，住院号 〔已隐去〕');
    expect(sent).toHaveLength(before);
    await tap(send);
    await expect.poll(() => sent.length).toBe(before + 1);
  }

  await sendMasked(field(page, '正文'), button(page, '发布'));
  await waitForText(page, '还没有回复');
  // Several buttons can be called 回复 here, and the last one sends the text in the field.
  await sendMasked(field(page, '发表你的回复'), button(page, '回复').last());
  await waitForText(page, '1 条回复');
  await press(page, '转发');
  const sheet = page.getByRole('dialog');
  await sendMasked(sheet.getByRole('textbox'), sheet.getByRole('button', { name: '转发', exact: true }));
  expect(sent.join()).not.toMatch(/王建国|20260451/);
});

test('posts that a doctor likes have a filled heart, but only until the doctor signs out', async () => {
  // Makes sure that this doctor likes the first post, whatever earlier tests did, and then removes
  // the session. The page therefore opens for a guest, and the heart can only be filled after
  // signing in.
  const { page } = await app.open('/square', async page => {
    await signIn(page);
    const { items } = await (await page.request.get('/api/posts')).json();
    if (!items[0].liked) await page.request.post(`/api/posts/${items[0].id}/like`);
    await page.context().clearCookies();
  });
  const heart = () => like(page).first();
  await tap(tab(page, '同行广场'));
  await tap(heart());
  await field(page, '账号').fill(phone);
  await field(page, '密码').fill(password);
  await press(page, '登录');
  await expect.poll(() => heart().getAttribute('aria-pressed')).toBe('true');

  await tap(tab(page, '我的'));
  await press(page, '退出登录');
  await press(page, '退出');
  await tap(tab(page, '广场'));
  await waitForText(page, '游客可浏览');
  await expect.poll(() => heart().getAttribute('aria-pressed')).not.toBe('true');
});

test('a half-written post is still there after the doctor had to sign in again', async () => {
  // Makes the service answer 2.5 seconds late, once, when the app asks who is signed in. The fault
  // must be set before the page opens.
  await app.addFault({ path: '/api/doctor/me', delay: 2500, times: 1 });
  const { page, context } = await app.open('/compose?cat=vent', signIn);
  await field(page, '正文').fill('写了很久的一段话');
  // Ends the session behind the app's back: the page still shows the editor, and only the attempt
  // to publish reveals that the doctor must sign in again.
  await context.clearCookies();
  await press(page, '发布');
  await press(page, '重新登录');
  await field(page, '账号').fill(phone);
  await field(page, '密码').fill(password);
  await press(page, '登录');
  await press(page, '发布');
  await waitForText(page, '还没有回复');
  await waitForText(page, '写了很久的一段话');
});

test('if the network is missing, the editor of a post says so, and allows pictures after a retry', async () => {
  const uploadStatus = '**/api/square/upload-status';
  const { page } = await app.open('/compose', async page => {
    await signIn(page);
    // Must be in place before the page opens, so that its first question about uploads already
    // fails. An aborted request looks like a missing network to the page.
    await page.route(uploadStatus, route => route.abort());
  });
  await waitForText(page, '暂时不能上传：网络不可用，请检查连接后重试');
  expect(await page.getByText('上传暂未开放').count()).toBe(0);
  await page.unroute(uploadStatus);
  await press(page, '重试');
  await expect.poll(() => button(page, '图片 0/9').isEnabled()).toBe(true);
  expect(await page.getByText('网络不可用').count()).toBe(0);

  // The service can refuse uploads by an error status or by a normal reply that says so. Both must
  // be reported as uploads being closed, not as a network problem.
  for (const reply of [{ status: 503 }, { json: { enabled: false } }]) {
    // In the second round this route is added on top of the first. Playwright asks the newest
    // route first, so the older one needn't be removed.
    await page.route(uploadStatus, route => route.fulfill(reply));
    await page.reload();
    await waitForText(page, '上传暂未开放');
    expect(await page.getByText('网络不可用').count()).toBe(0);
  }
});

test("a post that can't be sent is kept as a draft, but the next doctor on the phone doesn't see it", async () => {
  const { page } = await app.open('/square', signIn);
  await tap(tab(page, '同行广场'));
  await press(page, '发帖');
  await field(page, '正文').fill('还没有人看到的一段话');
  // The service refuses the post only after the doctor has begun the next one.
  let refusePost = () => {};
  const nextPostBegun = new Promise<void>(resolve => {
    refusePost = resolve;
  });
  await page.route('**/api/posts', async route => {
    // Only sending a post is held back. Lists use the same address and must still load.
    if (route.request().method() !== 'POST') return route.fallback();
    await nextPostBegun;
    await route.fulfill({ status: 500, json: { error: '繁忙' } });
  });
  await press(page, '发布');
  await press(page, '取消');
  await press(page, '发帖');
  // The first post is still on its way, so the new editor must start empty and not show its text.
  await expect.poll(() => field(page, '正文').inputValue()).toBe('');
  refusePost();
  await waitForToast(page, '繁忙（写好的内容已保留）');
  await field(page, '正文').fill('另一段话');
  await press(page, '取消');
  await press(page, '发帖');
  // The refused text comes back, although another text was typed and cancelled after the refusal.
  await expect.poll(() => field(page, '正文').inputValue()).toBe('还没有人看到的一段话');

  await press(page, '取消');
  await tap(tab(page, '我的'));
  await press(page, '退出登录');
  await press(page, '退出');
  await press(page, '登录');
  await field(page, '账号').fill(ACCOUNTS[1]!.phone);
  await field(page, '密码').fill(ACCOUNTS[1]!.password);
  await press(page, '登录');
  await tap(tab(page, '广场'));
  await press(page, '发帖');
  // The draft belongs to the first doctor. The second one uses the same phone and storage, but
  // must find an empty editor.
  await expect.poll(() => field(page, '正文').inputValue()).toBe('');
});

test('a guest can read all posts and the medical news, but must sign in to like a post', async () => {
  const { page } = await app.open('/square');
  const asked: string[] = [];
  // Collects the requests for posts, so that the test can count them after the guest has left the
  // list and come back.
  page.on('request', request => request.url().includes('/api/posts') && asked.push(request.url()));
  await tap(tab(page, '同行广场'));
  await waitForText(page, '夜班遇到肌酐骤升');
  // Moves the mouse to the middle of the 390 pixels wide screen, because the wheel scrolls what is
  // under it.
  await page.mouse.move(190, 500);
  // Each attempt scrolls 3,000 pixels further before it looks for the end of the list, so parts
  // that load late are reached too.
  await expect.poll(() => page.mouse.wheel(0, 3000).then(() => page.getByText('— 到底了 —').count())).toBe(1);

  await tap(tab(page, 'Orbisca'));
  await tap(tab(page, '学科动态'));
  await press(page, '心内科');
  await tap(page.getByText('房颤抗凝管理').first());
  await waitForText(page, '查看原文');
  await page.goBack();
  await tap(tab(page, '同行广场'));
  await waitForText(page, '夜班遇到肌酐骤升');
  // Reading to the end took two requests. A third would mean that the list was loaded again on
  // return.
  expect(asked).toHaveLength(2);

  // Triggers the app's own handling of the back button, which leads from the square to the first
  // section and doesn't leave the app.
  await page.evaluate(() => window.__platform.pressBack());
  await expect.poll(() => tab(page, '知识库').getAttribute('aria-selected')).toBe('true');
  await tap(tab(page, '同行广场'));
  await tap(like(page).first());
  await waitForText(page, '忘记密码');
});

test('the author of an anonymous post also replies anonymously', async () => {
  const { page } = await app.open('/compose', signIn);
  const anonymous = page.getByRole('switch', { name: '匿名回复' });
  await field(page, '正文').fill('不想让同事知道的一段话');
  // Without `exact`, this name would also match the switch 匿名回复.
  await tap(page.getByRole('switch', { name: '匿名', exact: true }));
  await press(page, '发布');
  await waitForText(page, '还没有回复');
  await expect.poll(() => anonymous.isChecked()).toBe(true);
  // After a reload nothing is left in the page's memory, yet the switch must still be on without a
  // tap.
  await page.reload();
  await expect.poll(() => anonymous.isChecked()).toBe(true);
  await field(page, '发表你的回复').fill('补充一句');
  await press(page, '回复');
  await waitForText(page, '1 条回复');
  expect(await visibleText(page, '林知远').count()).toBe(0);
});

test("if the server doesn't confirm a reply to a post, the text of the reply stays in the field", async () => {
  const { page, context } = await app.open('/mine', async page => {
    await signIn(page);
    await page.request.post('/api/posts', { data: { contentMd: '电梯里写的帖子' } });
  });
  const { items } = await (await page.request.get('/api/posts?mine=1')).json();
  const path = `/api/posts/${items[0].id}`;
  await page.request.post(`${path}/replies`, { data: { content: '第一条' } });
  // The service carries out the request, but the page gets no confirmation: below, the number of
  // replies rises from 1 to 2 although the page reports that no answer came. The path names one
  // post and one action, so other requests aren't affected.
  const loseConfirmation = (action: string) => app.addFault({ path: `${path}/${action}`, cutAfter: 1, times: 1 });
  const box = field(page, '发表你的回复');
  const anonymous = page.getByRole('switch', { name: '匿名回复' });

  await tap(page.getByText('电梯里写的帖子').first());
  await waitForText(page, '1 条回复');
  await tap(button(page, '回复').first());
  await box.fill('第二条');
  await tap(anonymous);
  await loseConfirmation('replies');
  await press(page, '回复');
  await waitForText(page, '没有收到服务器回应');
  await waitForText(page, '2 条回复');
  await page.goBack();
  await tap(page.getByText('电梯里写的帖子').first());
  // The whole draft must survive leaving the post: whom it answers, its text and the switch for
  // anonymity.
  await waitForText(page, '回复 @林知远');
  await expect.poll(() => box.inputValue()).toBe('第二条');
  await expect.poll(() => anonymous.isChecked()).toBe(true);

  await loseConfirmation('repost');
  await press(page, '转发');
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('textbox').fill('值得一读');
  await tap(sheet.getByRole('button', { name: '转发', exact: true }));
  await sheet.getByText('没有收到服务器回应').waitFor();
  // The repost was counted although its confirmation was lost, and the sheet stays open with the
  // text.
  await button(page, '转发 1').waitFor();

  await context.setOffline(true);
  await tap(sheet.getByRole('button', { name: '转发', exact: true }));
  await sheet.getByText('没有收到服务器回应').waitFor();
  expect(await sheet.getByRole('textbox').inputValue()).toBe('值得一读');
  await tap(sheet.getByRole('button', { name: '取消' }));
  await press(page, '回复');
  await waitForText(page, '回复没能加载出来');
  // Replies that were loaded earlier stay readable next to the message that loading failed.
  await waitForText(page, '第一条');
  await context.setOffline(false);
  await press(page, '重试');
  await waitForText(page, '2 条回复');
  await page.goBack();
  await waitForText(page, '林知远 转发了');
});

test('while a reply or repost is being sent, the doctor can already write the next one', async () => {
  const { page } = await app.open('/mine', async page => {
    await signIn(page);
    for (const contentMd of ['甲帖', '乙帖']) await page.request.post('/api/posts', { data: { contentMd } });
  });
  const { items } = await (await page.request.get('/api/posts?mine=1')).json();
  // The newest post comes first, so this is 乙帖, the second of the two just created.
  const path = `/api/posts/${items[0].id}`;
  // The two replies have the same text and differ only in whether they are anonymous, so the name
  // shown later tells which of them is being answered.
  for (const isAnon of [false, true]) await page.request.post(`${path}/replies`, { data: { content: '在吗', isAnon } });
  /** Taps `send`, and runs `meanwhile` before the request reaches the service. */
  async function sendLate(action: string, send: Locator, meanwhile: () => Promise<unknown>) {
    let arrive = () => {};
    // The function passed to a promise runs at once, so `arrive` is already the real one when it
    // is called below.
    const heldBack = new Promise<void>(resolve => {
      arrive = resolve;
    });
    // Holds back only the sending. Loading the replies uses the same address and must go through.
    await page.route(`**${path}/${action}`, route =>
      route.request().method() === 'POST' ? heldBack.then(() => route.continue()) : route.continue(),
    );
    await tap(send);
    await meanwhile();
    arrive();
  }

  const sheet = page.getByRole('dialog');
  const anonymous = sheet.getByRole('switch', { name: '匿名转发' });
  await tap(button(page, '转发').first());
  await sheet.getByRole('textbox').fill('转乙帖');
  // While the repost of 乙帖 is on its way, the doctor closes the sheet and starts a repost of 甲帖.
  // The late confirmation must not clear or close this second draft.
  await sendLate('repost', sheet.getByRole('button', { name: '转发', exact: true }), async () => {
    await tap(sheet.getByRole('button', { name: '取消' }));
    await tap(button(page, '转发').nth(1));
    await sheet.getByRole('textbox').fill('转甲帖');
    await tap(anonymous);
  });
  await waitForText(page, '林知远 转发了');
  expect(await sheet.getByRole('textbox').inputValue()).toBe('转甲帖');
  expect(await anonymous.isChecked()).toBe(true);
  await tap(sheet.getByRole('button', { name: '取消' }));

  await tap(page.getByText('乙帖', { exact: true }).first());
  await tap(button(page, '回复').first());
  await field(page, '发表你的回复').fill('在');
  await sendLate('replies', button(page, '回复').last(), () => tap(button(page, '回复').nth(1)));
  await waitForText(page, '3 条回复');
  await waitForText(page, '回复 @匿名医生');
  // The text was sent, so the field is emptied, but the reply that the doctor picked in the
  // meantime stays selected.
  await expect.poll(() => field(page, '发表你的回复').inputValue()).toBe('');
});
