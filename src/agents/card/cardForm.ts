import type { ToolRun } from '#/core/agents/client/records';
import { type BedsideCard, isMgdl, mmolToMgdl } from '#/core/agents/profile/bedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { FLAGS, PARAMS, type Param } from './parameters';

/** Returns the fields for a patient's values: those in `vitals` or, without this list, all values and findings. */
export function bedsideCardFields({ vitals, extraVitals = [] }: AgentDef) {
  const offersAllFields = !vitals;
  const params: Param[] = [
    ...PARAMS.filter(({ key }) => offersAllFields || vitals.includes(key)),
    ...extraVitals.map(extra => ({ ...extra, group: '专科指标' })),
  ];
  const groupTitles = [...new Set(params.map(({ group }) => group))];
  return {
    params,
    groups: groupTitles.map(title => ({ title, params: params.filter(({ group }) => group === title) })),
    flags: offersAllFields ? FLAGS : [],
  };
}

/** Fills in the values that the service has recognised in a pasted note, if the bedside tab has fields for them. */
export function withRecognised(card: BedsideCard, run: ToolRun, agent: AgentDef, glucoseUnit?: string): BedsideCard {
  const { params: recognised = {}, flags = [] } = run;
  const fields = bedsideCardFields(agent);
  const hasField = (key: string) => fields.params.some(param => param.key === key);
  // Leaves out a mean pressure that was only calculated from `sbp` and `dbp`: it would be wrong after a correction.
  const isMeanCalculated = 'sbp' in recognised && 'dbp' in recognised;
  const replacesTypedMean = 'map' in card.params;
  const isAccepted = (key: string) => hasField(key) && (key !== 'map' || !isMeanCalculated || replacesTypedMean);
  const textOnCard = (key: string, value: unknown) =>
    String(key === 'glu' && isMgdl(glucoseUnit) ? mmolToMgdl(Number(value)) : value);
  const accepted = Object.entries(recognised)
    .filter(([key]) => isAccepted(key))
    .map(([key, value]) => [key, textOnCard(key, value)]);
  const acceptedFlags = flags.filter(key => fields.flags.some(flag => flag.key === key));
  return {
    params: { ...card.params, ...Object.fromEntries(accepted) },
    flags: [...new Set([...card.flags, ...acceptedFlags])],
  };
}
