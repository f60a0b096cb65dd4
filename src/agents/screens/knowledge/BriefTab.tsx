/*
 * Loads the agent's brief for a chosen period and shows it as a recommended card followed by lists
 * of guidelines, papers and articles. `BriefTab` owns the period and the request, and `Brief` only
 * draws the result. Taps leave through callbacks: expanding the card reports a topic to ask about,
 * while headings and chips report a filter for the library.
 */
import { useState } from 'react';
import type { AskTopic } from '#/agents/ask/followUp/topic';
import { TabIntro } from '#/agents/screens/TabIntro';
import { agentApi } from '#/core/agents/client/agentApi';
import type { AgentBrief } from '#/core/agents/client/records';
import { canSubmit, subLabel } from '#/core/agents/registry/registry';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { Chips, Column, Empty, ErrorState, Loading, Page, TextLink } from '#/core/controls';
import { useLoad } from '#/core/state/useLoad';
import { ItemCard } from './ItemCard';
import { KnowledgeCard } from './KnowledgeCard';
import type { LibraryFilter } from './LibraryTab';

/**
 * The keys are strings because they serve as values of the chips. They are turned into numbers of
 * days for the request.
 */
const PERIODS = [
  { key: '1', label: '今天' },
  { key: '7', label: '近 7 天' },
  { key: '30', label: '近 30 天' },
];

/**
 * `list` is the property of the brief that holds the items, and `kind` is the filter that a tap on
 * the heading sets. `as const` keeps the literal names, so that the brief can be indexed with
 * them.
 */
const SECTIONS = [
  { list: 'guidelines', kind: 'guideline', label: '指南与共识' },
  { list: 'papers', kind: 'paper', label: '文献速递' },
  { list: 'articles', kind: 'article', label: '公众号 / 文章' },
] as const;

type BriefLinks = { agent: AgentDef; onTopic: (topic: AskTopic) => void; onFilter: (filter: LibraryFilter) => void };

/** The new items in the agent's knowledge base, those of the doctor's subspecialties first. */
export function BriefTab({
  profile,
  onEditPrefs,
  ...links
}: BriefLinks & { profile: AgentProfile; onEditPrefs: () => void }) {
  const { agent } = links;
  const { dept, subs } = profile;
  const [days, setDays] = useState('7');
  // Values joined into one key, such as "a|7|d|x,y" for agent a, 7 days, department d and
  // subspecialties x and y. Any of these makes a new key. Other parts of the profile don't,
  // although the whole profile is passed to the request.
  const { data, error, reload } = useLoad([agent.id, days, dept, subs].join('|'), () =>
    agentApi(agent).brief(profile, Number(days)),
  );
  // This is the date on the doctor's device. The update time below is in UTC and labelled so,
  // because the two can fall on different days.
  const today = new Date().toLocaleDateString('zh-CN', { month: 'long', day: 'numeric', weekday: 'long' });
  const firstTopics = subs.length > 0 ? `「${subs.map(sub => subLabel(agent, sub)).join('、')}」` : agent.copy.allSubs;
  // Cuts an ISO time down to the minute: "2025-03-04T05:06:07Z" becomes "2025-03-04T05:06".
  // Without a last run, the text is left out.
  const updated = data?.lastRunAt ? ` · 最近更新 ${data.lastRunAt.slice(0, 16)}（UTC）` : '';
  return (
    <Page>
      <TabIntro title={`今日简报 · ${today}`} text={`按${firstTopics}排序${updated}`} />
      {subs.length === 0 ? <TextLink label={`设置我的${agent.copy.subNoun} →`} onPress={onEditPrefs} /> : null}
      <Chips options={PERIODS} value={days} onChange={setDays} />
      {error ? (
        <ErrorState message={error} onRetry={reload} />
      ) : data === undefined ? (
        <Loading />
      ) : (
        <Brief brief={data} {...links} />
      )}
    </Page>
  );
}

/**
 * A null brief is a finished load without content, unlike undefined, for which the tab still shows
 * the loading state. It leads to the empty message here.
 */
function Brief({ brief, agent, onTopic, onFilter }: BriefLinks & { brief: AgentBrief | null }) {
  const card = brief?.card;
  // Sections without items are dropped, so no heading shows a count of 0. If none is left, the
  // empty message appears, even below a recommended card.
  const sections = SECTIONS.map(section => ({ ...section, items: brief?.[section.list] ?? [] })).filter(
    ({ items }) => items.length > 0,
  );
  return (
    <>
      {card ? (
        <KnowledgeCard
          agent={agent}
          card={card}
          onExpand={() => onTopic({ title: card.title, kind: card.kind, subs: card.subs ?? [] })}
        />
      ) : null}
      {sections.length === 0 ? (
        <Empty
          icon="newspaper-outline"
          title="这段时间还没有新入库的内容"
          sub={
            canSubmit(agent)
              ? '每日抓取任务会定时补充新文献、新指南和公众号好文；也可以在「投稿入库」里推荐一篇。'
              : '每日抓取会继续补充新文献和新指南。已有条目可以在「知识库」里查，也可以直接去「问答」里问。'
          }
        />
      ) : null}
      {sections.map(({ kind, label, items }) => (
        <Column key={kind} gap={10}>
          <TextLink
            kind="heading"
            color="ink"
            label={`${label} · ${items.length} ›`}
            onPress={() => onFilter({ kind })}
          />
          {items.map(item => (
            <ItemCard
              key={item.id}
              compact
              agent={agent}
              item={item}
              onKind={itemKind => onFilter({ kind: itemKind })}
              onSub={sub => onFilter({ sub })}
            />
          ))}
        </Column>
      ))}
    </>
  );
}
