import { scrubPhi } from './scrubber';

/**
 * For what a doctor has typed and is about to publish with `button`: `rewrite` passes each text through the scrubber it
 * is given. Null when nothing had to go. Otherwise nothing may be sent yet: the doctor is shown `masked` with `notice`,
 * and presses again.
 */
export function scrubForConfirmation<T>(
  button: string,
  rewrite: (scrub: (text: string) => string) => T,
): { masked: T; notice: string } | null {
  let places = 0;
  const masked = rewrite(typed => {
    const { text, count } = scrubPhi(typed);
    places += count;
    return text;
  });
  return places > 0 ? { masked, notice: `已隐去 ${places} 处身份信息，请核对后再点「${button}」` } : null;
}
