import { deskSummary, NO_PATIENT } from '#/agents/desk/deskSummary';
import { safetyContext, safetyLine, safetyModeOf } from '#/bedside/safety/safetyContext';
import type { AgentDef } from '#/core/agents/registry/types';
import { joined } from '#/core/text/joined';
import type { Known } from './person';

/** What is known of somebody, in a few words: "30岁 女，肌酐 55，无已知过敏". Empty when nothing is. */
export function alongText(agent: AgentDef, { desk, params, safety }: Known): string {
  const summary = desk ? deskSummary(desk.deskForm, desk.values, true) : NO_PATIENT;
  const { weight, cr } = params;
  const measures = { weight, cr: summary.includes('肌酐') ? undefined : cr };
  const text = joined('；', [
    summary !== NO_PATIENT && summary,
    safetyLine(safetyContext(safety, measures, safetyModeOf(agent.id))),
  ]);
  return text.replaceAll(/ · |；/g, '，');
}
