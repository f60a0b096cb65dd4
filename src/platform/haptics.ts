import * as Native from 'expo-haptics';
import type { Haptics } from './haptics.types';

const quietly = (feedback: Promise<void>) => void feedback.catch(() => undefined);

export const haptics: Haptics = {
  selection: () => quietly(Native.selectionAsync()),
  success: () => quietly(Native.notificationAsync(Native.NotificationFeedbackType.Success)),
  warning: () => quietly(Native.notificationAsync(Native.NotificationFeedbackType.Warning)),
};
