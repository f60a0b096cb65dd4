/** The system's back button. */
export interface BackButton {
  /** Calls `onPress` at each press, instead of going back to the last screen. Returns a function that unsubscribes. */
  onPress(onPress: () => void): () => void;
}
