/** A character with the white space before it (`pre`) and the form in which it is compared (`key`). */
export type OcrToken = { ch: string; key: string; pre: string; gap: boolean };

/** Forms that differ only in width or by the reader's whim. */
const SAME_AS: Readonly<Record<string, string>> = {
  '，': ',',
  '；': ';',
  '：': ':',
  '（': '(',
  '）': ')',
  '！': '!',
  '？': '?',
  '～': '~',
  '％': '%',
  '＋': '+',
  '－': '-',
  '／': '/',
  '“': '"',
  '”': '"',
  '‘': "'",
  '’': "'",
  x: '×',
  X: '×',
  '*': '×',
  '＊': '×',
  '✕': '×',
};

const isDigit = (ch = '') => /[\d０-９]/.test(ch);

const keyOf = (ch: string) => SAME_AS[ch] ?? (/[０-９]/.test(ch) ? String.fromCharCode(ch.charCodeAt(0) - 0xfee0) : ch);

/** White space counts only as a `gap` between two digits of a line: "1 2" is not "12". */
export function tokenize(text: string): OcrToken[] {
  const tokens: OcrToken[] = [];
  let pre = '';
  for (const ch of text) {
    if (/\s/.test(ch)) {
      pre += ch;
      continue;
    }
    const gap = pre !== '' && !/[\r\n]/.test(pre) && isDigit(ch) && isDigit(tokens.at(-1)?.ch);
    if (gap) tokens.push({ ch: pre, key: '␣', pre: '', gap });
    tokens.push({ ch, key: keyOf(ch), pre: gap ? '' : pre, gap: false });
    pre = '';
  }
  return tokens;
}

/** The tokens as they were written. */
export const flat = (tokens: readonly OcrToken[]) => tokens.map(({ pre, ch }) => pre + ch).join('');

/** The tokens without the white space between them. */
export const characters = (tokens: readonly OcrToken[]) => tokens.map(({ ch }) => ch).join('');
