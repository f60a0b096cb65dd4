import { namedFigures } from '#/agents/ask/question/namedValues';
import type { AgentTurn } from '#/agents/ask/turns';
import { remembered } from '#/core/state/remembered';

type Question = Pick<AgentTurn, 'q' | 'params' | 'safety' | 'tools'>;

/** They only say whom a question is about. Any other value that is repeated may stand beside a newer one. */
const MAY_BE_REPEATED: readonly string[] = ['age', 'sex', 'weight', 'height'];

/**
 * "昨天肌酐 90，今天复查 210" is also asked after the 210 was typed. Nothing tells which of the two is newer, so that the
 * better one doesn't count.
 */
const WORSE_IF_HIGHER: readonly string[] = ['cr', 'k'];

const figuresIn = remembered(({ q, safety }: Question) => namedFigures(q, safety?.weight));

const valuesIn = (question: Question, param: string) => [
  question.params?.[param],
  question.tools?.params?.[param],
  ...(figuresIn(question)[param] ?? []),
];

/**
 * What a question tells of a parameter: the value that the service has read in it, if it is a new one; `null` where it may
 * tell a newer one ("昨天肌酐 90，今天复查 210", read as 90); nothing where it doesn't speak of it, or only repeats a weight.
 */
export function toldValue(param: string, question: Question, before: readonly Question[]) {
  const known = question.params?.[param];
  const read = question.tools?.params?.[param];
  const figures = figuresIn(question)[param] ?? [];
  const mayBeRepeated = MAY_BE_REPEATED.includes(param);
  const wasKnown = read === known || (!mayBeRepeated && before.some(one => valuesIn(one, param).includes(read)));
  const mayBeOlder = WORSE_IF_HIGHER.includes(param) && Number(read) < Number(known) && question.q.includes(`${known}`);
  if (read !== undefined && !wasKnown && !mayBeOlder) return read;
  const isRepeated = mayBeRepeated && (read === known || figures.every(figure => figure === known));
  return figures.length > 0 && !isRepeated ? null : undefined;
}
