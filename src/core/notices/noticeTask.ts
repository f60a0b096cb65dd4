/** The app loads this file first, because the system may start the app only to fetch notices in the background. */

import { backgroundTask } from '#/platform/backgroundTask';
import { notifications } from '#/platform/notifications';
import { syncNotices } from './noticeStore';

export const NOTICE_TASK = 'qv-notices-poll';

notifications.showWhileActive();

backgroundTask.define(NOTICE_TASK, async () => {
  await syncNotices();
});
