import { useSyncExternalStore } from 'react';
import { Button, Column, Notice } from '#/core/controls';
import { workbench } from './workbench';

const TEXTS = {
  unread: '本机的工作台记录暂时读不出来，原有记录没有改动。现在做的修改存不下来，请先点「重试」。',
  unsaved: '最近的修改没能保存到本机，退出应用会丢失。请检查存储空间后重试。',
};

/** Warns the doctor if the phone couldn't read the stored patient records or couldn't save the last changes. */
export function StorageNotice() {
  const problem = useSyncExternalStore(workbench.problem.subscribe, workbench.problem.get);
  if (!problem) return null;
  return (
    <Column>
      <Notice tone="danger">{TEXTS[problem]}</Notice>
      <Button small kind="ghost" label="重试" onPress={workbench.flush} />
    </Column>
  );
}
