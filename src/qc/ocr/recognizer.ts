import { asFlag, asNumber, asText, fieldsOf, listOf, maybeNumber, recordOf } from '#/core/state/json';
import { cleanReportText, type ReportParts } from '#/qc/rules/cleanup/cleanReportText';
import type { OcrFix } from '#/qc/rules/cleanup/confusions';
import { formatReport } from '#/qc/rules/report';
import { layoutReport } from './layoutReport';
import { type OnProgress, type PageCalls, RecognizerFailure } from './pageCalls';
import { type Bounds, type NormRect, UNREADABLE_IMAGE } from './protocol';
import { tidyOcr } from './tidyOcr';

/** A photograph as the phone has read it. */
export type OcrResult = {
  /** Empty when no report was found. */
  text: string;
  engine: 'paddle' | 'tesseract';
  /** A heading was found. */
  structured: boolean;
  removed: number;
  fixes: OcrFix[];
  masked: number;
  parts?: ReportParts;
  /** Where in the whole photograph the report stands. */
  rel: NormRect | null;
  /** That part is known to show nothing of who the patient is. */
  anonymous: boolean;
  /** It was found there by its headings, without a crop. */
  auto: boolean;
};

export type Recognizer = ReturnType<typeof createRecognizer>;

const BLANK: OcrResult = {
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

function resultOf(parts: ReportParts, how: Partial<OcrResult>): OcrResult | null {
  if (!parts.findings && !parts.impression) return null;
  const { removedLines, fixes, masked } = parts;
  return { ...BLANK, text: formatReport(parts), removed: removedLines.length, fixes, masked, parts, ...how };
}

function asFractions({ x0, y0, x1, y1 }: Bounds, width: number, height: number): NormRect {
  const [x, y] = [Math.max(0, x0 / width), Math.max(0, y0 / height)];
  return { x, y, w: Math.min(1, x1 / width) - x, h: Math.min(1, y1 / height) - y };
}

/** A rectangle of a crop as one of the whole photograph. */
function throughCrop({ x, y, w, h }: NormRect, crop: NormRect): NormRect {
  return { x: crop.x + x * crop.w, y: crop.y + y * crop.h, w: w * crop.w, h: h * crop.h };
}

/** Reads photographs of reports through the recogniser's page. A photograph is given by its address. */
export function createRecognizer({ call }: Pick<PageCalls, 'call'>) {
  async function layOut(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    const { lines, w, h } = readLines(await call('runPaddle', [image, crop], onProgress));
    const parts = layoutReport({ lines });
    return { parts, region: parts.region && w && h ? asFractions(parts.region, w, h) : null };
  }

  async function readByLines(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    try {
      const { parts, region } = await layOut(image, crop, onProgress);
      const structured = Boolean(parts.layout?.findings || parts.layout?.impression);
      const rel = region && crop ? throughCrop(region, crop) : (region ?? crop);
      return resultOf(parts, {
        structured,
        rel,
        anonymous: region !== null && parts.anonymous,
        auto: structured && !crop,
      });
    } catch (failure) {
      // The second engine would meet the same silent page or the same broken picture.
      if (failure instanceof RecognizerFailure && failure.message !== UNREADABLE_IMAGE) return null;
      throw failure;
    }
  }

  async function readByFallback(image: string, crop: NormRect | null, onProgress?: OnProgress) {
    onProgress?.('换用备用识别', 0);
    const { text } = readText(await call('runTesseract', [image, crop], onProgress));
    const parts = cleanReportText(tidyOcr(text));
    return resultOf(parts, { engine: 'tesseract', structured: parts.hasHeadings, rel: crop });
  }

  return {
    async recognize(image: string, onProgress?: OnProgress, given?: NormRect | null): Promise<OcrResult> {
      const crop = given && given.w > 0.02 && given.h > 0.02 ? given : null;
      const result = (await readByLines(image, crop, onProgress)) ?? (await readByFallback(image, crop, onProgress));
      return result ?? { ...BLANK, rel: crop };
    },
    /** Where in the photograph the report stands. */
    locate: async (image: string, onProgress?: OnProgress) => (await layOut(image, null, onProgress)).region,
    jpeg: async (image: string, crop: NormRect | null) => readJpeg(await call('toJpeg', [image, crop])).data,
    /** A JPEG small enough for the service's reading; `full` allows a whole page more room. */
    visionJpeg: async (image: string, crop: NormRect | null, full: boolean) =>
      readJpeg(await call('visionJpeg', [image, crop, full])).data,
    /** Whether the first engine can run here, and whether its models are stored. */
    probe: async () => readProbe(await call('probeLocal', [])),
  };
}
