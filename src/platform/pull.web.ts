/** How far the finger must move for a refresh, in CSS pixels. */
export const PULL_THRESHOLD = 110;
/** A mouse wheel has no release, so a pause of this length ends the pull. */
const WHEEL_PAUSE_MS = 200;

interface PullHandlers {
  /** True if the content is scrolled to its top. Only there can a pull begin. */
  isAtTop: () => boolean;
  /** Called with the distance of the pull so far, and with 0 when the pull has ended. */
  onPull: (distance: number) => void;
  onRefresh: () => void;
}

/** Watches for a pull at the top of the content, by finger or mouse wheel. Returns a function that stops watching. */
export function watchPulls(target: HTMLElement | Window, { isAtTop, onPull, onRefresh }: PullHandlers): () => void {
  const stop = new AbortController();
  const options = { signal: stop.signal, passive: true };
  let startY: number | null = null;
  let distance = 0;
  let wheelTimer: ReturnType<typeof setTimeout> | undefined;

  const setDistance = (value: number) => {
    const next = Math.max(0, value);
    if (next !== distance) onPull(next);
    distance = next;
  };
  const release = () => {
    const isFarEnough = distance >= PULL_THRESHOLD;
    startY = null;
    setDistance(0);
    if (isFarEnough) onRefresh();
  };

  const on = (name: string, handle: (event: Event) => void) => target.addEventListener(name, handle, options);
  on('touchstart', event => {
    const { touches } = event as TouchEvent;
    startY = touches.length === 1 && isAtTop() ? touches[0]!.clientY : null;
  });
  on('touchmove', event => {
    if (startY !== null) setDistance(isAtTop() ? (event as TouchEvent).touches[0]!.clientY - startY : 0);
  });
  on('touchend', release);
  on('touchcancel', () => {
    startY = null;
    setDistance(0);
  });
  on('wheel', event => {
    const { deltaY } = event as WheelEvent;
    const startsPull = deltaY < 0 && isAtTop();
    if (distance === 0 && !startsPull) return;
    setDistance(isAtTop() ? distance - deltaY : 0);
    clearTimeout(wheelTimer);
    wheelTimer = setTimeout(release, WHEEL_PAUSE_MS);
  });

  return () => {
    clearTimeout(wheelTimer);
    stop.abort();
  };
}
