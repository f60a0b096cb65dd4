/*
 * Lets the staff review the entries of the feed and switch its sources on or off. The GET route
 * returns either two counts or one page of entries with a given status, and the POST route changes
 * one entry or source in place, or runs a new crawl. Since the lists are filtered by status at
 * each request, an approved entry moves from one list to the other at once.
 */
import { getAgent } from '#/core/agents/registry/registry';
import { asFlag, asTexts } from '#/core/state/json';
import { crawlFeed, type FeedEntry, feedEntries, feedSources, specialtiesOf } from '../../feed/entries';
import { json } from '../../replies';
import type { Routes } from '../../types';
import { byAction, findById, onRecord, pageOf, setFields } from './calls';

const withStatus = (status: string | null) => feedEntries.filter(entry => entry.status === status);

function rowOf({ id, title_zh, title_en, track, source, fetched_at, specs }: FeedEntry) {
  // An entry without a specialty gets the single tag `_none`, so its row never has an empty tag
  // list.
  const spec_tags = (specs.length > 0 ? specs : ['_none']).map(spec => ({ spec, label: getAgent(spec)?.name }));
  return { id, title_zh, title_en, track, fetched_at, spec_tags, source_name: source.name, source_code: source.code };
}

export const feedAdminRoutes: Routes = {
  'GET /api/admin/orbisca': (_request, { url: { searchParams: query } }) =>
    query.get('op') === 'hub'
      ? json({ stats: { published: withStatus('published').length, pending: withStatus('pending').length } })
      : json({ ...pageOf(withStatus(query.get('status')), query, 20, rowOf), sources: feedSources }),

  'POST /api/admin/orbisca': byAction({
    ingest: crawlFeed,
    ...onRecord(({ code }) => feedSources.find(source => source.code === code), {
      toggleSource: (source, { enabled }) => Object.assign(source, { enabled: asFlag(enabled) }),
    }),
    ...onRecord(({ id }) => findById(feedEntries, id), {
      approve: setFields({ status: 'published' }),
      reject: setFields({ status: 'rejected' }),
      reopen: setFields({ status: 'pending' }),
      setTags: (entry, { tags }) => Object.assign(entry, { specs: asTexts(tags) }),
      // Works out the specialties again and so overwrites tags that were set by hand with
      // `setTags`.
      retag: entry => Object.assign(entry, { specs: specialtiesOf(entry) }),
    }),
  }),
};
