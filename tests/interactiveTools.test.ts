import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

test('the syndrome finder ranks by the picked phenotypes, and a failed match can be tried again', async () => {
  const { page } = await app.open('/tool/syndrome_matcher');
  await page.getByLabel('表型术语（HPO）').fill('蜘蛛指');
  await page.getByRole('button', { name: '搜索' }).click();
  await page.getByText('蜘蛛样指').click();
  await page.getByText('已选表型（1）').waitFor();

  await page.route('**/api/syndrome/match', route => route.fulfill({ status: 503, json: { error: '匹配服务维护中' } }));
  await page.getByRole('button', { name: '开始匹配' }).click();
  await page.getByText('匹配服务维护中').waitFor();

  await page.unroute('**/api/syndrome/match');
  await page.getByRole('button', { name: '开始匹配' }).click();
  await page.getByText('已匹配：蜘蛛样指').first().click();
  await page.getByRole('button', { name: 'ORPHA' }).waitFor();
  expect(await page.getByText('匹配服务维护中').count()).toBe(0);
});

test.each([
  ['mri_myelin', 'MRI 髓鞘化评估'],
  ['lab_interpreter', '检验指标解读'],
  ['fetal_brain_dev', '胎儿脑发育时序'],
])('%s opens its page of the site', async (key, heading) => {
  const { page } = await app.open(`/tool/${key}`);
  await page.getByRole('button', { name: '打开交互式评估' }).click();
  await page.frameLocator('iframe').getByRole('heading', { name: heading }).waitFor();
});
