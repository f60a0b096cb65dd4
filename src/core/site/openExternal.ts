import { browser } from '#/platform/browser';
import { parseAddress } from './addresses';

/** No other schemes are allowed, because a link in a text from outside could start any app. */
const SCHEMES = ['http:', 'https:', 'tel:', 'mailto:'];

/** Opens a web address, a phone number or a mail address outside the app. Never rejects: returns false on failure. */
export async function openExternal(address: string): Promise<boolean> {
  const url = parseAddress(address);
  if (!url || !SCHEMES.includes(url.protocol)) return false;
  // Opens `url.href`, the address that was checked. The browser could understand the written text differently.
  return browser.open(url.href).then(
    () => true,
    () => false,
  );
}
