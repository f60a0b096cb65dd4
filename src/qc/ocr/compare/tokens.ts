/** `key`: `ch` in standard form, to compare it. `pre`: white space before it. `gap`: white space between digits. */
export type OcrToken = { ch: string; key: string; pre: string; gap: boolean };

/** Text recognition often confuses these characters. Each variant counts as the character below it. */
const VARIANTS = '，；：（）！？～％＋－／“”‘’xX*＊✕';
const STANDARD = `,;:()!?~%+-/""''×××××`;

const isDigit = (ch = '') => /[\d０-９]/.test(ch);

function keyOf(ch: string): string {
  if (VARIANTS.includes(ch)) return STANDARD[VARIANTS.indexOf(ch)]!;
  return /[０-９]/.test(ch) ? ch.normalize('NFKC') : ch;
}

/** Splits a text into characters. White space becomes a token only between two digits, because "1 2" is not "12". */
export function tokenize(text: string): OcrToken[] {
  const tokens: OcrToken[] = [];
  let spaceBefore = '';
  for (const ch of text) {
    if (/\s/.test(ch)) {
      spaceBefore += ch;
      continue;
    }
    const isOnSameLine = !/[\r\n]/.test(spaceBefore);
    const splitsNumber = spaceBefore !== '' && isOnSameLine && isDigit(ch) && isDigit(tokens.at(-1)?.ch);
    if (splitsNumber) tokens.push({ ch: spaceBefore, key: '␣', pre: '', gap: true });
    tokens.push({ ch, key: keyOf(ch), pre: splitsNumber ? '' : spaceBefore, gap: false });
    spaceBefore = '';
  }
  return tokens;
}

/** Returns the text of the tokens, with the white space before each. */
export const flat = (tokens: readonly OcrToken[]) => tokens.map(({ pre, ch }) => pre + ch).join('');

export const characters = (tokens: readonly OcrToken[]) => tokens.map(({ ch }) => ch).join('');
