import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { BODY, drawPhoto, PATIENT, PHOTOS, readPhoto } from './reportPhotos';
import { toasts, told } from './toasts';

const TAB = '/agent/imaging?tab=qc';
const PATIENCE = 240_000;

let app: App;
let photo: Buffer;
beforeAll(async () => {
  app = await startApp();
  photo = await drawPhoto(app, PHOTOS.clean);
});
afterAll(() => app.close());

const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click();

test('a pasted report is checked by the phone and by the service, and mended with one tap', async () => {
  const { page, context } = await app.open(TAB);
  await press(page, '填入示例');
  const sample = await page.getByLabel('报告全文').inputValue();
  await press(page, '开始质控');
  await page.getByText('逐条问题（规则 + AI 复核）').waitFor();
  await page.getByText('结论写「左肺上叶」，所见没有描述这一肺叶').waitFor();
  await press(page, '一键改正 2 处并重新质控');
  await page.getByText('✓ 未发现错别字').waitFor();
  expect(await page.getByLabel('报告全文').inputValue()).toContain('纵隔内未见肿大淋巴结');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await press(page, '复制修改后报告');
  await told(page, '已复制，仍有 2 处待核对');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain('纵隔内未见肿大淋巴结');
  await page.getByLabel('报告全文').fill(`${sample}\n报告医师：周明\n${sample}`);
  await press(page, '开始质控');
  await page.getByText('输入框里不止一份报告').waitFor();
  await page.getByLabel('报告全文').fill(BODY);
  await page.getByText('下面是改动前那份报告的结果').waitFor();
  expect(await page.getByRole('button', { name: /一键改正|复制修改后报告/ }).count()).toBe(0);

  const next = `检查项目：胸部CT平扫\n影像所见：\n${BODY}`;
  await page.evaluate(text => navigator.clipboard.writeText(text), next);
  await press(page, '粘贴');
  await page.getByText('下面是改动前那份报告的结果').waitFor({ state: 'detached' });
  expect(await page.getByLabel('报告全文').inputValue()).toBe(next);
  await press(page, '开始质控');
  await page.getByText('没有自动改动').waitFor();
});

test('without the service, too, a report that was mended in one tap can be copied', async () => {
  const { page, context } = await app.open(TAB);
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await context.setOffline(true);
  await page.getByLabel('报告全文').fill(`检查项目：胸部CT平扫\n影像所见：\n${BODY.replace('纵隔', '纵膈')}`);
  await press(page, '开始质控');
  await press(page, '一键改正 1 处并重新质控');
  await press(page, '复制修改后报告');
  await told(page, '已复制');
  expect(await toasts(page)).not.toContainEqual(expect.stringContaining('待核对'));
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(BODY);
});

test(
  'a photograph becomes text without its patient, and the models are fetched once',
  async () => {
    const { page, context } = await app.open(TAB);
    const requests: string[] = [];
    context.on('request', request => requests.push(`${request.method()} ${request.url()}`));

    const text = await readPhoto(page, photo);
    expect(text).toBe(`检查项目：胸部CT平扫\n影像所见：\n${BODY}`);
    expect(text).not.toContain(PATIENT);
    expect(requests.filter(request => /\.(onnx|wasm)$/.test(request))).toHaveLength(3);
    expect(requests.filter(request => /^POST .*\/qc$/.test(request))).toEqual([]);

    await press(page, '对照原图核对');
    await page.getByText('对照过原图了').waitFor({ timeout: 60_000 });
    expect(await page.getByText('本机「检查项目').count()).toBe(0);

    await page.reload();
    await page.getByLabel('报告全文').waitFor();
    await context.setOffline(true);
    expect(await readPhoto(page, photo)).toBe(text);
    expect(requests.filter(request => /\.(onnx|wasm)$/.test(request))).toHaveLength(3);
    await press(page, '开始质控');
    await page.getByText('诊断的 3 项结论在所见中都能找到依据').waitFor();
  },
  PATIENCE,
);

test(
  'a model that is not the known one is never run: the second engine reads, also within a frame',
  async () => {
    const { page, context } = await app.open(TAB);
    await context.route('**/*_rec_infer.onnx', route => route.fulfill({ body: 'something else' }));
    expect(await readPhoto(page, photo)).toContain('气管居中');
    await page.getByText('已用备用引擎').waitFor();

    await context.unrouteAll();
    await press(page, '识别不准，再框一下');
    const box = page.getByLabel('框选报告正文');
    await box.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await box.boundingBox())!;
    await page.mouse.move(x + 0.98 * width, y + 0.56 * height);
    await page.mouse.down();
    await page.mouse.move(x - 10, y + 0.3 * height, { steps: 4 });
    await page.mouse.up();
    await press(page, '按框选再识别');
    await page.getByText('已用备用引擎').waitFor({ state: 'hidden' });
    await page.getByRole('button', { name: '拍照 / 选图识别' }).waitFor({ timeout: 120_000 });
    expect(await page.getByLabel('报告全文').inputValue()).toBe(`影像所见：\n${BODY.split('\n')[0]}`);
  },
  PATIENCE,
);

test.each(['**/ocr/core/*', '**/ocr/lang/eng.*'])(
  'the second engine does not start with other bytes under %s',
  async files => {
    const { page, context } = await app.open(TAB);
    await context.route('**/*.onnx', route => route.abort());
    await context.route(files, async route => {
      const body = await (await route.fetch()).body();
      await route.fulfill({ body: Buffer.concat([body, Buffer.from('\n')]) });
    });
    expect(await readPhoto(page, photo)).toBe('');
    await page.getByText('识别组件加载失败').waitFor();
  },
  PATIENCE,
);
