import { useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { toast } from '#/core/controls';
import { failureText } from '#/core/state/failureText';

/** Drafts that could not be sent, by account and place in the app. A draft stays until it is sent or emptied. */
const failedDrafts = new Map<string, unknown>();

/** A draft that the doctor writes and sends. If sending fails, the reopened form (`place`) shows the draft again. */
export function useFailedDraft<Draft>(place: string, blank: Draft, hasContent: (draft: Draft) => boolean) {
  const key = `${useAuth().account ?? ''} ${place}`;
  const navigation = useNavigation();
  const [draft, setDraft] = useState(() => (failedDrafts.get(key) as Draft | undefined) ?? blank);
  const latestDraft = useRef(draft);
  /** The draft that this screen has kept in `failedDrafts`. Another screen may have replaced it there since. */
  const storedDraft = useRef(failedDrafts.get(key));

  useEffect(() => {
    latestDraft.current = draft;
    const isOwnDraftStored = storedDraft.current !== undefined && failedDrafts.get(key) === storedDraft.current;
    if (!isOwnDraftStored) return;
    storedDraft.current = hasContent(draft) ? draft : undefined;
    if (storedDraft.current === undefined) failedDrafts.delete(key);
    else failedDrafts.set(key, draft);
  }, [key, draft, hasContent]);

  /** Removes the stored draft during the request, so that the doctor can't send it again from a second screen. */
  async function send<T>(request: () => Promise<T>, fallback: string): Promise<T> {
    if (failedDrafts.get(key) === storedDraft.current) failedDrafts.delete(key);
    storedDraft.current = undefined;
    try {
      return await request();
    } catch (error) {
      storedDraft.current = latestDraft.current;
      failedDrafts.set(key, latestDraft.current);
      // Shows a toast if the doctor has left the screen, because the screen's own error message isn't visible then.
      if (!navigation.isFocused()) toast(`${failureText(error, fallback)}（写好的内容已保留）`);
      throw error;
    }
  }

  return { draft, setDraft, send };
}
