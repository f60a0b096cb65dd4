/*
 * Tests who counts as administrator, the version constant, and the text and tap of the version
 * row. The dialog and the update check are mocked: one records its texts in `alerts`, the other
 * returns whatever `check.found` holds at that moment.
 */
import { readFileSync } from 'node:fs';
import { beforeEach, expect, test, vi } from 'vitest';
import { isSiteAdmin } from '#/core/auth/siteAdmin';
import { APP_VERSION } from '#/core/site/addresses';
import { pressVersion, versionText } from './version';

const alerts: string[][] = [];
/**
 * Vitest moves `vi.mock` calls above the other declarations, so the object they share is created
 * with `vi.hoisted`.
 */
const check = vi.hoisted(() => ({ found: { native: null as object | null, ota: false, error: '' } }));
vi.mock('#/platform/dialog', () => ({ dialog: { alert: (...texts: string[]) => alerts.push(texts.slice(0, 2)) } }));
vi.mock('#/core/update/appUpdate', () => ({ applyOta: () => {}, checkAll: async () => check.found }));

const ADMIN = '13800000002';
const update = { checking: false, release: null, otaPending: false } as Parameters<typeof versionText>[0];

// Only the alerts are cleared; changes to `check.found` stay in place.
beforeEach(() => {
  alerts.length = 0;
});

test("only the doctor with the administrator's phone number sees the staff console", () => {
  // Punctuation and the country code don't matter, but an extra digit does. Without a doctor, or
  // with an empty administrator's number, the answer is false.
  expect(isSiteAdmin({ phone: '+86 138-0000-0002' }, null, ADMIN)).toBe(true);
  expect(isSiteAdmin({}, ADMIN, ADMIN)).toBe(true);
  expect(isSiteAdmin({ phone: `${ADMIN}9` }, null, ADMIN)).toBe(false);
  expect(isSiteAdmin(null, ADMIN, ADMIN)).toBe(false);
  expect(isSiteAdmin({ phone: ADMIN }, ADMIN, '')).toBe(false);
});

test('the app shows the version from package.json', () => {
  expect(APP_VERSION).toBe(JSON.parse(readFileSync('package.json', 'utf8')).version);
});

test('after updating itself, the app shows its new version number and the originally installed version', () => {
  expect(['', '1.9.86', '1.9.80'].map(installed => versionText(update, installed))).toEqual([
    'v1.9.86',
    'v1.9.86',
    'v1.9.86（安装包 1.9.80）',
  ]);
});

test("a tap on the app's version shows whether there is an update, or why the check failed", async () => {
  // The results pile up, which tests their precedence: a downloaded update outranks the error, and
  // a native release outranks both. The last two taps add no alert, so five taps leave three.
  await pressVersion(update);
  check.found.error = '网络不可用，请检查连接后重试';
  await pressVersion(update);
  check.found.ota = true;
  await pressVersion(update);
  check.found.native = {};
  await pressVersion(update);
  await pressVersion({ ...update, checking: true });
  expect(alerts).toEqual([
    ['已是最新版本', 'Nornwick v1.9.86'],
    ['检查更新失败', '网络不可用，请检查连接后重试'],
    ['新内容已下载', '重启后生效。'],
  ]);
});
