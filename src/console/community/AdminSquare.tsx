/*
 * Lets staff search and moderate the topics and comments of the square. The tab, status and page
 * live in the console's filter, while the search text is separate local state that the loader
 * reads. `loadModeration` returns rows of one common shape, so a single card component displays
 * both kinds and passes their actions to `perform`.
 */
import { useState } from 'react';
import { ActionRow } from '#/console/kit/ActionRow';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { Pager } from '#/console/kit/Pager';
import { SearchLine } from '#/console/kit/SearchLine';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { Card, Chips, Txt } from '#/core/controls';
import { loadModeration, type ModeratedRow, type SquareFilter } from './moderation';

const TABS = [
  { key: 'topics', label: '话题' },
  { key: 'comments', label: '留言' },
] as const;

const STATES = [
  { key: 'all', label: '全部' },
  { key: 'published', label: '公开' },
  { key: 'hidden', label: '已屏蔽' },
];

/**
 * Only topics can be locked, so only their tab offers that status.
 */
const TAB_OPTIONS = {
  topics: { states: [...STATES, { key: 'locked', label: '已挂起' }], placeholder: '标题、正文、作者' },
  comments: { states: STATES, placeholder: '留言、作者、话题' },
};

/**
 * Also the base for a change of tab: it resets the status and page, so "locked" cannot carry over
 * to comments, which have no such chip.
 */
const FIRST_FILTER: SquareFilter = { tab: 'topics', status: 'all', page: 1 };

export function AdminSquare() {
  const [text, setText] = useState('');
  // The text is not part of the filter, so typing alone changes no filter. Submitting the search
  // sets page 1, because the old page number may not exist in the new result.
  const screen = useConsole(FIRST_FILTER, filter => loadModeration(filter, text));
  const { filter, filterBy } = screen;
  // Before the first reply, `rows` and `pages` are undefined and the total reads 0.
  const { rows, pages, total = 0 } = screen.latest?.reply ?? {};
  const { states, placeholder } = TAB_OPTIONS[filter.tab];
  return (
    <ConsoleList
      title="同行广场"
      screen={screen}
      controls={
        <>
          <Txt kind="detail">屏蔽后前台不展示。挂起后还能看见，但不能再留言。删除是软删除。</Txt>
          <Chips options={TABS} value={filter.tab} onChange={tab => filterBy({ ...FIRST_FILTER, tab })} />
          <Chips small options={states} value={filter.status} onChange={status => filterBy({ status, page: 1 })} />
          <SearchLine
            placeholder={placeholder}
            value={text}
            onChangeText={setText}
            onSubmit={() => filterBy({ page: 1 })}
          />
        </>
      }
      items={rows}
      emptyText="暂无数据"
      keyOf={row => row.key}
      renderItem={row => <RowCard row={row} perform={screen.perform} />}
      footer={
        <Pager
          page={filter.page}
          pages={pages}
          total={total}
          disabled={screen.busy}
          onPage={page => filterBy({ page })}
        />
      }
    />
  );
}

/**
 * A row without a title, such as a comment, shows its text in the body style with up to four
 * lines. Below a title the text is secondary and gets three. The row's key also identifies the
 * record to `perform`.
 */
function RowCard({ row, perform }: { row: ModeratedRow; perform: ConsoleScreen['perform'] }) {
  const { key, title, text, facts, state, actions } = row;
  return (
    <Card gap={6}>
      {title ? <Txt kind="strong">{title}</Txt> : null}
      {text ? (
        <Txt kind={title ? 'detail' : 'body'} lines={title ? 3 : 4}>
          {text}
        </Txt>
      ) : null}
      <Txt kind="caption">{facts}</Txt>
      <Txt kind="label" color="primary">
        {state}
      </Txt>
      <ActionRow actions={actions} subject={key} perform={perform} />
    </Card>
  );
}
