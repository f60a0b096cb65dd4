import { ADULT_AGE } from '#/bedside/critical/person';
import type { SafetyContext } from '#/core/agents/client/records';
import { estimateCaveat } from './estimateCaveat';

/** Returns the estimated kidney function as a text, or says what is missing for the estimate. */
export function kidneyLine(ctx: SafetyContext): string {
  const { egfr, crcl, cr, age = ADULT_AGE, renal, mode } = ctx;
  const caveat = estimateCaveat(ctx);
  if (caveat && (cr !== undefined || renal === 'dialysis')) return `${caveat}，不列出 eGFR / CrCl`;

  const isForContrast = mode === 'contrast';
  if (egfr !== undefined) {
    if (isForContrast) return `eGFR ${egfr} mL/min/1.73m²（CKD-EPI 2021）`;
    const clearance = crcl === undefined ? '填体重后算 CrCl' : `CrCl ${crcl} mL/min（Cockcroft-Gault，实际体重）`;
    return `eGFR ${egfr} mL/min/1.73m² · ${clearance}`;
  }
  if (age < ADULT_AGE) return '18 岁以下不套用成人公式，请用儿科计算器';
  if (cr === undefined)
    return isForContrast
      ? '填肌酐后按 CKD-EPI 2021 自动算 eGFR'
      : '填肌酐后按 CKD-EPI 2021 和 Cockcroft-Gault 自动计算';
  return `在上面患者信息里填年龄和性别后自动算 ${isForContrast ? 'eGFR' : 'eGFR / CrCl'}`;
}
