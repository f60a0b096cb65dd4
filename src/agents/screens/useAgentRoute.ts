import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { PendingQuestion } from '#/agents/ask/AskTab';
import type { AskTopic } from '#/agents/ask/followUp/topic';
import { hasTab } from '#/core/agents/registry/registry';
import type { AgentDef, AgentTabKey } from '#/core/agents/registry/types';
import { toast } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';

/** A follow-up case fills it: 2000 characters of findings and 500 of diagnosis stand before what is asked. */
const MAX_ROUTE_QUESTION = 2700;

/** About whom a question from elsewhere is; most are about no patient. */
const ALONE: Readonly<Record<string, PendingQuestion['subject']>> = { case: 'newPerson', called: 'ifNamed' };

/** The open tab and what waits for the ask tab, a question or a topic: from the route, or from another tab. */
export function useAgentRoute(agent: AgentDef) {
  const {
    tab: first,
    q = '',
    topic: title,
    kind,
    subs,
    alone,
    pid,
  } = useRouteParams<'tab' | 'q' | 'alone' | 'pid' | 'topic' | 'kind' | 'subs'>();
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const [tab, setTab] = useState<AgentTabKey>(hasTab(agent, first) && !q && !title ? first : 'ask');
  const [pending, setPending] = useState<PendingQuestion | null>(null);
  const [topic, setTopic] = useState<AskTopic | null>(null);

  function ask(question: string, take?: PendingQuestion['subject'], again?: PendingQuestion['again']) {
    setPending({ question: question.trim(), subject: take, again });
    setTab('ask');
  }

  function followUp(next: AskTopic) {
    setTopic(next);
    setTab('ask');
  }

  const takeQuestion = useEffectEvent((question: string) =>
    alone ? ask(question, ALONE[alone] ?? 'nothing') : ask(question, undefined, { pid }),
  );
  useEffect(() => {
    if (q) takeQuestion(q.slice(0, MAX_ROUTE_QUESTION));
    if (q.length > MAX_ROUTE_QUESTION) toast(`问题过长，只发送了前 ${MAX_ROUTE_QUESTION} 个字`);
  }, [q]);

  const takeTopic = useEffectEvent(followUp);
  useEffect(() => {
    if (title) takeTopic({ title, kind, subs: subs ? subs.split(',') : [] });
  }, [title, kind, subs]);

  function onPendingSent() {
    setPending(null);
    // Left in the route, the question would be asked again whenever the screen is restored.
    if (q) navigation.setParams({ q: undefined, alone: undefined, pid: undefined });
  }

  return { tab, setTab, pending, ask, onPendingSent, topic, followUp, onTopicDone: () => setTopic(null) };
}
