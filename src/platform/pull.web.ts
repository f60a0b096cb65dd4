/** How far a pull has to go, in CSS pixels of the finger's way. */
export const PULL_THRESHOLD = 110;
/** A wheel gives no release: a pause this long ends its pull. */
const WHEEL_PAUSE = 200;

interface PullHandlers {
  /** Whether the content stands at its top, where a pull can begin. */
  atTop: () => boolean;
  /** The pull so far; 0 when it has ended. */
  onPull: (distance: number) => void;
  onRefresh: () => void;
}

/** Follows pulls at the top by finger or wheel; returns the way to stop. */
export function followPulls(target: HTMLElement | Window, { atTop, onPull, onRefresh }: PullHandlers): () => void {
  const stop = new AbortController();
  const options = { signal: stop.signal, passive: true };
  let start: number | null = null;
  let distance = 0;
  let pause: ReturnType<typeof setTimeout> | undefined;

  const pull = (to: number) => {
    const next = Math.max(0, to);
    if (next !== distance) onPull(next);
    distance = next;
  };
  const release = () => {
    const far = distance >= PULL_THRESHOLD;
    start = null;
    pull(0);
    if (far) onRefresh();
  };

  const on = (name: string, handle: (event: Event) => void) => target.addEventListener(name, handle, options);
  on('touchstart', event => {
    const { touches } = event as TouchEvent;
    start = touches.length === 1 && atTop() ? touches[0]!.clientY : null;
  });
  on('touchmove', event => {
    if (start !== null) pull(atTop() ? (event as TouchEvent).touches[0]!.clientY - start : 0);
  });
  on('touchend', release);
  on('touchcancel', () => {
    start = null;
    pull(0);
  });
  on('wheel', event => {
    const { deltaY } = event as WheelEvent;
    if (distance === 0 && (deltaY >= 0 || !atTop())) return;
    pull(atTop() ? distance - deltaY : 0);
    clearTimeout(pause);
    pause = setTimeout(release, WHEEL_PAUSE);
  });

  return () => {
    clearTimeout(pause);
    stop.abort();
  };
}
