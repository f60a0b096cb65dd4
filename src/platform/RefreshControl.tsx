import { type RefreshControlProps as NativeProps, RefreshControl as NativeRefreshControl } from 'react-native';
import type { RefreshControlComponent, RefreshControlProps } from './RefreshControl.types';

/** Passes on all other properties, because the scroll view adds some of its own, for example its content. */
function ColouredRefreshControl({ color, background, ...otherProps }: RefreshControlProps & NativeProps) {
  return (
    <NativeRefreshControl
      {...otherProps}
      colors={color ? [color] : undefined}
      tintColor={color}
      progressBackgroundColor={background}
    />
  );
}

export const RefreshControl: RefreshControlComponent = ColouredRefreshControl;
