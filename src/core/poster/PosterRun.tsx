import { useEffect, useEffectEvent, useRef } from 'react';
import { ActivityIndicator } from 'react-native';
import { Button, Sheet } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { EmbeddedPage } from '#/platform/EmbeddedPage';
import type { EmbeddedPageHandle } from '#/platform/EmbeddedPage.types';
import { outcomeOf, type PosterJob } from './posterScript';

export type PosterOutcome = { data: string } | 'failed' | 'cancelled';

const TIMEOUT_MS = 25_000;
/** The script runs a second time after this delay, because some web views don't run it the first time. */
const SECOND_RUN_DELAY_MS = 300;

/** Draws a picture for sharing in a hidden page while a message asks the doctor to wait. Calls `onEnd` once. */
export function PosterRun({ job, onEnd }: { job: PosterJob; onEnd: (outcome: PosterOutcome) => void }) {
  const { primary } = useTheme();
  const page = useRef<EmbeddedPageHandle>(null);
  const hasEnded = useRef(false);

  const end = (outcome: PosterOutcome) => {
    if (hasEnded.current) return;
    hasEnded.current = true;
    onEnd(outcome);
  };
  const cancel = () => end('cancelled');
  const giveUp = useEffectEvent(() => end('failed'));

  useEffect(() => {
    const timer = setTimeout(giveUp, TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Sheet
      place="center"
      title="正在生成长图…"
      onClose={cancel}
      actions={<Button grow kind="ghost" label="取消" onPress={cancel} />}
    >
      <ActivityIndicator color={primary} />
      <EmbeddedPage
        ref={page}
        hidden={{ width: 360, height: 640 }}
        source={job.source}
        scriptBefore={job.before}
        scriptAfter={job.script}
        userAgentSuffix="NornwickApp/1.0"
        onLoad={() => void setTimeout(() => page.current?.run(job.script), SECOND_RUN_DELAY_MS)}
        onMessage={message => {
          const outcome = outcomeOf(message);
          if (outcome) end(outcome);
        }}
        onError={() => end('failed')}
        onHttpError={status => {
          if (status >= 500) end('failed');
        }}
      />
    </Sheet>
  );
}
