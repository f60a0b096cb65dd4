import { useEffect, useEffectEvent, useSyncExternalStore } from 'react';
import { completeShortenedItems } from '#/agents/ask/copies/knowledgeSubmissions';
import { canSubmitQa } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { useAuth } from '#/core/auth/AuthProvider';
import { restartHold } from '#/platform/restartHold';
import { conversationWith } from './conversation';

/** Keeps the conversation with an agent open. While an answer grows, the calling component is not drawn again. */
export function useConversation(agent: AgentDef) {
  const conversation = conversationWith(agent);
  const { subscribe, get, open, mark: noteInTurn } = conversation;
  const loaded = useSyncExternalStore(subscribe, () => get().loaded);
  const running = useSyncExternalStore(subscribe, () => get().running);
  const count = useSyncExternalStore(subscribe, () => get().turns.length);
  const mayEditKnowledge = Boolean(useAuth().doctor) && canSubmitQa(agent);
  const completeAnswersInKnowledgeBase = useEffectEvent(() => completeShortenedItems(agent, get().turns, noteInTurn));

  useEffect(open, [open]);
  // An update must not restart the app while an answer is being written.
  useEffect(() => (running ? restartHold.begin() : undefined), [running]);
  useEffect(() => {
    if (loaded && mayEditKnowledge) void completeAnswersInKnowledgeBase();
  }, [loaded, mayEditKnowledge]);

  return { conversation, loaded, running, count };
}
