import type { AgentTabKey } from '#/core/agents/registry/types';

export type DutyItem = { label: string } & (
  | { kind: 'tool'; key: string }
  | { kind: 'ask'; agent: string; q: string }
  | { kind: 'tab'; agent: string; tab: AgentTabKey }
  | { kind: 'route'; path: '/cases' }
);

/** What one kind of duty of a specialty needs at hand. */
export type DutyList = { id: string; icon: string; title: string; blurb: string; items: readonly DutyItem[] };
