import * as Native from 'expo-image-picker';
import type { MediaPicker } from './mediaPicker.types';

export const mediaPicker: MediaPicker = {
  async requestPermission(source) {
    const ask = source === 'camera' ? Native.requestCameraPermissionsAsync : Native.requestMediaLibraryPermissionsAsync;
    return (await ask()).granted;
  },
  async pick({ source, kind, limit = 1, quality, base64 = false }) {
    const launch = source === 'camera' ? Native.launchCameraAsync : Native.launchImageLibraryAsync;
    const { assets } = await launch({
      mediaTypes: kind,
      quality,
      base64,
      exif: false,
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
    });
    return (assets ?? []).slice(0, limit).map(asset => ({
      uri: asset.uri,
      width: asset.width,
      height: asset.height,
      mimeType: asset.mimeType,
      fileName: asset.fileName ?? undefined,
      base64: asset.base64 ?? undefined,
    }));
  },
};
