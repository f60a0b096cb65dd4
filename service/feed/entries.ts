import { HOUR } from '#/core/time/durations';
import { TOPICS } from './topics';

export type FeedSource = { code: string; name: string; enabled: boolean };

export type FeedEntry = {
  id: number;
  /** Readers get the published ones alone; the staff change this and `specs` in place. */
  status: 'published' | 'pending' | 'rejected';
  /** The ids of the agents whose specialties it is tagged with. */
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
  published_at: string;
  fetched_at: string;
  url: string;
};

type Lane = Pick<FeedEntry, 'track' | 'region' | 'source'> & { zh: string; en?: string };

const LANES: readonly Lane[] = [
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

export const feedSources: readonly FeedSource[] = LANES.map(({ source }) => source);

const DEMO_ZH = '这是演示服务编写的示例资讯，不对应真实的机构、事件或研究。正式服务在此显示来源文章的中文全文。';
const DEMO_EN = 'This sample was written for the demonstration service. It reports no real event or study.';

function entryOf([subject, english, spec, question]: (typeof TOPICS)[number], lane: Lane, place: number): FeedEntry {
  const { zh, en, ...origin } = lane;
  const time = new Date(Date.now() - (place + 1) * 5 * HOUR);
  const summary = `围绕${subject}，目前最受关注的问题是：${question}。`;
  // Among the foreign items, some still wait for their translation and some for that of their full text.
  const untranslated = en && place % 11 === 4;
  const bodyUntranslated = untranslated || (en && place % 7 === 5);
  return {
    ...origin,
    id: 1000 - place,
    status: place % 17 === 16 ? 'pending' : place === 40 ? 'rejected' : 'published',
    specs: spec ? [spec] : [],
    ...(!untranslated && { title_zh: `${subject}：${zh}`, summary_zh: summary }),
    ...(!bodyUntranslated && { body_zh: `${summary}\n\n${DEMO_ZH}` }),
    ...(en && { title_en: `${en} ${english}`, summary_en: `Open questions in ${english}.`, body_en: DEMO_EN }),
    // Foreign sources date their items as mail does.
    published_at: en ? time.toUTCString() : time.toISOString(),
    fetched_at: time.toISOString(),
    url: `https://example.com/news/${1000 - place}`,
  };
}

/** The specialties that the crawler tags an entry with, by its subject. */
export const specsOf = ({ title_zh = '', title_en = '' }: FeedEntry) =>
  TOPICS.flatMap(([subject, english, spec]) =>
    spec && (title_zh.startsWith(subject) || title_en.endsWith(english)) ? [spec] : [],
  );

/** Brings one entry of each source that is switched on; they wait for review. */
export function crawlFeed() {
  for (const lane of LANES.filter(({ source }) => source.enabled)) {
    const id = feedEntries[0]!.id + 1;
    const entry = entryOf(TOPICS[id % TOPICS.length]!, lane, 0);
    feedEntries.unshift({ ...entry, id, status: 'pending', fetched_at: new Date().toISOString() });
  }
}

/** Newest first. */
export const feedEntries: FeedEntry[] = TOPICS.flatMap((topic, row) =>
  LANES.map((lane, column) => entryOf(topic, lane, row * LANES.length + column)),
);
