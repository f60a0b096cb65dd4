import { ActionPill } from './ActionPill';
import { pageJob } from './posterScript';
import { usePosterJob } from './usePosterJob';

/** A button that saves a page of the web site as a tall picture for sharing. */
export function LongImageButton({ path }: { path: string; title?: string }) {
  const { busy, start, view } = usePosterJob('网络较慢或页面暂时打不开，可以稍后再试，或打开网页版保存。');
  return (
    <>
      <ActionPill
        icon="image-outline"
        label={busy ? '生成中…' : '保存为长图'}
        busy={busy}
        onPress={() => start(pageJob(path))}
      />
      {view}
    </>
  );
}
