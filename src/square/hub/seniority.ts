/*
 * Turns a doctor's profile into one line of text, and holds the table of common titles with their
 * points per article category. A title's key is looked up in that table first and then among the
 * agent's own titles. The points play no part in the text.
 */
import { getAgent, subLabel } from '#/core/agents/registry/registry';
import type { AgentProfile } from '#/core/agents/registry/types';
import { joinWithDots } from '#/core/text/joinTexts';
import type { Counts } from './hubCounts';

/**
 * `weights` may leave categories out: `senior` has no entry for `ddx`.
 */
type Seniority = { label: string; short: string; weights: Counts };

/** The points by which each category of articles rises in the recommendations, by the doctor's seniority. */
export const TITLE_CAT_WEIGHTS: Readonly<Record<string, Seniority | undefined>> = {
  trainee: {
    label: '规培 / 住院医',
    short: '住院医',
    weights: { anatomy: 2, ddx: 1.5, grade: 1.5, protocol: 1.5, drug: 1, guideline: 0.5 },
  },
  attending: {
    label: '主治医师',
    short: '主治',
    weights: { grade: 1.5, ddx: 1.5, guideline: 1, protocol: 1, drug: 1, paper: 0.5 },
  },
  senior: { label: '副主任及以上', short: '副高以上', weights: { guideline: 2, paper: 1.5, grade: 0.5 } },
};

export function describeProfile(agentId: string, profile?: AgentProfile): string {
  const agent = getAgent(agentId);
  if (!agent || !profile) return '';
  const { depts, titles: agentsOwnTitles } = agent.tax;
  const commonTitle = TITLE_CAT_WEIGHTS[profile.title];
  // A common title wins over an agent's own title with the same key. If neither has the key, the
  // text has no title.
  const title = commonTitle ?? agentsOwnTitles.find(({ key }) => key === profile.title);
  return joinWithDots(
    depts.find(({ key }) => key === profile.dept)?.label,
    profile.subs.map(sub => subLabel(agent, sub)).join('、'),
    title?.label,
  );
}
