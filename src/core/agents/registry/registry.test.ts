/*
 * Checks the agent data and the lookup functions of the registry together, mostly rules that types
 * cannot express: unique keys, matching orders, exact counts and links between separate lists.
 * Many expected values are fixed numbers, so a deliberate change to the data needs a change here
 * too. Several checks put the agent's id into the compared value, so that a failure shows which
 * agent is wrong.
 */
import { expect, test } from 'vitest';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { SUBSPECIALTIES } from './emergencyTaxonomy';
import { IMAGING } from './imagingAgent';
import {
  AGENTS,
  ALL_AGENTS,
  canSubmit,
  canSubmitQa,
  getAgent,
  itemWebPath,
  kindLabel,
  roleTerms,
  subsForDept,
} from './registry';
import { ROLE_SPECS } from './roleSpecs';
import { pathsOf, SPEC_PATHS } from './specialtyPaths';
import { SPECIALTIES, SPECIALTY_PARAM } from './specialtySpecs';
import type { AgentDef } from './types';

const keysOf = (list: readonly { key: string }[]) => list.map(({ key }) => key);
/**
 * Returns the second and later copies of an item: a, b, a gives a. An empty result means that
 * there are no duplicates.
 */
const repeated = (list: readonly string[]) => list.filter((item, at) => list.indexOf(item) !== at);
const agent = (id: string): AgentDef => getAgent(id)!;

test('every agent is listed once and has the address of its service', () => {
  // Agents with their own service come first, then those that another agent answers for. This
  // order matters elsewhere, because `kindLabel` takes the first agent that knows a kind.
  expect(ALL_AGENTS.map(({ id }) => id).join(' ')).toBe(
    'imaging emergency cardio resp endo obgyn peds neuro ' +
      'gi nephro heme onc rheum infect geri gensurg ortho neurosurg cts uro vascsurg plastic anesth psych ' +
      'ophth ent dental derm pathology labmed nucmed radonc rehab pharm family pubhealth tcm research',
  );
  for (const { id, live, role, api, webPath } of ALL_AGENTS) {
    // An agent without a role is its own host, so one comparison covers both sorts of agent. An
    // unknown host would give undefined addresses and fail unless the agent's own were undefined
    // too.
    const host = AGENTS.find(candidate => candidate.id === (role?.host ?? id));
    expect({ id, live, api, webPath }).toEqual({ id, live: !role, api: host?.api, webPath: host?.webPath });
  }
  expect(ALL_AGENTS.every(canSubmit) && ALL_AGENTS.every(canSubmitQa)).toBe(true);
});

test('every subspecialty of an agent has its example questions', () => {
  for (const { id, tabs, tax, questions, fallbackQuestions, defaults } of ALL_AGENTS) {
    const lists = [tabs, tax.depts, tax.subs, tax.titles, tax.answerStyles, tax.guidelinePrefs, tax.caps ?? []];
    expect([id, ...lists.flatMap(list => repeated(keysOf(list)))]).toEqual([id]);
    // Compares the order too, so a subspecialty with missing, extra or misplaced questions fails.
    expect([...questions.keys()]).toEqual(keysOf(tax.subs));
    const texts = [...questions.values()].flat();
    expect([id, ...repeated(texts), ...texts.filter(text => !text)]).toEqual([id]);
    expect(fallbackQuestions).toHaveLength(4);
    expect(fallbackQuestions).not.toContain('');
    expect(keysOf(tax.titles)).toContain(defaults.title);
  }
  expect(ROLE_SPECS.flatMap(({ subs }) => subs)).toHaveLength(222);
  expect(ROLE_SPECS.filter(({ placeholder }) => !/^例如：.+？$/.test(placeholder))).toEqual([]);
});

test('specialty agents have two example questions for each subspecialty and three example patients', () => {
  for (const { id, questions, cases, feats, vitals, extraVitals } of SPECIALTIES) {
    // The set reduces the list lengths to their different values, so `{2}` means that each
    // subspecialty has exactly two questions. A single list of three would give `{2, 3}`.
    const perSub = Object.values(questions).map(list => list.length);
    expect({ id, perSub: new Set(perSub), cases: cases.length, feats: feats.length }).toEqual({
      id,
      perSub: new Set([2]),
      cases: 3,
      feats: 4,
    });
    for (const { key, label, unit } of extraVitals) {
      // An extra value must not repeat one of the usual `vitals`, and its label and unit must
      // agree with the shared table, so that one key means the same for all specialties.
      expect(vitals).not.toContain(key);
      expect(SPECIALTY_PARAM.get(key)).toEqual({ label, unit });
    }
  }
});

test("every step of the agents' decision trees has a name, a rule and some advice", () => {
  const trees = SPEC_PATHS.flatMap(paths => paths.trees);
  const layers = trees.flatMap(tree => tree.layers);
  // The counts are trees, steps, and trees with an imaging question; an empty `imaging` is allowed
  // and not counted.
  expect([trees.length, layers.length, trees.filter(tree => tree.imaging).length]).toEqual([15, 46, 9]);
  // Tree keys must be unique across all specialties, not just within one. Step names need to be
  // unique only within their tree.
  expect(repeated(keysOf(trees))).toEqual([]);
  expect(trees.flatMap(tree => repeated(tree.layers.map(layer => layer.name)))).toEqual([]);
  expect(layers.filter(({ name, rule, advice }) => !name || !rule || !advice)).toEqual([]);
  expect(SPEC_PATHS.map(({ id }) => id)).toEqual(SPECIALTIES.map(({ id }) => id));
});

test('every calculator that the emergency agent offers exists in the catalogue', () => {
  const tools = SUBSPECIALTIES.flatMap(area => area.tools);
  expect(tools).toHaveLength(78);
  // `icu_glucose` is offered in two areas on purpose, under metabolic emergencies and under
  // general intensive care, so the 78 entries are 77 different calculators.
  expect(repeated(tools)).toEqual(['icu_glucose']);
  expect(tools.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
});

test("an agent's screen has only the tabs that the specialty needs, such as the tab for calculators", () => {
  const agentsWithTab = (key: string) =>
    ALL_AGENTS.filter(({ live, tabs }) => !live && tabs.some(tab => tab.key === key)).map(({ id }) => id);
  expect(agentsWithTab('labs')).toEqual(['pubhealth', 'research']);
  expect(agentsWithTab('bedside')).toHaveLength(9);
  const withTools = agentsWithTab('tools');
  expect(ROLE_SPECS.map(({ id }) => id).filter(id => !withTools.includes(id))).toEqual([
    'pathology',
    'nucmed',
    'pubhealth',
    'research',
  ]);
});

test('an unknown id finds no agent, even if it is a JavaScript name such as "constructor"', () => {
  // The ids are looked up in a Map, which has no inherited names, and upper and lower case count
  // as different.
  for (const id of ['', 'constructor', '__proto__', 'Cardio', null, undefined]) expect(getAgent(id)).toBeUndefined();
  for (const id of ['emergency', 'gi', 'constructor']) expect(pathsOf(id)).toBeUndefined();
  expect(kindLabel(IMAGING, 'constructor')).toBe('constructor');
  expect(kindLabel(IMAGING, 'procedure')).toBe('器官支持与操作');
  // The article's address follows the agent in `via`, here cardiology. In the next check `via`
  // names no agent, so the address falls back to that of `gi` itself, which it shares with its
  // host, the emergency agent.
  expect(itemWebPath(agent('gi'), { id: 7, via: 'cardio' })).toBe('/zhinengti/xinnei/7');
  expect(itemWebPath(agent('gi'), { id: 7, via: 'constructor' })).toBe('/zhinengti/jizhen/7');
});

test('after the doctor has chosen a department, only its subspecialties are offered', () => {
  const offered = keysOf(subsForDept(IMAGING, 'ultrasound'));
  expect(keysOf(IMAGING.tax.subs).filter(key => !offered.includes(key))).toEqual([
    'neuro',
    'headneck',
    'chest',
    'interventional',
  ]);
  // `both`, an empty string and undefined all mean that no single department is chosen, so nothing
  // is filtered out.
  for (const dept of ['both', '', undefined]) expect(subsForDept(IMAGING, dept)).toHaveLength(14);
  expect(subsForDept(agent('emergency'), 'icu')).toHaveLength(8);
});

test.each([
  ['gi', [], ['消化', '肝']],
  ['gi', ['hp', 'ibd'], ['食管胃疾病', '炎症性肠病']],
  ['heme', ['mds'], ['MDS']],
  ['vascsurg', ['visceral', 'constructor'], ['内脏', 'constructor']],
  ['cardio', [], ['心内']],
])(
  "an agent's knowledge search uses the right terms: agent %s with subspecialties %j searches for %j",
  (id, subs, terms) => {
    // Without subspecialties, `gi` has its own entry in `ROLE_TERMS`, while `cardio` falls back to
    // its name without the final 科. With them, each label is cut at its first separator, and an
    // unknown key is searched for as it stands.
    expect(roleTerms(agent(id), subs)).toEqual(terms);
  },
);
