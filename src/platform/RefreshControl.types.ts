import type { ComponentType } from 'react';

/**
 * Pull to refresh, for any scroll view or list: `refreshControl={<RefreshControl … />}`. Don't use a list's own
 * `onRefresh`, because it shows nothing in the browser.
 */
export interface RefreshControlProps {
  refreshing: boolean;
  onRefresh: () => void;
  /** The colour of the spinner. `background` is the colour of the disc behind it. */
  color?: string;
  background?: string;
}

export type RefreshControlComponent = ComponentType<RefreshControlProps>;
