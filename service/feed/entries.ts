/*
 * Invents the medical news of the demonstration service and keeps it in memory, newest first.
 * Every topic is combined with every source, and the position in the resulting list decides an
 * entry's id, age, status and degree of translation, so each start gives the same mixture. A crawl
 * puts further entries at the front, where they wait for the staff.
 */
import { HOUR } from '#/core/time/durations';
import { TOPICS } from './topics';

export type FeedSource = { code: string; name: string; enabled: boolean };

export type FeedEntry = {
  id: number;
  /** The app shows only published news. The staff can change `status` and `specs`. */
  status: 'published' | 'pending' | 'rejected';
  /** Ids of the agents to whose specialties the news belongs. */
  specs: string[];
  track: 'industry' | 'research';
  region: 'cn' | 'intl';
  source: FeedSource;
  title_zh?: string;
  title_en?: string;
  summary_zh?: string;
  summary_en?: string;
  body_zh?: string;
  body_en?: string;
  /**
   * Foreign news has the date form of emails, Chinese news the ISO form, so these texts cannot be
   * compared as they stand. `fetched_at` is ISO for both.
   */
  published_at: string;
  fetched_at: string;
  url: string;
};

type NewsSource = Pick<FeedEntry, 'track' | 'region' | 'source'> & { zh: string; en?: string };

const NEWS_SOURCES: readonly NewsSource[] = [
  {
    track: 'industry',
    region: 'cn',
    source: { code: 'demo-cn', name: '演示·国内医讯', enabled: true },
    zh: '多家医院交流质量改进经验',
  },
  {
    track: 'industry',
    region: 'intl',
    source: { code: 'demo-intl', name: '演示·环球医讯', enabled: true },
    zh: '国际工作组就实践建议征求意见',
    en: 'Working group invites comments on',
  },
  {
    track: 'research',
    region: 'intl',
    source: { code: 'demo-research', name: '演示·研究速递', enabled: true },
    zh: '一项多中心研究公布方案',
    en: 'Protocol of a multicentre study of',
  },
];

/**
 * These are the same objects as in `NEWS_SOURCES` and in the entries. Changing `enabled` on one
 * therefore also affects the next crawl and all news from that source.
 */
export const feedSources: readonly FeedSource[] = NEWS_SOURCES.map(({ source }) => source);

const DEMO_ZH = '这是演示服务编写的示例资讯，不对应真实的机构、事件或研究。正式服务在此显示来源文章的中文全文。';
const DEMO_EN = 'This sample was written for the demonstration service. It reports no real event or study.';

/**
 * Positions 16, 33, 50 and so on wait for review, and position 40 is rejected.
 */
function statusAt(position: number): FeedEntry['status'] {
  if (position % 17 === 16) return 'pending';
  return position === 40 ? 'rejected' : 'published';
}

/** Leaves some of the invented foreign news untranslated, because a real service also sends untranslated news. */
function sampleTranslation(position: number): 'none' | 'title and summary' | 'complete' {
  // Positions 4, 15 and 26 have no Chinese text; 5, 12 and 19 lack only the Chinese body. Position
  // 26 meets both conditions, and the first one wins.
  if (position % 11 === 4) return 'none';
  return position % 7 === 5 ? 'title and summary' : 'complete';
}

function newEntry(
  [subject, english, spec, question]: (typeof TOPICS)[number],
  newsSource: NewsSource,
  position: number,
): FeedEntry {
  // Separates the title parts, so that only `track`, `region` and `source` are copied into the
  // entry.
  const { zh, en, ...origin } = newsSource;
  // Five hours apart: position 0 is 5 hours old, position 1 is 10.
  const time = new Date(Date.now() - (position + 1) * 5 * HOUR);
  const summary = `围绕${subject}，目前最受关注的问题是：${question}。`;
  // An English title part marks a source as foreign, not its `region`. Only foreign news can lack
  // a translation or have English texts.
  const isForeign = en !== undefined;
  const chineseText = isForeign ? sampleTranslation(position) : 'complete';
  const dateAsInEmails = time.toUTCString();
  return {
    ...origin,
    id: 1000 - position,
    status: statusAt(position),
    specs: spec ? [spec] : [],
    ...(chineseText !== 'none' && { title_zh: `${subject}：${zh}`, summary_zh: summary }),
    ...(chineseText === 'complete' && { body_zh: `${summary}\n\n${DEMO_ZH}` }),
    ...(isForeign && { title_en: `${en} ${english}`, summary_en: `Open questions in ${english}.`, body_en: DEMO_EN }),
    published_at: isForeign ? dateAsInEmails : time.toISOString(),
    fetched_at: time.toISOString(),
    url: `https://example.com/news/${1000 - position}`,
  };
}

/**
 * Recognises the topic by how `newEntry` builds titles: the Chinese one begins with the subject,
 * the English one ends with the English name. A change to either form must be made here too. One
 * matching title is enough, so untranslated news is also found. Topics without a specialty add
 * nothing.
 */
export const specialtiesOf = ({ title_zh = '', title_en = '' }: FeedEntry) =>
  TOPICS.flatMap(([subject, english, spec]) =>
    spec && (title_zh.startsWith(subject) || title_en.endsWith(english)) ? [spec] : [],
  );

/** Adds new sample news from each enabled source. The staff must review the news before the app shows it. */
export function crawlFeed() {
  for (const newsSource of NEWS_SOURCES.filter(({ source }) => source.enabled)) {
    // The first entry has the highest id. It is read again for each source, because the previous
    // round has put a new entry in front.
    const id = feedEntries[0]!.id + 1;
    // The growing id moves on to another topic each time. Position 0 makes the news 5 hours old
    // and fully translated; id, status and fetch time are then replaced.
    const entry = newEntry(TOPICS[id % TOPICS.length]!, newsSource, 0);
    feedEntries.unshift({ ...entry, id, status: 'pending', fetched_at: new Date().toISOString() });
  }
}

/** Newest first. */
export const feedEntries: FeedEntry[] = TOPICS.flatMap((topic, row) =>
  NEWS_SOURCES.map((newsSource, column) => newEntry(topic, newsSource, row * NEWS_SOURCES.length + column)),
);
