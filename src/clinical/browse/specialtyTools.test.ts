/*
 * Checks the search terms, the fixed tool lists and the functions that build a doctor's tool
 * selection. The tests run on the app's real agents and catalogue, so a change to that data can
 * make them fail without any change to the functions.
 */
import { expect, test } from 'vitest';
import { SUBSPECIALTIES } from '#/core/agents/registry/emergencyTaxonomy';
import { ALL_AGENTS, getAgent } from '#/core/agents/registry/registry';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { COMMON_TOOLS_FALLBACK, mySpecialtyTools, SUB_TERMS, subTools } from './specialtyTools';

const cardio = getAgent('cardio')!;

test('every clinical subspecialty has search terms that find its calculators', () => {
  for (const agent of ALL_AGENTS) {
    const subsWithTerms = [...(SUB_TERMS.get(agent.id)?.keys() ?? [])];
    // These two agents are expected to have no terms. For a subspecialty without terms, the
    // ranking searches for its label instead.
    const subs = ['emergency', 'research'].includes(agent.id) ? [] : agent.tax.subs.map(sub => sub.key);
    expect(subsWithTerms.sort(), agent.id).toEqual(subs.sort());
  }
  // The loop visits known agents only. The fixed size also reveals an entry whose id belongs to no
  // agent.
  expect(SUB_TERMS.size).toBe(36);
});

test('every calculator in the list of a specialty exists in the app', () => {
  // Unknown keys are silently dropped when a list is built, so a mistyped key would otherwise go
  // unnoticed.
  const listedKeys = [...SUBSPECIALTIES.flatMap(sub => sub.tools), ...(COMMON_TOOLS_FALLBACK.get('imaging') ?? [])];
  expect(listedKeys.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
});

test('the list of calculators for a subspecialty is short and shows no name twice', () => {
  for (const agent of ALL_AGENTS)
    for (const { key } of agent.tax.subs) {
      const tools = subTools(agent, key);
      const pinned = SUBSPECIALTIES.find(sub => agent.id === 'emergency' && sub.key === key)?.tools.length ?? 0;
      // The limit is 10 unless more tools are pinned: 13 pinned tools would allow 13.
      expect(tools.length).toBeLessThanOrEqual(Math.max(10, pinned));
      expect(new Set(tools.map(tool => tool.short.toLowerCase())).size).toBe(tools.length);
    }
  // `toBe` checks that the second call returns the same cached array, not an equal copy.
  expect(subTools(cardio, 'cad')).toBe(subTools(cardio, 'cad'));
});

test("for an emergency subspecialty, the calculators that the app's developers chose come first in the list", () => {
  const sub = SUBSPECIALTIES.find(({ key }) => key === 'medical')!;
  const fixedKeys = sub.tools.filter(key => toolMeta(key));
  expect(
    subTools(getAgent('emergency')!, 'medical')
      .slice(0, fixedKeys.length)
      .map(tool => tool.key),
  ).toEqual(fixedKeys);
});

test('after a doctor changes the specialty, the subspecialties of the old specialty are ignored', () => {
  expect(mySpecialtyTools('nobody', [])).toBeNull();
  // `gi` is not a subspecialty of this agent and drops out, while the other two keep the order in
  // which they were chosen.
  const mine = mySpecialtyTools('cardio', ['hf', 'gi', 'cad'])!;
  expect(mine.mine.map(({ key }) => key)).toEqual(['hf', 'cad']);
  expect(mine.others.map(({ key }) => key)).not.toContain('cad');
});
