/*
 * Checks the grouping and the ranked search against the real agents, so adding, moving or renaming
 * an agent can change the expected values.
 */
import { describe, expect, it } from 'vitest';
import { AGENT_GROUPS, searchAgents } from './groups';

const found = (query: string) => searchAgents(query)?.map(agent => agent.id);

describe('agent groups', () => {
  // Each string holds a group's name and then its agent ids, so this fixes the order of the groups
  // as well as the order inside them.
  it('every agent is listed in the group of its specialty', () => {
    expect(AGENT_GROUPS.map(({ group, list }) => `${group} ${list.map(agent => agent.id).join(' ')}`)).toEqual([
      '内科 cardio resp endo gi nephro heme onc rheum infect geri',
      '外科 gensurg ortho neurosurg cts uro vascsurg plastic',
      '急危重症与麻醉 emergency anesth',
      '妇产与儿科 obgyn peds',
      '神经与精神 neuro psych',
      '五官与皮肤 ophth ent dental derm',
      '医技与支持 imaging pathology labmed nucmed radonc rehab pharm',
      '全科与公卫 family pubhealth tcm',
      '医学研究 research',
    ]);
  });
});

describe('agent search', () => {
  it('a search for agents shows all of them if only spaces are typed', () => {
    expect(searchAgents(' \u3000 ')).toBeNull();
    expect(searchAgents('没有这样的科室')).toEqual([]);
  });

  it('the agent search lists matching names before matching departments', () => {
    const order = found('内科')!;
    expect(order[0]).toBe('cardio');
    // `resp` stands earlier in the registry and has the bonus for live agents, so `gi` comes first
    // only through its higher match weight.
    expect(order.indexOf('gi')).toBeLessThan(order.indexOf('resp'));
    expect(order).toContain('rheum');
  });

  it('the agent search finds only agents that match every typed word', () => {
    expect(found('儿科 哮喘')!.length).toBeLessThan(found('哮喘')!.length);
    expect(found('pet')).toEqual(found('PET'));
    expect(found('pet')).toContain('nucmed');
  });
});
