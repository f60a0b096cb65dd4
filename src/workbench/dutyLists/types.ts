import type { AgentTabKey } from '#/core/agents/registry/types';

export type DutyItem = { label: string } & (
  | { kind: 'tool'; key: string }
  | { kind: 'ask'; agent: string; q: string }
  | { kind: 'tab'; agent: string; tab: AgentTabKey }
  | { kind: 'route'; path: '/cases' }
);

/** The tools, questions and pages that a specialist needs on one kind of duty, such as a night shift. */
export type DutyList = { id: string; icon: string; title: string; blurb: string; items: readonly DutyItem[] };
