import { SOURCE_TYPES } from '#/core/agents/registry/vocabulary';
import { joinWithDots } from '#/core/text/joinTexts';

type Source = { sourceType?: string; sourceName?: string };

/** The kind of source, its name where that says more, and whatever else is given. */
export function sourceLine({ sourceType = '', sourceName }: Source, ...more: (string | undefined)[]) {
  const label = SOURCE_TYPES.get(sourceType) ?? sourceType;
  return joinWithDots(label, sourceName !== label && sourceName, ...more);
}
