/** A drug where an answer names it. */
export type Mention = { word: string; start: number; end: number };

const ALLERGY_BEHIND = /^类?(?:药物?)?(?:严重|重度|速发型?)?过敏(?!试验|皮试|原)/;
const DENIED_BEFORE = /[无非没否]有?认?$/;

/** The places where a text names a drug; "青霉素过敏者" only names the allergy. */
export function mentionsIn(text: string, drug: RegExp): Mention[] {
  return [...text.matchAll(new RegExp(drug, 'g'))]
    .map(({ 0: word, index }) => ({ word: word.replace(/\s+/, ' '), start: index, end: index + word.length }))
    .filter(
      ({ start, end }) =>
        !ALLERGY_BEHIND.test(text.slice(end, end + 8)) || DENIED_BEFORE.test(text.slice(Math.max(0, start - 2), start)),
    );
}
