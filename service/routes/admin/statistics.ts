import { beijingDate } from '#/core/time/time';
import { labsList, pathwayList } from '#/tools/catalogue/catalogueIndex';
import { allTools } from '#/tools/catalogue/toolMeta';
import { isPublic, posts } from '../../community/store';
import { reports } from '../../feedback';
import { doctors, patients } from '../../people';
import { json } from '../../replies';
import type { Routes } from '../../types';
import { dayFigures, grouped, inLast, onDate, visitFigures } from '../../visitFigures';
import { visits } from '../../visits';

function counts() {
  const toolsOf = (group: string) => allTools().filter(tool => tool.group.startsWith(group)).length;
  const doctorsWho = (status: string) => doctors.filter(doctor => doctor.status === status).length;
  const anchors = posts
    .filter(isPublic)
    .map(({ anchor: { type } }) => (['vent', 'share', 'research'].includes(type) ? 'none' : type));
  return {
    clinicalToolsZh: allTools().length,
    clinicalToolsEn: 0,
    nmTools: toolsOf('核医学'),
    chemoTools: toolsOf('化疗'),
    doctorsApproved: doctorsWho('approved'),
    doctorsPending: doctorsWho('pending'),
    doctorsRejected: doctorsWho('rejected'),
    patients: patients.length,
    patientsToday: patients.filter(({ created_at }) => beijingDate(Date.parse(created_at)) === beijingDate()).length,
    posts: anchors.length,
    postsAnchored: anchors.filter(type => type !== 'none').length,
    postsByAnchor: [...new Set(anchors)].map(type => ({
      anchor_type: type,
      n: anchors.filter(of => of === type).length,
    })),
    labsFeedback: reports.length,
  };
}

/** An item is used when a page is visited whose path ends with its key. */
function itemUsage() {
  const byKey = new Map(grouped(visits, ({ path }) => path.split('/').at(-1)));
  const usageOf = (items: readonly { key: string; name: string }[]) =>
    items.flatMap(({ key, name }) => {
      const own = byKey.get(key.split('/').at(-1));
      return own
        ? { key, name, today: onDate(beijingDate(), own).length, d7: inLast(7, own).length, total: own.length }
        : [];
    });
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
    return json(date ? dayFigures(date) : visitFigures());
  },

  'GET /api/admin/item-usage': () => json({ types: itemUsage() }),
};
