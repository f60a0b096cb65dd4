/*
 * Defines the record of a project, its lists of stages and designs, and the figures derived from
 * them. `specId` selects the lists, and `stage` is an index into the selected one. Progress and
 * statistics are calculated from the records on each call and are not stored.
 */
import { DAY } from '#/core/time/durations';
import { isDueBefore } from '#/workbench/reminders/due';

/** A research topic. With the `specId` "pubhealth" it is a public-health project. */
export type ResearchProject = {
  id: string;
  specId: string;
  title: string;
  /** The key of the research direction. */
  sub: string;
  design: string;
  /** An index into `projectStages`. */
  stage: number;
  /**
   * The target and the enrolled number are kept as field texts. An empty text means that nothing
   * was entered.
   */
  target: string;
  enrolled: string;
  next: string;
  note: string;
  status: 'active' | 'done';
  createdAt: number;
  updatedAt: number;
  due?: number;
  /** The id of the reminder's notification. */
  notif?: string;
  doneAt?: number;
};

export const newProject = (id: string, createdAt = Date.now(), specId = 'research', sub = ''): ResearchProject => ({
  id,
  specId,
  title: '',
  sub,
  design: '',
  stage: 0,
  target: '',
  enrolled: '',
  next: '',
  note: '',
  status: 'active',
  createdAt,
  updatedAt: createdAt,
});

export const PROJECT_STAGES: readonly string[] = [
  '选题与文献',
  '方案设计',
  '伦理与注册',
  '数据 / 实验',
  '统计分析',
  '论文撰写',
  '投稿修回',
  '发表结题',
];

/**
 * Must stay as long as `PROJECT_STAGES`, because `LAST_STAGE` and the stage bar use the length of
 * that list for public-health projects too.
 */
export const PH_STAGES: readonly string[] = [
  '需求与现况',
  '方案制定',
  '审批与培训',
  '现场实施',
  '数据整理',
  '效果评价',
  '报告撰写',
  '总结归档',
];

export const LAST_STAGE = PROJECT_STAGES.length - 1;

export const PROJECT_DESIGNS: readonly string[] = [
  'RCT',
  '队列研究',
  '病例对照',
  '横断面',
  '诊断试验',
  'Meta / 系统综述',
  '真实世界研究',
  '基础实验',
  '动物实验',
  '质性研究',
  '其他',
];

export const PH_DESIGNS: readonly string[] = [
  '流行病学调查',
  '疫情处置',
  '筛查项目',
  '健康教育干预',
  '监测评价',
  '职业健康',
  '其他',
];

export const projectStages = (specId: string) => (specId === 'pubhealth' ? PH_STAGES : PROJECT_STAGES);

export const projectDesigns = (specId: string) => (specId === 'pubhealth' ? PH_DESIGNS : PROJECT_DESIGNS);

/**
 * An index outside the list gives an empty name.
 */
export const stageName = ({ specId, stage }: ResearchProject): string => projectStages(specId)[stage] ?? '';

export const projectTitle = ({ title }: ResearchProject): string => title.trim() || '未命名课题';

/** Returns the number of enrolled people in percent of the target. Null without a target. */
export function projectProgress(project: ResearchProject): number | null {
  const [target, enrolled] = [Number(project.target), Number(project.enrolled)];
  // `Number('')` is 0, so an empty target fails here, while an empty enrolled number counts as 0.
  // The sum is finite only if both numbers are.
  const isValid = Number.isFinite(target + enrolled) && target > 0 && enrolled >= 0;
  // More people than planned still give 100: 310 of 300 would be 103.
  return isValid ? Math.min(100, Math.round((100 * enrolled) / target)) : null;
}

export type ProjectStats = Record<'active' | 'soon' | 'overdue' | 'done', number>;

/**
 * `soon` includes the overdue projects, unlike `dueSoon` on the ward dashboard. A project that was
 * due yesterday counts in both `soon` and `overdue`.
 */
export function projectStats(projects: readonly ResearchProject[], now = Date.now()): ProjectStats {
  const active = projects.filter(({ status }) => status === 'active');
  return {
    active: active.length,
    soon: active.filter(project => isDueBefore(project, now + 7 * DAY)).length,
    overdue: active.filter(project => isDueBefore(project, now)).length,
    done: projects.length - active.length,
  };
}
