/** A rectangle in fractions of a picture's width and height. */
export type NormRect = { x: number; y: number; w: number; h: number };

export type Bounds = { x0: number; y0: number; x1: number; y1: number };

/** One recognised line of text, in pixels of the picture. `h` is the height of the text, also if the line is tilted. */
export type OcrLine = Bounds & { text: string; score: number; cx: number; cy: number; h: number };

/** The functions of the hidden web page that reads text in photographs. `image` is the address of the photograph. */
export type PageFunctions = {
  runPaddle: [image: string, crop: NormRect | null];
  runTesseract: [image: string, crop: NormRect | null];
  probeLocal: [];
  toJpeg: [image: string, crop: NormRect | null];
  visionJpeg: [image: string, crop: NormRect | null, full: boolean];
};

/** The messages with which the hidden web page answers a call. All of them except "progress" end the call. */
export type PageReply =
  | { type: 'progress'; label: string; progress: number }
  | { type: 'lines'; lines: OcrLine[]; w: number; h: number }
  | { type: 'text'; text: string }
  | { type: 'probe'; supported: boolean; cached: boolean; mb: number }
  | { type: 'jpeg'; data: string }
  | { type: 'paddleError'; message: string; unsupported: boolean }
  | { type: 'error'; message: string };

export const UNREADABLE_IMAGE = '图片无法读取，请换一张 JPG / PNG';
export const NOT_LOADED = '识别组件加载失败，请检查网络后重试';
