/*
 * Holds sample messages from users, with dates counted back from the moment the module loads, so
 * that they look recent after each start.
 */
import { DAY } from '#/core/time/durations';

/**
 * Where a report has no contact or source, the field is an empty string, not absent.
 */
type Report = { content: string; contact: string; source: string; created_at: string };

const daysAgo = (days: number) => new Date(Date.now() - days * DAY).toISOString();

/** Newest first. */
export const feedbackMessages: Report[] = [
  { content: '希望 eGFR 的结果旁直接写明所用公式的年份。', contact: '', source: 'tool:egfr', created_at: daysAgo(1) },
  {
    content: '想要一个风湿免疫科的智能体，门诊常要查生物制剂的筛查项目。',
    contact: 'doctor@example.com',
    source: 'App · 智能体',
    created_at: daysAgo(3),
  },
  {
    content: '脓毒症场景的病程模板，建议加一行乳酸复查时间。',
    contact: '',
    source: 'scene:sepsis',
    created_at: daysAgo(6),
  },
  { content: '夜间模式很护眼，谢谢。', contact: '', source: '', created_at: daysAgo(11) },
];
