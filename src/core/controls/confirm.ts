import { dialog } from '#/platform/dialog';

/** Asks a question with the answers "yes" and "no". Never resolves if the doctor goes back without an answer. */
export function askYesNo(question: string): Promise<boolean> {
  return new Promise(answer =>
    dialog.alert(question, '', [
      { text: '不是', onPress: () => answer(false) },
      { text: '是', onPress: () => answer(true) },
    ]),
  );
}

/** Asks before an action that is hard to undo. `action` is the label of the button that confirms it. */
export function confirm(title: string, message = '', action = '确定'): Promise<boolean> {
  return new Promise(answer =>
    dialog.alert(title, message, [
      { text: '取消', style: 'cancel', onPress: () => answer(false) },
      { text: action, style: 'destructive', onPress: () => answer(true) },
    ]),
  );
}
