import { useEvent } from 'expo';
import { useIsFocused } from 'expo-router';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { radius } from '#/core/theme/theme';
import { videoHeight } from './medium';

export function InlineVideo({ uri }: { uri: string }) {
  const player = useVideoPlayer(uri);
  const track = useEvent(player, 'videoTrackChange')?.videoTrack;
  const [width, setWidth] = useState(0);
  const height = videoHeight(width, useWindowDimensions().height, track?.size);
  const inFront = useIsFocused();

  // Pauses the video when another screen covers this one, because the sound would go on.
  useEffect(() => {
    if (!inFront) player.pause();
  }, [inFront, player]);

  // This box has the label, because a browser's player ignores labels. `textureView` keeps the round corners.
  return (
    <View
      role="group"
      aria-label="播放视频"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.box, { height }]}
    >
      <VideoView
        player={player}
        nativeControls
        playsInline
        contentFit="contain"
        surfaceType="textureView"
        style={styles.film}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', borderRadius: radius.md, backgroundColor: '#111111' },
  film: { width: '100%', height: '100%' },
});
