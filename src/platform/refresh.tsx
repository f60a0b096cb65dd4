import { type RefreshControlProps as NativeProps, RefreshControl as NativeRefreshControl } from 'react-native';
import type { RefreshControlComponent, RefreshControlProps } from './refresh.types';

/** The scroll view hands in more properties of its own, among them the content it is wrapped around. */
export const RefreshControl: RefreshControlComponent = ({
  color,
  background,
  ...others
}: RefreshControlProps & NativeProps) => (
  <NativeRefreshControl
    {...others}
    colors={color ? [color] : undefined}
    tintColor={color}
    progressBackgroundColor={background}
  />
);
