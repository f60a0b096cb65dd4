/*
 * Builds one line of text from two sources, the desk's fields and the safety record with weight
 * and creatinine, and gives both the same separator before joining them.
 */
import { deskSummary, NO_PATIENT } from '#/agents/desk/deskSummary';
import { safetyContext, safetyLine, safetyModeOf } from '#/bedside/safety/safetyContext';
import type { AgentDef } from '#/core/agents/registry/types';
import { joinNonEmpty } from '#/core/text/joinTexts';
import type { SubjectFacts } from './subjectFacts';

/** Summarizes the typed values of a person: "30岁 女，肌酐 55，无已知过敏". Empty if there are none. */
export function subjectSummary(agent: AgentDef, { desk, params, safety }: SubjectFacts): string {
  const onlyPlausibleValues = true;
  const summary = desk ? deskSummary(desk.deskForm, desk.values, onlyPlausibleValues) : NO_PATIENT;
  // The placeholder becomes an empty text, so that the join drops it and the risks can stand
  // alone.
  const summaryOrNothing = summary === NO_PATIENT ? '' : summary;
  // Searches the finished text, not the values: a creatinine that the desk summary left out is
  // still passed on below, and one it shows isn't repeated.
  const alreadyHasCreatinine = summary.includes('肌酐');
  const otherValues = { weight: params.weight, cr: alreadyHasCreatinine ? undefined : params.cr };
  const risks = safetyLine(safetyContext(safety, otherValues, safetyModeOf(agent.id)));
  // "a · b；c" becomes "a，b，c", matching the comma that joins the two parts.
  const withCommasOnly = (text: string) => text.replaceAll(/ · |；/g, '，');
  return joinNonEmpty('，', [summaryOrNothing, risks].map(withCommasOnly));
}
