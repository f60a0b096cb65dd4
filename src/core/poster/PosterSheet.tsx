/*
 * Previews a finished picture, passed in as bare base64 JPEG text, and hands the same text on for
 * saving. Empty `data` hides the sheet, and closing is left to the parent through `onClose`.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Button, Sheet, Txt } from '#/core/controls';
import { radius } from '#/core/theme/theme';
import { savePosterOrShowError } from './savePoster';

/** Shows the picture that was drawn of an answer or a page, with a button to save or send it. */
export function PosterSheet({ data, onClose }: { data: string; onClose: () => void }) {
  // Until the picture loads, its size is unknown, so a width-to-height ratio of 0.5 reserves
  // space. `onLoad` then sets the real one: 720 by 2880 gives 0.25.
  const [ratio, setRatio] = useState(0.5);
  const [saving, setSaving] = useState(false);

  async function save() {
    setSaving(true);
    await savePosterOrShowError(data);
    setSaving(false);
  }

  return (
    <Sheet
      visible={Boolean(data)}
      title="长图预览"
      onClose={onClose}
      top={<Txt kind="caption">点「保存图片」，可以存到相册，也可以发给微信。</Txt>}
      actions={
        <>
          <Button grow kind="ghost" label="关闭" onPress={onClose} />
          <Button grow icon="download-outline" label="保存图片" loading={saving} onPress={save} />
        </>
      }
    >
      <Image
        source={{ uri: `data:image/jpeg;base64,${data}` }}
        alt="长图"
        style={{ width: '100%', aspectRatio: ratio, borderRadius: radius.sm }}
        onLoad={({ source }) => setRatio(source.width / source.height)}
      />
    </Sheet>
  );
}
