/*
 * Covers the screen with one picture from a list and lets the viewer step through the rest. The
 * only state is the chosen position; the parent decides when the view is mounted and removes it in
 * `onClose`. The backdrop, the close button and the system's back action all end in that same
 * callback.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { GUTTER, IconButton, Line, Txt } from '#/core/controls';
import type { Attachment } from '#/core/server/records';
import { addressOf } from './medium';

const WHITE = '#FFFFFF';

type LightboxProps = { images: readonly Attachment[]; index: number; onClose: () => void };

/** Shows the pictures one at a time on the whole screen, beginning with the one at `index`. */
export function Lightbox({ images, index, onClose }: LightboxProps) {
  // The modal also draws behind the system bars, so the insets keep the buttons clear of them:
  // with a bottom inset of 34, the step buttons stand 34 + 28 = 62 above the edge.
  const { top, bottom } = useSafeAreaInsets();
  // `index` counts only on the first render; later changes to it are ignored. `MediaGrid` mounts a
  // new `Lightbox` each time a picture is opened, so each one starts at the right place.
  const [chosenIndex, setChosenIndex] = useState(index);
  const lastIndex = images.length - 1;
  // Keeps the position valid if the list gets shorter while the view is open: position 4 with
  // three pictures left shows position 2.
  const shownIndex = Math.min(chosenIndex, lastIndex);
  // Undefined for an empty list, where `lastIndex` and `shownIndex` are both -1. The picture below
  // allows for that.
  const image = images[shownIndex];
  // The buttons come after the backdrop so that they lie above it; otherwise a tap on them would
  // reach the backdrop and close the view.
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent animationType="fade" onRequestClose={onClose}>
      <Pressable tabIndex={-1} onPress={onClose} style={styles.backdrop}>
        <Image source={image && addressOf(image)} alt={image?.name} contentFit="contain" style={styles.picture} />
      </Pressable>
      <View style={[styles.close, { top: top + GUTTER }]}>
        <IconButton name="close" label="关闭" size={28} color={WHITE} onPress={onClose} />
      </View>
      {lastIndex > 0 ? (
        <Line gap={32} style={[styles.steps, { bottom: bottom + 28 }]}>
          <IconButton
            name="chevron-back"
            label="上一张"
            size={28}
            color={WHITE}
            disabled={shownIndex === 0}
            onPress={() => setChosenIndex(shownIndex - 1)}
          />
          <Txt color={WHITE}>{`${shownIndex + 1} / ${images.length}`}</Txt>
          <IconButton
            name="chevron-forward"
            label="下一张"
            size={28}
            color={WHITE}
            disabled={shownIndex === lastIndex}
            onPress={() => setChosenIndex(shownIndex + 1)}
          />
        </Line>
      ) : null}
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.94)' },
  picture: { width: '100%', height: '80%' },
  close: { position: 'absolute', right: GUTTER },
  steps: { position: 'absolute', alignSelf: 'center' },
});
