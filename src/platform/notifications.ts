import * as Native from 'expo-notifications';
import type { NotificationContent, Notifications, NotificationTap } from './notifications.types';
import { restartHold } from './restartHold';

const permissionOf = ({ granted, canAskAgain }: Native.NotificationPermissionsStatus) => ({
  granted,
  canAsk: canAskAgain,
});

const contentOf = ({ title, body, data }: NotificationContent) => ({ title, body, data });

const isScheduled = ({ trigger }: Native.NotificationRequest) =>
  trigger !== null && 'type' in trigger && trigger.type === Native.SchedulableTriggerInputTypes.DATE;

const DAY_MS = 24 * 60 * 60_000;

/**
 * Returns the trigger for a notification at the time `at`. Within the next day, it rings like an alarm clock, because
 * some phones delay other notifications by minutes. Until then, the status bar shows an alarm icon.
 */
const triggerAt = (at: number, channelId?: string): Native.DateTriggerInput => ({
  type: Native.SchedulableTriggerInputTypes.DATE,
  date: at,
  channelId,
  delivery: at - Date.now() <= DAY_MS ? 'alarmClock' : 'bestEffort',
});

function tapOf({ notification: { request } }: Native.NotificationResponse): NotificationTap {
  return { id: request.identifier, data: request.content.data ?? {} };
}

/** Ids that were cancelled while `restore` was loading the system's list. The list may still contain them. */
const cancelledIds = new Set<string>();

export const notifications: Notifications = {
  showWhileActive() {
    Native.setNotificationHandler({
      handleNotification: async ({ request }) => ({
        shouldShowBanner: true,
        shouldShowList: true,
        // Android shows no banner for a notification without sound.
        shouldPlaySound: isScheduled(request),
        shouldSetBadge: false,
      }),
    });
  },
  async setChannel({ id, name, description, importance }) {
    await Native.setNotificationChannelAsync(id, {
      name,
      description,
      importance: importance === 'high' ? Native.AndroidImportance.HIGH : Native.AndroidImportance.DEFAULT,
    });
  },
  permission: async () => permissionOf(await Native.getPermissionsAsync()),
  requestPermission: async () => permissionOf(await restartHold.during(Native.requestPermissionsAsync())),
  show: notification =>
    Native.scheduleNotificationAsync({
      content: contentOf(notification),
      trigger: { channelId: notification.channel },
    }),
  schedule: (notification, at) =>
    Native.scheduleNotificationAsync({
      content: contentOf(notification),
      trigger: triggerAt(at, notification.channel),
    }),
  cancel(id) {
    cancelledIds.add(id);
    return Native.cancelScheduledNotificationAsync(id);
  },
  async restore() {
    for (const request of await Native.getAllScheduledNotificationsAsync()) {
      const { title, body, data } = request.content;
      // On Android the time is in `value`, although the library's types call it `date`.
      const { value, channelId } = request.trigger as Native.DateTriggerInput & { value: number };
      // A notification that is due may be about to show. Scheduling it again would stop it.
      if (value <= Date.now() || cancelledIds.has(request.identifier)) continue;
      const sameAgain = { ...request, content: { title, body, data }, trigger: triggerAt(value, channelId) };
      Native.scheduleNotificationAsync(sameAgain).catch(() => {});
    }
  },
  async lastTap() {
    const response = await Native.getLastNotificationResponseAsync();
    return response && tapOf(response);
  },
  onTap(listener) {
    const subscription = Native.addNotificationResponseReceivedListener(response => listener(tapOf(response)));
    return () => subscription.remove();
  },
};
