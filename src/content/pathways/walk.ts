import { withoutMarks } from '#/core/markdown/inlineRuns';
import { SITE_HOST } from '#/core/site/addresses';
import { sitePath } from '#/core/site/sitePaths';
import type { Pathway, PathwayNode, PathwayOption } from './types';

/** A step on the doctor's way through a pathway. The last step is on the screen and has no choice yet. */
export type PathStep = { id: string; choice?: string };

export function startPath(pathway: Pathway): readonly PathStep[] {
  return [{ id: pathway.start }];
}

export function nodeOf(pathway: Pathway, step: PathStep | undefined): PathwayNode | undefined {
  return step && pathway.nodes[step.id];
}

export function choose(path: readonly PathStep[], option: PathwayOption): readonly PathStep[] {
  return path
    .map((step, index) => (index === path.length - 1 ? { id: step.id, choice: option.label } : step))
    .concat({
      id: option.to,
    });
}

/** Goes back to an earlier step and removes its answer. */
export function returnTo(path: readonly PathStep[], targetIndex: number): readonly PathStep[] {
  return path.slice(0, targetIndex + 1).map((step, index) => (index === targetIndex ? { id: step.id } : step));
}

/** Writes the doctor's answers and the conclusion as a text for the patient's medical record. */
export function summary(pathway: Pathway, path: readonly PathStep[]): string {
  const answers = path.slice(0, -1).map(step => {
    const node = nodeOf(pathway, step);
    const question = node?.end ? '' : node?.q;
    return `${question || node?.title}：${step.choice}`;
  });
  const lastNode = nodeOf(pathway, path.at(-1));
  return [
    `【${pathway.title}】`,
    ...answers,
    ...(lastNode?.end ? [`结论：${lastNode.title}。${withoutMarks(lastNode.rec)}`] : []),
    `依据：${pathway.updated}；仅供执业医师参考，不替代临床判断。来源：${SITE_HOST}${sitePath('pathway', pathway.key)}`,
  ].join('\n');
}
