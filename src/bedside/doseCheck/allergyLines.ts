/** Different wordings of one thing, so that the patterns for allergies need to know only one. */
const PLAINER: readonly [wording: RegExp, plain: string][] = [
  // ‹› are to mark the drugs.
  [/[^\S\n]+|[‹›]/g, ' '],
  [/皮[肤内]试验|皮试结果/g, '皮试'],
  // "青霉素（+）", "皮试（阴性）后"
  [/\s?\(\s?(?:\+{1,4}|阳性)\s?\)/g, '阳性 '],
  [/\s?\(\s?(?:-|阴性)\s?\)/g, '阴性 '],
  // "皮试：+", "皮试-"
  [/(?<=皮试)[\s:]*\+{1,4}/g, '阳性'],
  [/(?<=皮试)[\s:]*-/g, '阴性'],
  // "青霉素 皮试 阳性", "青霉素皮试红晕2cm，阳性"
  [/[\s:]{1,3}(?=[阴阳]性)|,\s?(?=阳性)/g, ''],
  // "碘过敏试验阳性", "药物过敏（+）青霉素", "青霉素 过敏（+）"
  [/过敏试验阳性/g, '过敏'],
  [/(?<=(?:^|[\n,;。]|药物)过敏史?)[\s:]*阳性\s*/g, ':'],
  [/(?<=过敏史?)[\s:]*阳性/g, ''],
  // "青霉素，头孢，都过敏", "皮试（+）：青霉素"
  [/[, ] ?(?=[均都全]过敏)| (?=:)/g, ''],
];

/** Each line that tells an allergy has one of these, before its wording is made plainer, too. */
const TELLING = /过敏|皮试/;
/** "药物过敏史：" behind anything, or "2. 过敏史" in a line of its own */
const HEADING = /(?:过敏(?:史|药物|原|情况)?|皮试)[】*\s]*:[】*\s]*$|^[^一-龥]*(?:药物)?(?:过敏史|皮试)[】*\s]*$/;
const TREATMENT =
  /\d\s*(?:m?g|m?l|[片粒支])|[吗?]|治疗|抗[感炎菌]|退热|^(?:长期|规律|目前|正在|[现已自])?(?:口?服|静滴|[用予给])(?!.*(?:后|皮疹|休克|出现|致|引起))/i;
/**
 * What stands below an empty heading: "阿司匹林 100 mg", "用头孢曲松", but not "用青霉素后皮疹" or "青霉素；用药：头孢曲松 2 g". Only
 * how the line begins counts.
 */
const isTreatment = (line: string) => TREATMENT.test(line.split(/[;。]|\s\S+:/, 1)[0]!);
/** "1. 青霉素", "- 青霉素" */
const BULLET = /^[\s\d.、()•·*-]+/;

/** The few lines of a long talk that tell of allergies. A heading that ends its line goes on in the next. */
export function allergyLines(text: string): string[] {
  if (!TELLING.test(text)) return [];
  const plain = PLAINER.reduce((rest, [wording, plainer]) => rest.replace(wording, plainer), text.normalize('NFKC'));
  const telling: string[] = [];
  let below: 'heading' | 'item' | undefined;
  for (const line of plain.split(/\n\s*/)) {
    const isTelling = TELLING.test(line);
    if (isTelling && HEADING.test(line)) {
      telling.push(line.replace(/[】*:\s]*$/, ':'));
      below = 'heading';
    } else if (below && (below === 'heading' || !isTelling) && !isTreatment(line)) {
      telling.push(telling.pop() + (below === 'item' ? ',' : '') + line.replace(BULLET, ''));
      below = isTelling ? undefined : 'item';
    } else {
      if (isTelling) telling.push(line);
      below = undefined;
    }
  }
  return telling;
}
