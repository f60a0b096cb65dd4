import type { ToolRun } from '#/core/agents/client/records';
import { type BedsideCard, isMgdl, toMgdl } from '#/core/agents/profile/bedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { FLAGS, PARAMS, type Param } from './parameters';

/** What an agent's card asks for: a specialist's few values and extras, or else every value and flag. */
export function bedsideCardFields({ vitals, extraVitals = [] }: AgentDef) {
  const params: Param[] = [
    ...PARAMS.filter(({ key }) => !vitals || vitals.includes(key)),
    ...extraVitals.map(extra => ({ ...extra, group: '专科指标' })),
  ];
  const titles = [...new Set(params.map(({ group }) => group))];
  return {
    params,
    groups: titles.map(title => ({ title, params: params.filter(({ group }) => group === title) })),
    flags: vitals ? [] : FLAGS,
  };
}

/** The card with what the service has recognised in a pasted note. */
export function withRecognised(card: BedsideCard, run: ToolRun, agent: AgentDef, glucoseUnit?: string): BedsideCard {
  const { params = {}, flags = [] } = run;
  const form = bedsideCardFields(agent);
  // A mean pressure that was only derived would stay behind when the doctor corrects the two it came from.
  const derivedMap = !('map' in card.params) && 'sbp' in params && 'dbp' in params;
  const accepted = Object.entries(params)
    .filter(([key]) => form.params.some(param => param.key === key) && !(key === 'map' && derivedMap))
    .map(([key, value]) => [key, String(key === 'glu' && isMgdl(glucoseUnit) ? toMgdl(Number(value)) : value)]);
  return {
    params: { ...card.params, ...Object.fromEntries(accepted) },
    flags: [...new Set([...card.flags, ...flags.filter(key => form.flags.some(flag => flag.key === key))])],
  };
}
