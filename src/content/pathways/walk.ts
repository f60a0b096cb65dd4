import { withoutMarks } from '#/core/markdown/inlineRuns';
import { SITE_HOST } from '#/core/site/addresses';
import { sitePath } from '#/core/site/sitePaths';
import type { Pathway, PathwayNode, PathwayOption } from './types';

/** A node on the way through a pathway; the last one is the present node and has no choice yet. */
export type PathStep = { id: string; choice?: string };

export function startPath(pathway: Pathway): readonly PathStep[] {
  return [{ id: pathway.start }];
}

export function nodeOf(pathway: Pathway, step: PathStep | undefined): PathwayNode | undefined {
  return step && pathway.nodes[step.id];
}

export function choose(path: readonly PathStep[], option: PathwayOption): readonly PathStep[] {
  return path
    .map((step, at) => (at === path.length - 1 ? { id: step.id, choice: option.label } : step))
    .concat({
      id: option.to,
    });
}

/** The path back at one of its steps, which is asked again. */
export function returnTo(path: readonly PathStep[], index: number): readonly PathStep[] {
  return path.slice(0, index + 1).map((step, at) => (at === index ? { id: step.id } : step));
}

/** The decision process as a text for the chart. */
export function summary(pathway: Pathway, path: readonly PathStep[]): string {
  const answers = path.slice(0, -1).map(step => {
    const node = nodeOf(pathway, step);
    return `${(node?.end ? '' : node?.q) || node?.title}：${step.choice}`;
  });
  const last = nodeOf(pathway, path.at(-1));
  return [
    `【${pathway.title}】`,
    ...answers,
    ...(last?.end ? [`结论：${last.title}。${withoutMarks(last.rec)}`] : []),
    `依据：${pathway.updated}；仅供执业医师参考，不替代临床判断。来源：${SITE_HOST}${sitePath('pathway', pathway.key)}`,
  ].join('\n');
}
