import { useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { toast } from '#/core/controls';
import { failureText } from '#/core/state/failureText';

/** Drafts whose sending has failed, by account and place, until they are sent again or emptied. */
const failed = new Map<string, unknown>();

/** A draft that outlasts its screen once its sending has failed: the next opening of the place begins with it. */
export function useFailedDraft<Draft>(place: string, blank: Draft, hasContent: (draft: Draft) => boolean) {
  const key = `${useAuth().account ?? ''} ${place}`;
  const navigation = useNavigation();
  const [draft, setDraft] = useState(() => (failed.get(key) as Draft | undefined) ?? blank);
  const latest = useRef(draft);
  /** What this opening keeps. Another one's, which failed after this one had begun, is left alone. */
  const kept = useRef(failed.get(key));

  useEffect(() => {
    latest.current = draft;
    if (kept.current === undefined || failed.get(key) !== kept.current) return;
    kept.current = hasContent(draft) ? draft : undefined;
    if (kept.current === undefined) failed.delete(key);
    else failed.set(key, draft);
  }, [key, draft, hasContent]);

  /** On its way the draft isn't offered to another opening, which would send it twice. */
  async function send<T>(request: () => Promise<T>, fallback: string): Promise<T> {
    if (failed.get(key) === kept.current) failed.delete(key);
    kept.current = undefined;
    try {
      return await request();
    } catch (error) {
      kept.current = latest.current;
      failed.set(key, latest.current);
      // The doctor may have left meanwhile, and is told wherever that is.
      if (!navigation.isFocused()) toast(`${failureText(error, fallback)}（写好的内容已保留）`);
      throw error;
    }
  }

  return { draft, setDraft, send };
}
