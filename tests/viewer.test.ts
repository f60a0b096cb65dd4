/*
 * Checks the screen that shows a web page in an iframe inside the app. Each test opens it through
 * `openViewer`, acts on the framed page through `pageInViewer`, and then looks at the address or
 * the buttons of the app around it. Some tests use pages of the running service, others supply
 * their own HTML through a route that is set up before the viewer opens.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { button, press, tap, waitForText } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

async function openViewer(path: string, prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const { page } = await app.open(`/web?path=${encodeURIComponent(path)}`, prepare);
  return page;
}

/**
 * A frame locator is resolved anew at each use, so it still works after the viewer has been left,
 * reopened or reloaded.
 */
const pageInViewer = (page: Page) => page.frameLocator('iframe');
const servePage = (page: Page, path: string, body: string) =>
  page.route(`**${path}`, route => route.fulfill({ contentType: 'text/html', body }));

test("a page of the app's website can be added to the favourites, and its links open screens of the app", async () => {
  const page = await openViewer('/labs/roc');
  await page.getByRole('heading', { name: 'ROC 曲线与诊断效能', exact: true }).first().waitFor();
  await pageInViewer(page).getByText('ROC 曲线', { exact: true }).waitFor();
  await expect.poll(() => pageInViewer(page).locator('.site-nav').isVisible()).toBe(false);
  await press(page, '收藏');
  await button(page, '取消收藏').waitFor();

  await tap(pageInViewer(page).getByText('eGFR 计算'));
  await page.waitForURL('**/tool/egfr');
  await page.goBack();
  await pageInViewer(page).getByText('ROC 曲线', { exact: true }).waitFor();

  await page.reload();
  await button(page, '取消收藏').waitFor();
});

test("if a page of the app's website can't be loaded, the doctor can try again", async () => {
  await app.addFault({ path: '/labs/roc', cutAfter: 0 });
  const page = await openViewer('/labs/roc');
  await waitForText(page, '没能加载出来');
  // The fault is kept by the service that all tests of this file share, so it is removed before
  // the retry and can't reach later tests.
  await fetch(`${app.address}/__faults`, { method: 'DELETE' });
  await press(page, '重试');
  await tap(pageInViewer(page).getByText('eGFR 计算'));
  await page.waitForURL('**/tool/egfr');
});

test('a tap on "ask the agent" in an article opens the right agent with the topic of the article', async () => {
  // The heading has spaces around it, a warning badge precedes the badge for the kind, and the
  // link wraps its words in another element and has its own `q`. The address must end up with just
  // the trimmed topic and the kind.
  const article = `<nav class="nav">导航</nav><main class="agd"><h1> 急性心衰的利尿剂 </h1>
    <div class="agd-meta"><b class="agd-b warn">待核</b><b class="agd-b">指南与共识</b></div>
    <a href="/zhinengti/xinnei/?q=剂量"><i>问智能体</i></a></main>`;
  const page = await openViewer('/zhinengti/xinnei/7', page => servePage(page, '/zhinengti/xinnei/7', article));
  await pageInViewer(page).getByRole('button', { name: '保存为长图' }).waitFor();
  await tap(pageInViewer(page).getByText('问智能体'));
  await page.waitForURL('**/agent/cardio?*');
  expect(Object.fromEntries(new URL(page.url()).searchParams)).toEqual({
    topic: '急性心衰的利尿剂',
    kind: 'guideline',
  });
});

test("an admin web page is reloaded once, not endlessly, if the server refuses the staff's sign-in", async () => {
  const sent: (string | undefined)[] = [];
  const console = `<p></p><script>
    const token = sessionStorage.getItem('admin_token');
    fetch('/api/admin/posts', { headers: { 'x-admin-token': token } }).then(reply => {
      document.querySelector('p').textContent = reply.status + ' ' + token;
    });
  </script>`;
  const page = await openViewer('/admin/posts', async page => {
    await servePage(page, '/admin/posts', console);
    // The pattern for the page itself also matches this address. Playwright asks the route that
    // was added last first, so this one has to be added second.
    await page.route('**/api/admin/posts', route => {
      sent.push(route.request().headers()['x-admin-token']);
      return route.fulfill({ status: 401 });
    });
  });
  await expect.poll(() => sent).toHaveLength(2);
  await pageInViewer(page).getByText('401 app-cookie-session').waitFor();
  // Leaves time for a third request, which an endless reload would send.
  await page.waitForTimeout(300);
  // The page puts its token into the header, yet neither request may arrive with that header.
  expect(sent).toEqual([undefined, undefined]);
});
