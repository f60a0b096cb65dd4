import { scrubPhi } from '#/core/text/scrubber';
import { cleanReportText, type ReportParts } from '#/qc/rules/cleanup/cleanReportText';
import { EXAM_H, HEADINGS, isHeaderField, isSignatureOrDate, signatureStart } from '#/qc/rules/cleanup/headings';
import { countCjk, withoutWhitespace } from '#/qc/rules/wording';
import type { Bounds, OcrLine } from './protocol';
import { onOneRow } from './readingOrder';
import { leftAnchor, type Row, rows, typicalHeight } from './rows';

type LaidOutReport = ReportParts & {
  /** The area of the findings and conclusions in the photograph, with a margin that may lie outside the photograph. */
  region: Bounds | null;
  /** True if the region shows no line with the patient's name or number. */
  anonymous: boolean;
  /** The headings that were found. Missing if the picture contains no readable text. */
  layout?: { findings: boolean; impression: boolean };
};

type Heading = { line: OcrLine; textAfter: string };

const SCREEN_LABELS =
  /请核对|红色字体|左右不符|已审核|未审核|已书写|查看模式|阴阳性|电子病历|电子申请单|修改登记|影像评分|报告评分|本地缓存|首行缩进|自定义项|[审核书写]签名$/;
const SIGNATURE_BUTTON = /^(?:审核|书写|报告|电子)?签名$/;

function headingIn(line: OcrLine, words: RegExp): Heading | undefined {
  const text = withoutWhitespace(line.text);
  const match = words.exec(text);
  if (!match) return undefined;
  const hasTextBefore = countCjk(text.slice(0, match.index)) > 1;
  const isSignature = signatureStart(text) === match.index;
  if (hasTextBefore || isSignature) return undefined;
  return { line, textAfter: text.slice(match.index + match[0].length) };
}

function findHeadings(lines: readonly OcrLine[]) {
  const firstHeading = (candidates: readonly OcrLine[], words: RegExp) =>
    candidates.map(line => headingIn(line, words)).find(Boolean);
  const findings = firstHeading(lines, HEADINGS.findings);
  if (!findings) return { findings, impression: firstHeading(lines, HEADINGS.impressionWithoutFindings) };
  const linesBelow = lines.filter(({ cy }) => cy > findings.line.cy);
  const impressionBelow = firstHeading(linesBelow, HEADINGS.impression);
  return { findings, impression: impressionBelow ?? firstHeading(lines, HEADINGS.impressionAboveFindings) };
}

/** A photographed screen may show other data on its right. Only this left share of the width is the report. */
const REPORT_SHARE = 0.7;

/** Returns the top of the first signature or date below the headings, or `Infinity`. */
function endOfReport(lines: readonly OcrLine[], headings: readonly OcrLine[]): number {
  const lowestHeading = Math.max(...headings.map(({ cy }) => cy));
  const left = headings.length > 0 ? Math.min(...headings.map(({ x0 }) => x0)) : 0;
  const right = Math.max(...lines.map(({ x1 }) => x1));
  const sidePanelLeft = left + REPORT_SHARE * (right - left);
  const isInReport = ({ cy, x0 }: OcrLine) => cy > lowestHeading && x0 < sidePanelLeft;
  const isButton = ({ text }: OcrLine) => SIGNATURE_BUTTON.test(withoutWhitespace(text));
  const signatures = lines.filter(line => isInReport(line) && isSignatureOrDate(line.text) && !isButton(line));
  return Math.min(Infinity, ...signatures.map(({ y0 }) => y0));
}

function examOf(lines: readonly OcrLine[]): string {
  const value = lines.map(({ text }) => EXAM_H.exec(withoutWhitespace(text))?.[1]).find(Boolean) ?? '';
  return value.replace(/^\d+(?=[\u4e00-\u9fa5])/, '').replace(/[。.…]+$/, '');
}

/** True if a line stands below its heading or beside it on the same row. */
function followsHeading(line: OcrLine, { line: heading }: Heading, lineHeight: number): boolean {
  const gap = line.x0 - heading.x1;
  return line.cy > heading.cy || (onOneRow(line, heading) && line.x0 > heading.x0 && gap <= 3 * lineHeight);
}

/** Returns a section's rows. `strays` are lines beside the section, from other panels of the photographed screen. */
function readSection(candidates: readonly OcrLine[], heading: Heading | undefined, bottom: number, lineHeight: number) {
  const lines = candidates.filter(line => line.cy < bottom && (!heading || followsHeading(line, heading, lineHeight)));
  // Longer lines show the report's left edge. If all are as short as 脂肪肝 (fatty liver), the heading shows the edge.
  const anchor = leftAnchor(lines, lineHeight) ?? heading?.line.x0;
  if (anchor === undefined) return { body: [], strays: [] };
  const body = rows(lines, anchor, lineHeight);
  return { body, strays: lines.filter(line => !body.some(({ boxes }) => boxes.includes(line))) };
}

/** Removes "|" before a row and "!" after it: text recognition reads the frame of a text field as these characters. */
const withoutFrameMarks = ({ text }: Row) =>
  text.replace(/([\u4e00-\u9fa5，、])[!！]+$/, '$1').replace(/^[|丨Il]\s*(?=[\u4e00-\u9fa5])(?![度级型期类])/, '');

/** Returns all lines that may name the patient: whole rows, because a name may stand beside its label. */
function patientLines(linesOutside: readonly OcrLine[]): OcrLine[] {
  const labels = linesOutside.filter(({ text }) => isHeaderField(withoutWhitespace(text)) || /\d{5}/.test(text));
  return linesOutside.filter(line => labels.some(label => onOneRow(line, label)));
}

/** True if the region shows a part of the line's text. Neighbouring lines touch, so their margins don't count. */
function isVisibleIn({ x0, y0, x1, y1 }: Bounds, line: OcrLine): boolean {
  const margin = 0.1 * line.h;
  return line.x0 + margin < x1 && line.x1 - margin > x0 && line.y0 + margin < y1 && line.y1 - margin > y0;
}

/** Cuts the patient's data off the top of a photograph's `region`, but never the report's text. */
function belowHeader(region: Bounds, header: readonly OcrLine[], body: readonly OcrLine[]): Bounds {
  const textTop = Math.min(...body.map(({ y0 }) => y0));
  const visibleHeader = header.filter(line => isVisibleIn(region, line) && line.y0 < textTop);
  const headerBottom = Math.max(...visibleHeader.map(({ y1 }) => y1));
  return { ...region, y0: Math.max(region.y0, Math.min(textTop, headerBottom)) };
}

/** Returns the area of the lines with a small margin, but only down to the signature, whose top is `signatureTop`. */
function regionOf(lines: readonly OcrLine[], signatureTop: number, lineHeight: number): Bounds | null {
  if (lines.length === 0) return null;
  const [marginX, marginY] = [0.5 * lineHeight, 0.3 * lineHeight];
  return {
    x0: Math.min(...lines.map(({ x0 }) => x0)) - marginX,
    y0: Math.min(...lines.map(({ y0 }) => y0)) - marginY,
    x1: Math.max(...lines.map(({ x1 }) => x1)) + marginX,
    y1: Math.min(signatureTop - 2, Math.max(...lines.map(({ y1 }) => y1)) + marginY),
  };
}

/** Finds the report in a photograph by the positions of the lines, and splits it into its parts. */
export function layoutReport({ lines: all = [] }: { lines?: readonly OcrLine[] }): LaidOutReport {
  const lines = all.filter(({ text, score }) => text.trim() && score >= 0.5);
  if (lines.length === 0) return { ...cleanReportText(''), region: null, anonymous: false };

  const { findings, impression } = findHeadings(lines);
  const headings = [findings, impression].flatMap(heading => heading?.line ?? []);
  const end = endOfReport(lines, headings);
  const lineHeight = typicalHeight(lines);
  const otherLines = lines.filter(line => !headings.includes(line));
  const screenLabels = otherLines.filter(({ text }) => SCREEN_LABELS.test(withoutWhitespace(text)));
  const candidates = otherLines.filter(line => !screenLabels.includes(line));

  const isImpressionFirst = findings && impression && impression.line.cy < findings.line.cy;
  const findingsEnd = isImpressionFirst ? end : (impression?.line.y0 ?? end);
  const impressionEnd = isImpressionFirst ? Math.min(findings.line.y0, endOfReport(lines, [impression.line])) : end;
  const findingsSection = readSection(candidates, findings, findingsEnd, lineHeight);
  const impressionSection = readSection(impression ? candidates : [], impression, impressionEnd, lineHeight);
  // Adds only headings that the photograph shows: below a heading, `cleanReportText` keeps lines about the patient.
  const reportLines = [
    ...(findings ? [`影像所见：${findings.textAfter}`] : []),
    ...findingsSection.body.map(withoutFrameMarks),
    ...(impression ? [`影像诊断：${impression.textAfter}`] : []),
    ...impressionSection.body.map(withoutFrameMarks),
  ];
  const parts = cleanReportText(reportLines.join('\n'));

  const bodyRows = [
    ...findingsSection.body.filter(({ text }) => findings || !isHeaderField(withoutWhitespace(text))),
    ...impressionSection.body,
  ];
  const body = bodyRows.flatMap(({ boxes }) => boxes);
  const header = patientLines(all.filter(line => !body.includes(line) && !headings.includes(line)));
  const wholeRegion = regionOf([...headings, ...body], end, lineHeight);
  const region = wholeRegion && belowHeader(wholeRegion, header, body);
  const bodyNamesPatient = parts.masked > 0 || scrubPhi(bodyRows.map(({ text }) => text).join('\n')).count > 0;
  const removed = [...screenLabels, ...findingsSection.strays, ...impressionSection.strays];

  return {
    ...parts,
    exam: examOf(lines) || parts.exam,
    removedLines: [...removed.map(({ text }) => text), ...parts.removedLines],
    region,
    anonymous: region !== null && !bodyNamesPatient && !header.some(line => isVisibleIn(region, line)),
    layout: { findings: Boolean(findings), impression: Boolean(impression) },
  };
}
