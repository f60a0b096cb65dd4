/** The system's message box. */
export interface Dialog {
  /** Without buttons it shows one that closes it. Any button closes the box, then runs its `onPress`. */
  alert(title: string, message?: string, buttons?: readonly DialogButton[]): void;
}

/** One to three buttons; the back action presses the "cancel" one (or closes the box when there is none). */
export interface DialogButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}
