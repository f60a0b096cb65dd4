import { asFlag, asNumber, asText, fieldsOf, listOf, maybeNumber, recordOf } from '#/core/state/json';
import { cleanReportText, type ReportParts } from '#/qc/rules/cleanup/cleanReportText';
import type { OcrFix } from '#/qc/rules/cleanup/confusions';
import { formatReport } from '#/qc/rules/report';
import { layoutReport } from './layoutReport';
import { type OnProgress, type PageCalls, RecognizerFailure } from './pageCalls';
import { type Bounds, type NormRect, UNREADABLE_IMAGE } from './protocol';
import { tidyOcr } from './tidyOcr';

/** The report that the phone has recognised in a photograph. */
export type OcrResult = {
  /** Empty if no report was found. */
  text: string;
  engine: 'paddle' | 'tesseract';
  /** True if at least one heading was found. */
  structured: boolean;
  removed: number;
  fixes: OcrFix[];
  masked: number;
  parts?: ReportParts;
  /** The part of the whole photograph in which the report stands. */
  rel: NormRect | null;
  /** True if the part of the photograph with the report surely doesn't show who the patient is. */
  anonymous: boolean;
  /** True if the report was found by its headings, and not by a frame that the doctor has drawn on the photograph. */
  auto: boolean;
};

export type Recognizer = ReturnType<typeof createRecognizer>;

const NO_REPORT: OcrResult = {
  text: '',
  engine: 'paddle',
  structured: false,
  removed: 0,
  fixes: [],
  masked: 0,
  rel: null,
  anonymous: false,
  auto: false,
};

const readLine = recordOf({
  text: asText,
  score: value => maybeNumber(value) ?? 1,
  x0: asNumber,
  y0: asNumber,
  x1: asNumber,
  y1: asNumber,
  cx: asNumber,
  cy: asNumber,
  h: asNumber,
});
const readLines = fieldsOf({ lines: listOf(readLine), w: asNumber, h: asNumber });
const readText = fieldsOf({ text: asText });
const readJpeg = fieldsOf({ data: asText });
const readProbe = fieldsOf({ supported: asFlag, cached: asFlag, mb: asNumber });

function resultOf(parts: ReportParts, details: Partial<OcrResult>): OcrResult | null {
  if (!parts.findings && !parts.impression) return null;
  const { removedLines, fixes, masked } = parts;
  return { ...NO_REPORT, text: formatReport(parts), removed: removedLines.length, fixes, masked, parts, ...details };
}

function asFractions({ x0, y0, x1, y1 }: Bounds, width: number, height: number): NormRect {
  const [x, y] = [Math.max(0, x0 / width), Math.max(0, y0 / height)];
  return { x, y, w: Math.min(1, x1 / width) - x, h: Math.min(1, y1 / height) - y };
}

/** Converts a rectangle within a crop into a rectangle of the whole photograph. */
function inWholePhoto({ x, y, w, h }: NormRect, crop: NormRect): NormRect {
  return { x: crop.x + x * crop.w, y: crop.y + y * crop.h, w: w * crop.w, h: h * crop.h };
}

/** Reads photographs of reports from their files. `call` runs a function in the hidden web page that does the work. */
export function createRecognizer({ call }: Pick<PageCalls, 'call'>) {
  async function readLayout(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    const { lines, w, h } = readLines(await call('runPaddle', [image, crop], onProgress));
    const parts = layoutReport({ lines });
    return { parts, region: parts.region && w && h ? asFractions(parts.region, w, h) : null };
  }

  async function readWithFirstEngine(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    try {
      const { parts, region } = await readLayout(image, crop, onProgress);
      const structured = Boolean(parts.layout?.findings || parts.layout?.impression);
      const rel = region && crop ? inWholePhoto(region, crop) : (region ?? crop);
      const anonymous = region !== null && parts.anonymous;
      return resultOf(parts, { structured, rel, anonymous, auto: structured && !crop });
    } catch (failure) {
      // Lets the second text recognition try, unless it can't work either: the picture can't be opened, for example.
      if (failure instanceof RecognizerFailure && failure.message !== UNREADABLE_IMAGE) return null;
      throw failure;
    }
  }

  async function readWithSecondEngine(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    onProgress?.('换用备用识别', 0);
    const { text } = readText(await call('runTesseract', [image, crop], onProgress));
    const parts = cleanReportText(tidyOcr(text));
    return resultOf(parts, { engine: 'tesseract', structured: parts.hasHeadings, rel: crop });
  }

  return {
    async recognize(image: string, onProgress?: OnProgress, frame?: NormRect | null): Promise<OcrResult> {
      const crop = frame && frame.w > 0.02 && frame.h > 0.02 ? frame : null;
      const result =
        (await readWithFirstEngine(image, crop, onProgress)) ?? (await readWithSecondEngine(image, crop, onProgress));
      return result ?? { ...NO_REPORT, rel: crop };
    },
    /** Returns the part of the photograph in which the report stands. */
    locate: async (image: string, onProgress?: OnProgress) => (await readLayout(image, null, onProgress)).region,
    jpeg: async (image: string, crop: NormRect | null) => readJpeg(await call('toJpeg', [image, crop])).data,
    /** Returns a JPEG that is small enough for the service. The JPEG of a whole page (`full`) may be larger. */
    visionJpeg: async (image: string, crop: NormRect | null, full: boolean) =>
      readJpeg(await call('visionJpeg', [image, crop, full])).data,
    /** Asks whether this phone can run Paddle, which reads text in photographs, and whether its models are stored. */
    probe: async () => readProbe(await call('probeLocal', [])),
  };
}
