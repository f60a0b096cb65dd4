import { withBoldClosed } from '#/agents/client/answerText';

export const UNFINISHED = '回答未完';
export const UNFINISHED_LINE = `${UNFINISHED}：以下内容不完整，不能据此处置。`;

/** An answer for use away from its turn. The mark leads, since excerpts and images keep only the beginning. */
export const markedAnswer = (a: string, unfinished: boolean | undefined): string =>
  unfinished ? `${UNFINISHED_LINE}\n\n${withBoldClosed(a)}` : a;
