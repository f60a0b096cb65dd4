export interface Dialog {
  /** A button closes the box, then runs its `onPress`. Without `buttons`, the box has one that only closes it. */
  alert(title: string, message?: string, buttons?: readonly DialogButton[]): void;
}

/** A box has one to three buttons. The phone's back button presses the "cancel" button, or just closes the box. */
export interface DialogButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}
