export interface BackButton {
  /** Calls `onPress` when the back button is pressed, instead of going back. Returns a function that unsubscribes. */
  onPress(onPress: () => void): () => void;
}
