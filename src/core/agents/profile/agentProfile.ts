import { subsForDept } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile, Choice } from '#/core/agents/registry/types';
import { migrateCounts, migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asText } from '#/core/state/json';

export const MAX_SUBS = 8;
export const MAX_EQUIPMENT = 200;
const MAX_COUNT = 9999;

const CHOICE_FIELDS = ['title', 'answerStyle', 'guidelinePref', 'reportStyle', 'glucoseUnit'] as const;

export const profileKey = (agent: AgentDef): string => `qv.agent.${agent.id}.profile.v1`;

const keysOf = (list: readonly { key: string }[]): ReadonlySet<unknown> => new Set(list.map(({ key }) => key));

/** The empty text is a choice too: the doctor has no preference. */
function choiceOf(value: unknown, list: readonly Choice[], fallback: string): string {
  return value === '' || keysOf(list).has(value) ? (value as string) : fallback;
}

/** A valid profile for the agent out of whatever storage or the service gave. */
export function normalizeProfile(agent: AgentDef, raw: unknown): AgentProfile {
  const { tax, defaults } = agent;
  const given: { readonly [Field in keyof AgentProfile]?: unknown } = {
    ...defaults,
    ...(typeof raw === 'object' ? raw : null),
  };
  const subs = keysOf(tax.subs);
  const caps = tax.caps && keysOf(tax.caps);
  return {
    dept: keysOf(tax.depts).has(given.dept) ? (given.dept as string) : '',
    subs: migrateSubs(agent.id, given.subs)
      .filter(sub => subs.has(sub))
      .slice(0, MAX_SUBS),
    title: choiceOf(given.title, tax.titles, defaults.title),
    answerStyle: choiceOf(given.answerStyle, tax.answerStyles, defaults.answerStyle),
    guidelinePref: choiceOf(given.guidelinePref, tax.guidelinePrefs, defaults.guidelinePref),
    equipment: asText(given.equipment).slice(0, MAX_EQUIPMENT),
    learned: Object.fromEntries(
      Object.entries(migrateCounts(agent.id, given.learned))
        .filter(([sub, count]) => subs.has(sub) && count > 0)
        .map(([sub, count]) => [sub, Math.min(Math.round(count), MAX_COUNT)]),
    ),
    ...Object.fromEntries(
      tax.extra.map(({ field, list }) => [
        field,
        choiceOf(given[field], list, defaults[field] || (list[0]?.key ?? '')),
      ]),
    ),
    ...(caps && { caps: Array.isArray(given.caps) ? [...new Set(given.caps.filter(cap => caps.has(cap)))] : [] }),
  };
}

/**
 * The service gives back a default where the doctor has cleared a choice: such a choice stays cleared, any other value
 * of the incoming profile wins.
 */
export function keepClearedChoices(agent: AgentDef, before: AgentProfile, incoming: AgentProfile): AgentProfile {
  const cleared = CHOICE_FIELDS.filter(
    field => before[field] === '' && (incoming[field] ?? '') === (agent.defaults[field] ?? ''),
  );
  return { ...incoming, ...Object.fromEntries(cleared.map(field => [field, ''])) };
}

/** The profile after the doctor's changes: another department drops the subspecialties that it doesn't offer. */
export function withChanges(agent: AgentDef, profile: AgentProfile, changes: Partial<AgentProfile>): AgentProfile {
  const changed = normalizeProfile(agent, { ...profile, ...changes });
  if (changes.dept === undefined) return changed;
  const offered = keysOf(subsForDept(agent, changed.dept));
  return { ...changed, subs: changed.subs.filter(sub => offered.has(sub)) };
}

/** The profile after the doctor has asked about these subspecialties; one named twice counts twice. */
export function countSubs(profile: AgentProfile, subs: readonly string[]): AgentProfile {
  const learned = new Map(Object.entries(profile.learned));
  for (const sub of subs) learned.set(sub, (learned.get(sub) ?? 0) + 1);
  return { ...profile, learned: Object.fromEntries(learned) };
}
