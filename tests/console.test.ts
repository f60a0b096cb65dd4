/*
 * Checks the staff's admin pages in a real browser: approving doctors, moderating posts, editing
 * knowledge articles and accounts, and reviewing agents. All tests work on the data of one shared
 * service, and some build on earlier ones: the first approves one of three applicants, and the
 * second expects the two that remain. New tests that change this data can therefore break later
 * ones. Slow or failing replies are set for one request only, so that they don't reach the next
 * test. Two tests time their taps inside the page, where a busy machine can't delay them.
 */
import type { Page, Route } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, signIn, signInAsStaff, startApp } from './app';
import { button, field, press, tap, visibleText, waitForText } from './screen';
import { waitForToast } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/**
 * Looks only inside the open sheet, because the page behind it can have buttons with the same
 * name.
 */
const tapInSheet = (page: Page, name: string) => tap(page.getByRole('dialog').getByRole('button', { name }));

async function answerDialog(page: Page, question: string, text: string) {
  await page.getByRole('textbox', { name: question }).fill(text);
  await press(page, '确定');
}

test("a doctor whom the staff approve can sign in, but can't open the staff's admin pages", async () => {
  const { page } = await app.open('/me', signInAsStaff);
  await press(page, /医生审批/);
  await waitForText(page, '待审核 3 位');
  await tap(button(page, '通过').first());
  // Five characters, one fewer than allowed. The applicant must stay in the list, so the next
  // lines can approve the same one again.
  await answerDialog(page, '设置初始密码', '12345');
  await waitForText(page, '初始密码至少 6 位');
  await tap(button(page, '通过').first());
  await answerDialog(page, '设置初始密码', 'first-night');
  await waitForText(page, '待审核 2 位');

  const { page: doctorPage } = await app.open('/admin/users', page =>
    signIn(page, { phone: '13800000003', password: 'first-night' }),
  );
  // The approved doctor is signed in, but is sent from the admin page to the doctor's own page.
  await doctorPage.waitForURL('**/me');
  await waitForText(doctorPage, '何清越');
  expect(await visibleText(doctorPage, '用户管理').count()).toBe(0);
});

test('a triple tap rejects only one applicant, not also the next in the list', async () => {
  const { page } = await app.open('/admin/doctors', signInAsStaff);
  await waitForText(page, '待审核 2 位');
  // The page itself times the third tap, because on a busy machine a tap from this test could come too late.
  const thirdTapLands = await button(page, '驳回')
    .first()
    .evaluate(async (button: HTMLElement) => {
      button.click();
      // The timer starts right after the first tap, not after the list has changed, so the time
      // spent waiting for the list counts towards the 400 ms.
      const third = new Promise(resolve => setTimeout(resolve, 400));
      while (!document.body.textContent.includes('待审核 1 位')) await new Promise(requestAnimationFrame);
      await third;
      const next = document.querySelector('[aria-label=驳回]')!;
      const { x, y, width, height } = next.getBoundingClientRect();
      // Asks which element would receive a tap in the middle of the next applicant's button. The
      // answer is false if something covers the button or if it doesn't accept taps yet.
      return next.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
  expect(thirdTapLands).toBe(false);
  // The protection must end by itself: the last applicant can be rejected with a normal tap.
  await press(page, '驳回');
  await expect.poll(() => button(page, '驳回').count()).toBe(0);
});

test("a double tap doesn't press a button that has just moved under the finger", async () => {
  const { page } = await app.open('/admin/kb', signInAsStaff);
  await press(page, '每日展示');
  await page.getByRole('textbox', { name: '每日展示' }).fill('明天');
  // The page itself times the second tap, as in the test above.
  const landsOnRow = await button(page, '确定').evaluate(async (button: HTMLElement) => {
    button.click();
    while (!document.body.textContent.includes('没能加载出来')) await new Promise(requestAnimationFrame);
    await new Promise(resolve => setTimeout(resolve, 400));
    const row = document.querySelector('[aria-label=通过]')!;
    // The row must be within the viewport. Outside it no element is found at the point, and the
    // test would pass without proving anything.
    row.scrollIntoView({ block: 'center' });
    const { x, y, width, height } = row.getBoundingClientRect();
    return row.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  });
  expect(landsOnRow).toBe(false);
});

test("the staff's admin pages open even if the server is slow to confirm who is signed in", async () => {
  await app.addFault({ path: '/api/doctor/me', delay: 2000, times: 1 });
  const { page } = await app.open('/admin/overview', signInAsStaff);
  await waitForText(page, '待审医生申请');
});

test('in the staff console, a tap on "hide" beside a post hides this post, even while comments are loading', async () => {
  const { page } = await app.open('/admin/square', signInAsStaff);
  // Asks for up to 99 posts, so that a short first page doesn't hide the difference.
  const publicPosts = async () => (await (await page.request.get('/api/posts?limit=99')).json()).items.length;
  const before = await publicPosts();
  await button(page, '挂起').first().waitFor();
  // Keeps the comments away for five seconds, so that the posts are still shown when 屏蔽 is
  // pressed, although the tab for comments is already chosen.
  await app.addFault({ path: '/api/admin/square?tab=comments', delay: 5000, times: 1 });
  await press(page, '留言');
  await press(page, '屏蔽');
  const sent = page.waitForRequest(request => request.method() === 'PATCH');
  await press(page, '确定');
  // The kind must come from the row that was tapped. Taken from the chosen tab, it would name a
  // comment with the number of a post.
  expect((await sent).postDataJSON()).toMatchObject({ type: 'topic', action: 'hide' });
  await waitForText(page, '留言 #');
  expect(await publicPosts()).toBe(before - 1);
});

test("if the next page of a list can't be loaded, a second tap tries this page again", async () => {
  const { page } = await app.open('/admin/square', signInAsStaff);
  await waitForText(page, '第 1 / 2 页');
  // Refuses only this page's request, because the pages of earlier tests are still open and may load the same list.
  const refuse = (route: Route) => route.fulfill({ status: 503, json: { error: '维护中' } });
  await page.route('**/api/admin/square?*', refuse, { times: 1 });
  // Scrolls before the tap. Otherwise the tap would scroll, and new rows would push the button away.
  await button(page, '下一页').first().scrollIntoViewIfNeeded();
  await page.waitForTimeout(500);
  await press(page, '下一页');
  await waitForToast(page, '维护中');
  // The page number must not move on after the failure. Otherwise the second tap would skip a
  // page.
  await waitForText(page, '第 1 / 2 页');
  await press(page, '下一页');
  await waitForText(page, '第 2 / 2 页');
});

test("a post that the staff deleted can't be opened, and its reposts say that it was deleted", async () => {
  const { page } = await app.open('/admin/square', signInAsStaff);
  const post = await (await page.request.post('/api/posts', { data: { contentMd: '发错了的帖子' } })).json();
  await page.request.post(`/api/posts/${post.id}/repost`, { data: { content: '转一下' } });
  await page.getByPlaceholder('标题、正文、作者').fill('发错了');
  await press(page, '搜索');
  // Waits until the search has narrowed the list to this one post, because the next press deletes
  // whatever the list shows.
  await waitForText(page, '页 · 1 条');
  await press(page, '删除');
  await press(page, '确定');
  await waitForText(page, '暂无数据');
  await page.goto('/mine');
  await waitForText(page, '原帖已删除');
  await page.goto(`/post/${post.slug}`);
  await waitForText(page, '帖子不存在或已删除');
});

test('the staff can edit a knowledge article, and delete it for good once it is in the bin', async () => {
  const { page } = await app.open('/admin/kb', signInAsStaff);
  await press(page, '编辑');
  await field(page, '标题').fill('');
  await tapInSheet(page, '保存');
  await waitForText(page, '标题不能为空');
  await field(page, '标题').fill('改过的标题');
  await tapInSheet(page, '保存');
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // The search text isn't submitted, but the list uses it when it is loaded after the next action.
  await page.getByPlaceholder('标题、摘要').fill('改过的');
  // Any action loads the list again, this time with the typed text, so only the renamed article
  // remains.
  await press(page, '推荐');
  await expect.poll(() => button(page, '编辑').count()).toBe(1);

  await app.addFault({ path: '/api/admin/agent-kb?op=list', status: 503, error: '维护中', times: 1 });
  await press(page, '回收站');
  // The message above the rows may be out of sight, so there must be a toast, too.
  await waitForToast(page, '维护中');
  // The bin couldn't be loaded, so the rows are still those of the normal list. They must not
  // offer to delete for good.
  expect(await button(page, '彻底删除').count()).toBe(0);
  // Moves the article to the bin. The list is then loaded again, now successfully, and shows the
  // bin with this article.
  await press(page, '删除');
  await press(page, '确定');
  await press(page, '彻底删除');
  await press(page, '确定');
  await waitForText(page, '没有条目。');
});

test('text that the staff type into an admin form is not lost while the form is being saved', async () => {
  const { page, context } = await app.open('/login');
  await field(page, '账号').fill('13800000002');
  await field(page, '密码').fill('demo-staff');
  await press(page, '登录');
  // Waits until signing in is complete, because opening another page earlier could interrupt it.
  await page.waitForURL(({ pathname }) => pathname === '/');
  await page.goto('/admin/users');
  const title = page.getByRole('dialog').getByLabel('职称', { exact: true });
  // The button is disabled while the form is being saved, so finding it enabled means that the
  // service has answered.
  const saved = () => page.getByRole('dialog').getByRole('button', { name: '保存', disabled: false }).waitFor();
  const saveSlowly = async () => {
    await app.addFault({ path: '/api/admin/users', delay: 1500, times: 1 });
    await tapInSheet(page, '保存');
  };

  await tap(button(page, '修改').first());
  await title.fill('主治医师');
  await saveSlowly();
  // Typed during the 1.5 seconds in which the first title is being saved. The reply must not put
  // the older title back.
  await title.fill('副主任医师');
  await saved();
  expect(await title.inputValue()).toBe('副主任医师');

  await saveSlowly();
  await tapInSheet(page, '取消');
  // The reply for the first doctor arrives while the form of the second is open, and must not
  // change or close it.
  await tap(button(page, '修改').nth(1));
  await title.fill('另一位的职称');
  await saved();
  expect(await title.inputValue()).toBe('另一位的职称');

  await context.clearCookies();
  await tapInSheet(page, '保存');
  await waitForToast(page, '请先登录');
  expect(await title.inputValue()).toBe('另一位的职称');
});

test('the number of items to review goes down after a review, even if the server is slow', async () => {
  const { page } = await app.open('/admin/agents', signInAsStaff);
  const card = page.getByRole('button', { name: /^儿科/ });
  // Reads the number from the card, so 待审 3 gives 3. It is read anew at each call, which lets the
  // check below repeat it.
  const pending = async () => Number(/待审 (\d+)/.exec(await card.innerText())?.[1]);
  const before = await pending();
  await tap(card);
  await button(page, '通过').first().waitFor();
  await app.addFault({ path: '/api/admin/agent', delay: 1500, times: 1 });
  await press(page, '通过');
  // Leaves the list before the slow review is answered. The card may show the old number at first,
  // but must correct itself once the review is done.
  await page.goBack();
  await expect.poll(pending).toBe(before - 1);
});
