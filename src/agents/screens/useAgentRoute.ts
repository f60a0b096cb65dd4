import { useNavigation } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import type { AskTopic } from '#/agents/ask/followUp/topic';
import type { About, Asking } from '#/agents/ask/useAsking';
import { hasTab } from '#/agents/registry/registry';
import type { AgentDef, AgentTabKey } from '#/agents/registry/types';
import { toast } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';

const MAX_ROUTE_QUESTION = 1000;

/** The open tab and what waits for the ask tab, a question or a topic: from the route, or from another tab. */
export function useAgentRoute(agent: AgentDef, { ticks, askAbout }: Asking) {
  const {
    tab: first,
    q = '',
    topic: title,
    kind,
    subs,
    alone,
  } = useRouteParams<'tab' | 'q' | 'alone' | 'topic' | 'kind' | 'subs'>();
  const navigation = useNavigation<{ setParams: (params: object) => void }>();
  const [tab, setTab] = useState<AgentTabKey>(hasTab(agent, first) && !q && !title ? first : 'ask');
  const [pending, setPending] = useState('');
  const [topic, setTopic] = useState<AskTopic | null>(null);

  function ask(question: string, about?: About) {
    // What the other tabs show is nobody's while a case stands alone.
    if (about ?? ticks.apart) askAbout(about ?? 'nobody');
    setPending(question.trim());
    setTab('ask');
  }

  /** An article's questions are about none of the doctor's patients. */
  function followUp(next: AskTopic) {
    askAbout('alone');
    setTopic(next);
    setTab('ask');
  }

  const takeQuestion = useEffectEvent((question: string) => ask(question, alone ? 'alone' : undefined));
  useEffect(() => {
    if (q) takeQuestion(q.slice(0, MAX_ROUTE_QUESTION));
    if (q.length > MAX_ROUTE_QUESTION) toast(`问题过长，只发送了前 ${MAX_ROUTE_QUESTION} 个字`);
  }, [q]);

  const takeTopic = useEffectEvent(followUp);
  useEffect(() => {
    if (title) takeTopic({ title, kind, subs: subs ? subs.split(',') : [] });
  }, [title, kind, subs]);

  function onPendingSent() {
    setPending('');
    // Left in the route, the question would be asked again whenever the screen is restored.
    if (q) navigation.setParams({ q: undefined, alone: undefined });
  }

  return { tab, setTab, pending, ask, onPendingSent, topic, followUp, onTopicDone: () => setTopic(null) };
}
