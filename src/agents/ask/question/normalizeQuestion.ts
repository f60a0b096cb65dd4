import { spokenValuesToDigits } from '#/core/text/numerals';

/** An unborn child is still a part of her, and a small one at her breast: "宝宝估重 2 kg", "宝宝3个月喂奶后吐". */
const HERS = /胎[心动位]|脐带|乳[头房腺]|[哺喂][乳奶]|估重|入盆/;
/** She herself may be asked about: "哺乳期，宝宝2个月，乳腺炎". Else the months behind 胎儿 are an age. */
const NURSING = /哺乳期|乳腺炎|乳头/;

/** In half width and small letters, with numbers in digits, and with 胎 for a child that is hers. */
export function normalizeQuestion(question: string): string {
  const text = spokenValuesToDigits(question.normalize('NFKC').toLowerCase());
  return HERS.test(text) ? text.replace(/宝宝|孩子|娃/g, NURSING.test(text) ? '胎' : '胎儿') : text;
}
