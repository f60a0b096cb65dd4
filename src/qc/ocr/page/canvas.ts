import { type NormRect, UNREADABLE_IMAGE } from '#/qc/ocr/protocol';

export function loadImage(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error(UNREADABLE_IMAGE));
    image.src = address;
  });
}

/** Creates a white canvas. Otherwise the transparent parts of a picture would turn black. */
export function blankSheet(width: number, height: number): CanvasRenderingContext2D {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(width));
  canvas.height = Math.max(1, Math.round(height));
  const sheet = canvas.getContext('2d', { willReadFrequently: true })!;
  sheet.fillStyle = '#fff';
  sheet.fillRect(0, 0, canvas.width, canvas.height);
  sheet.imageSmoothingQuality = 'high';
  return sheet;
}

type Limits = { maxWidth?: number; maxSide?: number };

/** Draws a part of a picture, or all of it, on a canvas: smaller if it exceeds the limits, but never larger. */
export function cropToCanvas(
  image: HTMLImageElement,
  crop: NormRect | null,
  { maxWidth = Infinity, maxSide = Infinity }: Limits,
): HTMLCanvasElement {
  const { x, y, w, h } = crop && crop.w > 0 && crop.h > 0 ? crop : { x: 0, y: 0, w: 1, h: 1 };
  const { naturalWidth, naturalHeight } = image;
  const width = Math.max(1, Math.round(w * naturalWidth));
  const height = Math.max(1, Math.round(h * naturalHeight));
  const scale = Math.min(1, maxWidth / width, maxSide / Math.max(width, height));
  const sheet = blankSheet(width * scale, height * scale);
  const { canvas } = sheet;
  const [left, top] = [Math.round(x * naturalWidth), Math.round(y * naturalHeight)];
  sheet.drawImage(image, left, top, width, height, 0, 0, canvas.width, canvas.height);
  return canvas;
}

export const canvasToJpeg = (canvas: HTMLCanvasElement, quality: number) => canvas.toDataURL('image/jpeg', quality);
