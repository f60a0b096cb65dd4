import { subsForDept } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile, Choice } from '#/core/agents/registry/types';
import { migrateCounts, migrateSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asRecord, asText } from '#/core/state/json';

export const MAX_SUBS = 8;
export const MAX_EQUIPMENT = 200;
const MAX_COUNT = 9999;

const CHOICE_FIELDS = ['title', 'answerStyle', 'guidelinePref', 'reportStyle', 'glucoseUnit'] as const;

export const profileKey = (agent: AgentDef): string => `qv.agent.${agent.id}.profile.v1`;

const keysOf = (list: readonly { key: string }[]): ReadonlySet<unknown> => new Set(list.map(({ key }) => key));

/** Returns the value if the list has it, else the fallback. An empty text is valid, too: it means "no preference". */
function validChoice(value: unknown, list: readonly Choice[], fallback: string): string {
  return value === '' || keysOf(list).has(value) ? (value as string) : fallback;
}

/** Makes a valid profile for the agent out of anything that the storage or the service has returned. */
export function normalizeProfile(agent: AgentDef, raw: unknown): AgentProfile {
  const { tax: taxonomy, defaults } = agent;
  const rawFields: { readonly [Field in keyof AgentProfile]?: unknown } = { ...defaults, ...asRecord(raw) };
  const knownSubs = keysOf(taxonomy.subs);
  const knownCaps = taxonomy.caps && keysOf(taxonomy.caps);
  return {
    dept: keysOf(taxonomy.depts).has(rawFields.dept) ? (rawFields.dept as string) : '',
    subs: migrateSubs(agent.id, rawFields.subs)
      .filter(sub => knownSubs.has(sub))
      .slice(0, MAX_SUBS),
    title: validChoice(rawFields.title, taxonomy.titles, defaults.title),
    answerStyle: validChoice(rawFields.answerStyle, taxonomy.answerStyles, defaults.answerStyle),
    guidelinePref: validChoice(rawFields.guidelinePref, taxonomy.guidelinePrefs, defaults.guidelinePref),
    equipment: asText(rawFields.equipment).slice(0, MAX_EQUIPMENT),
    learned: Object.fromEntries(
      Object.entries(migrateCounts(agent.id, rawFields.learned))
        .filter(([sub, count]) => knownSubs.has(sub) && count > 0)
        .map(([sub, count]) => [sub, Math.min(Math.round(count), MAX_COUNT)]),
    ),
    ...Object.fromEntries(
      taxonomy.extra.map(({ field, list }) => [
        field,
        validChoice(rawFields[field], list, defaults[field] || (list[0]?.key ?? '')),
      ]),
    ),
    ...(knownCaps && {
      caps: Array.isArray(rawFields.caps) ? [...new Set(rawFields.caps.filter(cap => knownCaps.has(cap)))] : [],
    }),
  };
}

/**
 * Returns the profile that the service has sent, but without the choices that the doctor has cleared on the phone. For
 * a cleared choice, the service sends the default.
 */
export function keepClearedChoices(agent: AgentDef, phoneProfile: AgentProfile, incoming: AgentProfile): AgentProfile {
  const cleared = CHOICE_FIELDS.filter(
    field => phoneProfile[field] === '' && (incoming[field] ?? '') === (agent.defaults[field] ?? ''),
  );
  return { ...incoming, ...Object.fromEntries(cleared.map(field => [field, ''])) };
}

/** Applies the doctor's changes. A new department removes the subspecialties that it doesn't offer. */
export function withChanges(agent: AgentDef, profile: AgentProfile, changes: Partial<AgentProfile>): AgentProfile {
  const changed = normalizeProfile(agent, { ...profile, ...changes });
  if (changes.dept === undefined) return changed;
  const offered = keysOf(subsForDept(agent, changed.dept));
  return { ...changed, subs: changed.subs.filter(sub => offered.has(sub)) };
}

/** Counts the subspecialties that a question was about. A subspecialty that is listed twice counts twice. */
export function countSubs(profile: AgentProfile, subs: readonly string[]): AgentProfile {
  const counts = new Map(Object.entries(profile.learned));
  for (const sub of subs) counts.set(sub, (counts.get(sub) ?? 0) + 1);
  return { ...profile, learned: Object.fromEntries(counts) };
}
