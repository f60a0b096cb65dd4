import { namedFigures } from '#/agents/ask/question/namedValues';
import type { AgentTurn } from '#/agents/ask/turns';
import { remembered } from '#/core/state/remembered';

type Question = Pick<AgentTurn, 'q' | 'params' | 'safety' | 'tools'>;

/** These only say whom a question is about. Any other value that is repeated may stand beside a newer one. */
const SAID_AGAIN: readonly string[] = ['age', 'sex', 'weight', 'height'];

const figuresIn = remembered(({ q, safety }: Question) => namedFigures(q, safety?.weight));

const valuesIn = (question: Question, param: string) => [
  question.params?.[param],
  question.tools?.params?.[param],
  ...(figuresIn(question)[param] ?? []),
];

/**
 * What a question tells of a parameter: the value that the service has read in it, if it is a new one; `null` where it may
 * tell a newer one ("昨天肌酐 90，今天复查 210", read as 90); nothing where it doesn't speak of it.
 */
export function toldValue(param: string, question: Question, before: readonly Question[]) {
  const known = question.params?.[param];
  const read = question.tools?.params?.[param];
  const figures = figuresIn(question)[param] ?? [];
  const isSaidAgain = SAID_AGAIN.includes(param);
  // "从 150 升到 210", with 210 on record
  const endsInKnown = figures.length > 1 && figures.at(-1) === known;
  const wasKnown = read === known || (!isSaidAgain && before.some(one => valuesIn(one, param).includes(read)));
  if (read !== undefined && !wasKnown && !endsInKnown) return read;
  const isSame = isSaidAgain && figures.length === 1 && (read ?? figures[0]) === known;
  return figures.length > 0 && !isSame ? null : undefined;
}
