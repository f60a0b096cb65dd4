/** The system's message box. */
export interface Dialog {
  /** Each button closes the box, then runs its `onPress`. Without `buttons` there is one that only closes the box. */
  alert(title: string, message?: string, buttons?: readonly DialogButton[]): void;
}

/** A box has one to three buttons. The back button of the phone presses the "cancel" one, or only closes the box. */
export interface DialogButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}
