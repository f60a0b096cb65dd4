import { NOT_LOADED } from '#/qc/ocr/protocol';
import type { Progress } from './assets';
import { blankSheet } from './canvas';
import { addressOf, downloadCached, downloadText, runScript, scriptAddress } from './download';
import { once } from './once';
import { localOcrSupported } from './runtime';
import { FALLBACK_CORES, FALLBACK_LANGUAGES, SMALL_FILES } from './siteFiles';

type Engine = { recognize(image: HTMLCanvasElement): Promise<{ data: { text?: string } }> };
type Loader = { createWorker(languages: string, mode: number, options: object): Promise<Engine> };

const LINE_RECOGNISER_ONLY = 1;
const LOADING = '加载备用识别字库（首次约 10 MB）';

/** The current photograph's `onProgress`. A variable, because text recognition starts once for all photographs. */
let reportProgress: Progress = () => {};

/** Returns code that makes a worker load copies with a checked hash. `copies`: [file's address, copy's address]. */
const codeToFetchCopies = (copies: readonly (readonly [string, string])[]) =>
  `{ const fetchCopy = fetch, copies = new Map(${JSON.stringify(copies)}); self.fetch = address => fetchCopy(copies.get(address)); }`;

/** Returns the program that recognises text. Adds checked language files, because the program checks no downloads. */
async function workerSource(): Promise<string> {
  const hasVectorInstructions = localOcrSupported();
  const [coreScript, workerScript, ...languageFiles] = await Promise.all([
    downloadText(hasVectorInstructions ? FALLBACK_CORES.simd : FALLBACK_CORES.plain),
    downloadText(SMALL_FILES.fallbackWorker),
    ...FALLBACK_LANGUAGES.map(downloadCached),
  ]);
  const copies = FALLBACK_LANGUAGES.map(
    ({ path }, index) => [addressOf(path), URL.createObjectURL(new Blob([languageFiles[index]!]))] as const,
  );
  return [codeToFetchCopies(copies), coreScript, workerScript].join(';\n');
}

async function startEngine(): Promise<Engine> {
  reportProgress(LOADING, 0);
  const [worker] = await Promise.all([workerSource(), runScript(SMALL_FILES.fallbackLoader)]);
  const { Tesseract } = window as { Tesseract?: Loader };
  return new Promise((resolve, reject) => {
    Tesseract!
      .createWorker('chi_sim+eng', LINE_RECOGNISER_ONLY, {
        workerPath: scriptAddress(worker),
        workerBlobURL: false,
        langPath: addressOf('/lang'),
        // Keeps the text recognition from storing its files, because it would later use the stored files unchecked.
        cacheMethod: 'none',
        logger: ({ status = '', progress = 0 }) =>
          reportProgress(status.includes('recogniz') ? '识别中' : LOADING, progress),
        // Called if a language file is missing, because the promise of `createWorker` then never settles.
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

/** Reads the text of a picture less exactly than `paddleOcr`, but also on phones that can't run `paddleOcr`. */
export async function fallbackOcr(image: HTMLCanvasElement, onProgress: Progress): Promise<string> {
  reportProgress = onProgress;
  const engine = await loadEngine();
  const grey = blankSheet(image.width, image.height);
  grey.filter = 'grayscale(1) contrast(1.15)';
  grey.drawImage(image, 0, 0);
  return (await engine.recognize(grey.canvas)).data.text ?? '';
}
