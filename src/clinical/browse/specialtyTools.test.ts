import { expect, test } from 'vitest';
import { SUBSPECIALTIES } from '#/core/agents/registry/emergencyTaxonomy';
import { ALL_AGENTS, getAgent } from '#/core/agents/registry/registry';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { COMMON_TOOLS_FALLBACK, mySpecialtyTools, SUB_TERMS, subTools } from './specialtyTools';

const cardio = getAgent('cardio')!;

test('every sub-specialty but those of emergency and research has its terms', () => {
  for (const agent of ALL_AGENTS) {
    const rows = [...(SUB_TERMS.get(agent.id)?.keys() ?? [])];
    const subs = ['emergency', 'research'].includes(agent.id) ? [] : agent.tax.subs.map(sub => sub.key);
    expect(rows.sort(), agent.id).toEqual(subs.sort());
  }
  expect(SUB_TERMS.size).toBe(36);
});

test('the tools named outright are in the catalogue', () => {
  const named = [...SUBSPECIALTIES.flatMap(sub => sub.tools), ...(COMMON_TOOLS_FALLBACK.get('imaging') ?? [])];
  expect(named.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
});

test('lists are short, without repeated short names, and worked out once', () => {
  for (const agent of ALL_AGENTS)
    for (const { key } of agent.tax.subs) {
      const tools = subTools(agent, key);
      const pinned = SUBSPECIALTIES.find(sub => agent.id === 'emergency' && sub.key === key)?.tools.length ?? 0;
      expect(tools.length).toBeLessThanOrEqual(Math.max(10, pinned));
      expect(new Set(tools.map(tool => tool.short.toLowerCase())).size).toBe(tools.length);
    }
  expect(subTools(cardio, 'cad')).toBe(subTools(cardio, 'cad'));
});

test('pinned emergency tools come first, in their order', () => {
  const sub = SUBSPECIALTIES.find(({ key }) => key === 'medical')!;
  const known = sub.tools.filter(key => toolMeta(key));
  expect(
    subTools(getAgent('emergency')!, 'medical')
      .slice(0, known.length)
      .map(tool => tool.key),
  ).toEqual(known);
});

test('sub-specialties left over from another specialty are ignored', () => {
  expect(mySpecialtyTools('nobody', [])).toBeNull();
  const mine = mySpecialtyTools('cardio', ['hf', 'gi', 'cad'])!;
  expect(mine.mine.map(({ key }) => key)).toEqual(['hf', 'cad']);
  expect(mine.others.map(({ key }) => key)).not.toContain('cad');
});
