/*
 * Lets the doctor search the specialties and pick one to follow. The typed query runs through
 * `searchAgents`: a null result shows every group, a list shows the matches, and an empty list
 * shows a notice. Choosing a row changes no preference here; it closes the sheet and hands over to
 * the agent's preferences page.
 */
import { useDeferredValue, useState } from 'react';
import { openAgent } from '#/core/agents/openAgent';
import { AGENT_GROUPS, searchAgents } from '#/core/agents/registry/groups';
import type { AgentDef } from '#/core/agents/registry/types';
import { Column, Row, RowCard, SearchBar, Sheet, Txt } from '#/core/controls';
import { isSet, type Profiles } from './directions';

/** Opens an agent's preferences, where the doctor follows a specialty by choosing its subspecialties. */
export const openPreferences = (id: string) => openAgent(id, { tab: 'prefs' });

type FollowSheetProps = { visible: boolean; mainAgentId?: string; profiles: Profiles; onClose: () => void };

export function FollowSheet({ visible, mainAgentId, profiles, onClose }: FollowSheetProps) {
  const [query, setQuery] = useState('');
  // The search uses the deferred query, so typing stays responsive and the results may lag a
  // keystroke behind the field.
  const found = searchAgents(useDeferredValue(query));

  function followLabel(id: string) {
    // The main specialty is tested first, so it keeps its gold label even if its profile also has
    // subspecialties set.
    if (id === mainAgentId) return ['我的专业', 'gold'] as const;
    return isSet(profiles[id]) ? (['已关注 ›', 'primary'] as const) : (['关注 ›', 'sub'] as const);
  }

  // `MinePanel` keeps this component mounted while the sheet is hidden, so the query would survive
  // until the next opening if it weren't cleared here.
  function choose(id: string) {
    onClose();
    setQuery('');
    openPreferences(id);
  }

  // Shared by the grouped list and the search results, so both show the same labels and react to a
  // tap in the same way.
  const rows = (agents: readonly AgentDef[]) => (
    <RowCard>
      {agents.map(({ id, name, icon }) => {
        const [label, color] = followLabel(id);
        return (
          <Row
            key={id}
            icon={icon}
            title={name}
            right={
              <Txt kind="label" color={color}>
                {label}
              </Txt>
            }
            onPress={() => choose(id)}
          />
        );
      })}
    </RowCard>
  );

  return (
    <Sheet
      visible={visible}
      title="关注专业"
      onClose={onClose}
      top={<SearchBar value={query} onChangeText={setQuery} placeholder="搜索专业或亚专业，如 皮肤、心衰" />}
    >
      {found === null ? (
        AGENT_GROUPS.map(({ group, list }) => (
          <Column key={group} gap={6}>
            <Txt kind="label">{group}</Txt>
            {rows(list)}
          </Column>
        ))
      ) : found.length > 0 ? (
        rows(found)
      ) : (
        <Txt kind="detail" center>
          没有匹配的专业
        </Txt>
      )}
    </Sheet>
  );
}
