/** The system's back button. */
export interface BackButton {
  /** Calls `onPress` at each press, and the navigation no longer goes back. Returns a function that ends this. */
  onPress(onPress: () => void): () => void;
}
