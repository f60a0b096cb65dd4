import { Image } from 'expo-image';
import { useState } from 'react';
import { Modal, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Button, Txt } from '#/core/controls';
import { radius, useTheme } from '#/core/theme/theme';
import { savePosterOrSay } from './savePoster';

/** Shows a finished long image, from where it can be saved or sent. */
export function PosterSheet({ data, onClose }: { data: string; onClose: () => void }) {
  const { card, muted, line, overlay } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const [ratio, setRatio] = useState(0.5);
  const [saving, setSaving] = useState(false);

  async function save() {
    setSaving(true);
    await savePosterOrSay(data);
    setSaving(false);
  }

  return (
    <Modal
      visible={Boolean(data)}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      onRequestClose={onClose}
    >
      <View style={[styles.backdrop, { backgroundColor: overlay }]}>
        <View style={[styles.sheet, { backgroundColor: card, paddingBottom: bottom + 18 }]}>
          <Txt size={17} weight="800">
            长图预览
          </Txt>
          <ScrollView style={[styles.frame, { borderColor: line }]}>
            <Image
              source={{ uri: `data:image/jpeg;base64,${data}` }}
              alt="长图"
              style={{ width: '100%', aspectRatio: ratio }}
              onLoad={({ source }) => setRatio(source.width / source.height)}
            />
          </ScrollView>
          <Txt size={13} color={muted} center>
            点「保存图片」，可以存到相册，也可以发给微信。
          </Txt>
          <View style={styles.buttons}>
            <Button kind="ghost" label="关闭" onPress={onClose} style={styles.button} />
            <Button icon="download-outline" label="保存图片" loading={saving} onPress={save} style={styles.button} />
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', alignItems: 'center' },
  sheet: {
    width: '100%',
    maxWidth: 520,
    maxHeight: '92%',
    gap: 12,
    padding: 18,
    borderTopLeftRadius: radius.lg,
    borderTopRightRadius: radius.lg,
  },
  frame: { flexShrink: 1, borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.sm },
  buttons: { flexDirection: 'row', gap: 10 },
  button: { flex: 1 },
});
