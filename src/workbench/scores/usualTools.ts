import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import { PACK_TOOLS } from '#/generated/catalogueSummaries';

/** Returns the scores that a specialty uses most, in the order of its pack. */
export const usualTools = (pack: SpecialtyPack) =>
  pack.tools.flatMap(key => PACK_TOOLS.find(tool => tool.key === key) ?? []);
