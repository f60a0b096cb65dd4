/*
 * Passes presses of the hardware back button to a callback.
 */
import { BackHandler } from 'react-native';
import type { BackButton } from './backButton.types';

export const backButton: BackButton = {
  onPress(onPress) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      onPress();
      // Keeps earlier listeners and the default action from running.
      return true;
    });
    return () => subscription.remove();
  },
};
