import type { AgentTurn } from '#/agents/ask/turns';
import { allScoresFromTools } from '#/agents/desk/scoresFromTools';
import { scoreText } from '#/agents/deskForm/deskValues';
import { firstClauses } from '#/core/text/firstClauses';
import { cutQuestionNotice } from './unfinished';

const MAX_SHORT_LINE = 80;

const clipped = (text = ''): string => firstClauses(text.replace(/\s+/g, ' ').trim(), MAX_SHORT_LINE);

/** An answer in four lines for the next shift; the long form, for teaching, leaves nothing out. Empty without a finding. */
export function handoffText(
  { tools, sources, unsent }: Pick<AgentTurn, 'tools' | 'sources' | 'unsent'>,
  long: boolean,
): string {
  const trees = tools?.trees ?? [];
  const picked = trees.flatMap(tree => tree.picked ?? []);
  const joined = (bits: readonly string[], shortCount: number) => (long ? bits : bits.slice(0, shortCount)).join('；');

  const strata = picked.filter(({ result }) => result).map(({ name, result }) => `${name}：${result}`);
  const scores = allScoresFromTools(tools).map(scoreText);
  if (strata.length + scores.length === 0) return '';
  const advice = picked.map(({ advice }) => advice).filter(Boolean);
  const titles = sources.slice(0, long ? 4 : 1).map(({ title }) => title);
  const basis = [...trees.map(({ source }) => source), ...titles].filter(Boolean).join('；');
  return [
    ...(unsent ? [cutQuestionNotice({ unsent })] : []),
    `分层：${joined(strata, 2) || '未分层'}`,
    `分数：${joined(scores, 3) || '这次没有算出分数'}`,
    `下一步：${(long ? advice.join(' ') : clipped(advice[0])) || '见本次回答'}`,
    `依据：${(long ? basis : clipped(basis)) || '见本次回答'}`,
  ].join('\n');
}
