/** Short vibrations. They never fail, and nobody needs to wait for them. */
export interface Haptics {
  selection(): void;
  success(): void;
  warning(): void;
}
