/** Replaces different wordings of a statement by one wording, so that the later patterns need to know only this one. */
const SIMPLER_WORDINGS: readonly [wording: RegExp, simpler: string][] = [
  // Removes the signs ‹›, because a later step puts the drugs between them.
  [/[^\S\n]+|[‹›]/g, ' '],
  [/皮[肤内]试验|皮试结果/g, '皮试'],
  // Test results lose their brackets, and + and - become words: "青霉素（+）" becomes "青霉素阳性".
  [/\s?\(\s?(?:\+{1,4}|阳性)\s?\)/g, '阳性 '],
  [/\s?\(\s?(?:-|阴性)\s?\)/g, '阴性 '],
  // After 皮试 (skin test), + and - become 阳性 (positive) and 阴性 (negative): "皮试：+" becomes "皮试阳性".
  [/(?<=皮试)[\s:]*\+{1,4}/g, '阳性'],
  [/(?<=皮试)[\s:]*-/g, '阴性'],
  // Removes the blank or the comma before a test result: "青霉素 皮试 阳性".
  [/[\s:]{1,3}(?=[阴阳]性)|,\s?(?=阳性)/g, ''],
  // Removes 阳性 (positive) after 过敏 (allergy): "碘过敏试验阳性". If the drug follows, a colon takes its place: "药物过敏（+）：青霉素".
  [/过敏试验阳性/g, '过敏'],
  [/(?<=(?:^|[\n,;。]|药物)过敏史?)[\s:]*阳性\s*/g, ':'],
  [/(?<=过敏史?)[\s:]*阳性/g, ''],
  // Removes a comma that separates drugs from 都过敏 (allergic to all): "青霉素，头孢，都过敏". Also removes a blank before a colon.
  [/[, ] ?(?=[均都全]过敏)| (?=:)/g, ''],
];

/** 过敏 means allergy, and 皮试 means skin test. A line without these words states no allergy. */
const ALLERGY_WORD = /过敏|皮试/;
/** A heading for allergies at the end of a line: "药物过敏史：". Without a colon, it must be the whole line: "2. 过敏史". */
const HEADING = /(?:过敏(?:史|药物|原|情况)?|皮试)[】*\s]*:[】*\s]*$|^[^一-龥]*(?:药物)?(?:过敏史|皮试)[】*\s]*$/;
const TREATMENT =
  /\d\s*(?:m?g|m?l|[片粒支])|[吗?]|治疗|抗[感炎菌]|退热|^(?:长期|规律|目前|正在|[现已自])?(?:口?服|静滴|[用予给])(?!.*(?:后|皮疹|休克|出现|致|引起))/i;
/**
 * True if a line below a heading for allergies is about a treatment: "阿司匹林 100 mg", "用头孢曲松". "用青霉素后皮疹" is excluded,
 * because a rash after the drug is an allergy.
 */
const isTreatment = (line: string) => TREATMENT.test(line.split(/[;。]|\s\S+:/, 1)[0]!);
/** The number or sign before an item of a list: "1. 青霉素", "- 青霉素". */
const ITEM_MARK = /^[\s\d.、()•·*-]+/;

/** Returns the lines of a text that state allergies. Drugs listed below a heading are put on the heading's line. */
export function allergyLines(text: string): string[] {
  if (!ALLERGY_WORD.test(text)) return [];
  const simplified = SIMPLER_WORDINGS.reduce(
    (rest, [wording, simpler]) => rest.replace(wording, simpler),
    text.normalize('NFKC'),
  );
  const statements: string[] = [];
  let listBelowHeading: 'none' | 'empty' | 'begun' = 'none';
  for (const line of simplified.split(/\n\s*/)) {
    const isWholeStatement = ALLERGY_WORD.test(line);
    const isHeading = isWholeStatement && HEADING.test(line);
    const continuesList = listBelowHeading === 'empty' || (listBelowHeading === 'begun' && !isWholeStatement);
    if (isHeading) {
      statements.push(line.replace(/[】*:\s]*$/, ':'));
      listBelowHeading = 'empty';
    } else if (continuesList && !isTreatment(line)) {
      const separator = listBelowHeading === 'begun' ? ',' : '';
      statements[statements.length - 1] += separator + line.replace(ITEM_MARK, '');
      listBelowHeading = isWholeStatement ? 'none' : 'begun';
    } else {
      if (isWholeStatement) statements.push(line);
      listBelowHeading = 'none';
    }
  }
  return statements;
}
