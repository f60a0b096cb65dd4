import { browser } from '#/platform/browser';
import { parseAddress } from './addresses';

/** Any other scheme would let a text from outside start whichever app it names. */
const SCHEMES = ['http:', 'https:', 'tel:', 'mailto:'];

/** Hands a web address, a telephone number or a mail address to the system. Never rejects: false when nothing opened. */
export async function openExternal(address: string): Promise<boolean> {
  const url = parseAddress(address);
  if (!url || !SCHEMES.includes(url.protocol)) return false;
  // The address as it was checked, not as it was written.
  return browser.open(url.href).then(
    () => true,
    () => false,
  );
}
