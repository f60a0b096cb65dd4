import { deskSummary, NO_PATIENT } from '#/agents/desk/deskSummary';
import { safetyContext, safetyLine, safetyModeOf } from '#/bedside/safety/safetyContext';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinNonEmpty } from '#/core/text/joinTexts';
import type { SubjectFacts } from './subjectFacts';

/** What is known of somebody, in a few words: "30岁 女，肌酐 55，无已知过敏". Empty when nothing is. */
export function subjectSummary(agent: AgentDef, { desk, params, safety }: SubjectFacts): string {
  const summary = desk ? deskSummary(desk.deskForm, desk.values, true) : NO_PATIENT;
  const { weight, cr } = params;
  const measures = { weight, cr: summary.includes('肌酐') ? undefined : cr };
  const text = joinNonEmpty('；', [
    summary !== NO_PATIENT && summary,
    safetyLine(safetyContext(safety, measures, safetyModeOf(agent.id))),
  ]);
  return text.replaceAll(/ · |；/g, '，');
}
