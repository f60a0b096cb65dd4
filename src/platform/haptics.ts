/*
 * Starts the feedback without waiting for it, and swallows its failure, which would otherwise
 * surface as an unhandled rejection.
 */
import * as Native from 'expo-haptics';
import type { Haptics } from './haptics.types';

const ignoreFailure = (feedback: Promise<void>) => void feedback.catch(() => undefined);

export const haptics: Haptics = {
  selection: () => ignoreFailure(Native.selectionAsync()),
  success: () => ignoreFailure(Native.notificationAsync(Native.NotificationFeedbackType.Success)),
  warning: () => ignoreFailure(Native.notificationAsync(Native.NotificationFeedbackType.Warning)),
};
