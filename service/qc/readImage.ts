import { dirname } from 'node:path';
import type { VisionOcrResult } from '#/core/agents/client/reportQc';
import { tidyOcr } from '#/qc/ocr/tidyOcr';
import { cleanReportText } from '#/qc/rules/cleanup/cleanReportText';
import { proofReport } from '#/qc/rules/proof/proofReport';
import { OCR_FILES } from './ocrFiles';

async function recognizeText(jpeg: Buffer): Promise<string> {
  const { createWorker, OEM } = await import('tesseract.js');
  const worker = await createWorker('chi_sim', OEM.LSTM_ONLY, {
    langPath: dirname(OCR_FILES.get('/lang/chi_sim.traineddata.gz')!),
    cacheMethod: 'none',
    // Without this handler, a damaged picture would end the whole service.
    errorHandler: () => {},
  });
  try {
    return (await worker.recognize(jpeg, { rotateAuto: true })).data.text;
  } finally {
    await worker.terminate();
  }
}

/** Reads a report's photograph with another engine than the phone, to test how the app handles different readings. */
export async function readImage(jpeg: Buffer, listTypos: boolean): Promise<VisionOcrResult> {
  const { exam, findings, impression, masked } = cleanReportText(tidyOcr(await recognizeText(jpeg)));
  const { typos, units } = proofReport(listTypos ? { findings, impression } : {});
  const fixes = typos.map(({ wrong, fix, note }) => ({ from: wrong, to: fix, why: note, neg: /[未无不]/.test(fix) }));
  return { ok: true, exam, findings, impression, fixes, dropped: units.filter(({ fix }) => fix).length, masked };
}
