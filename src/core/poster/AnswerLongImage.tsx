import { TextLink } from '#/core/controls';
import type { PosterPayload } from './payload';
import { payloadJob } from './posterScript';
import { usePosterJob } from './usePosterJob';

/** A link that saves an answer as a tall picture for sharing. `build` returns the picture's content. */
export function AnswerLongImage({ build }: { build: () => PosterPayload }) {
  const { busy, start, view } = usePosterJob('请再试一次，或先用「复制回答」。');
  return (
    <>
      <TextLink
        icon="image-outline"
        label={busy ? '生成中…' : '保存为长图'}
        disabled={busy}
        onPress={() => start(payloadJob(build()))}
      />
      {view}
    </>
  );
}
