/** Local notifications. */
export interface Notifications {
  /** From now on notifications also show while the app is on screen; only a scheduled one has a banner and a sound. */
  showWhileActive(): void;
  /** Creates the channel or updates its texts. */
  setChannel(channel: NotificationChannel): Promise<void>;
  permission(): Promise<NotificationPermission>;
  /** Asks the user; without effect when the system no longer lets the app ask. */
  requestPermission(): Promise<NotificationPermission>;
  /** Shows at once; resolves to the notification's id. */
  show(notification: NotificationContent): Promise<string>;
  /** Shows at the given time (milliseconds since the epoch); resolves to the id that cancels it. */
  schedule(notification: NotificationContent, at: number): Promise<string>;
  cancel(id: string): Promise<void>;
  /** Sets what is still to come again: Android forgets it when an app is stopped by force. */
  restore(): Promise<void>;
  /** The tap the system remembers last, which may be the one that opened the app and may be an old one. */
  lastTap(): Promise<NotificationTap | null>;
  /** Calls back on every tap from now on; returns the way to stop. */
  onTap(listener: (tap: NotificationTap) => void): () => void;
}

export interface NotificationChannel {
  id: string;
  name: string;
  description: string;
  importance: 'default' | 'high';
}

export interface NotificationPermission {
  granted: boolean;
  /** False also after a question that was only waved away, which Android would show again. */
  canAsk: boolean;
}

export interface NotificationContent {
  channel: string;
  title: string;
  body: string;
  /** Comes back with the tap. */
  data: Record<string, string>;
}

export interface NotificationTap {
  /** The id of the tapped notification. */
  id: string;
  data: Record<string, unknown>;
}
