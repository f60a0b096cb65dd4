/*
 * Lays out the tab around two pieces of state: the search text and the selected agent. While a
 * search is active, its results replace everything between the search bar and the disclaimer.
 * Otherwise the selected agent decides which profile is loaded, whose knowledge card is shown,
 * which agent gets the question and which disclaimer closes the page. The question's text is kept
 * here and not in `AskCard`, so it survives when a search removes that card from the screen.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { KnowledgeCard } from '#/agents/screens/knowledge/KnowledgeCard';
import { askWithoutPatient, openAgent } from '#/core/agents/openAgent';
import { useAgentProfile } from '#/core/agents/profile/useAgentProfile';
import { AGENT_GROUPS, searchAgents } from '#/core/agents/registry/groups';
import { AGENTS, ALL_AGENTS } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { useSpecialty } from '#/core/agents/specialty/useSpecialty';
import {
  Actions,
  Button,
  Card,
  Column,
  Empty,
  Line,
  Page,
  Screen,
  SearchBar,
  Section,
  TextLink,
  Txt,
} from '#/core/controls';
import { openOrbisca } from '#/core/navigation/homeMode';
import { useLoad } from '#/core/state/useLoad';
import { useTheme } from '#/core/theme/theme';
import { DailyKnowledgeCard } from '#/square/daily/DailyKnowledgeCard';
import { AgentCard } from './AgentCard';
import { AgentsHeader } from './AgentsHeader';
import { AskCard } from './AskCard';
import { FeedbackSheet } from './FeedbackSheet';
import { knowledgeOverview } from './knowledgeOverview';
import { RoleTile } from './RoleTile';

/**
 * Appended to the disclaimer of the selected agent, except for `imaging`, which shows its own text
 * alone.
 */
const UNREVIEWED = '自动抓取内容标注「未审核」，由 AI 生成摘要，请以原文为准。';

/** The Agents tab: all agents, and a box in which the doctor can ask one of them a first question. */
export function Agents() {
  const specialty = useSpecialty();
  // Undefined until a specialty is chosen. Then there is no large card, and no tile is marked as
  // the doctor's own.
  const ownAgent = specialty.chosen ? specialty.agent : undefined;
  // An own agent that isn't live is put in front of `AGENTS`, so that the doctor can select it in
  // the ask box too.
  const askableAgents = ownAgent && !ownAgent.live ? [ownAgent, ...AGENTS] : AGENTS;
  // The own agent is only the initial selection. If the specialty changes while this tab stays
  // mounted, the selected id stays as it is.
  const [selectedId, setSelectedId] = useState(ownAgent?.id);
  // The id may be undefined or no longer in the list, for instance after a change of specialty.
  // Then the first of `AGENTS` is used, so that list must not be empty.
  const agent = askableAgents.find(({ id }) => id === selectedId) ?? AGENTS[0]!;
  const { profile, loaded } = useAgentProfile(agent);
  const [query, setQuery] = useState('');
  const [question, setQuestion] = useState('');
  const [isWishOpen, setIsWishOpen] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);
  // A falsy result means that no search is active. An empty array is a search without a match, and
  // it shows the `Empty` hint with the button for a wish.
  const foundAgents = searchAgents(query);

  // `learned` is left out, because it changes with every answer: this tab would send 16 requests each time.
  const loadKey = JSON.stringify([agent.id, { ...profile, learned: null }]);
  // The key stays null until the profile is loaded. After that, it differs for each agent and for
  // each change of the profile other than `learned`.
  const { latest, reload } = useLoad(loaded ? loadKey : null, signal => knowledgeOverview(agent, profile, signal));
  const overview = latest?.data;
  // The overview may still be the one of the agent selected before. Its card must not appear under
  // the new agent's name, so the ids are compared. The totals need no such check, because they
  // cover all `AGENTS`.
  const card = overview?.agentId === agent.id ? overview.card : null;

  // The pull-down spinner follows its own flag, so loads that start because another agent was
  // selected don't show it.
  async function refresh() {
    setIsRefreshing(true);
    await reload();
    setIsRefreshing(false);
  }

  return (
    <Screen>
      <Page refreshing={isRefreshing} onRefresh={refresh}>
        <AgentsHeader />
        <SearchBar
          value={query}
          onChangeText={setQuery}
          placeholder={`搜智能体：科室、亚专业，共 ${ALL_AGENTS.length} 个`}
        />
        {foundAgents ? (
          <>
            <AgentTiles heading={`找到 ${foundAgents.length} 个智能体`} agents={foundAgents} ownAgent={ownAgent} />
            {foundAgents.length === 0 ? (
              <Empty
                icon="search-outline"
                title={`没有匹配「${query.trim()}」的智能体`}
                sub="换个说法试试，比如科室名、亚专业或疾病方向。"
                action="我想要这个科室的智能体"
                onAction={() => setIsWishOpen(true)}
              />
            ) : null}
          </>
        ) : (
          <>
            {ownAgent ? <AgentCard agent={ownAgent} /> : null}
            <Line>
              <Stat label="智能体" value={ALL_AGENTS.length} unit="个专业" />
              <Stat label="知识库" value={overview?.total} unit="条" />
              <Stat label="近 7 天新增" value={overview?.last7} unit="条" />
            </Line>
            <AskCard
              agent={agent}
              profile={profile}
              agents={askableAgents}
              onSelect={setSelectedId}
              text={question}
              onText={setQuestion}
            />
            <DailyKnowledgeCard />
            {card ? (
              <KnowledgeCard
                isOutsideAgentScreen
                agent={agent}
                card={card}
                onExpand={() => askWithoutPatient(agent.id, agent.copy.cardAsk(card.title))}
              >
                <TextLink label="今日简报" onPress={() => openAgent(agent.id, { tab: 'brief' })} />
              </KnowledgeCard>
            ) : null}
            <Section title="全部智能体">
              {AGENT_GROUPS.map(({ group, list }) => (
                <AgentTiles key={group} heading={group} agents={list} ownAgent={ownAgent} />
              ))}
            </Section>
            <Button kind="soft" label="Orbisca · 业界与科研日更 →" onPress={openOrbisca} />
            <WishCard onPress={() => setIsWishOpen(true)} />
          </>
        )}
        <Txt kind="caption" center>
          {agent.copy.disclaimer + (agent.id === 'imaging' ? '' : UNREVIEWED)}
        </Txt>
      </Page>
      <FeedbackSheet visible={isWishOpen} onClose={() => setIsWishOpen(false)} />
    </Screen>
  );
}

/**
 * A missing value shows a dash, but a real 0 shows as 0, because `??` replaces only null and
 * undefined.
 */
function Stat({ label, value, unit }: { label: string; value?: number; unit: string }) {
  return (
    <Card gap={0} style={styles.stat}>
      <Txt kind="caption">{label}</Txt>
      <Txt size={22} weight="800" color="primaryInk" maxScale={1.4}>
        {value ?? '—'}
        <Txt kind="caption">{` ${unit}`}</Txt>
      </Txt>
    </Card>
  );
}

type AgentTilesProps = { heading: string; agents: readonly AgentDef[]; ownAgent?: AgentDef | null };

/**
 * The own agent is recognised by object identity and not by id, so `agents` must hold the same
 * `AgentDef` objects as the registry, not copies.
 */
function AgentTiles({ heading, agents, ownAgent }: AgentTilesProps) {
  return (
    <Column>
      <Txt kind="caption">{heading}</Txt>
      <Actions>
        {agents.map(agent => (
          <RoleTile key={agent.id} agent={agent} isOwn={agent === ownAgent} />
        ))}
      </Actions>
    </Column>
  );
}

/**
 * The border colour depends on the theme, so it is set here and not in the static styles.
 */
function WishCard({ onPress }: { onPress: () => void }) {
  return (
    <Card style={[styles.wish, { borderColor: useTheme().faint }]}>
      <Txt kind="detail">想要更细的亚专业智能体？</Txt>
      <Button small kind="soft" label="我想要我科室的智能体" onPress={onPress} />
    </Card>
  );
}

const styles = StyleSheet.create({
  stat: { flex: 1, padding: 10 },
  wish: { alignItems: 'center', borderWidth: 1, borderStyle: 'dashed' },
});
