/*
 * Shows the agents tab in one of three states, chosen by what searchAgents returns for the typed
 * text. Without a search it lists the daily card and every group; otherwise it shows the matches
 * or an empty notice. Both kinds of list use AgentList, which marks the doctor's own specialty.
 */
import { useState } from 'react';
import { DailyKnowledgeCard } from '#/agents/daily/DailyKnowledgeCard';
import { AGENT_GROUPS, searchAgents } from '#/agents/registry/groups';
import { ALL_AGENTS } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { useSpecialty } from '#/agents/specialty/useSpecialty';
import { Actions, Column, Empty, Page, PageTitle, Screen, SearchBar, Txt } from '#/core/controls';
import { AgentTile } from './AgentTile';

/** The day's knowledge point and every agent by specialty group, with a search over them. */
export function AgentsTab() {
  const [query, setQuery] = useState('');
  // null means that no search is under way, while an empty array means that nothing matched. Test
  // for null before reading `length`.
  const found = searchAgents(query);

  return (
    <Screen>
      <Page>
        <PageTitle title="懂你科室的工作助手" />
        <SearchBar
          value={query}
          onChangeText={setQuery}
          placeholder={`搜智能体：科室、亚专业，共 ${ALL_AGENTS.length} 个`}
        />
        {found === null ? (
          <>
            <DailyKnowledgeCard />
            {AGENT_GROUPS.map(({ group, list }) => (
              <AgentList key={group} heading={group} agents={list} />
            ))}
          </>
        ) : found.length > 0 ? (
          <AgentList heading={`找到 ${found.length} 个智能体`} agents={found} />
        ) : (
          <Empty
            icon="search-outline"
            title={`没有匹配「${query.trim()}」的智能体`}
            sub="换个说法试试，比如科室名、亚专业或疾病方向。"
          />
        )}
      </Page>
    </Screen>
  );
}

/**
 * `chosen` is checked as well as `own`, so no tile is marked before a specialty is chosen. The
 * comparison is by object identity, so a copied agent wouldn't match.
 */
function AgentList({ heading, agents }: { heading: string; agents: readonly AgentDef[] }) {
  const { chosen, agent: own } = useSpecialty();
  return (
    <Column>
      <Txt kind="caption">{heading}</Txt>
      <Actions>
        {agents.map(agent => (
          <AgentTile key={agent.id} agent={agent} mine={chosen && agent === own} />
        ))}
      </Actions>
    </Column>
  );
}
