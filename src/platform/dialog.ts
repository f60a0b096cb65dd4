/*
 * Shows the system's alert. Dismissing it presses no button, so `onDismiss` runs the handler of
 * the "cancel" button instead.
 */
import { Alert } from 'react-native';
import type { Dialog, DialogButton } from './dialog.types';

export const dialog: Dialog = {
  alert(title, message, buttons: readonly DialogButton[] = [{ text: '知道了' }]) {
    const cancel = buttons.find(button => button.style === 'cancel');
    Alert.alert(title, message, [...buttons], { cancelable: true, onDismiss: () => cancel?.onPress?.() });
  },
};
