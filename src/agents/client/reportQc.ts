import { API_BASE } from '#/core/site/addresses';
import { http } from '#/platform/http';
import { call, errorOf, parseJson } from './call';
import { ndjsonPost, type RunningStream } from './ndjsonPost';

const QC_PATH = '/api/agent/imaging/qc';

/** A report read from a picture. */
export type VisionOcrResult = {
  ok: true;
  exam: string;
  findings: string;
  impression: string;
  /** Words that may have been misread; `neg` when a negation is involved. */
  fixes?: readonly { from: string; to: string; why: string; neg?: boolean }[];
  /** Changes to numbers, sides or units that were not made. */
  dropped?: number;
  /** Places where personal data was hidden. */
  masked?: number;
};

/** Checks a report that has been de-identified. Each result replaces the one before it. */
export function qcStream<Result extends { issues: readonly unknown[] }>(
  text: string,
  onResult: (result: Result) => void,
): RunningStream {
  const onLine = (line: unknown) => {
    const issues = (line as { issues?: unknown } | null)?.issues;
    const error = errorOf(line);
    if (error && !issues) return new Error(error);
    if (Array.isArray(issues)) onResult(line as Result);
  };
  return ndjsonPost(QC_PATH, { text }, onLine, { timeoutMsg: '质控超时，请重试' });
}

export const reportApi = {
  /** Whether the service reads pictures. */
  async caps(): Promise<{ vision: boolean }> {
    const reply = await call<{ vision?: unknown }>(QC_PATH).catch(() => null);
    return { vision: Boolean(reply?.vision) };
  },

  /** Reads a report from a JPEG data URL; `fix` also lists words that may have been misread. */
  async visionOcr(image: string, fix: boolean): Promise<VisionOcrResult> {
    try {
      const response = await http.fetch(API_BASE + QC_PATH, {
        method: 'POST',
        headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
        body: JSON.stringify({ mode: 'vision_ocr', image, fix }),
        timeout: { ms: 65_000, until: 'body' },
      });
      const reply = parseJson(await response.text()) as VisionOcrResult | null;
      if (response.ok && reply?.ok) return reply;
      throw new Error(errorOf(reply) || `读图没有完成（${response.status}）`);
    } catch (error) {
      throw error instanceof Error && error.name === 'TimeoutError' ? new Error('读图超时') : error;
    }
  },
};
