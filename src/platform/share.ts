import * as Sharing from 'expo-sharing';
import { Share as NativeShare } from 'react-native';
import type { Share } from './share.types';

export const share: Share = {
  canShareFiles: () => Sharing.isAvailableAsync(),
  file: (uri, { mimeType, title }) => Sharing.shareAsync(uri, { mimeType, dialogTitle: title }),
  async text(message) {
    return (await NativeShare.share({ message })).action !== NativeShare.dismissedAction;
  },
};
