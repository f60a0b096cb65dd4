import { dialog } from '#/platform/dialog';

/** Asks before something that is hard to undo; `action` is the label of the button that says yes. */
export function confirm(title: string, message = '', action = '确定'): Promise<boolean> {
  return new Promise(answer =>
    dialog.alert(title, message, [
      { text: '取消', style: 'cancel', onPress: () => answer(false) },
      { text: action, style: 'destructive', onPress: () => answer(true) },
    ]),
  );
}
