import { scrubPhi } from './scrubber';

/**
 * Hides personal data before the doctor publishes a text. Returns null if nothing was hidden. Otherwise the caller must
 * show `masked` and `notice`, and publish only after a second press of the button, whose label is `button`. `rewrite`
 * gets a function that hides the data in a text, and must use it for each text that the doctor typed.
 */
export function scrubForConfirmation<T>(
  button: string,
  rewrite: (scrub: (text: string) => string) => T,
): { masked: T; notice: string } | null {
  let hiddenCount = 0;
  const masked = rewrite(typed => {
    const { text, count } = scrubPhi(typed);
    hiddenCount += count;
    return text;
  });
  return hiddenCount > 0 ? { masked, notice: `已隐去 ${hiddenCount} 处身份信息，请核对后再点「${button}」` } : null;
}
