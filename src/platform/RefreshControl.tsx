import { type RefreshControlProps as NativeProps, RefreshControl as NativeRefreshControl } from 'react-native';
import type { RefreshControlComponent, RefreshControlProps } from './RefreshControl.types';

/** The scroll view hands in more properties of its own, among them the content it is wrapped in. */
function NativeColours({ color, background, ...others }: RefreshControlProps & NativeProps) {
  return (
    <NativeRefreshControl
      {...others}
      colors={color ? [color] : undefined}
      tintColor={color}
      progressBackgroundColor={background}
    />
  );
}

export const RefreshControl: RefreshControlComponent = NativeColours;
