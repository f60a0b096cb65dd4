/*
 * Draws a row of tiles for the media attached to a draft: pictures as previews from the phone,
 * videos as an icon with their name. It holds no state; removing a tile passes a new list to
 * `onChange`, and the parent puts that into the draft.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { Actions, Icon, IconButton, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { isVideo } from '#/square/posts/postText';
import type { DraftMedium } from './draft';

/**
 * The list that comes in is never changed. Removal compares objects, not keys, so if two entries
 * share a key, only the one pressed goes.
 */
type ThumbnailsProps = { media: readonly DraftMedium[]; onChange: (media: DraftMedium[]) => void };

export function Thumbnails({ media, onChange }: ThumbnailsProps) {
  const { line } = useTheme();
  // Stays below `useTheme`, because React needs the same hooks to run on each render, even when
  // the list is empty.
  if (media.length === 0) return null;
  // The index in each tile's key keeps the keys distinct if the same `medium.key` occurs twice.
  return (
    <Actions>
      {media.map((medium, index) => (
        <View key={`${index} ${medium.key}`} style={[styles.tile, { backgroundColor: line }]}>
          {isVideo(medium) ? (
            <>
              <Icon name="play-circle" size={28} color="primary" />
              <Txt kind="caption" lines={2} center>
                {medium.name || '视频'}
              </Txt>
            </>
          ) : (
            <Image source={medium.preview} contentFit="cover" style={StyleSheet.absoluteFill} />
          )}
          <View style={styles.remove}>
            <IconButton
              name="close"
              label={`移除 ${medium.name}`}
              size={16}
              color="#FFFFFF"
              onPress={() => onChange(media.filter(other => other !== medium))}
            />
          </View>
        </View>
      ))}
    </Actions>
  );
}

const styles = StyleSheet.create({
  tile: {
    width: 96,
    height: 96,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 6,
    overflow: 'hidden',
    borderRadius: radius.sm,
  },
  remove: {
    position: 'absolute',
    top: 4,
    right: 4,
    padding: 3,
    borderRadius: radius.pill,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
