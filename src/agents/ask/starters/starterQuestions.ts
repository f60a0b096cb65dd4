import { mixSeed } from '#/agents/ask/mixSeed';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { request } from '#/core/server/request';
import { asTexts, fieldsOf } from '#/core/state/json';
import type { ChipPool } from './chipPool';
import { CHIP_POOLS } from './chipPools';

/** The parts of a doctor's profile that decide which questions are offered. */
export type Interests = Partial<Pick<AgentProfile, 'subs' | 'learned'>>;

const FALLBACK_KEY = '__default__';
const CHIP_COUNT = 6;
const MAX_DRAWS = 120;
const MAX_LEARNED = 4;

/** Returns the number that follows in a series of pseudorandom numbers from 0 to 2³² − 1. */
const nextPseudorandom = (previous: number) => (Math.imul(1664525, previous) + 1013904223) >>> 0;

/** Shuffles the list. The same seed always gives the same order. */
export function shuffleWith<Item>(list: readonly Item[], seed: number): Item[] {
  const items = [...list];
  let random = seed;
  for (let last = items.length - 1; last > 0; last--) {
    random = nextPseudorandom(random);
    const chosen = random % (last + 1);
    [items[last], items[chosen]] = [items[chosen]!, items[last]!];
  }
  return items;
}

/** Picks `n` different questions at random, in turn from each subspecialty in `keys`. */
export function pickSuggestions(
  keys: readonly string[],
  seed: number,
  n: number,
  pools: ChipPool['pools'],
  fallback: readonly string[],
): string[] {
  const wantedCount = Math.max(1, n || CHIP_COUNT);
  const lists = keys
    .map(key => shuffleWith(key === FALLBACK_KEY ? fallback : (pools.get(key) ?? []), mixSeed(seed, key)))
    .filter(list => list.length > 0);
  if (lists.length === 0) lists.push(shuffleWith(fallback, seed));
  const picked = new Set<string>();
  for (let draw = 0; draw < MAX_DRAWS && picked.size < wantedCount; draw++) {
    const question = lists[draw % lists.length]!.shift();
    if (question) picked.add(question);
  }
  return [...picked];
}

/** Returns the doctor's subspecialties or, if none are set, those about which the doctor has asked most. */
function chosenKeys({ subs = [], learned = {} }: Interests, pools: ChipPool['pools']): string[] {
  const hasQuestions = (key: string) => Boolean(pools.get(key)?.length);
  const own = subs.filter(hasQuestions);
  if (own.length > 0) return own;
  const mostAsked = Object.keys(learned).sort((a, b) => learned[b]! - learned[a]!);
  return mostAsked.filter(hasQuestions).slice(0, MAX_LEARNED);
}

/** Picks suggested questions without the service. Each call gives other questions. */
export function localStarterQuestions(agent: AgentDef, profile: Interests = {}, n = CHIP_COUNT): string[] {
  const { pools, fallback } = CHIP_POOLS.get(agent.id) ?? { pools: agent.questions, fallback: agent.fallbackQuestions };
  const keys = chosenKeys(profile, pools);
  const seed = Math.floor(Math.random() * 2 ** 32) || 1;
  return pickSuggestions(keys.length > 0 ? keys : [FALLBACK_KEY], seed, n, pools, fallback);
}

export type SuggestChipsResult = { questions: readonly string[]; source: 'api' | 'local' | 'aborted' };

type SuggestOptions = { n?: number; signal?: AbortSignal; timeoutMs?: number };

const readSuggestions = fieldsOf({ questions: asTexts });

/** Gets suggested questions from the service or, if it has none or can't be reached, from the phone. Never rejects. */
export async function fetchSuggestChips(
  agent: AgentDef,
  { subs = [], learned = {} }: Interests,
  { n = CHIP_COUNT, signal, timeoutMs = 8000 }: SuggestOptions = {},
): Promise<SuggestChipsResult> {
  const json = { agent: agent.id, profile: { subs, learned }, n };
  const reply = signal?.aborted
    ? null
    : await request('/api/agent/suggest-chips', { json, signal, timeoutMs }).catch(() => null);
  if (signal?.aborted) return { questions: [], source: 'aborted' };
  const { questions } = readSuggestions(reply);
  return questions.length > 0
    ? { questions, source: 'api' }
    : { questions: localStarterQuestions(agent, { subs, learned }, n), source: 'local' };
}
