import { scrubPhi } from './scrubber';

/**
 * Hides identities before the doctor publishes a text. `button` is the label of the button that publishes it. `rewrite`
 * must pass each typed text through the function that it gets. Returns null if nothing was hidden. Otherwise the caller
 * must not publish yet, but show `masked` and `notice`, and wait for a second press of the button.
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
