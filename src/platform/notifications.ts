import * as Native from 'expo-notifications';
import type { NotificationContent, Notifications, NotificationTap } from './notifications.types';
import { restartHold } from './restartHold';

const permission = ({ granted, canAskAgain }: Native.NotificationPermissionsStatus) => ({
  granted,
  canAsk: canAskAgain,
});

const content = ({ title, body, data }: NotificationContent) => ({ title, body, data });

const isScheduled = ({ trigger }: Native.NotificationRequest) =>
  trigger !== null && 'type' in trigger && trigger.type === Native.SchedulableTriggerInputTypes.DATE;

function tapOf({ notification: { request } }: Native.NotificationResponse): NotificationTap {
  return { id: request.identifier, data: request.content.data ?? {} };
}

/** A list on its way may still name them. */
const cancelled = new Set<string>();

export const notifications: Notifications = {
  showWhileActive() {
    Native.setNotificationHandler({
      handleNotification: async ({ request }) => ({
        shouldShowBanner: true,
        shouldShowList: true,
        // Android gives no banner to a notification without sound.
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
  permission: async () => permission(await Native.getPermissionsAsync()),
  requestPermission: async () => permission(await restartHold.during(Native.requestPermissionsAsync())),
  show: notification =>
    Native.scheduleNotificationAsync({
      content: content(notification),
      trigger: { channelId: notification.channel },
    }),
  schedule: (notification, at) =>
    Native.scheduleNotificationAsync({
      content: content(notification),
      trigger: { type: Native.SchedulableTriggerInputTypes.DATE, date: at, channelId: notification.channel },
    }),
  cancel(id) {
    cancelled.add(id);
    return Native.cancelScheduledNotificationAsync(id);
  },
  async restore() {
    for (const request of await Native.getAllScheduledNotificationsAsync()) {
      const { title, body, data } = request.content;
      // Android names the time otherwise than the library's types do.
      const trigger = request.trigger as Native.DateTriggerInput & { value: number };
      // One that is due may be on its way: to set it again would take it back.
      if (trigger.value <= Date.now() || cancelled.has(request.identifier)) continue;
      const again = { ...request, content: { title, body, data }, trigger: { ...trigger, date: trigger.value } };
      Native.scheduleNotificationAsync(again).catch(() => {});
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
