import { expect, test, vi } from 'vitest';
import { limitHiddenPageToOwnOrigin } from './ownPage';

test.each([
  ['https://site.test', true],
  ['https://www.site.test/labs/roc?a', true],
  ['http://site.test/', false],
  ['https://site.test.elsewhere.test/', false],
  ['https://site.test@elsewhere.test/', false],
  ['null', false],
])('a web page inside the app can open only addresses of its own site: %s, %s', (address, isOwn) => {
  const onMessage = vi.fn();
  const page = limitHiddenPageToOwnOrigin({
    hidden: { width: 1, height: 1 },
    source: { url: 'https://www.site.test/a' },
    onMessage,
  });
  page.onMessage?.('{}', address);
  expect([onMessage.mock.calls.length > 0, page.shouldLoad?.(address)]).toEqual([isOwn, isOwn]);
});
