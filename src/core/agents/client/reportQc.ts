import { errorTextOf, request } from '#/core/server/request';
import { asRecord, asText, fieldsOf, listOf, maybe, maybeFlag, maybeNumber, recordOf } from '#/core/state/json';
import { call } from './call';
import { type ErrorAtEnd, ndjsonPost, type RunningStream } from './ndjsonPost';

const QC_PATH = '/api/agent/imaging/qc';

/** A report read from a picture. */
export type VisionOcrResult = {
  ok: true;
  exam: string;
  findings: string;
  impression: string;
  /** Words that may have been misread. `neg` is true if one of them is a negation. */
  fixes?: readonly { from: string; to: string; why: string; neg?: boolean }[];
  /** How many corrections were left out because they would change a number, a side or a unit. */
  dropped?: number;
  /** How many times personal data was hidden. */
  masked?: number;
};

const readVisionOcr = fieldsOf({
  exam: asText,
  findings: asText,
  impression: asText,
  fixes: maybe(listOf(recordOf({ from: asText, to: asText, why: asText, neg: maybeFlag }))),
  dropped: maybeNumber,
  masked: maybeNumber,
});

/** Lets the service check a report, which must contain no personal data. Each result replaces the last one. */
export function qcStream<Result extends { issues: readonly unknown[] }>(
  text: string,
  onResult: (result: Result) => void,
): RunningStream {
  const readLine = (line: unknown): ErrorAtEnd | undefined => {
    const { issues } = asRecord(line);
    const error = errorTextOf(line);
    if (error && !issues) return new Error(error);
    if (Array.isArray(issues)) onResult(line as Result);
  };
  return ndjsonPost(QC_PATH, { text }, readLine, { timeoutMsg: '质控超时，请重试' });
}

export const reportApi = {
  /** Asks if the service can read a report from a picture. */
  async caps(): Promise<{ vision: boolean }> {
    const reply = await call(QC_PATH).catch(() => null);
    return { vision: Boolean(asRecord(reply).vision) };
  },

  /** Reads a report from a picture (a JPEG data URL). With `fix`, also lists words that may have been misread. */
  async visionOcr(image: string, fix: boolean): Promise<VisionOcrResult> {
    const reply = await request(QC_PATH, {
      json: { mode: 'vision_ocr', image, fix },
      timeoutMs: 65_000,
      timeoutText: '读图超时',
      refuses: reply => !asRecord(reply).ok,
      refusalText: (status, reply) => errorTextOf(reply) || `读图没有完成（${status}）`,
    });
    return { ...readVisionOcr(reply), ok: true };
  },
};
