import { splitIntoWords } from '#/bedside/doseCheck/weightDoses/words';
import { HTML_BREAKS } from './markdown';

/** A dose per kilogram, or a bare number, because its unit may stand in the column's head: "剂量（mg/kg）". */
const DOSE = /\/ ?kg|^ ?[\d.–~-]+ ?$/;
/** A restriction for the whole table row, even if the cell has several lines: "餐后<br>儿童减半" (half for children). */
const REMARK_ON_ROW = /^(?!.*\/ ?kg).*(?:[禁慎忌避减仅]|[勿停]用|半量|不[用宜推建])/;

const namesDrug = (line: string) => splitIntoWords(line).some(({ kind }) => kind === 'drug');
/** True if the lines are a drug and an addition to its name: "布洛芬<br>混悬液". */
const areOneDrug = ([first = '', ...others]: readonly string[]) =>
  others.length > 0 && namesDrug(first) && !others.every(namesDrug);

/** Rows with more drugs aren't split, because each new row would repeat all other cells. */
const MAX_DRUGS_IN_ROW = 10;

/**
 * Splits a table row that lists several drugs with a dose for each: "| 氯胺酮<br>咪达唑仑 | 1 mg/kg<br>0.05 mg/kg |" becomes
 * two rows. Returns any other line unchanged.
 */
export function splitRowByDrug(row: string): string[] {
  const cells = row.split('|').map(text => {
    const lines = text.split(HTML_BREAKS);
    const mustStayWhole = REMARK_ON_ROW.test(text) || areOneDrug(lines) || lines.length > MAX_DRUGS_IN_ROW;
    return { text, lines: mustStayWhole ? [] : lines };
  });
  const doses = cells.find(({ lines }) => lines.length > 1 && lines.every(line => DOSE.test(line)))?.lines;
  if (!doses) return [row];

  const hasLineForEachDose = ({ lines }: { lines: readonly string[] }) => lines.length === doses.length;
  const hasOtherCellWithLineForEachDose = cells.some(cell => cell.lines !== doses && hasLineForEachDose(cell));
  if (!hasOtherCellWithLineForEachDose) return [row];
  return doses.map((_, index) =>
    cells.map(cell => (hasLineForEachDose(cell) ? cell.lines[index] : cell.text)).join('|'),
  );
}
