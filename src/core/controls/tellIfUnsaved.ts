import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { toast } from './Toast';

/** Shows a message if a change could not be stored. The change is on the screen, but the next start would lose it. */
export async function tellIfUnsaved(stored: Promise<boolean>): Promise<void> {
  if (!(await stored)) toast(NOT_SAVED_TEXT);
}
