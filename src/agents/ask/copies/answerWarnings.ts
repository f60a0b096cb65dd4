import type { TurnContext } from '#/agents/ask/turns';
import { withBoldClosed } from '#/core/agents/client/answerText';
import { joinNonEmpty } from '#/core/text/joinTexts';

export const UNFINISHED = '回答未完';
export const UNFINISHED_LINE = `${UNFINISHED}：以下内容不完整，不能据此处置。`;
export const UNSENT = '问题没发全';

/** Says which part of a question was not sent. Only for the doctor, because `omitted` may name the patient. */
export const unsentPartNotice = ({ unsent, omitted = '' }: Pick<TurnContext, 'unsent' | 'omitted'>): string =>
  unsent
    ? `带上患者信息后问题过长，${omitted ? `「${omitted.trim().replace(/\s+/g, ' ')}」` : '其中'}共 ${unsent} 个字没有发出，回答未考虑这部分。`
    : '';

type Gaps = Pick<TurnContext, 'unsent' | 'omitted'> & { unfinished?: boolean };

/** For copies of an answer: puts a warning first if the answer broke off or a part of the question was not sent. */
export const answerWithWarnings = (a: string, { unfinished, ...question }: Gaps): string =>
  joinNonEmpty('\n\n', [unfinished && UNFINISHED_LINE, unsentPartNotice(question), unfinished ? withBoldClosed(a) : a]);
