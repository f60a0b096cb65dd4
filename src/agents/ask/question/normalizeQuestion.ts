import { spokenValuesToDigits } from '#/core/text/numerals';

/** Words which show that a child is unborn or breast-fed: 胎心 (fetal heart), 喂奶 (breast-feeding). */
const UNBORN_OR_BREAST_FED = /胎[心动位]|脐带|乳[头房腺]|[哺喂][乳奶]|估重|入盆/;
/** Words which show that the patient may be a breast-feeding woman: 乳腺炎 (mastitis). */
const BREAST_FEEDING_MOTHER = /哺乳期|乳腺炎|乳头/;

/**
 * Returns a question in half width, small letters and digits, because the patterns for questions expect this form.
 *
 * If the patient may be the mother, another word replaces 宝宝 (baby), so that the baby isn't taken for the patient:
 * - 胎儿 (fetus) if the mother is pregnant.
 * - 胎 if the mother is breast-feeding. In "宝宝2个月" (the baby is 2 months old), 胎儿 would be wrong, because months after
 *   儿 (child) are read as the patient's age.
 */
export function normalizeQuestion(question: string): string {
  const text = spokenValuesToDigits(question.normalize('NFKC').toLowerCase());
  if (!UNBORN_OR_BREAST_FED.test(text)) return text;
  return text.replace(/宝宝|孩子|娃/g, BREAST_FEEDING_MOTHER.test(text) ? '胎' : '胎儿');
}
