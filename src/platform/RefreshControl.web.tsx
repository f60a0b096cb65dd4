import { Children, cloneElement, type ReactElement, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { followPulls, PULL_THRESHOLD } from './pull.web';
import type { RefreshControlComponent, RefreshControlProps } from './RefreshControl.types';

/** What the scroll view adds: its own style, and itself as the content to wrap. */
interface WrapperProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactElement<{ style?: StyleProp<ViewStyle>[] }>;
}

function PullableScroll({
  refreshing,
  onRefresh,
  color = '#2F7E78',
  background = '#FFFFFF',
  style,
  children,
}: RefreshControlProps & WrapperProps) {
  const wrapper = useRef<ViewInstance>(null);
  const [pulled, setPulled] = useState(0);
  const refresh = useEffectEvent(() => {
    if (!refreshing) onRefresh();
  });

  useEffect(() => {
    const element = wrapper.current as unknown as HTMLElement;
    const scroller = element.firstElementChild!;
    return followPulls(element, { atTop: () => scroller.scrollTop <= 0, onPull: setPulled, onRefresh: refresh });
  }, []);

  const scroll = children && Children.only(children);
  const progress = refreshing ? 1 : Math.min(1, pulled / PULL_THRESHOLD);
  return (
    <View ref={wrapper} style={[style, styles.wrapper]}>
      {/* The wrapper has taken the scroll view's own style; its first entries make it scroll. */}
      {scroll && cloneElement(scroll, { style: [scroll.props.style?.slice(0, -1), styles.scroll] })}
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

export const RefreshControl: RefreshControlComponent = PullableScroll;

const styles = StyleSheet.create({
  wrapper: { overflow: 'hidden' },
  // The browser's own pull to reload must not answer the same gesture.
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
