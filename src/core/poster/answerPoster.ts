import { siteUrl } from '#/core/site/addresses';
import { dayOf } from '#/core/time/time';
import { markdownBlocks } from './markdownBlocks';
import type { PosterBlock, PosterPayload, PosterSource } from './payload';

export type AnswerForPoster = {
  agentName: string;
  /** The agent's page on the site. */
  webPath: string;
  q: string;
  a: string;
  /** When it was answered, in milliseconds since the epoch. */
  at: number;
  /** In the order to show them, numbered as the answer cites them. */
  sources: readonly Omit<PosterSource, 't'>[];
};

const MAX_TITLE = 60;

function titleOf(question: string): string {
  const line = question.split('\n', 1)[0]!.trim();
  if (line.length <= MAX_TITLE) return line;
  // Half of an emoji would show as a broken character.
  return `${line.slice(0, MAX_TITLE - 2).replace(/[\ud800-\udbff]$/, '')}…`;
}

/** The long image of one finished answer. */
export function answerPoster({ agentName, webPath, q, a, at, sources }: AnswerForPoster): PosterPayload {
  const question = q.trim();
  const title = titleOf(question);
  const box: PosterBlock[] = title === question ? [] : [{ t: 'box', title: '问题', text: question }];
  const cited: PosterBlock[] = sources.length
    ? [
        { t: 'h', lv: 1, text: '引用来源' },
        ...sources.map(({ n, title, sub }) => ({ t: 'src' as const, n, title, sub })),
      ]
    : [];
  return {
    title,
    source: `${agentName}智能体 · AI 回答 · ${dayOf(new Date(at))}`,
    brand: `${agentName}智能体`,
    url: siteUrl(webPath),
    blocks: [...box, ...markdownBlocks(a), ...cited],
    more: '回答较长，长图只放了前面部分，完整回答请在Nornwick App 里查看。',
  };
}
