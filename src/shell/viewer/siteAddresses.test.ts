/*
 * Checks the rules that sort pages by address, and the cleaning of page titles.
 */
import { expect, test, vi } from 'vitest';
import { pageTitle } from './pageTitle';
import { isAdminConsole, isAgentHome } from './siteAddresses';

vi.hoisted(() => {
  process.env.EXPO_PUBLIC_SITE = 'https://www.site.test';
});

test("recognises the administration pages of the app's website by their address", () => {
  // `/admin` must be a whole first segment, and a subdomain needs its dot: `mysite.test` ends with
  // `site.test` but is another site.
  const consoles = ['https://site.test/admin', 'https://www.site.test/admin/posts?x', 'https://ops.site.test/admin/'];
  const others = ['https://site.test/administer', 'https://mysite.test/admin', 'https://site.test/a/admin', '/admin'];
  // Filtering both lists together shows in one comparison that the first pass and the others
  // don't.
  expect([...consoles, ...others].filter(isAdminConsole)).toEqual(consoles);
});

test("recognises an agent's page on the app's website by its address", () => {
  const homes = ['https://site.test/zhinengti/xinnei', 'http://www.site.test/zhinengti/jizhen/'];
  const others = [
    'https://site.test/zhinengti/xinnei/12',
    'https://site.test/zhinengti/',
    'https://a.test/zhinengti/erke',
  ];
  expect([...homes, ...others].filter(isAgentHome)).toEqual(homes);
});

// The name goes only together with a separator before it, so a bare `Nornwick` stays, and so does
// the hyphen in `COVID-19`.
test.each([
  ['样本量估算 | Nornwick', '样本量估算'],
  ['样本量估算｜Nornwick 科研工具', '样本量估算'],
  ['COVID-19 处置-Nornwick', 'COVID-19 处置'],
  ['Nornwick', 'Nornwick'],
  ['https://site.test/labs/a', ''],
  ['site.test/labs/a', ''],
])('shows the title of a web page without the name of the app: "%s" as "%s"', (title, name) => {
  expect(pageTitle(title, 'https://site.test/labs/a')).toBe(name);
});
