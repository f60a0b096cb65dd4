/*
 * Checks the pure functions that decide which releases the app accepts, whether one needs a new
 * package, and how its file name, size and progress are written. Domains, version codes and
 * runtimes are passed in as arguments, so no test here depends on the configured domains or on a
 * phone.
 */
import { expect, test } from 'vitest';
import { fmtMB, needsNative, packageDomains, packageName, parseRelease, percentOf, type ReleaseInfo } from './release';

const DOMAINS = ['nornwick.example'];
/**
 * Mixes upper and lower case, because parseRelease accepts both but returns lower case, the form
 * that is later compared with the digest of the file.
 */
const MD5 = '0123456789ABCDEF0123456789abcdef';
const record = { version: '1.9.90', versionCode: 120, url: 'https://dl.nornwick.example/a.apk', md5: MD5 };

test('the app accepts an update even if the size of the update is unknown', () => {
  // 15 notes are more than the 12 that are kept, and they are numbers, which must come back as
  // texts.
  const notes = Array.from({ length: 15 }, (_, index) => index);
  expect(parseRelease({ ...record, size: 0, notes, minVersionCode: 'x' }, DOMAINS)).toEqual({
    ...record,
    md5: MD5.toLowerCase(),
    runtimeVersion: null,
    size: null,
    notes: notes.slice(0, 12).map(String),
    minVersionCode: 0,
    publishedAt: null,
  });
});

// Each case changes one field of a valid record. The similar domain fails because a subdomain must
// end with a dot and the domain, and in the third address the host is what follows the "@".
test.each([
  ['no encryption', { url: 'http://nornwick.example/a.apk' }],
  ['another domain with a similar ending', { url: 'https://evilnornwick.example/a.apk' }],
  ['the domain as a user name', { url: 'https://nornwick.example@evil.example/a.apk' }],
  ['no address', { url: 'a.apk' }],
  ['a checksum that is too short', { md5: MD5.slice(1) }],
  ['no version code', { versionCode: 0 }],
])('an update that cannot be trusted is ignored: %s', (_fault, part) => {
  expect(parseRelease({ ...record, ...part }, DOMAINS)).toBeNull();
});

test("updates may be downloaded only from the configured domains, or from the app's own domain if none are configured", () => {
  const from = (host: string, setting?: string) =>
    parseRelease({ ...record, url: `https://${host}/a.apk` }, packageDomains(setting, 'www.nornwick.example')) !== null;
  expect(['www.nornwick.example', 'dl.nornwick.example', 'nornwick.test'].map(host => from(host))).toEqual([
    true,
    true,
    false,
  ]);
  // The comma at the end leaves an empty entry that must be dropped. If it stayed, any host that
  // ends with a dot would match, such as the last one below.
  const set = 'nornwick.test, Nornwick.invalid,';
  expect(['dl.nornwick.test', 'nornwick.invalid', 'evil.example.'].map(host => from(host, set))).toEqual([
    true,
    true,
    false,
  ]);
});

test.each([
  ['no version code on this platform', 0, '57', {}, false],
  ['installed version is as new', 120, 'other', { minVersionCode: 200 }, false],
  ['installed version is no longer supported', 118, '57', { minVersionCode: 119 }, true],
  ['release for the same runtime', 118, '57', {}, false],
  ['release for another runtime', 118, '56', {}, true],
  ['release without a runtime', 118, '57', { runtimeVersion: null }, true],
  ['unknown runtime on the phone', 118, '', { runtimeVersion: null }, true],
])(
  'asks the doctor to install a new version only if the app cannot update itself: %s',
  (_case, code, runtime, part, needed) => {
    const release: ReleaseInfo = { ...parseRelease(record, DOMAINS)!, runtimeVersion: '57', ...part };
    expect(needsNative(release, code, runtime)).toBe(needed);
  },
);

test.each([
  ['1.9.90', 'nornwick-1.9.90.apk'],
  ['', 'nornwick-120.apk'],
  ['../../x y', 'nornwick-....xy.apk'],
  ['..', 'nornwick-release.apk'],
  ['版本', 'nornwick-release.apk'],
])(
  'the file name of a downloaded update contains only safe characters: version "%s", file name %s',
  (version, name) => {
    expect(packageName({ version, versionCode: 120 })).toBe(name);
  },
);

test('shows the size of an update in MB and the progress of its download in percent', () => {
  expect([0, 1048576].map(fmtMB)).toEqual(['', '1.0 MB']);
  // An unknown total gives 0 instead of a division by zero, 1 of 3 is rounded to 33, and 9 of 3
  // would be 300 but is capped at 100.
  expect([percentOf(5, 0), percentOf(1, 3), percentOf(9, 3)]).toEqual([0, 33, 100]);
});
