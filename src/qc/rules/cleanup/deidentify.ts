import { PATIENT_FIELD } from '#/core/text/personName';

const IDENTITIES: readonly (readonly [RegExp, string])[] = [
  [/(姓\s*名)\s*[:：]\s*[\u4e00-\u9fa5·]{1,5}/g, '$1：***'],
  [new RegExp(PATIENT_FIELD, 'g'), '$1：***'],
  [
    /(住院号|门诊号|检查号|患者编号|病历号|影像号|登记号|床\s*号|(?<![A-Z])ID)\s*(?:[:：]\s*)?[A-Z]{0,3}\d{3,}/gi,
    '$1：***',
  ],
  // An id such as "CT20260451". "CA199149.1U/mL" is excluded, because it is a blood test with its value.
  [/\b[A-Za-z]{1,2}\d{6,}\b(?!\.\d)/g, '***'],
  [/\b\d{17}[\dXx]\b/g, '***'],
  [/(?<!\d)1[3-9]\d{9}(?!\d)/g, '***'],
  [/((?:检查|书写|审核|报告|诊断|记录)医[生师])\s*[:：]\s*[\u4e00-\u9fa5]{2,4}/g, '$1：***'],
];

/** Masks names, telephone numbers and ids in a report's text. `masked` counts them. */
export function deidentify(input: string): { text: string; masked: number } {
  let text = input;
  let masked = 0;
  for (const [find, mask] of IDENTITIES) {
    masked += text.match(find)?.length ?? 0;
    text = text.replace(find, mask);
  }
  return { text, masked };
}
