import { Children, cloneElement, type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { PULL_THRESHOLD, watchPulls } from './pull.web';
import type { RefreshControlComponent, RefreshControlProps } from './RefreshControl.types';

/** React Native wraps the refresh control around a scroll view: `children` is the scroll view, `style` its style. */
interface WrapperProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactElement<{ style?: StyleProp<ViewStyle>[] }>;
}

function PullableScrollView({
  refreshing,
  onRefresh,
  color = '#2F7E78',
  background = '#FFFFFF',
  style,
  children,
}: RefreshControlProps & WrapperProps) {
  const wrapper = useRef<ViewInstance>(null);
  const [pullDistance, setPullDistance] = useState(0);
  const refresh = useEffectEvent(() => {
    if (!refreshing) onRefresh();
  });

  useEffect(() => {
    const element = wrapper.current as unknown as HTMLElement;
    const scroller = element.firstElementChild!;
    const isAtTop = () => scroller.scrollTop <= 0;
    return watchPulls(element, { isAtTop, onPull: setPullDistance, onRefresh: refresh });
  }, []);

  const scrollView = children && Children.only(children);
  const progress = refreshing ? 1 : Math.min(1, pullDistance / PULL_THRESHOLD);
  return (
    <View ref={wrapper} style={[style, styles.wrapper]}>
      {/* Leaves out the scroll view's last style: it comes from the caller, and the wrapper already has it. */}
      {scrollView && cloneElement(scrollView, { style: [scrollView.props.style?.slice(0, -1), styles.scroll] })}
      {progress > 0 && (
        <View
          aria-label={refreshing ? '正在刷新' : '松开刷新'}
          role="status"
          style={[styles.disc, { backgroundColor: background, opacity: progress, top: 16 * progress }]}
        >
          <ActivityIndicator animating={refreshing} hidesWhenStopped={false} color={color} size={22} />
        </View>
      )}
    </View>
  );
}

export const RefreshControl: RefreshControlComponent = PullableScrollView;

const styles = StyleSheet.create({
  wrapper: { overflow: 'hidden' },
  // Turns off the browser's own "pull to reload", which would react to the same gesture.
  scroll: { flex: 1, overscrollBehaviorY: 'contain' } as ViewStyle,
  disc: {
    position: 'absolute',
    alignSelf: 'center',
    left: '50%',
    marginLeft: -20,
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
    boxShadow: '0 2px 8px rgba(0,0,0,0.18)',
  },
});
