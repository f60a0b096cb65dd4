/*
 * Checks, corrects and copies reports in the browser, first from pasted text and then from a
 * photo, online and offline. The app and the clean photo are made once and shared, and the tests
 * only read the photo. Blocked or altered downloads are set on a test's own browser context. Most
 * checks for something absent follow a wait for something visible, since a page that is still
 * loading would pass them too.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { drawPhoto, PATIENT_NAME, PHOTOS, REPORT_TEXT, readPhoto } from './reportPhotos';
import { button, clipboard, field, press, visibleText, waitForText, waitUntilGone } from './screen';
import { toasts, waitForToast } from './toasts';

const REPORT_TAB = '/agent/imaging?tab=qc';
/**
 * `readPhoto` alone may wait 60 s for the picture and 120 s for the reading, 180 s together.
 */
const LONGEST_MS = 240_000;

let app: App;
let photo: Buffer;
beforeAll(async () => {
  app = await startApp();
  photo = await drawPhoto(app, PHOTOS.clean);
});
afterAll(() => app.close());

const reportField = (page: Page) => field(page, '报告全文');

test('a pasted report is checked by the phone and by the server, and corrected with one tap', async () => {
  const { page, context } = await app.open(REPORT_TAB);
  await press(page, '填入示例');
  // The sample arrives after the tap. Read too early, `sample` would be empty, and the text with
  // two reports further down would contain none.
  await expect.poll(() => reportField(page).inputValue()).not.toBe('');
  const sample = await reportField(page).inputValue();
  await press(page, '开始质控');
  await waitForText(page, '逐条问题（规则 + AI 复核）');
  await waitForText(page, '结论写「左肺上叶」，所见没有描述这一肺叶');
  await press(page, '一键改正 2 处并重新质控');
  await waitForText(page, '✓ 未发现错别字');
  await expect.poll(() => reportField(page).inputValue()).toContain('纵隔内未见肿大淋巴结');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(page, '复制修改后报告');
  await waitForToast(page, '已复制，仍有 2 处待核对');
  expect(await clipboard(page)).toContain('纵隔内未见肿大淋巴结');
  // The sample stands here twice with a signature line between, which the app must take for two
  // reports.
  await reportField(page).fill(`${sample}\n报告医师：周明\n${sample}`);
  await press(page, '开始质控');
  await waitForText(page, '输入框里不止一份报告');
  await reportField(page).fill(REPORT_TEXT);
  await waitForText(page, '下面是改动前那份报告的结果');
  // These buttons belong to the result of the earlier text, so they must go as soon as the field
  // has another one.
  await expect.poll(() => button(page, /一键改正|复制修改后报告/).count()).toBe(0);

  const next = `检查项目：胸部CT平扫\n影像所见：\n${REPORT_TEXT}`;
  await page.evaluate(text => navigator.clipboard.writeText(text), next);
  await press(page, '粘贴');
  await waitUntilGone(page, '下面是改动前那份报告的结果');
  await expect.poll(() => reportField(page).inputValue()).toBe(next);
  await press(page, '开始质控');
  await waitForText(page, '没有自动改动');
});

test('a medical report can be checked, corrected and copied while the phone is offline', async () => {
  const { page, context } = await app.open(REPORT_TAB, undefined, { offline: true });
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  // The connection is cut only after the page has opened, so all that follows must work with what
  // the browser has by then.
  await context.setOffline(true);
  // `REPORT_TEXT` contains 纵隔 once, so this puts in exactly one wrong character, and the button
  // must offer one correction.
  await reportField(page).fill(`检查项目：胸部CT平扫\n影像所见：\n${REPORT_TEXT.replace('纵隔', '纵膈')}`);
  await press(page, '开始质控');
  await press(page, '一键改正 1 处并重新质控');
  await press(page, '复制修改后报告');
  await waitForToast(page, '已复制');
  // The pasted sample leaves 2 points to verify. This report has no contradictions, so no toast
  // may mention any.
  expect(await toasts(page)).not.toContainEqual(expect.stringContaining('待核对'));
  expect(await clipboard(page)).toContain(REPORT_TEXT);
});

test(
  "the phone can read a photographed report offline, and leaves the patient's name out of the text",
  async () => {
    const { page, context } = await app.open(REPORT_TAB, undefined, { offline: true });
    const requests: string[] = [];
    context.on('request', request => requests.push(`${request.method()} ${request.url()}`));

    const text = await readPhoto(page, photo);
    expect(text).toBe(`检查项目：胸部CT平扫\n影像所见：\n${REPORT_TEXT}`);
    expect(text).not.toContain(PATIENT_NAME);
    // The listener is on the context, so it goes on counting after the reload. The count must
    // still be 3 after the second reading, which shows that the software wasn't downloaded again.
    expect(requests.filter(request => /\.(onnx|wasm)$/.test(request))).toHaveLength(3);
    // Reading a photo must not send the report to the server.
    expect(requests.filter(request => /^POST .*\/qc$/.test(request))).toEqual([]);

    await press(page, '对照原图核对');
    await visibleText(page, '对照过原图了').waitFor({ timeout: 60_000 });
    expect(await visibleText(page, '本机「检查项目').count()).toBe(0);

    await page.reload();
    await reportField(page).waitFor();
    await context.setOffline(true);
    expect(await readPhoto(page, photo)).toBe(text);
    expect(requests.filter(request => /\.(onnx|wasm)$/.test(request))).toHaveLength(3);
    await press(page, '开始质控');
    await waitForText(page, '诊断的 3 项结论在所见中都能找到依据');
  },
  LONGEST_MS,
);

test(
  'the app can still read a photographed report if the main software for text recognition is damaged',
  async () => {
    const { page, context } = await app.open(REPORT_TAB);
    // Replaces just the recognition model. The other files arrive unchanged, so the app gets as
    // far as loading this one and has to fall back.
    await context.route('**/*_rec_infer.onnx', route => route.fulfill({ body: 'something else' }));
    expect(await readPhoto(page, photo)).toContain('气管居中');
    await waitForText(page, '已用备用引擎');

    // From here on the real model can be loaded, so the next reading must work without the backup,
    // and the notice must go.
    await context.unrouteAll();
    await press(page, '识别不准，再框一下');
    const box = page.getByLabel('框选报告正文');
    // The mouse takes positions within the window, and so does `boundingBox`, so the picture has
    // to be in view before it is measured.
    await box.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await box.boundingBox())!;
    // Drags backwards, from the lower right to a point 10 pixels beyond the left edge. On a
    // picture of 1000 × 1000 that is from (980, 560) to (-10, 300). The selection must cope with
    // both and hold just the findings, the first line of `REPORT_TEXT`.
    await page.mouse.move(x + 0.98 * width, y + 0.56 * height);
    await page.mouse.down();
    await page.mouse.move(x - 10, y + 0.3 * height, { steps: 4 });
    await page.mouse.up();
    await press(page, '按框选再识别');
    await waitUntilGone(page, '已用备用引擎');
    await button(page, '拍照 / 选图识别').waitFor({ timeout: 120_000 });
    await expect.poll(() => reportField(page).inputValue()).toBe(`影像所见：\n${REPORT_TEXT.split('\n')[0]}`);
  },
  LONGEST_MS,
);

test.each(['**/ocr/core/*', '**/ocr/lang/eng.*'])(
  'the app must not run downloaded text recognition software if one of the files was altered: %s',
  async files => {
    const { page, context } = await app.open(REPORT_TAB);
    // Without its models the main engine can't start, so the app turns to the backup, whose files
    // are altered below.
    await context.route('**/*.onnx', route => route.abort());
    await context.route(files, async route => {
      const body = await (await route.fetch()).body();
      // One more line break leaves the rest of the file intact, so it might well still run. The
      // app has to notice the changed bytes themselves.
      await route.fulfill({ body: Buffer.concat([body, Buffer.from('\n')]) });
    });
    expect(await readPhoto(page, photo)).toBe('');
    await waitForText(page, '识别组件加载失败');
  },
  LONGEST_MS,
);
