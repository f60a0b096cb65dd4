import { NOT_LOADED } from '#/qc/ocr/protocol';
import type { Progress } from './assets';
import { blankSheet } from './canvas';
import { addressOf, downloadText, runScript, scriptAddress } from './download';
import { once } from './once';
import { SMALL_FILES } from './siteFiles';

type Engine = { recognize(image: HTMLCanvasElement): Promise<{ data: { text?: string } }> };
type Loader = { createWorker(languages: string, mode: number, options: object): Promise<Engine> };

const LINE_RECOGNISER_ONLY = 1;

/** The engine has one logger for its life; it speaks to the latest reading. */
let report: Progress = () => {};

async function startEngine(): Promise<Engine> {
  const [worker] = await Promise.all([downloadText(SMALL_FILES.fallbackWorker), runScript(SMALL_FILES.fallbackLoader)]);
  const { Tesseract } = window as { Tesseract?: Loader };
  return new Promise((resolve, reject) => {
    Tesseract!
      .createWorker('chi_sim+eng', LINE_RECOGNISER_ONLY, {
        workerPath: scriptAddress(worker),
        workerBlobURL: false,
        corePath: addressOf('/core'),
        langPath: addressOf('/lang'),
        logger: ({ status = '', progress = 0 }) =>
          report(status.includes('recogniz') ? '识别中' : '加载备用识别字库（首次约 10 MB）', progress),
        // When language data is missing, this is all that is heard: the promise never settles.
        errorHandler: reject,
      })
      .then(resolve, reject);
  });
}

const loadEngine = once(() =>
  startEngine().catch(() => {
    throw new Error(NOT_LOADED);
  }),
);

/** The second engine: less exact, but it runs where the first cannot. */
export async function fallbackOcr(image: HTMLCanvasElement, onProgress: Progress): Promise<string> {
  report = onProgress;
  const engine = await loadEngine();
  const grey = blankSheet(image.width, image.height);
  grey.filter = 'grayscale(1) contrast(1.15)';
  grey.drawImage(image, 0, 0);
  return (await engine.recognize(grey.canvas)).data.text ?? '';
}
