import { asFlag, asNumber, asText, asTexts, fieldsOf, listOf, recordOf } from '#/core/state/json';

const readIssue = recordOf({
  /** "high", "medium" or "low". */
  severity: asText,
  type: asText,
  /** "rule" if a rule has found the issue. Anything else means the AI. */
  src: asText,
  unconfirmed: asFlag,
  quote: asText,
  problem: asText,
  fix: asText,
});

/** Reads one line of the service's answer. Each line is a complete result and replaces the line before. */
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

/** True if the service has sent only the result of its rules, and its AI is still checking. */
export const awaitsAi = (result: QcResult) => result.phase === 'rule' && result.aiPending;
