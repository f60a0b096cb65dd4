import { deskSummary, NO_PATIENT } from '#/agents/desk/deskSummary';
import { safetyContext, safetyLine, safetyModeOf } from '#/bedside/safety/safetyContext';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinNonEmpty } from '#/core/text/joinTexts';
import type { SubjectFacts } from './subjectFacts';

/** Summarizes the typed values of a person: "30岁 女，肌酐 55，无已知过敏". Empty if there are none. */
export function subjectSummary(agent: AgentDef, { desk, params, safety }: SubjectFacts): string {
  const summary = desk ? deskSummary(desk.deskForm, desk.values, true) : NO_PATIENT;
  const { weight, cr } = params;
  const isCreatinineInSummary = summary.includes('肌酐');
  const text = joinNonEmpty('；', [
    summary !== NO_PATIENT && summary,
    safetyLine(safetyContext(safety, { weight, cr: isCreatinineInSummary ? undefined : cr }, safetyModeOf(agent.id))),
  ]);
  return text.replaceAll(/ · |；/g, '，');
}
