import { scrubPhi } from './scrubber';

/**
 * Hides personal data before the doctor publishes something. `rewrite` must call `scrub` for each text that the doctor
 * typed. Returns null if nothing was hidden. Otherwise the caller must show `masked` and `notice`, and publish only
 * after the doctor has pressed the button again. `button` is the button's label.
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
