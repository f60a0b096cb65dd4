export interface Notifications {
  /** Shows notifications even while the app is on screen. Then only scheduled ones have a banner and a sound. */
  showWhileActive(): void;
  /** Creates the channel, or changes its name and description. */
  setChannel(channel: NotificationChannel): Promise<void>;
  permission(): Promise<NotificationPermission>;
  /** Asks the user. Does nothing if the system no longer lets the app ask. */
  requestPermission(): Promise<NotificationPermission>;
  /** Shows the notification at once. Resolves to its id. */
  show(notification: NotificationContent): Promise<string>;
  /** Shows the notification at the time `at`, in milliseconds since 1970. Resolves to the id for `cancel`. */
  schedule(notification: NotificationContent, at: number): Promise<string>;
  cancel(id: string): Promise<void>;
  /** Schedules all future notifications again, because Android forgets them when the user stops the app by force. */
  restore(): Promise<void>;
  /** The last tap that the system remembers. This may be the tap that opened the app, or an old one. */
  lastTap(): Promise<NotificationTap | null>;
  /** Calls the listener at every tap from now on. Returns a function that unsubscribes. */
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
  /** False if the app may not ask for permission again, for example because the user closed the question unanswered. */
  canAsk: boolean;
}

export interface NotificationContent {
  channel: string;
  title: string;
  body: string;
  /** Values that come back in `NotificationTap` when the user taps the notification. */
  data: Record<string, string>;
}

export interface NotificationTap {
  id: string;
  data: Record<string, unknown>;
}
