import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DailyKnowledgeCard } from '#/agents/daily/DailyKnowledgeCard';
import { AGENT_GROUPS, searchAgents } from '#/agents/registry/groups';
import { ALL_AGENTS } from '#/agents/registry/registry';
import type { AgentDef } from '#/agents/registry/types';
import { useSpecialty } from '#/agents/specialty/useSpecialty';
import { Empty, SearchBar, SectionHeader, StatusShade, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { AgentTile } from './AgentTile';

/** The day's knowledge point and every agent by specialty group, with a search over them. */
export function AgentsTab() {
  const [query, setQuery] = useState('');
  const { bg } = useTheme();
  const { top } = useSafeAreaInsets();
  const found = searchAgents(query);

  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <StatusShade />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingTop: top + 14 }]}
      >
        <SectionHeader title="懂你科室的工作助手" />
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
      </ScrollView>
    </View>
  );
}

function AgentList({ heading, agents }: { heading: string; agents: readonly AgentDef[] }) {
  const { muted } = useTheme();
  const { chosen, agent: own } = useSpecialty();
  return (
    <View style={styles.list}>
      <Txt size={12.5} color={muted}>
        {heading}
      </Txt>
      <View style={styles.tiles}>
        {agents.map(agent => (
          <AgentTile key={agent.id} agent={agent} mine={chosen && agent === own} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { gap: 14, paddingHorizontal: 16, paddingBottom: 24 },
  list: { gap: 8 },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
