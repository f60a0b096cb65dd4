import { yieldToUi } from '#/core/time/sleep';
import { clamp } from '#/core/values/numbers';
import type { OcrLine } from '#/qc/ocr/protocol';
import { inReadingOrder } from '#/qc/ocr/readingOrder';
import { loadAssets, type Progress } from './assets';
import { type Box, boundsOf, detectionSize, findBoxes } from './boxes';
import { blankSheet } from './canvas';
import { ctcDecode, parseDictionary } from './decoding';
import { downloadText } from './download';
import { once } from './once';
import { loadOrt, localOcrSupported, type Model, type Tensor } from './runtime';
import { SMALL_FILES } from './siteFiles';

const REC_H = 48;
const REC_MIN_W = 16;
const REC_MAX_W = 3200;
/** At a higher quality, the browser would scale the whole photograph again for each line of text, which is slow. */
const FAST_SMOOTHING = 'low';

const loadPaddle = once(async (onProgress: Progress) => {
  if (!localOcrSupported()) {
    throw new Error('这个浏览器不支持本机识别（缺少 WebAssembly SIMD），请用「AI 识别」，或换系统浏览器 / Chrome 打开');
  }
  onProgress('准备识别引擎', 0.02);
  const [files, characters] = await Promise.all([loadAssets(onProgress), downloadText(SMALL_FILES.dictionary)]);
  const createModel = await loadOrt(files.wasm);
  onProgress('初始化识别引擎', 0.97);
  return {
    detection: await createModel(files.det),
    recognition: await createModel(files.rec),
    dictionary: parseDictionary(characters),
  };
});

/** Returns the picture as the model needs it: first all red values, then green and blue, each from 0 to 1. */
function colourPlanes(sheet: CanvasRenderingContext2D): Tensor {
  const { width, height } = sheet.canvas;
  const pixels = sheet.getImageData(0, 0, width, height).data;
  const area = width * height;
  const data = new Float32Array(3 * area);
  for (let plane = 0; plane < 3; plane++) {
    for (let at = 0; at < area; at++) data[plane * area + at] = pixels[4 * at + plane]! / 255;
  }
  return { data, dims: [1, 3, height, width] };
}

async function detect(model: Model, image: HTMLCanvasElement): Promise<Box[]> {
  const size = detectionSize(image);
  const sheet = blankSheet(size.width, size.height);
  sheet.drawImage(image, 0, 0, size.width, size.height);
  return findBoxes((await model(colourPlanes(sheet))).data, size, image);
}

/** Returns the picture of one line, turned until it is level and scaled to the height that the model needs. */
function lineInput(image: HTMLCanvasElement, { cx, cy, w, h, theta }: Box): Tensor {
  const width = clamp(Math.round((w * REC_H) / h), REC_MIN_W, REC_MAX_W);
  const sheet = blankSheet(width, REC_H);
  sheet.imageSmoothingQuality = FAST_SMOOTHING;
  sheet.translate(width / 2, REC_H / 2);
  sheet.scale(width / w, REC_H / h);
  sheet.rotate(-theta);
  sheet.drawImage(image, -cx, -cy);
  return colourPlanes(sheet);
}

/** Recognises the text of a picture with the Paddle models: finds the lines of text, and reads each of them. */
export async function paddleOcr(image: HTMLCanvasElement, onProgress: Progress): Promise<OcrLine[]> {
  const { detection, recognition, dictionary } = await loadPaddle(onProgress);
  onProgress('检测文字区域', 0.05);
  await yieldToUi();
  const boxes = await detect(detection, image);

  const lines: OcrLine[] = [];
  for (const [at, box] of boxes.entries()) {
    await yieldToUi();
    const { data, dims } = await recognition(lineInput(image, box));
    const { text, score } = ctcDecode(data, dims[2]!, dictionary);
    if (text.trim()) lines.push({ text: text.trim(), score, ...boundsOf(box), cx: box.cx, cy: box.cy, h: box.h });
    const done = at + 1;
    if (done % 3 === 0) onProgress(`识别文字 ${done}/${boxes.length}`, 0.1 + (0.9 * done) / boxes.length);
  }
  return inReadingOrder(lines);
}
