/*
 * Makes the page's picture functions callable from the app. A call brings an id and its arguments;
 * the picture is loaded, cropped to a canvas, and then read or encoded as a JPEG. The result, or a
 * failure turned into a message, goes back under the same id.
 */
import { tellApp as tell } from '#/platform/page/tellApp';
import type { PageFunctions, PageReply } from '#/qc/ocr/protocol';
import { LOCAL_OCR_MB, localOcrCached, type Progress } from './assets';
import { canvasToJpeg, cropToCanvas, loadImage } from './canvas';
import { fallbackOcr } from './fallbackOcr';
import { paddleOcr } from './paddleOcr';
import { localOcrSupported } from './runtime';
import { visionCompress } from './visionCompress';

type PageFunctionTable = {
  [Name in keyof PageFunctions]: (onProgress: Progress, ...args: PageFunctions[Name]) => Promise<PageReply>;
};

type AnyPageFunction = (onProgress: Progress, ...args: unknown[]) => Promise<PageReply>;

const PAGE_FUNCTIONS: PageFunctionTable = {
  async runPaddle(onProgress, address, crop) {
    const image = cropToCanvas(await loadImage(address), crop, { maxWidth: 3000 });
    // The lines are measured in pixels of the reduced canvas, so its size goes with them. A
    // picture of 4000 × 6000 pixels is read at 3000 × 4500.
    return { type: 'lines', lines: await paddleOcr(image, onProgress), w: image.width, h: image.height };
  },
  async runTesseract(onProgress, address, crop) {
    const image = cropToCanvas(await loadImage(address), crop, { maxWidth: 2400 });
    return { type: 'text', text: await fallbackOcr(image, onProgress) };
  },
  async probeLocal() {
    const supported = localOcrSupported();
    return { type: 'probe', supported, cached: supported && (await localOcrCached()), mb: LOCAL_OCR_MB };
  },
  async toJpeg(_, address, crop) {
    return { type: 'jpeg', data: canvasToJpeg(cropToCanvas(await loadImage(address), crop, { maxSide: 2000 }), 0.88) };
  },
  async visionJpeg(_, address, crop, full) {
    const image = await loadImage(address);
    // Draws once for each size, so that trying several qualities only repeats the encoding.
    const drawAt = (maxSide: number) => {
      const canvas = cropToCanvas(image, crop, { maxSide });
      return (quality: number) => canvasToJpeg(canvas, quality);
    };
    return { type: 'jpeg', data: visionCompress(drawAt, full) };
  },
};

const tellApp = tell<(PageReply & { id: number }) | { type: 'ready' }>;

/**
 * Only `runPaddle` gets its own failure type, from which the app knows that the second program can
 * try.
 */
function failureOf(name: string, failure: unknown): PageReply {
  const message = failure instanceof Error ? failure.message : String(failure);
  return name === 'runPaddle'
    ? { type: 'paddleError', message, unsupported: !localOcrSupported() }
    : { type: 'error', message };
}

// The app calls these functions by their names. Every message about a call contains the id that the app gave to it.
for (const [name, run] of Object.entries(PAGE_FUNCTIONS) as [string, AnyPageFunction][]) {
  const runAndReply = async (id: number, ...args: unknown[]) => {
    const onProgress: Progress = (label, progress) => tellApp({ type: 'progress', id, label, progress });
    // `run` is an async function, so even an error thrown at its start reaches `catch` and becomes
    // a reply.
    tellApp({ ...(await run(onProgress, ...args).catch(failure => failureOf(name, failure))), id });
  };
  Object.assign(window, { [name]: runAndReply });
}
// Must come last: the app holds back its calls until this message, and they need the functions on
// `window`.
tellApp({ type: 'ready' });
