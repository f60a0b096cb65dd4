import type { AppPresence } from './foreground.types';
import type { NotificationContent, NotificationPermission } from './notifications.types';

/**
 * Lets a browser test control the device, through `window.__platform`. Each platform module adds its own entries:
 *
 *     await page.evaluate(() => window.__platform.setPresence('background'));
 */
export interface TestHandle {
  /** Shows a keyboard of this height. 0 hides it. */
  setKeyboard(height: number): void;
  setPresence(presence: AppPresence): void;
  /** Presses the phone's back button. Only screens that listen to `backButton` react. */
  pressBack(): void;
  /** All notifications that were not cancelled or tapped, the oldest first. Scheduled ones have a time `at`. */
  notifications(): (NotificationContent & { id: string; at?: number })[];
  tapNotification(id: string): void;
  /** Sets the permission from now on. At first the app has no permission, but gets it when it asks. */
  setNotificationPermission(permission: NotificationPermission): void;
  /** Runs a registered background task. True if the task succeeds. */
  runBackgroundTask(name: string): Promise<boolean>;
}

declare global {
  interface Window {
    __platform: TestHandle;
  }
}

export function addToTestHandle(entries: Partial<TestHandle>): void {
  window.__platform = { ...window.__platform, ...entries };
}
