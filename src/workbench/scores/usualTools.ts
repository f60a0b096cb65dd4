/*
 * Looks up a pack's tool keys in the generated catalogue, keeping the pack's order and dropping
 * unknown keys.
 */
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { PACK_TOOLS } from '#/generated/catalogueSummaries';

export const usualTools = (pack: SpecialtyPack) =>
  pack.tools.flatMap(key => PACK_TOOLS.find(tool => tool.key === key) ?? []);
