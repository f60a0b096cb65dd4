/** Short vibrations. They never fail and need not be waited for. */
export interface Haptics {
  selection(): void;
  success(): void;
  warning(): void;
}
