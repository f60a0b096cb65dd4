import { cardio } from '#/agents/ask/starters/pools/cardio';
import { emergency } from '#/agents/ask/starters/pools/emergency';
import { endo } from '#/agents/ask/starters/pools/endo';
import { imaging } from '#/agents/ask/starters/pools/imaging';
import { neuro } from '#/agents/ask/starters/pools/neuro';
import { obgyn } from '#/agents/ask/starters/pools/obgyn';
import { peds } from '#/agents/ask/starters/pools/peds';
import { resp } from '#/agents/ask/starters/pools/resp';
import type { ChipPool } from './chipPool';

/** The suggested questions of each agent that has a service of its own, by the agent's id. */
export const CHIP_POOLS: ReadonlyMap<string, ChipPool> = new Map(
  Object.entries({ imaging, emergency, cardio, resp, endo, obgyn, peds, neuro }),
);
