import { withBoldClosed } from '#/agents/client/answerText';
import type { AgentTurn } from './turns';

export const UNFINISHED = '回答未完';
export const UNFINISHED_LINE = `${UNFINISHED}：以下内容不完整，不能据此处置。`;

/** The answer broke off, failed halfway or was cut short by the service. */
export const isUnfinished = ({ cut, truncated, error }: AgentTurn): boolean => Boolean(cut || truncated || error);

/** An answer for use away from its turn. The mark leads, since excerpts and images keep only the beginning. */
export const markedAnswer = (a: string, unfinished: boolean | undefined): string =>
  unfinished ? `${UNFINISHED_LINE}\n\n${withBoldClosed(a)}` : a;
