import { cut } from '#/bedside/doseCheck/weightDoses/words';
import { LINE_BREAK } from './markdown';

/** Below "剂量（mg/kg）" a dose is a mere figure. */
const IS_DOSE = /\/ ?kg|^ ?[\d.–~-]+ ?$/;
/** A remark on all doses of its row, however many lines it has. What its words mean stands in `weightDoses/words.ts`. */
const IS_ON_WHOLE_ROW = /^(?!.*\/ ?kg).*(?:[禁慎忌避减仅]|[勿停]用|半量|不[用宜推建])/;

const namesDrug = (line: string) => cut(line).some(({ kind }) => kind === 'drug');
/** "布洛芬<br>混悬液", "头孢曲松<br>Ceftriaxone" */
const isOfOneDrug = ([first = '', ...others]: readonly string[]) => !others.every(namesDrug) && namesDrug(first);

/** No cell lists more drugs, and each row repeats what holds for all. */
const MAX_LISTED = 10;

/** "| 氯胺酮<br>咪达唑仑 | 1 mg/kg<br>0.05 mg/kg |" is two rows. */
export function splitRow(written: string): string[] {
  const cells = written.split('|');
  const lists = cells.map(cell => {
    const lines = IS_ON_WHOLE_ROW.test(cell) ? [] : cell.split(LINE_BREAK);
    return lines.length > MAX_LISTED || isOfOneDrug(lines) ? [] : lines;
  });
  const count = lists.find(lines => lines.length > 1 && lines.every(line => IS_DOSE.test(line)))?.length;
  const isListed = lists.filter(({ length }) => length === count).length > 1;
  if (!count || !isListed) return [written];
  return Array.from({ length: count }, (_, row) =>
    cells.map((cell, column) => (lists[column]!.length === count ? lists[column]![row] : cell)).join('|'),
  );
}
