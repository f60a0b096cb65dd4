/*
 * Lists the archived answers with a search field and a filter by agent. `Asks` waits for the
 * archive and offers to clear it, while `RecordList` holds the typed words and the chosen agent.
 * The matches are computed anew from these two at each render, so they follow changes in the
 * archive. A tap on a card opens the record's own screen.
 */
import { useState } from 'react';
import { UNFINISHED, UNSENT } from '#/agents/ask/copies/answerWarnings';
import { answerPlain } from '#/agents/ask/copies/plainAnswer';
import {
  Badge,
  Card,
  Chips,
  confirm,
  Empty,
  Line,
  List,
  Loading,
  Screen,
  SearchBar,
  TextLink,
  Txt,
  tellIfUnsaved,
} from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import { router } from '#/core/navigation/router';
import { clock } from '#/core/time/time';
import { clearArchive } from './archive';
import type { ArchiveRecord } from './archiveRecord';
import { searchArchive } from './search';
import { useArchive } from './useArchive';

type Records = readonly ArchiveRecord[];

/** The screen with the archived answers of all agents. The search works without a network. */
export function Asks() {
  const { list } = useArchive();

  async function clear() {
    // The link that starts this appears only when the list has records, so the count in the
    // message is a number above zero.
    const message = `本机的 ${list?.length} 条问答记录会被删除，无法恢复。各智能体页里的对话不受影响。`;
    if (await confirm('清空问答记录？', message, '清空')) await tellIfUnsaved(clearArchive());
  }

  return (
    <Screen title="问答记录" right={list?.length ? <TextLink label="清空" color="danger" onPress={clear} /> : null}>
      {list ? <RecordList records={list} /> : <Loading />}
    </Screen>
  );
}

/** A filter chip for each agent that has answered, the agent with the most answers first. */
function agentChips(records: Records) {
  // Groups by id and takes the name from the agent's first record in the list, so an agent that
  // was renamed still gets a single chip. Three records of one agent give a label that ends in 3.
  const agents = new Map<string, { name: string; count: number }>();
  for (const { agentId, agentName } of records) {
    const { name, count } = agents.get(agentId) ?? { name: agentName, count: 0 };
    agents.set(agentId, { name, count: count + 1 });
  }
  return [...agents]
    .sort(([, a], [, b]) => b.count - a.count)
    .map(([key, { name, count }]) => ({ key, label: `${name} ${count}` }));
}

function RecordList({ records }: { records: Records }) {
  // The route can preset the words and the agent. `useState` reads them at the first render only;
  // later changes of the route do not reset what the user typed.
  const params = useRouteParams<'q' | 'agent'>();
  const [query, setQuery] = useState(params.q ?? '');
  // An empty id stands for all agents and is also the key of the first chip.
  const [agentId, setAgentId] = useState(params.agent ?? '');
  const chips = agentChips(records);
  const found = searchArchive(records, query, agentId);
  // Trimmed, so that a query of spaces alone does not show a count of matches.
  const searchText = query.trim();
  // With records from one agent the chips are normally hidden. If the route asks for an agent
  // without records, nothing is found, and the chips must appear so that the filter can be
  // removed.
  const doesFilterHideAll = agentId !== '' && records.length > 0 && found.length === 0;
  // The numbers on the chips count all records, not the matches. Tapping the chosen chip again
  // goes back to all agents. The empty state differs between an archive without records and a
  // search without matches.
  return (
    <List
      items={found}
      keyOf={record => record.id}
      renderItem={record => <RecordCard record={record} />}
      header={
        <>
          <SearchBar value={query} onChangeText={setQuery} placeholder="搜问题、回答、引用来源，如：房颤 抗凝 肾功能" />
          {chips.length > 1 || doesFilterHideAll ? (
            <Chips
              scroll
              options={[{ key: '', label: `全部 ${records.length}` }, ...chips]}
              value={agentId}
              onChange={key => setAgentId(key === agentId ? '' : key)}
            />
          ) : null}
          <Txt kind="caption">{`${searchText && `找到 ${found.length} 条 · `}所有智能体的回答都存在本机（最多 500 条），不上传；没有网络时也能查。`}</Txt>
        </>
      }
      empty={
        records.length > 0 ? (
          <Empty
            icon="search-outline"
            title={`没有找到「${searchText}」`}
            sub="换个关键词，或去掉科室筛选。多个词用空格分开，需同时出现。"
          />
        ) : (
          <Empty
            icon="chatbubbles-outline"
            title="还没有问答记录"
            sub="在任意一个智能体里提问，回答会自动存到这里，可以跨科室搜索、复制入病程。"
          />
        )
      }
    />
  );
}

/**
 * One label at most: an answer with both alerts and a dangerous dose shows 危急值. An empty text
 * means no badge.
 */
function warningLabel({ alerts, doseNotes }: ArchiveRecord): string {
  if (alerts?.length) return '危急值';
  return doseNotes?.some(({ level }) => level === 'danger') ? '用药提示' : '';
}

function RecordCard({ record }: { record: ArchiveRecord }) {
  // If an answer is unfinished and part of its question was also unsent, the badge names the
  // unfinished answer.
  const { id, agentName, at: askedAt, q, a, sources, unfinished, unsent } = record;
  const warning = warningLabel(record);
  // Passes no pid, so the record screen relies on the pid stored in the record. The card shows
  // three lines, so converting the first 600 characters is enough.
  return (
    <Card gap={4} onPress={() => router.push({ pathname: '/asks/[id]', params: { id } })}>
      <Line>
        <Txt kind="label" color="primary">
          {agentName}
        </Txt>
        <Txt kind="caption" grow>
          {clock(askedAt)}
        </Txt>
        {unfinished || unsent ? <Badge level="warn" label={unfinished ? UNFINISHED : UNSENT} /> : null}
        {warning ? <Badge level="high" label={warning} /> : null}
      </Line>
      <Txt kind="strong" lines={2}>
        {q}
      </Txt>
      <Txt kind="detail" lines={3}>
        {answerPlain(a.slice(0, 600), sources)}
      </Txt>
    </Card>
  );
}
