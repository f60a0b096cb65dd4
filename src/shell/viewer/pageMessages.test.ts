/*
 * Sends messages as a web page would and checks which part of the app reacts. The sender's address
 * is checked first, then the message's type and fields, and whatever doesn't fit must end without
 * a call or an error.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { router } from '#/core/navigation/router';
import { savePosterOrShowError } from '#/core/poster/savePoster';
import { share } from '#/platform/share';
import { receivePageMessage } from './pageMessages';

vi.hoisted(() => {
  process.env.EXPO_PUBLIC_SITE = 'https://www.site.test';
});
vi.mock('#/core/navigation/router', () => ({ router: { push: vi.fn() } }));
vi.mock('#/core/poster/savePoster', () => ({ savePosterOrShowError: vi.fn() }));
vi.mock('#/platform/share', () => ({ share: { text: vi.fn() } }));
beforeEach(() => void vi.clearAllMocks());

const ASK = JSON.stringify({ type: 'ask', slug: 'xinnei', q: '问' });
const SHARE = JSON.stringify({ type: 'qv-share', url: 'https://site.test/a' });

test("a page of the app's website can make the app open an AI agent, share a link or save a picture", async () => {
  // The sender may be a bare origin without a path. The message has no title and its question no
  // quoted term, so the question itself is sent.
  await receivePageMessage(ASK, 'https://site.test');
  expect(router.push).toHaveBeenCalledExactlyOnceWith({
    pathname: '/agent/[id]',
    params: { id: 'cardio', q: '问', alone: '1' },
  });
  await receivePageMessage(SHARE, 'https://www.site.test/a?b');
  // The message has no title, so the default name stands in the first line.
  expect(share.text).toHaveBeenCalledExactlyOnceWith('Tunewell\nhttps://site.test/a');
  await receivePageMessage('{"type":"poster","data":"AA==","name":"a.jpg"}', 'https://site.test/a');
  expect(savePosterOrShowError).toHaveBeenCalledExactlyOnceWith('AA==', 'a.jpg');
});

test('the app ignores messages from pages of other websites', async () => {
  for (const sender of ['https://elsewhere.test/', 'https://site.test.elsewhere.test', 'null', ''])
    await receivePageMessage(ASK, sender);
  // These come from the right site, so only their content can stop them: broken JSON, values that
  // aren't records, an unknown type, and missing or wrong fields.
  for (const text of ['', 'null', '[]', '{"type":"constructor"}', '{"type":"poster"}', '{"type":"qv-share","url":1}'])
    await receivePageMessage(text, 'https://site.test/');
  expect(router.push).not.toHaveBeenCalled();
  expect(savePosterOrShowError).not.toHaveBeenCalled();
  expect(share.text).not.toHaveBeenCalled();

  // A rejected share must not reach the caller, or the next `await` would fail the test.
  vi.mocked(share.text).mockRejectedValueOnce(new Error('no sheet'));
  await receivePageMessage(SHARE, 'https://site.test/');
  expect(share.text).toHaveBeenCalledOnce();
});
