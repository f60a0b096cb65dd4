/*
 * Runs the generated script that turns a web article into a picture, and checks the drawn texts
 * and the message to the app. `openArticle` serves made-up HTML, installs the recorders and then
 * evaluates the script, in this order. `drawnTexts` starts the painting directly, while the last
 * test goes through the buttons that a reader would use.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import poster from '#/generated/poster';
import { type App, startApp } from './app';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/** Opens a page of the site with the app's script. Records the drawn texts and the messages to the app. */
async function openArticle(html: string): Promise<Page> {
  const { page } = await app.newPhone();
  const address = `${app.address}/zhinengti/jizhen/7?from=list#top`;
  await page.route('**/zhinengti/jizhen/7*', route =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: html }),
  );
  await page.goto(address);
  await page.evaluate(() => {
    const recorded = Object.assign(window, { drawn: [] as string[], sent: [] as string[] });
    // The native method is kept and still called, so the picture is really drawn while its texts
    // are recorded.
    const { fillText } = CanvasRenderingContext2D.prototype;
    CanvasRenderingContext2D.prototype.fillText = function (text, x, y) {
      recorded.drawn.push(text);
      fillText.call(this, text, x, y);
    };
    // Plays the part of the bridge that a React Native web view offers to its page. It keeps the
    // messages in `sent` instead of passing them on.
    Object.assign(window, { ReactNativeWebView: { postMessage: (text: string) => recorded.sent.push(text) } });
  });
  await page.evaluate(poster);
  return page;
}

/** Returns the drawn texts between the header and the footer. */
async function drawnTexts(page: Page): Promise<string[]> {
  const texts = await page.evaluate(async () => {
    const tab = window as unknown as { drawn: string[]; __qvAppPaint(): Promise<string> };
    // Forgets what was drawn before, so the result covers one painting.
    tab.drawn.length = 0;
    await tab.__qvAppPaint();
    return tab.drawn;
  });
  // Drops the first three and the last three texts. Of ten drawn texts, the fourth to the seventh
  // would remain.
  return texts.slice(3, -3);
}

const article = (content: string) => `<!doctype html><main class="agd"><h1>题</h1>${content}</main>`;

test('an article that is saved as a picture contains its texts in the right order', async () => {
  // Mixes what should be drawn with what should not: the button, the hidden text and the section
  // of tools must be missing from the result. The answer stands after the first section here but
  // is expected before it.
  const page = await openArticle(
    article(`<div class="agd-sum"><b>摘要</b> 概要</div>
      <section class="agd-sec"><h4>甲</h4>
        <p>白细胞 12×10<sup>9</sup>/L，见指南<sup>2</sup><button>展开</button><span hidden>藏</span></p>
        <ol start="3"><li>三<ul><li>三之一</li></ul></li></ol>
        <section class="agd-sec"><p>内层</p></section></section>
      <div class="agd-qa"><p>答</p></div>
      <section class="agd-sec agd-tools"><p>工具</p></section>
      <section class="agd-sec"><table><tr><td rowspan="2">低危</td><td>一</td><td><ul><li>二</li></ul></td></tr>
        <tr><td colspan="2">三</td></tr></table><img src="/missing.png" alt="图"></section>`),
  );
  // A raised 9 after 10 becomes part of the number, while a raised 2 after a word becomes the
  // reference [2]. The list starts at 3. A cell that spans two rows or columns appears once for
  // each of them, hence 低危 and 三 twice. The image can't be loaded, so its `alt` text stands in.
  expect(await drawnTexts(page)).toEqual([
    ...['题', '摘要', '概要', '答', '甲', '白细胞 12×10⁹/L，见指南', '[2]', '3.', '三', '•', '三之一', '内层'],
    ...['低危', '一', '二', '低危', '三', '三', '图'],
  ]);
});

test('the app refuses to save a web page as a picture if the page contains no article', async () => {
  const page = await openArticle('<!doctype html><main>没有</main>');
  await expect(drawnTexts(page)).rejects.toThrow('no-article');
});

test('the button that saves an article as a picture still works after the web page was redrawn', async () => {
  const bar = '<div class="agd-meta"><button class="agsh-btn">分享</button></div>';
  const page = await openArticle(article(bar));
  const button = page.getByRole('button', { name: '保存为长图' });
  await button.waitFor();
  // Replaces the content of `main`, which discards whatever the script had added inside it. The
  // script then runs a second time in the same page.
  await page.evaluate(html => {
    document.querySelector('main')!.innerHTML = html;
  }, bar);
  await page.evaluate(poster);
  await button.click();
  await page.getByRole('button', { name: '保存图片' }).click();
  // Running the script twice must not leave two buttons.
  expect(await button.count()).toBe(1);
  const sent = () => page.evaluate(() => (window as unknown as { sent: string[] }).sent);
  await expect.poll(sent).toHaveLength(1);
  const [message = ''] = await sent();
  const { type, name, data } = JSON.parse(message);
  expect([type, name]).toEqual(['poster', 'nornwick.jpg']);
  // Every JPEG begins with these bytes.
  expect(Buffer.from(data, 'base64').subarray(0, 3).toString('hex')).toBe('ffd8ff');
});
