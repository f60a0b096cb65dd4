import { useState } from 'react';
import type { ConsoleScreen } from '#/console/kit/useConsole';
import { loadPushes, type PushRecord } from './pushes';

/** The log of pushed articles. It loads when it is first opened, and again after each action while it is open. */
export function usePushLog(screen: ConsoleScreen) {
  const [open, setOpen] = useState(false);
  const [pushes, setPushes] = useState<PushRecord[]>();
  const load = () => loadPushes().then(setPushes, failure => screen.showFailure(failure, '推送加载失败'));

  function toggle() {
    setOpen(!open);
    if (!pushes) void load();
  }

  const perform: ConsoleScreen['perform'] = async (action, subject) => {
    const succeeded = await screen.perform(action, subject);
    if (succeeded && open && !action.keepsList) await load();
    return succeeded;
  };

  return { open, pushes: (open && pushes) || [], toggle, perform };
}
