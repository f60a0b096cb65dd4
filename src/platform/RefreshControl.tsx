import { type RefreshControlProps as NativeProps, RefreshControl as NativeRefreshControl } from 'react-native';
import type { RefreshControlComponent, RefreshControlProps } from './RefreshControl.types';

/** Passes on every other property, because the scroll view adds its own content as one of them. */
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
