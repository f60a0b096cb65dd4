import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { toast } from './Toast';

/** A change shows at once, stored or not: without a word, one that was not would be gone at the next start. */
export async function tellIfUnsaved(stored: Promise<boolean>): Promise<void> {
  if (!(await stored)) toast(NOT_SAVED_TEXT);
}
