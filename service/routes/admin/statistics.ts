/*
 * Produces the numbers for the staff's statistics screens: totals of the stored data, visits, and
 * how often each tool or pathway was opened. Nothing is kept between requests, so `counts` and
 * `itemUsage` go through the shared lists again each time. Days are compared as Beijing dates, so
 * "today" doesn't depend on the time zone of the server.
 */
import { beijingDate } from '#/core/time/time';
import { isCategoryWithoutItems } from '#/square/posts/anchors';
import { labsList, pathwayList } from '#/tools/catalogue/catalogueIndex';
import { allTools } from '#/tools/catalogue/toolMeta';
import { isPublic, posts } from '../../community/store';
import { feedbackMessages } from '../../feedback';
import { doctors, patients } from '../../people';
import { json } from '../../replies';
import type { Routes } from '../../types';
import { dayStatistics, groupVisits, visitStatistics, visitsInLastDays, visitsOnDate } from '../../visitStatistics';
import { visits } from '../../visits';

function counts() {
  const countTools = (group: string) => allTools().filter(tool => tool.group.startsWith(group)).length;
  const countDoctors = (status: string) => doctors.filter(doctor => doctor.status === status).length;
  // Holds one type for each public post, with `none` for categories that have no items. Five posts
  // of which two are `none` give 5 for `posts` and 3 for `postsAnchored`, and the rows by type add
  // up to 5 again.
  const itemTypes = posts
    .filter(isPublic)
    .map(({ anchor: { type } }) => (isCategoryWithoutItems(type) ? 'none' : type));
  return {
    clinicalToolsZh: allTools().length,
    clinicalToolsEn: 0,
    nmTools: countTools('核医学'),
    chemoTools: countTools('化疗'),
    doctorsApproved: countDoctors('approved'),
    doctorsPending: countDoctors('pending'),
    doctorsRejected: countDoctors('rejected'),
    patients: patients.length,
    patientsToday: patients.filter(({ created_at }) => beijingDate(Date.parse(created_at)) === beijingDate()).length,
    posts: itemTypes.length,
    postsAnchored: itemTypes.filter(type => type !== 'none').length,
    postsByAnchor: [...new Set(itemTypes)].map(type => ({
      anchor_type: type,
      n: itemTypes.filter(other => other === type).length,
    })),
    labsFeedback: feedbackMessages.length,
  };
}

/** Counts how often each tool and pathway was used. A visit counts if its path ends with the key. */
function itemUsage() {
  // Groups the visits once by the last part of their path, so that each item below needs just one
  // lookup instead of a search through all visits.
  const byKey = new Map(groupVisits(visits, ({ path }) => path.split('/').at(-1)));
  const usageOf = (items: readonly { key: string; name: string }[]) =>
    items.flatMap(({ key, name }) => {
      // The key is cut in the same way as the path, so a key that is a whole address, as for the
      // labs, also matches.
      const itemVisits = byKey.get(key.split('/').at(-1));
      // An item without visits is left out of the list instead of being shown with zeros.
      if (!itemVisits) return [];
      const today = visitsOnDate(beijingDate(), itemVisits).length;
      return { key, name, today, d7: visitsInLastDays(7, itemVisits).length, total: itemVisits.length };
    });
  // Guidelines are stored among the tools. The two opposite filters put each tool into exactly one
  // of the lists.
  return {
    tool: usageOf(allTools().filter(tool => !tool.guideline)),
    guideline: usageOf(allTools().filter(tool => tool.guideline)),
    pathway: usageOf(pathwayList().map(({ key, title }) => ({ key, name: title }))),
    labs: usageOf(labsList().map(({ href, name }) => ({ key: href, name }))),
  };
}

export const statisticsAdminRoutes: Routes = {
  'GET /api/admin/stats': () => json(counts()),

  'GET /api/admin/visits': (_request, { url }) => {
    const date = url.searchParams.get('date');
    // With a date the reply covers that day, and without one it is the general statistics.
    return json(date ? dayStatistics(date) : visitStatistics());
  },

  'GET /api/admin/item-usage': () => json({ types: itemUsage() }),
};
