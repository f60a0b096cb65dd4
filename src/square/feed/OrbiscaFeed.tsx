/*
 * Shows the news lane that the caller names. The discipline lane has a component of its own, while
 * the other lanes share a paged list and differ only in the filter they send.
 */
import { Empty, PagedList } from '#/core/controls';
import { usePaged } from '#/core/state/usePaged';
import { DisciplineLane } from './DisciplineLane';
import type { OrbiscaEntry } from './entry';
import { orbiscaFeed } from './feedClient';
import { FeedFooter, Story } from './Story';

export const LANES = [
  { key: 'cn', label: '国内动态' },
  { key: 'intl', label: '国际动态' },
  { key: 'research', label: '科研动态' },
  { key: 'spec', label: '学科动态' },
] as const;

export type Lane = (typeof LANES)[number]['key'];

/**
 * "spec" has no filter here, because DisciplineLane handles it. The type of NewsLane's `lane`
 * comes from these keys, so a new lane in LANES needs an entry here or a case in OrbiscaFeed.
 */
const NEWS = {
  cn: { track: 'industry', region: 'cn' },
  intl: { track: 'industry', region: 'intl' },
  research: { track: 'research' },
};

export function OrbiscaFeed({ lane }: { lane: Lane }) {
  return lane === 'spec' ? <DisciplineLane /> : <NewsLane key={lane} lane={lane} />;
}

function NewsLane({ lane }: { lane: keyof typeof NEWS }) {
  const paged = usePaged<OrbiscaEntry>(lane, {
    keyOf: entry => entry.id,
    load: ({ page }) => orbiscaFeed({ ...NEWS[lane], page }),
  });
  return (
    <PagedList
      paged={paged}
      renderItem={entry => <Story it={entry} />}
      empty={<Empty icon="newspaper-outline" title="这一栏还没有条目" />}
      moreLabel="继续阅读"
      footer={<FeedFooter />}
    />
  );
}
