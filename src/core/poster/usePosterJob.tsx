import { type ReactNode, useState } from 'react';
import { dialog } from '#/platform/dialog';
import { type PosterOutcome, PosterRun } from './PosterRun';
import { PosterSheet } from './PosterSheet';
import type { PosterJob } from './posterScript';

/**
 * The sheet with the picture can't open while the sheet "正在生成长图…" (drawing the picture) closes. A timer without a delay
 * is enough, because it ends after that sheet has closed.
 */
const AFTER_LAST_SHEET_CLOSED_MS = 0;

/** Makes pictures for sharing, one at a time. The screen must render `view`, which shows progress and the picture. */
export function usePosterJob(failure: string): { busy: boolean; start: (job: PosterJob) => void; view: ReactNode } {
  const [job, setJob] = useState<PosterJob | null>(null);
  const [data, setData] = useState('');

  function end(outcome: PosterOutcome) {
    setJob(null);
    if (outcome === 'failed') dialog.alert('长图没有生成', failure);
    else if (outcome !== 'cancelled') setTimeout(setData, AFTER_LAST_SHEET_CLOSED_MS, outcome.data);
  }

  return {
    busy: job !== null,
    start: next => setJob(running => running ?? next),
    view: (
      <>
        {job ? <PosterRun job={job} onEnd={end} /> : null}
        <PosterSheet data={data} onClose={() => setData('')} />
      </>
    ),
  };
}
