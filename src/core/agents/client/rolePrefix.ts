import { subLabel } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';

const MAX_FOCUS = 4;

/** If another agent answers for this one, returns a text that asks it to answer as a doctor of this specialty. */
export function rolePrefix(agent: AgentDef, profile: AgentProfile): string {
  if (!agent.role) return '';
  const { depts, titles } = agent.tax;
  const dept = depts.find(({ key }) => key === profile.dept)?.label;
  const title = titles.find(({ key }) => key === profile.title)?.label;
  const doctor = [dept, title].filter(Boolean).join('，');
  const focus = profile.subs
    .slice(0, MAX_FOCUS)
    .map(key => subLabel(agent, key))
    .join('、');
  return [
    `【${agent.name}智能体】请以${agent.role.audience}的身份和本专业口径回答`,
    doctor && `（${doctor}）`,
    focus && `，侧重${focus}`,
    '；超出本专业的部分请指出需要会诊的科室。问题：',
  ].join('');
}
