/*
 * Answers requests to check an imaging report, and serves the files under `/ocr`. One POST route
 * does two jobs: the mode "vision_ocr" reads a photo sent as a data URL, and every other mode
 * reviews pasted text and replies with an event stream. The two GET routes share one handler,
 * since a path may have a folder or not.
 */
import { createReadStream, statSync } from 'node:fs';
import { Readable } from 'node:stream';
import { asText } from '#/core/state/json';
import { typeOfFile } from '../files';
import { OCR_FILES } from '../qc/ocrFiles';
import { readImage } from '../qc/readImage';
import { review } from '../qc/review';
import { bodyOf, eventStream, failure, json } from '../replies';
import type { Handler, Routes } from '../types';

const JPEG = 'data:image/jpeg;base64,';

async function imageReading(image: string, listTypos: boolean): Promise<Response> {
  if (!image.startsWith(JPEG)) return failure(400, '请上传 JPEG 图片');
  const jpeg = Buffer.from(image.slice(JPEG.length), 'base64');
  // A rejected reading becomes a 422 with a message for the user, not an error of the whole
  // request.
  return readImage(jpeg, listTypos).then(json, () => failure(422, '这张图片读不出来，请重新拍摄'));
}

const ocrFile: Handler = (_request, { url }) => {
  // The keys of the map keep their leading slash: "/ocr/a/b.jpg" looks up "/a/b.jpg". A path that
  // is no key gets a 404, so the request can't name other files on the disk.
  const file = OCR_FILES.get(url.pathname.slice('/ocr'.length));
  if (!file) return new Response('Not found', { status: 404 });
  return new Response(Readable.toWeb(createReadStream(file)) as ReadableStream, {
    headers: {
      'Content-Type': typeOfFile(file),
      'Content-Length': String(statSync(file).size),
      'Cache-Control': 'max-age=2592000',
    },
  });
};

export const reportQcRoutes: Routes = {
  'GET /api/agent/imaging/qc': () => json({ vision: true }),

  'POST /api/agent/imaging/qc': async request => {
    const { mode, image, fix, text } = await bodyOf(request);
    if (mode === 'vision_ocr') return imageReading(asText(image), fix === true);
    // Blank text is refused, but accepted text goes to the review untrimmed.
    return asText(text).trim() ? eventStream(review(asText(text))) : failure(400, '请先粘贴报告文字');
  },

  'GET /ocr/:file': ocrFile,
  'GET /ocr/:folder/:file': ocrFile,
};
