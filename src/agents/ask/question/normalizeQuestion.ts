import { spokenValuesToDigits } from '#/core/text/numerals';

/** Words for an unborn or a breast-fed child: 胎心 (fetal heart), 喂奶 (breast-feeding). */
const UNBORN_OR_BREAST_FED = /胎[心动位]|脐带|乳[头房腺]|[哺喂][乳奶]|估重|入盆/;
/** Words for a breast-feeding mother, who may be the patient herself: 乳腺炎 (mastitis). */
const BREAST_FEEDING_MOTHER = /哺乳期|乳腺炎|乳头/;

/**
 * Writes a question in half width, small letters and digits, as the patterns for questions expect it.
 *
 * If the child is unborn or breast-fed, 胎儿 (fetus) or 胎 replaces the words for it, because the question may be about
 * the mother. Months after 胎儿 are read as the patient's age, and months after 胎 are not.
 */
export function normalizeQuestion(question: string): string {
  const text = spokenValuesToDigits(question.normalize('NFKC').toLowerCase());
  if (!UNBORN_OR_BREAST_FED.test(text)) return text;
  return text.replace(/宝宝|孩子|娃/g, BREAST_FEEDING_MOTHER.test(text) ? '胎' : '胎儿');
}
