/*
 * Supplies the name and the chip colours of an agent from its id, so that cards, tiles and
 * direction chips label it alike. Both lookups accept unknown ids: the name falls back to the id
 * itself, and the tone to undefined.
 */
import { getAgent } from '#/core/agents/registry/registry';
import type { Palette, Tone } from '#/core/theme/theme';

export const agentName = (id: string) => getAgent(id)?.name ?? id;

/** The text and background colours of each agent's chip. */
const AGENT_TONES: Readonly<Record<string, Record<Palette['scheme'], Tone>>> = {
  imaging: { light: { fg: '#2B5F5A', bg: '#E3EFEC' }, dark: { fg: '#9CCBC5', bg: '#1E2A28' } },
  emergency: { light: { fg: '#A2423C', bg: '#F8E9E6' }, dark: { fg: '#E8A39D', bg: '#2E1E1C' } },
  cardio: { light: { fg: '#9A3B4A', bg: '#F8E8EB' }, dark: { fg: '#E6A1AD', bg: '#2C1C20' } },
  resp: { light: { fg: '#2E6B8A', bg: '#E5F1F6' }, dark: { fg: '#93C4DD', bg: '#1A2830' } },
  endo: { light: { fg: '#8A5A12', bg: '#F8F0E0' }, dark: { fg: '#DDB875', bg: '#2A2418' } },
  obgyn: { light: { fg: '#A14E78', bg: '#F8E8F0' }, dark: { fg: '#E3A3C3', bg: '#2C1C24' } },
  peds: { light: { fg: '#3D6B4F', bg: '#E7F3EB' }, dark: { fg: '#9CCBAD', bg: '#1C2820' } },
  neuro: { light: { fg: '#3E4C8A', bg: '#E8EAF6' }, dark: { fg: '#A9B4E6', bg: '#1C2030' } },
};

/**
 * The scheme of the current palette picks the light or dark pair. An agent added to the registry
 * has no tone until it gets an entry above, so callers must accept undefined.
 */
export const agentTone = (agent: string, { scheme }: Palette): Tone | undefined => AGENT_TONES[agent]?.[scheme];
