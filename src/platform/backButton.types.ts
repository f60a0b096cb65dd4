/** The system's back button. */
export interface BackButton {
  /**
   * Calls `onPress` whenever the user presses the button, instead of going back. Returns a function that unsubscribes.
   */
  onPress(onPress: () => void): () => void;
}
