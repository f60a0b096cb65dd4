/*
 * Defines how a landing page is written down and turns it into the text of one language. Authors
 * of pages build sources with paper() and put them beside a Chinese and an English text;
 * landingText() picks one text and sends the sources through cite(). English is the special case:
 * it drops paper titles and Chinese-only sources, and any other language code gets the Chinese
 * page.
 */
import type { SourceRef } from '#/content/pathways/types';
import type { LandingText } from './types';

/** A cited source. English pages leave out the titles of papers. */
export type Source = { authors: string; title?: string; published: string; url?: string; chineseOnly?: true };

export function paper(authors: string, title: string, published: string, pmid?: number): Source {
  // Without a PubMed number, the spread adds nothing and the source has no `url` property, so its
  // citation stays without a link.
  return { authors, title, published, ...(pmid && { url: `https://pubmed.ncbi.nlm.nih.gov/${pmid}/` }) };
}

export type Landing = {
  /**
   * Required makes even the optional texts compulsory in Chinese, so a page without a method or
   * caveats fails to compile. References are left out because landingText() makes them from
   * `sources`.
   */
  zh: Required<Omit<LandingText, 'refs'>>;
  en: Pick<LandingText, 'lead' | 'use' | 'formula' | 'keypoints'>;
  sources: readonly Source[];
};

function cite({ authors, title, published, url }: Source): SourceRef {
  // filter(Boolean) removes a missing title before the join, so no empty part leaves a double
  // period. Authors "Turkbey B, et al" and "Eur Urol 2019;76:340–351" become "Turkbey B, et al.
  // Eur Urol 2019;76:340–351." Parts must not end in a period themselves.
  return { cite: `${[authors, title, published].filter(Boolean).join('. ')}.`, ...(url && { url }) };
}

export function landingText({ zh, en, sources }: Landing, lang: string): LandingText {
  if (lang !== 'en') return { ...zh, refs: sources.map(cite) };
  // The title is cleared on a copy, because source objects can be shared between pages and the
  // Chinese page still needs the title.
  const refs = sources.filter(source => !source.chineseOnly).map(source => cite({ ...source, title: undefined }));
  // `lead` is overwritten after the spread but keeps its place as the first property, and `refs`
  // comes last. The tests check this order.
  return { ...en, lead: `${en.lead} Instant, browser-side.`, refs };
}
