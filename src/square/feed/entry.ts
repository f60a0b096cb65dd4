/*
 * Defines a news entry and turns its raw fields into text for the screens. readEntry checks the
 * fields of a reply and also gives the entry its type. sourceLine and orbiscaTime make the short
 * line with source and day, and readingOf arranges the Chinese and English texts for the full
 * article.
 */
import { asFlag, asTexts, maybeNumber, maybeText, recordOf } from '#/core/state/json';
import { joinNonEmpty } from '#/core/text/joinTexts';
import { localDate } from '#/core/time/time';

export const ORBISCA_FOOTER =
  '本页为医疗业界与科研资讯摘要，不是诊疗建议，不能替代执业医师的面对面评估，也不作为处方或检查依据。';

export const readEntry = recordOf(
  {
    id: maybeNumber,
    title: maybeText,
    title_zh: maybeText,
    title_en: maybeText,
    summary: maybeText,
    summary_zh: maybeText,
    summary_en: maybeText,
    body_zh: maybeText,
    body_en: maybeText,
    track: maybeText,
    track_label: maybeText,
    region_label: maybeText,
    jurisdiction_label: maybeText,
    await_translate: asFlag,
    flags: asTexts,
    source_name: maybeText,
    source_code: maybeText,
    published_at: maybeText,
    fetched_at: maybeText,
    url: maybeText,
  },
  ['id'],
);

export type OrbiscaEntry = NonNullable<ReturnType<typeof readEntry>>;

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const MAIL_DATE = /(\d{1,2})\s+([A-Za-z]{3})\s+(\d{4})/;
const ISO_DATE = /\d{4}-\d{2}-\d{2}/;

/** Returns a day such as "2025-06-03". An ISO time is converted to local time, but a date like "3 Jun 2025" isn't. */
export function orbiscaTime(text: string | null | undefined): string {
  if (!text) return '';
  const [, day = '', monthName = '', year] = MAIL_DATE.exec(text) ?? [];
  // An unknown month name gives -1 + 1 = 0, and the text is then searched for an ISO date. "Jun"
  // gives 5 + 1 = 6, so "3 Jun 2025" becomes "2025-06-03".
  const month = MONTHS.indexOf(monthName) + 1;
  if (month > 0) return `${year}-${String(month).padStart(2, '0')}-${day.padStart(2, '0')}`;
  const [isoDate] = ISO_DATE.exec(text) ?? [];
  if (!isoDate) return '';
  // With the T, a time without a zone, such as "2025-06-03 18:00:00", counts as local time. If
  // other words surround the date, the day is returned as it was found.
  const time = new Date(text.replace(' ', 'T'));
  const isIsoTime = text.startsWith(isoDate) && !Number.isNaN(time.getTime());
  return isIsoTime ? localDate(time) : isoDate;
}

export function sourceLine(entry: OrbiscaEntry, separator: string): string {
  const { source_name, source_code, published_at, fetched_at } = entry;
  return joinNonEmpty(separator, [source_name || source_code, orbiscaTime(published_at || fetched_at)]);
}

/** Returns the texts for the entry's screen. Untranslated parts are in English and marked 待译 (to be translated). */
export function readingOf(entry: OrbiscaEntry) {
  const { title_zh, title_en, summary_zh, summary_en, await_translate } = entry;
  const chinese = entry.body_zh?.trim();
  const english = entry.body_en?.trim();
  // In this case `summary` may hold the English text too, so the section 摘要 stays empty and the
  // English goes under 摘要 · 待译.
  const isSummaryUntranslated = await_translate && !summary_zh && Boolean(summary_en);
  const englishDiffers = (title_en && title_en !== title_zh) || (summary_en && summary_en !== summary_zh);
  const sections = [
    { title: '摘要', text: isSummaryUntranslated ? '' : summary_zh || entry.summary },
    chinese ? { title: '正文', text: chinese } : { title: '正文 · 待译', text: english },
    { title: '摘要 · 待译', text: isSummaryUntranslated ? summary_en : '' },
  ];
  // The English body becomes a panel only beside a Chinese body. Without one, it is already shown
  // as a section.
  const panels = [
    { title: 'English', text: englishDiffers ? joinNonEmpty('\n\n', [title_en, summary_en]) : '' },
    { title: '原文正文', text: chinese && english },
  ];
  return {
    title: title_zh || entry.title || '',
    isTitleUntranslated: await_translate && !title_zh && Boolean(title_en),
    isBodyUntranslated: entry.flags.includes('await_body_translate') && !chinese,
    sections: sections.filter(({ text }) => text),
    panels: panels.filter(({ text }) => text),
  };
}
