/*
 * Turns a live query into a paged search. The query is copied to sentQuery after a delay, its JSON
 * is the key for usePaged, and the last finished list fills in while a first page loads.
 */
import { useEffect, useState } from 'react';
import { agentApi } from '#/core/agents/client/agentApi';
import type { KbItem } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { type Paged, usePaged } from '#/core/state/usePaged';

const TYPING_PAUSE_MS = 300;

type Query = { q: string; sub: string; kind: string; sort: string };

/** Loads the items that match a query, after a pause in the typing. The old items stay until the new ones have come. */
export function useLibrary(agent: AgentDef, { q, sub, kind, sort }: Query): Paged<KbItem> {
  const [sentQuery, setSentQuery] = useState({ q, sub, kind, sort });
  useEffect(() => {
    // Each change cancels the waiting timer, so keystrokes at 0, 100 and 200 ms lead to one update
    // at about 500 ms. With an empty text there is nothing to wait for.
    const timer = setTimeout(() => setSentQuery({ q, sub, kind, sort }), q ? TYPING_PAUSE_MS : 0);
    return () => clearTimeout(timer);
  }, [q, sub, kind, sort]);

  const paged = usePaged<KbItem>(JSON.stringify(sentQuery), {
    // Uses sentQuery and not the live values, so that further pages belong to the same query as
    // the first.
    load: ({ page }) => agentApi(agent).search({ ...sentQuery, page }),
    keyOf: item => item.id,
  });
  const isFirstPageLoading = paged.busy === 'first';
  const [lastShown, setLastShown] = useState(paged);
  // React allows setting state during rendering if the condition then turns false, as it does here
  // once both hold the same items array.
  if (!isFirstPageLoading && paged.items !== lastShown.items) setLastShown(paged);
  // Only the items and the total are held over. The busy state stays real, so callers can still
  // show that loading is going on.
  return isFirstPageLoading ? { ...paged, items: lastShown.items, total: lastShown.total } : paged;
}
