import type { ComponentType } from 'react';

/**
 * Pull to refresh. Given to any scroll view or list as `refreshControl={<RefreshControl … />}`
 * (a list's own `onRefresh` shows nothing in the browser).
 */
export interface RefreshControlProps {
  refreshing: boolean;
  onRefresh: () => void;
  /** Colour of the spinner and of the disc behind it. */
  color?: string;
  background?: string;
}

export type RefreshControlComponent = ComponentType<RefreshControlProps>;
