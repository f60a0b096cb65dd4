/*
 * Serves the published feed entries, as a filtered list in pages or one by one. Both routes start
 * from `published` and send entries through `itemOf`, so drafts stay hidden and the two replies
 * have the same form.
 */
import { type FeedEntry, feedEntries } from '../feed/entries';
import { failure, json } from '../replies';
import type { Routes } from '../types';

const TRACKS = { industry: '业界', research: '科研' };
const REGIONS = { cn: '国内', intl: '国际' };

/**
 * Leaves out `status` and `specs` and flattens `source` into two fields. Chinese text is
 * preferred; without it the English text is shown and the entry is marked as awaiting translation.
 */
function itemOf({ status: _status, specs: _specs, source, ...entry }: FeedEntry) {
  return {
    ...entry,
    title: entry.title_zh ?? entry.title_en,
    summary: entry.summary_zh ?? entry.summary_en,
    track_label: TRACKS[entry.track],
    region_label: REGIONS[entry.region],
    jurisdiction_label: entry.region === 'cn' ? '中国' : '',
    await_translate: !entry.title_zh,
    flags: entry.body_zh ? [] : ['await_body_translate'],
    source_name: source.name,
    source_code: source.code,
  };
}

const published = () => feedEntries.filter(({ status }) => status === 'published');

export const orbiscaRoutes: Routes = {
  'GET /api/orbisca/feed': (_request, { url: { searchParams: query } }) => {
    // A filter that wasn't sent matches everything, but one sent empty matches only an empty
    // value.
    const matchesFilter = (name: string, value: string) => !query.has(name) || query.get(name) === value;
    const page = Number(query.get('page')) || 1;
    // Missing or zero means 20, and larger requests are cut to 50.
    const limit = Math.min(Number(query.get('limit')) || 20, 50);
    const found = published().filter(
      ({ track, region }) => matchesFilter('track', track) && matchesFilter('region', region),
    );
    // Pages count from 1: page 2 with a limit of 20 takes the entries at index 20 to 39. `total`
    // counts all matches, not just this page.
    return json({ items: found.slice((page - 1) * limit, page * limit).map(itemOf), total: found.length, page });
  },

  'GET /api/orbisca/:id': (_request, { params }) => {
    const entry = published().find(({ id }) => String(id) === params.id);
    return entry ? json({ item: itemOf(entry) }) : failure(404, '条目不存在');
  },
};
