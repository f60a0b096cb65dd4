import { useNavigation } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { toast } from '#/core/controls';

/** Drafts whose sending has failed, by account and place, until they are sent or emptied. */
const failed = new Map<string, unknown>();

/** A draft that outlasts its screen once its sending has failed: the next opening of the place begins with it. */
export function useUnsent<Draft>(place: string, blank: Draft, hasContent: (draft: Draft) => boolean) {
  const key = `${useAuth().account ?? ''} ${place}`;
  const navigation = useNavigation();
  const [draft, setDraft] = useState(() => (failed.get(key) as Draft | undefined) ?? blank);
  const latest = useRef(draft);
  useEffect(() => {
    latest.current = draft;
    if (failed.has(key) && hasContent(draft)) failed.set(key, draft);
    else failed.delete(key);
  }, [key, draft, hasContent]);

  return {
    draft,
    setDraft,
    sent: () => failed.delete(key),
    /** The doctor may have left meanwhile, and is told wherever that is. */
    notSent(reason: string) {
      failed.set(key, latest.current);
      if (!navigation.isFocused()) toast(`${reason}（写好的内容已保留）`);
    },
  };
}
