/*
 * Runs the interactive tools against the real service of the app: first a search that fails once
 * and is repeated, then tools that appear as web pages in a frame.
 */
import { afterAll, beforeAll, test } from 'vitest';
import { type App, startApp } from './app';
import { field, press, tap, visibleText, waitForText, waitUntilGone } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

test('the syndrome search ranks syndromes by the chosen signs, and can be repeated after a failure', async () => {
  const { page } = await app.open('/tool/syndrome_matcher');
  await field(page, '表型术语（HPO）').fill('蜘蛛指');
  await press(page, '搜索');
  await tap(visibleText(page, '蜘蛛样指'));
  await waitForText(page, '已选表型（1）');

  // Replies in place of the service, with a text of its own that the app has to pass on to the
  // doctor.
  await page.route('**/api/syndrome/match', route => route.fulfill({ status: 503, json: { error: '匹配服务维护中' } }));
  await press(page, '开始匹配');
  await waitForText(page, '匹配服务维护中');

  // Without the route, the same button reaches the service again, and the chosen sign must still
  // be there.
  await page.unroute('**/api/syndrome/match');
  await press(page, '开始匹配');
  await tap(visibleText(page, '已匹配：蜘蛛样指').first());
  await page.getByRole('button', { name: 'ORPHA' }).waitFor();
  // The old error must not remain beside the new results.
  await waitUntilGone(page, '匹配服务维护中');
});

test.each([
  ['mri_myelin', 'MRI 髓鞘化评估'],
  ['lab_interpreter', '检验指标解读'],
  ['fetal_brain_dev', '胎儿脑发育时序'],
])('the app opens a medical tool that exists only as a web page: %s', async (key, heading) => {
  const { page } = await app.open(`/tool/${key}`);
  await press(page, '打开交互式评估');
  // The heading is inside the frame, so finding it shows that the web page itself has loaded.
  await page.frameLocator('iframe').getByRole('heading', { name: heading }).waitFor();
});
