import { siteUrl } from '#/core/site/addresses';
import { firstChars } from '#/core/text/firstChars';
import { localDate } from '#/core/time/time';
import { markdownBlocks } from './markdownBlocks';
import type { PosterBlock, PosterPayload, PosterSource } from './payload';

export type AnswerForPoster = {
  agentName: string;
  /** The path of the agent's page on the web site. */
  webPath: string;
  q: string;
  a: string;
  /** When the agent answered, in milliseconds since 1970. */
  at: number;
  /** The sources in the order in which they are shown. `n` is the number with which the answer cites a source. */
  sources: readonly Omit<PosterSource, 't'>[];
};

const MAX_TITLE = 60;

function shortTitle(question: string): string {
  const line = question.split('\n', 1)[0]!.trim();
  if (line.length <= MAX_TITLE) return line;
  return `${firstChars(line, MAX_TITLE - 2)}…`;
}

/** The content of the tall picture with which a doctor shares an answer. */
export function answerPoster({ agentName, webPath, q, a, at, sources }: AnswerForPoster): PosterPayload {
  const question = q.trim();
  const title = shortTitle(question);
  const questionBox: PosterBlock[] = title === question ? [] : [{ t: 'box', title: '问题', text: question }];
  const sourceBlocks: PosterBlock[] = sources.length
    ? [
        { t: 'h', lv: 1, text: '引用来源' },
        ...sources.map(({ n, title, sub }) => ({ t: 'src' as const, n, title, sub })),
      ]
    : [];
  return {
    title,
    source: `${agentName}智能体 · AI 回答 · ${localDate(new Date(at))}`,
    brand: `${agentName}智能体`,
    url: siteUrl(webPath),
    blocks: [...questionBox, ...markdownBlocks(a), ...sourceBlocks],
    more: '回答较长，长图只放了前面部分，完整回答请在Nornwick App 里查看。',
  };
}
