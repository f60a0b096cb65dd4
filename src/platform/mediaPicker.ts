import * as Native from 'expo-image-picker';
import { files } from './files';
import type { MediaPicker } from './mediaPicker.types';
import { restartHold } from './restartHold';

/** Android compresses a PNG into a PNG and every other picture into a JPEG, but reports the type of the original. */
const compressedType = (uri: string) => (uri.endsWith('.png') ? 'image/png' : 'image/jpeg');

let deletionOfOldCopies: Promise<void> | undefined;

/**
 * Deletes the copies of pictures that were picked before the app was started, because photographed reports contain
 * patients' names. Newer copies stay, because a post may still upload or show them.
 */
async function deleteOldCopies() {
  const names = await files.list(files.at('cache', 'ImagePicker'));
  await Promise.all(names.map(name => files.remove(files.at('cache', 'ImagePicker', name))));
}

export const mediaPicker: MediaPicker = {
  async requestPermission(source) {
    const ask = source === 'camera' ? Native.requestCameraPermissionsAsync : Native.requestMediaLibraryPermissionsAsync;
    return (await restartHold.during(ask())).granted;
  },
  async pick({ source, kind, limit = 1, quality = 1, base64 = false }) {
    deletionOfOldCopies ??= deleteOldCopies().catch(() => {});
    await deletionOfOldCopies;
    const launch = source === 'camera' ? Native.launchCameraAsync : Native.launchImageLibraryAsync;
    const picking = launch({
      mediaTypes: kind,
      quality,
      base64,
      exif: false,
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
    });
    const { assets } = await restartHold.during(picking);
    return (assets ?? []).slice(0, limit).map(asset => ({
      uri: asset.uri,
      width: asset.width,
      height: asset.height,
      mimeType: kind === 'images' && quality < 1 ? compressedType(asset.uri) : asset.mimeType,
      fileName: asset.fileName ?? undefined,
      base64: asset.base64 ?? undefined,
    }));
  },
};
