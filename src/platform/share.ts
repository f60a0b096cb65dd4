/*
 * Opens the phone's share sheet for files and texts, and holds back update restarts while a share
 * is pending.
 */
import * as Sharing from 'expo-sharing';
import { Share as NativeShare } from 'react-native';
import { restartHold } from './restartHold';
import type { Share } from './share.types';

export const share: Share = {
  canShareFiles: () => Sharing.isAvailableAsync(),
  file: (uri, { mimeType, title }) => restartHold.during(Sharing.shareAsync(uri, { mimeType, dialogTitle: title })),
  async text(message, title) {
    const { action } = await restartHold.during(NativeShare.share({ message, title }, { dialogTitle: title }));
    // Whatever isn't reported as a dismissal counts as shared.
    return action !== NativeShare.dismissedAction;
  },
};
