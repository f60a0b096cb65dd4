import type { AgentTurn } from '#/agents/ask/turns';
import { allScoresFromTools } from '#/agents/desk/scoresFromTools';
import { scoreText } from '#/agents/deskForm/deskValues';
import { firstClauses } from '#/core/text/firstClauses';
import { unsentPartNotice } from './answerWarnings';

const MAX_LINE_LENGTH = 80;

const shortened = (text = ''): string => firstClauses(text.replace(/\s+/g, ' ').trim(), MAX_LINE_LENGTH);

/** Sums up an answer in four lines for the next shift. Empty if it has no score and no result of a decision tree. */
export function handoffText(
  { tools, sources, unsent }: Pick<AgentTurn, 'tools' | 'sources' | 'unsent'>,
  long: boolean,
): string {
  const trees = tools?.trees ?? [];
  const pickedLayers = trees.flatMap(tree => tree.picked ?? []);
  const joinFirst = (maxCount: number, items: readonly string[]) =>
    (long ? items : items.slice(0, maxCount)).join('；');

  const treeResults = pickedLayers.filter(({ result }) => result).map(({ name, result }) => `${name}：${result}`);
  const scores = allScoresFromTools(tools).map(scoreText);
  if (treeResults.length + scores.length === 0) return '';
  const advice = pickedLayers.map(layer => layer.advice).filter(Boolean);
  const titles = sources.slice(0, long ? 4 : 1).map(({ title }) => title);
  const basis = [...trees.map(({ source }) => source), ...titles].filter(Boolean).join('；');
  return [
    ...(unsent ? [unsentPartNotice({ unsent })] : []),
    `分层：${joinFirst(2, treeResults) || '未分层'}`,
    `分数：${joinFirst(3, scores) || '这次没有算出分数'}`,
    `下一步：${(long ? advice.join(' ') : shortened(advice[0])) || '见本次回答'}`,
    `依据：${(long ? basis : shortened(basis)) || '见本次回答'}`,
  ].join('\n');
}
