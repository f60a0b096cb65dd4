import { scrubPhi } from '#/core/text/scrubber';
import { cleanReportText, type ReportParts } from '#/qc/rules/cleanup/cleanReportText';
import { CERTAIN_IMP_H, END_H, EXAM_H, FIND_H, FIRST_IMP_H, IMP_H, isHeaderField } from '#/qc/rules/cleanup/headings';
import { countCjk, withoutWhitespace } from '#/qc/rules/wording';
import type { Bounds, OcrLine } from './protocol';
import { onOneRow } from './readingOrder';
import { leftAnchor, type Row, rows, typicalHeight } from './rows';

export type LaidOutReport = ReportParts & {
  /** Where the body stands; it may reach beyond the picture. */
  region: Bounds | null;
  /** No line that names or numbers the patient shows in the region. */
  anonymous: boolean;
  /** Which headings were found; absent when nothing was legible. */
  layout?: { findings: boolean; impression: boolean };
};

/** A heading's box, and what follows the heading in it. */
type Heading = { box: OcrLine; rest: string };

const RESIDUE =
  /请核对|红色字体|左右不符|已审核|未审核|已书写|查看模式|阴阳性|电子病历|电子申请单|修改登记|影像评分|报告评分|本地缓存|首行缩进|自定义项|[审核书写]签名$/;
const SIGNATURE_BUTTON = /^(?:审核|书写|报告|电子)?签名$/;

function heading(box: OcrLine, words: RegExp): Heading | undefined {
  const text = withoutWhitespace(box.text);
  const match = words.exec(text);
  if (!match || countCjk(text.slice(0, match.index)) > 1 || text.search(END_H) === match.index) return undefined;
  return { box, rest: text.slice(match.index + match[0].length) };
}

function findHeadings(lines: readonly OcrLine[]) {
  const first = (among: readonly OcrLine[], words: RegExp) => among.map(line => heading(line, words)).find(Boolean);
  const findings = first(lines, FIND_H);
  if (!findings) return { findings, impression: first(lines, CERTAIN_IMP_H) };
  const below = lines.filter(({ cy }) => cy > findings.box.cy);
  return { findings, impression: first(below, IMP_H) ?? first(lines, FIRST_IMP_H) };
}

/** The top of the first signature or date below the headings; one far to the right belongs to a side panel. */
function endOfBody(lines: readonly OcrLine[], headings: readonly OcrLine[]): number {
  const level = Math.max(...headings.map(({ cy }) => cy));
  const left = headings.length > 0 ? Math.min(...headings.map(({ x0 }) => x0)) : 0;
  const column = left + 0.7 * (Math.max(...lines.map(({ x1 }) => x1)) - left);
  const signs = (text: string) => END_H.test(text) && !SIGNATURE_BUTTON.test(text);
  return Math.min(
    ...lines
      .filter(({ cy, x0, text }) => cy > level && x0 < column && signs(withoutWhitespace(text)))
      .map(({ y0 }) => y0),
  );
}

function examOf(lines: readonly OcrLine[]): string {
  const value = lines.map(({ text }) => EXAM_H.exec(withoutWhitespace(text))?.[1]).find(Boolean) ?? '';
  return value.replace(/^\d+(?=[\u4e00-\u9fa5])/, '').replace(/[。.…]+$/, '');
}

/** The text may begin beside its heading, where half a pixel would decide whether it stands above or below. */
function follows(line: OcrLine, { box }: Heading, height: number): boolean {
  return line.cy > box.cy || (onOneRow(line, box) && line.x0 > box.x0 && line.x0 - box.x1 <= 3 * height);
}

function readSection(candidates: readonly OcrLine[], top: Heading | undefined, bottom: number, height: number) {
  const lines = candidates.filter(line => line.cy < bottom && (!top || follows(line, top, height)));
  // Lines too short to show an edge, such as 脂肪肝, begin where their heading does.
  const anchor = leftAnchor(lines, height) ?? top?.box.x0;
  if (anchor === undefined) return { body: [], strays: [] };
  const body = rows(lines, anchor, height);
  return { body, strays: lines.filter(line => !body.some(({ boxes }) => boxes.includes(line))) };
}

/** The frame of a text field is read as a bar before the row or an exclamation mark after it. */
const withoutFrame = ({ text }: Row) =>
  text.replace(/([\u4e00-\u9fa5，、])[!！]+$/, '$1').replace(/^[|丨Il]\s*(?=[\u4e00-\u9fa5])(?![度级型期类])/, '');

/** A header's row is several boxes, and a name or a number may stand in one without its label. */
function patientLines(outside: readonly OcrLine[]): OcrLine[] {
  const labelled = outside.filter(({ text }) => isHeaderField(withoutWhitespace(text)) || /\d{5}/.test(text));
  return outside.filter(line => labelled.some(label => onOneRow(line, label)));
}

/** The boxes of neighbouring lines touch, without their letters doing so. */
function showsIn({ x0, y0, x1, y1 }: Bounds, line: OcrLine): boolean {
  const rim = 0.1 * line.h;
  return line.x0 + rim < x1 && line.x1 - rim > x0 && line.y0 + rim < y1 && line.y1 - rim > y0;
}

/** On a slanting page the header reaches down beside the heading: the region gives way, as far as it loses no text. */
function belowHeader(region: Bounds, header: readonly OcrLine[], body: readonly OcrLine[]): Bounds {
  const textTop = Math.min(...body.map(({ y0 }) => y0));
  const bottoms = header.filter(line => showsIn(region, line) && line.y0 < textTop).map(({ y1 }) => y1);
  return { ...region, y0: Math.max(region.y0, Math.min(textTop, Math.max(...bottoms))) };
}

function regionOf(boxes: readonly OcrLine[], end: number, height: number): Bounds | null {
  if (boxes.length === 0) return null;
  return {
    x0: Math.min(...boxes.map(({ x0 }) => x0)) - 0.5 * height,
    y0: Math.min(...boxes.map(({ y0 }) => y0)) - 0.3 * height,
    x1: Math.max(...boxes.map(({ x1 }) => x1)) + 0.5 * height,
    y1: Math.min(end - 2, Math.max(...boxes.map(({ y1 }) => y1)) + 0.3 * height),
  };
}

/** Picks a report's body out of everything that a photograph shows, by where the lines stand. */
export function layoutReport({ lines: all = [] }: { lines?: readonly OcrLine[] }): LaidOutReport {
  const lines = all.filter(({ text, score }) => text.trim() && score >= 0.5);
  if (lines.length === 0) return { ...cleanReportText(''), region: null, anonymous: false };

  const { findings, impression } = findHeadings(lines);
  const headings = [findings, impression].flatMap(found => found?.box ?? []);
  const end = endOfBody(lines, headings);
  const height = typicalHeight(lines);
  const others = lines.filter(line => !headings.includes(line));
  const residue = others.filter(({ text }) => RESIDUE.test(withoutWhitespace(text)));
  const candidates = others.filter(line => !residue.includes(line));

  const isFirst = findings && impression && impression.box.cy < findings.box.cy;
  const concludedEnd = isFirst ? Math.min(findings.box.y0, endOfBody(lines, [impression.box])) : end;
  const seen = readSection(candidates, findings, isFirst ? end : (impression?.box.y0 ?? end), height);
  const concluded = readSection(impression ? candidates : [], impression, concludedEnd, height);
  // Without a findings heading none is made up: the cleanup then knows that the patient's header may be among the rows.
  const rebuilt = [
    ...(findings ? [`影像所见：${findings.rest}`] : []),
    ...seen.body.map(withoutFrame),
    ...(impression ? [`影像诊断：${impression.rest}`] : []),
    ...concluded.body.map(withoutFrame),
  ];
  const parts = cleanReportText(rebuilt.join('\n'));

  const bodyRows = [
    ...seen.body.filter(({ text }) => findings || !isHeaderField(withoutWhitespace(text))),
    ...concluded.body,
  ];
  const body = bodyRows.flatMap(({ boxes }) => boxes);
  const header = patientLines(all.filter(line => !body.includes(line) && !headings.includes(line)));
  const around = regionOf([...headings, ...body], end, height);
  const region = around && belowHeader(around, header, body);
  const bodyNames = parts.masked > 0 || scrubPhi(bodyRows.map(({ text }) => text).join('\n')).count > 0;

  return {
    ...parts,
    exam: examOf(lines) || parts.exam,
    removedLines: [...[...residue, ...seen.strays, ...concluded.strays].map(({ text }) => text), ...parts.removedLines],
    region,
    anonymous: region !== null && !bodyNames && !header.some(line => showsIn(region, line)),
    layout: { findings: Boolean(findings), impression: Boolean(impression) },
  };
}
