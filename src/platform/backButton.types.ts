/** The system's back button. */
export interface BackButton {
  /** Takes its presses away from the navigation; returns the way to give them back. */
  onPress(onPress: () => void): () => void;
}
