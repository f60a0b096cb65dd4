import { dialog } from '#/platform/dialog';

/** Asks what may be answered either way; going back answers nothing. */
export function askYesNo(question: string): Promise<boolean> {
  return new Promise(answer =>
    dialog.alert(question, '', [
      { text: '不是', onPress: () => answer(false) },
      { text: '是', onPress: () => answer(true) },
    ]),
  );
}

/** Asks before something that is hard to undo; `action` is the label of the button that says yes. */
export function confirm(title: string, message = '', action = '确定'): Promise<boolean> {
  return new Promise(answer =>
    dialog.alert(title, message, [
      { text: '取消', style: 'cancel', onPress: () => answer(false) },
      { text: action, style: 'destructive', onPress: () => answer(true) },
    ]),
  );
}
