/*
 * Counts, sorts, groups and searches follow-up cases without changing the lists it is given, since
 * sorting happens on filtered copies. `caseLibrary` builds the groups and has `caseStats` work out
 * the figures of each.
 */
import { DAY } from '#/core/time/durations';
import { byDueThenChange, isDueBefore } from '#/workbench/reminders/due';
import type { FollowupCase } from './followupCase';

export type CaseStats = Record<
  'open' | 'overdue' | 'dueSoon' | 'closed' | 'rated' | 'match' | 'partial' | 'miss' | 'monthClosed',
  number
> & {
  /** The percentage of right diagnoses. A partly right diagnosis counts half. Null if no case is rated. */
  rate: number | null;
};

export type CaseGroup = { sub: string; list: FollowupCase[]; stats: CaseStats };

/** The key of the group for cases without a sub-specialty. */
export const NO_SUB = 'other';

/**
 * Numbers the months across years in local time: January 2026 gives 2026 * 12 + 0 = 24312 and
 * December 2025 gives 24311. The same month of another year therefore never matches.
 */
const monthOf = (time: number) => new Date(time).getFullYear() * 12 + new Date(time).getMonth();

export function caseStats(cases: readonly FollowupCase[], now = Date.now()): CaseStats {
  const open = cases.filter(({ status }) => status === 'open');
  const closed = cases.filter(({ status }) => status === 'closed');
  const overdue = open.filter(waiting => isDueBefore(waiting, now)).length;
  const rated = closed.filter(({ outcome }) => outcome).length;
  const match = closed.filter(({ outcome }) => outcome === 'match').length;
  const partial = closed.filter(({ outcome }) => outcome === 'partial').length;
  // Cases due within three days include the overdue ones, so these are subtracted. `miss` is what
  // remains of the rated cases, so an unknown outcome key would count there. One match and one
  // partial give (100 + 50) / 2 = 75.
  return {
    open: open.length,
    overdue,
    dueSoon: open.filter(waiting => isDueBefore(waiting, now + 3 * DAY)).length - overdue,
    closed: closed.length,
    rated,
    match,
    partial,
    miss: rated - match - partial,
    rate: rated > 0 ? Math.round((100 * match + 50 * partial) / rated) : null,
    monthClosed: closed.filter(({ closedAt }) => closedAt && monthOf(closedAt) === monthOf(now)).length,
  };
}

export const waitingCases = (cases: readonly FollowupCase[]): FollowupCase[] =>
  cases.filter(({ status }) => status === 'open').sort(byDueThenChange);

export const rateText = ({ rate }: CaseStats): string => (rate === null ? '—' : `${rate}%`);

/** Groups the closed cases by sub-specialty: first the doctor's own sub-specialties, then those with the most cases. */
export function caseLibrary(cases: readonly FollowupCase[], ownSubs: readonly string[] = []): CaseGroup[] {
  // A closed case without `closedAt` counts as time 0 and goes last.
  const closed = cases
    .filter(({ status }) => status === 'closed')
    .sort((a, b) => (b.closedAt ?? 0) - (a.closedAt ?? 0));
  const groupOf = ({ sub }: FollowupCase) => sub || NO_SUB;
  // Sub-specialties that are not the doctor's own share one position after the others, so the
  // number of cases decides among them. With b and a as own, b gets 0, a gets 1 and the rest 2.
  const positionOf = (sub: string) => (ownSubs.includes(sub) ? ownSubs.indexOf(sub) : ownSubs.length);
  return Array.from(new Set(closed.map(groupOf)), sub => {
    const list = closed.filter(member => groupOf(member) === sub);
    return { sub, list, stats: caseStats(list) };
  }).sort((a, b) => positionOf(a.sub) - positionOf(b.sub) || b.list.length - a.list.length);
}

/**
 * An empty query returns all cases. The fields are joined with spaces, so a query may run from the
 * end of one field into the next.
 */
export function searchCases(cases: readonly FollowupCase[], query: string): FollowupCase[] {
  const wanted = query.trim().toLowerCase();
  return cases.filter(({ code, modality, part, findings, impression, result, lesson, verify }) =>
    [code, modality, part, findings, impression, result, lesson, verify].join(' ').toLowerCase().includes(wanted),
  );
}
