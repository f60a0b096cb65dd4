/*
 * Shows the progress of a track and turns a tap into a fraction of its length, which goes to
 * `onSeek`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Line, ProgressBar, Txt } from '#/core/controls';
import { playTime } from '#/music/player/state';

type SeekBarProps = { position: number; duration: number; onSeek: (fraction: number) => void };

export function SeekBar({ position, duration, onSeek }: SeekBarProps) {
  // Starts at 1 and never becomes 0, because the tap position is divided by it. A tap at 75 on a
  // width of 300 gives 0.25.
  const [width, setWidth] = useState(1);
  return (
    <View>
      {/* Not a `Pressable`, because in a browser it doesn't report the position of the tap. */}
      <View
        style={styles.strip}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width || 1)}
        onStartShouldSetResponder={() => true}
        onResponderRelease={({ nativeEvent }) => onSeek(nativeEvent.locationX / width)}
      >
        <ProgressBar label="播放进度" fraction={duration ? position / duration : 0} />
      </View>
      <Line>
        <Txt kind="caption" grow>
          {playTime(position)}
        </Txt>
        <Txt kind="caption">{playTime(duration)}</Txt>
      </Line>
    </View>
  );
}

/**
 * `box-only` makes the strip itself the touch target, so `locationX` counts from its left edge and
 * not from a child's.
 */
const styles = StyleSheet.create({ strip: { paddingVertical: 14, marginVertical: -8, pointerEvents: 'box-only' } });
