import type { ToolRun } from '#/core/agents/client/records';
import { type BedsideCard, isMgdl, toMgdl } from '#/core/agents/profile/bedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { FLAGS, PARAMS, type Param } from './parameters';

/** The fields of an agent's card. If the agent lists its `vitals`, it has only these, its extra values and no flags. */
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

/** Adds to the card what the service has recognised in a pasted note, as far as the card has a field for it. */
export function withRecognised(card: BedsideCard, run: ToolRun, agent: AgentDef, glucoseUnit?: string): BedsideCard {
  const { params = {}, flags = [] } = run;
  const fields = bedsideCardFields(agent);
  // A mean pressure that the service has computed is left out: it would stay when the doctor corrects the other two.
  const isMeanPressureComputed = !('map' in card.params) && 'sbp' in params && 'dbp' in params;
  const accepted = Object.entries(params)
    .filter(([key]) => fields.params.some(param => param.key === key) && !(key === 'map' && isMeanPressureComputed))
    .map(([key, value]) => [key, String(key === 'glu' && isMgdl(glucoseUnit) ? toMgdl(Number(value)) : value)]);
  const acceptedFlags = flags.filter(key => fields.flags.some(flag => flag.key === key));
  return {
    params: { ...card.params, ...Object.fromEntries(accepted) },
    flags: [...new Set([...card.flags, ...acceptedFlags])],
  };
}
