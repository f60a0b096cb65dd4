import { SOURCE_TYPES } from '#/core/agents/registry/vocabulary';
import { joinWithDots } from '#/core/text/joinTexts';

type Source = { sourceType?: string; sourceName?: string };

/** Joins the kind of source, its name and further texts with dots. Skips a name that only repeats the kind. */
export function sourceLine({ sourceType = '', sourceName }: Source, ...more: (string | undefined)[]) {
  const label = SOURCE_TYPES.get(sourceType) ?? sourceType;
  return joinWithDots(label, sourceName !== label && sourceName, ...more);
}
