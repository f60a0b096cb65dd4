import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { PendingQuestion } from '#/agents/ask/AskTab';
import type { AskTopic } from '#/agents/ask/followUp/topic';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef, AgentTabKey } from '#/core/agents/registry/types';
import { toast } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';

/** Enough for the longest question: a follow-up case with 2000 characters of findings and 500 of diagnosis. */
const MAX_QUESTION_LENGTH = 2700;

/**
 * The route parameter `alone` says whom another screen's question is about. "case" means a new person. "called" means
 * the current patient if the question calls this patient by name, else a new person. Other values mean no patient.
 */
const SUBJECT_BY_ALONE: Readonly<Record<string, PendingQuestion['subject']>> = { case: 'newPerson', called: 'ifNamed' };

/** Returns the agent's open tab. If another screen or tab has passed on a question or a topic, returns that, too. */
export function useAgentRoute(agent: AgentDef) {
  const {
    tab: tabInRoute,
    q = '',
    topic: title,
    kind,
    subs,
    alone,
    pid,
  } = useRouteParams<'tab' | 'q' | 'alone' | 'pid' | 'topic' | 'kind' | 'subs'>();
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const [tab, setTab] = useState<AgentTabKey>(hasTab(agent, tabInRoute) && !q && !title ? tabInRoute : 'ask');
  const [pendingQuestion, setPendingQuestion] = useState<PendingQuestion | null>(null);
  const [topic, setTopic] = useState<AskTopic | null>(null);

  function ask(question: string, subject?: PendingQuestion['subject'], again?: PendingQuestion['again']) {
    setPendingQuestion({ question: question.trim(), subject, again });
    setTab('ask');
  }

  function followUp(next: AskTopic) {
    setTopic(next);
    setTab('ask');
  }

  const askFromRoute = useEffectEvent((question: string) =>
    alone ? ask(question, SUBJECT_BY_ALONE[alone] ?? 'nothing') : ask(question, undefined, { pid }),
  );
  useEffect(() => {
    if (q) askFromRoute(q.slice(0, MAX_QUESTION_LENGTH));
    if (q.length > MAX_QUESTION_LENGTH) toast(`问题过长，只发送了前 ${MAX_QUESTION_LENGTH} 个字`);
  }, [q]);

  const followUpFromRoute = useEffectEvent(followUp);
  useEffect(() => {
    if (title) followUpFromRoute({ title, kind, subs: subs ? subs.split(',') : [] });
  }, [title, kind, subs]);

  function onPendingSent() {
    setPendingQuestion(null);
    // If the question stayed in the route, it would be asked again each time the screen is restored.
    if (q) navigation.setParams({ q: undefined, alone: undefined, pid: undefined });
  }

  return { tab, setTab, pendingQuestion, ask, onPendingSent, topic, followUp, onTopicDone: () => setTopic(null) };
}
