import { useEffect, useState } from 'react';
import { agentApi } from '#/core/agents/client/agentApi';
import type { KbItem } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { type Paged, usePaged } from '#/core/state/usePaged';

const TYPING_PAUSE_MS = 300;

type Query = { q: string; sub: string; kind: string; sort: string };

/** The pages that a query finds. Typing asks once, and what is shown stays until the reply has come. */
export function useLibrary(agent: AgentDef, { q, sub, kind, sort }: Query): Paged<KbItem> {
  const [asked, setAsked] = useState({ q, sub, kind, sort });
  useEffect(() => {
    const timer = setTimeout(() => setAsked({ q, sub, kind, sort }), q ? TYPING_PAUSE_MS : 0);
    return () => clearTimeout(timer);
  }, [q, sub, kind, sort]);

  const paged = usePaged<KbItem>(JSON.stringify(asked), {
    load: ({ page }) => agentApi(agent).search({ ...asked, page }),
    keyOf: item => item.id,
  });
  const [last, setLast] = useState(paged);
  if (paged.busy !== 'first' && paged.items !== last.items) setLast(paged);
  return paged.busy === 'first' ? { ...paged, items: last.items, total: last.total } : paged;
}
