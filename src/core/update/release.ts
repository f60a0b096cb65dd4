import { SITE_HOST } from '#/core/site/addresses';
import { asTexts, isRecord } from '#/core/state/json';
import { safeFileName } from '#/core/text/safeFileName';

/** A published version of the app's Android package. */
export type ReleaseInfo = {
  version: string;
  versionCode: number;
  /** The runtime version that the release is built for. */
  runtimeVersion: string | null;
  url: string;
  md5: string;
  size: number | null;
  notes: string[];
  /** The lowest version code that is still supported, or 0 if every installed version is supported. */
  minVersionCode: number;
  publishedAt: string | null;
};

/** Returns the web domains from which the app may download its own updates. Their subdomains are allowed, too. */
export function packageDomains(setting: string | undefined, siteHost: string): string[] {
  return (setting || siteHost.replace(/^www\./i, ''))
    .toLowerCase()
    .split(/[\s,]+/)
    .filter(Boolean);
}

const PACKAGE_DOMAINS = packageDomains(process.env.EXPO_PUBLIC_PACKAGE_DOMAINS, SITE_HOST);

const MAX_NOTES = 12;

function isPackageUrl(value: unknown, domains: readonly string[] = PACKAGE_DOMAINS): value is string {
  try {
    const { protocol, hostname } = new URL(String(value));
    return protocol === 'https:' && domains.some(domain => hostname === domain || hostname.endsWith(`.${domain}`));
  } catch {
    return false;
  }
}

const textOrNull = (value: unknown) => (typeof value === 'string' && value ? value : null);
const positiveOrNull = (value: unknown) => (typeof value === 'number' && value > 0 ? value : null);

/** Reads a release from the service's record. Returns null if there is none or if it cannot be trusted. */
export function parseRelease(record: unknown, domains?: readonly string[]): ReleaseInfo | null {
  if (!isRecord(record)) return null;
  const { versionCode, url, md5, notes } = record;
  if (!positiveOrNull(versionCode) || !Number.isInteger(versionCode) || !isPackageUrl(url, domains)) return null;
  if (typeof md5 !== 'string' || !/^[0-9a-f]{32}$/i.test(md5)) return null;
  return {
    version: textOrNull(record.version) ?? '',
    versionCode: Number(versionCode),
    runtimeVersion: textOrNull(record.runtimeVersion),
    url,
    md5: md5.toLowerCase(),
    size: positiveOrNull(record.size),
    notes: asTexts(notes).slice(0, MAX_NOTES),
    minVersionCode: positiveOrNull(record.minVersionCode) ?? 0,
    publishedAt: textOrNull(record.publishedAt),
  };
}

export const isForced = (release: ReleaseInfo, installedCode: number) => installedCode < release.minVersionCode;

/** True if the doctor must install a new package. A release for the same runtime comes as an over-the-air update. */
export function needsNative(release: ReleaseInfo, installedCode: number, runtime: string): boolean {
  if (!installedCode || release.versionCode <= installedCode) return false;
  return isForced(release, installedCode) || !runtime || release.runtimeVersion !== runtime;
}

const PACKAGE_PREFIX = 'nornwick-';
const PACKAGE_SUFFIX = '.apk';

export const isPackageName = (name: string) => name.startsWith(PACKAGE_PREFIX) && name.endsWith(PACKAGE_SUFFIX);

export function packageName({ version, versionCode }: Pick<ReleaseInfo, 'version' | 'versionCode'>): string {
  return PACKAGE_PREFIX + safeFileName(version || String(versionCode), 'release') + PACKAGE_SUFFIX;
}

export function fmtMB(bytes: number): string {
  return bytes > 0 ? `${(bytes / 1048576).toFixed(1)} MB` : '';
}

export function percentOf(written: number, total: number): number {
  return total ? Math.min(100, Math.round((written / total) * 100)) : 0;
}
