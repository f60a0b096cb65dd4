import type { AppPresence } from './foreground.types';
import type { NotificationContent, NotificationPermission } from './notifications.types';

/**
 * What a browser test drives, as `window.__platform`; each entry appears with the module it belongs to:
 *
 *     await page.evaluate(() => window.__platform.setPresence('background'));
 */
export interface TestHandle {
  /** Shows the keyboard at this height; 0 hides it. */
  setKeyboard(height: number): void;
  setPresence(presence: AppPresence): void;
  /** Presses the back button, for a screen that has taken it. */
  pressBack(): void;
  /** The notifications shown or scheduled (with `at`) and not cancelled, oldest first. */
  notifications(): (NotificationContent & { id: string; at?: number })[];
  tapNotification(id: string): void;
  /** What the system answers from now on; at first it may be asked and then grants. */
  setNotificationPermission(permission: NotificationPermission): void;
  /** Runs a registered task; true when it reports success. */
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
