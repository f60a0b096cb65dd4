import { asFlag, asNumber, asText, asTexts, fieldsOf, listOf, recordOf } from '#/core/state/json';

const readIssue = recordOf({
  /** "high", "medium" or "low". */
  severity: asText,
  type: asText,
  /** "rule", or anything else for the AI. */
  src: asText,
  unconfirmed: asFlag,
  quote: asText,
  problem: asText,
  fix: asText,
});

/** One line of the service's check. Each is a whole result and replaces the one before. */
export const readQcResult = fieldsOf({
  phase: asText,
  aiPending: asFlag,
  aiChecked: asFlag,
  aiTimeout: asFlag,
  examType: asText,
  summary: asText,
  issues: listOf(readIssue),
  revised: asText,
  calc: asTexts,
  warnings: asTexts,
  notice: asText,
  redacted: asNumber,
});

export type QcResult = ReturnType<typeof readQcResult>;
export type QcIssue = QcResult['issues'][number];

/** The rules have spoken, and the AI's review is still to come. */
export const awaitsAi = (result: QcResult) => result.phase === 'rule' && result.aiPending;
