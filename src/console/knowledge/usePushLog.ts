import { useState } from 'react';
import type { ConsoleScreen } from '#/console/kit/useConsole';
import { loadPushes, type PushRecord } from './pushes';

/** The past pushes: loaded when first shown, and again after each action that `perform` runs while they are. */
export function usePushLog(screen: ConsoleScreen) {
  const [open, setOpen] = useState(false);
  const [pushes, setPushes] = useState<PushRecord[]>();
  const load = () => loadPushes().then(setPushes, failure => screen.fail(failure, '推送加载失败'));

  function toggle() {
    setOpen(!open);
    if (!pushes) void load();
  }

  const perform: ConsoleScreen['perform'] = async (action, subject) => {
    const done = await screen.perform(action, subject);
    if (done && open && !action.keepsList) await load();
    return done;
  };

  return { open, pushes: (open && pushes) || [], toggle, perform };
}
