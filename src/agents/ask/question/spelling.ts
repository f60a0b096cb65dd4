import { withDigits } from '#/core/text/numerals';

/** A laboratory's H, and no hour: "22.1 H 3-8", "pCO2:47H". */
const HIGH = /(?<=[\d\s|])H(?=[\s|]*(?:[([\d×*%]|mm|[a-zμ]+\/))|H(?![A-Za-z])(?<=(?:\.\d+|[A-Za-z:：)）]\s?\d\d).)/g;

/** Vital signs beside each other: elsewhere P and R are no names. */
const SIGN = String.raw`(?:[tpr]|[hr]r|bp|spo2|体温|血压)[\s:]*\d+(?:[./]\d+)*\s*(?:°c|度|次?/分|次?/min|bpm|mmhg|%)?`;
const SIGNS = new RegExp(String.raw`(?:气促|(?<![a-z]|[一-龥](?=r))${SIGN})(?:[\s,、;/]*${SIGN})+`, 'g');
const LETTERS = { p: '脉搏', r: '呼吸' };

const COMA_POINTS = /e([1-4])v([1-5])m([1-6])/;

/** "低钾 2.高血压" tells no potassium of 2 where a "1." stands before it. */
function withoutListNumbers(text: string): string {
  let next = 1;
  return text.replace(/(?<![\d.])(\d\d?)[.、)](?!\d)/g, (all, number) => {
    if (Number(number) !== next) return all;
    next++;
    return '。';
  });
}

/** In small letters, half width and digits, with usual words for a few looks that can't be told word by word. */
export const inUsualSpelling = (question: string): string =>
  withoutListNumbers(withDigits(question.normalize('NFKC').replace(HIGH, '↑')))
    .toLowerCase()
    .replace(/[\r\n]+/g, '\n')
    // "T38.5℃P162次/分"
    .replace(/(?:°c|mmhg|bpm|\/min)(?=[a-z])/g, '$& ')
    .replace(SIGNS, signs => signs.replace(/(?<![a-z])[pr](?![a-z])/g, letter => LETTERS[letter as 'p' | 'r']))
    // "6点8" and "38 度 5"
    .replace(/(\d)点(\d)(?![\d.]|\s*[a-z个天日次周月岁年小分公床])/g, '$1.$2')
    .replace(/(\d\d)\s*度\s*(\d)(?![\d.]|\s*[a-z个天日次周月岁年小分公])/g, '$1.$2度')
    .replace(COMA_POINTS, (_, eyes, voice, motion) => ` gcs ${Number(eyes) + Number(voice) + Number(motion)}`);
