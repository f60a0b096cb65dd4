import { joinNonEmpty } from '#/core/text/joinTexts';
import type { ReminderRequest } from '#/workbench/reminders/reminders';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { projectProgress, projectTitle, type ResearchProject, stageName } from './project';
import { projectWording } from './projectWording';

export function projectSummary(project: ResearchProject, direction = ''): string {
  const progress = projectProgress(project);
  const enrolment = wrapIfNotEmpty('，已入组 ', project.enrolled, progress === null ? '' : `（${progress}%）`);
  return joinNonEmpty('\n', [
    `我的${projectWording(project.specId).noun}：${projectTitle(project)}`,
    wrapIfNotEmpty('方向：', direction),
    wrapIfNotEmpty('设计：', project.design),
    `当前阶段：${stageName(project)}`,
    wrapIfNotEmpty('目标样本 ', project.target, enrolment),
    wrapIfNotEmpty('下一步：', project.next.trim()),
    wrapIfNotEmpty('备注：', project.note.trim().slice(0, 300)),
  ]);
}

/** Returns the question about the project's present stage for the research agent. */
export const projectAsk = (project: ResearchProject, direction = ''): string =>
  `${projectSummary(project, direction)}\n请针对「${stageName(project)}」阶段，列出要做的关键事项、常见坑和可用的统计/方法学工具。`;

export const projectReminder = (project: ResearchProject): ReminderRequest => ({
  title: `课题节点 · ${projectTitle(project)}`,
  body: project.next.trim().slice(0, 80) || `「${stageName(project)}」阶段的节点到了`,
  path: `/project/${project.id}`,
});
