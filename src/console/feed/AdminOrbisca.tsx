/*
 * Shows the feed's sources and one page of its articles, with the buttons to fetch, switch sources
 * and review. A change of status or page goes through the console's filter, which `loadPanel`
 * receives. Each button hands an action from the feed panel module to `perform`; the screen itself
 * sends nothing.
 */
import { ActionRow } from '#/console/kit/ActionRow';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { EntryCard } from '#/console/kit/EntryCard';
import { Pager } from '#/console/kit/Pager';
import { StateCard } from '#/console/kit/StateCard';
import { switchedText } from '#/console/kit/texts';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { Actions, Button, Chips, Txt } from '#/core/controls';
import { entryActions, entryTexts, FETCH_NOW, loadPanel, type OrbiscaPanelItem, toggleSourceAction } from './feedPanel';

/**
 * There is no "all": each list has exactly one status, and `entryActions` relies on that to choose
 * the buttons.
 */
const STATUSES = [
  { key: 'published', label: '已发布' },
  { key: 'pending', label: '待审核' },
  { key: 'rejected', label: '已拒绝' },
];

export function AdminOrbisca() {
  // Starts with the published articles. Choosing another status returns to page 1, since the lists
  // differ in length.
  const screen = useConsole({ status: 'published', page: 1 }, loadPanel);
  const { filter, filterBy, latest, perform } = screen;
  return (
    <ConsoleList
      title="Orbisca"
      screen={screen}
      controls={
        <>
          <Txt kind="detail">抓取在后台进行。新条目按各源策略进入已发布或待审，不写入问答知识库。</Txt>
          <Actions>
            <Button small label={screen.busy ? '提交中…' : FETCH_NOW.label} onPress={() => perform(FETCH_NOW)} />
          </Actions>
          <Chips options={STATUSES} value={filter.status} onChange={status => filterBy({ status, page: 1 })} />
        </>
      }
      lead={latest?.reply.sources.map(source => (
        <StateCard
          key={source.code || source.id}
          name={source.name || source.code}
          state={switchedText(source.enabled)}
          right={
            <ActionRow actions={[toggleSourceAction(source)]} subject={`source ${source.code}`} perform={perform} />
          }
        />
      ))}
      items={latest?.reply.items}
      emptyText="没有条目。"
      keyOf={entry => entry.id}
      renderItem={entry => latest && <Entry entry={entry} listStatus={latest.filter.status} screen={screen} />}
      footer={<Pager page={filter.page} pages={latest?.reply.pages} onPage={page => filterBy({ page })} />}
    />
  );
}

/**
 * `listStatus` comes from the filter stored with the latest reply, not from the chip chosen now.
 * While another list loads, the rows still on screen therefore keep the buttons that suit them.
 * The subject starts with "entry" here and with "source" above, which keeps an article and a
 * source with the same identifier apart.
 */
function Entry({ entry, listStatus, screen }: { entry: OrbiscaPanelItem; listStatus: string; screen: ConsoleScreen }) {
  const { title, original, facts, tags } = entryTexts(entry);
  return (
    <EntryCard title={title} summary={original} facts={facts}>
      {tags ? (
        <Txt kind="caption" color="primary">
          {tags}
        </Txt>
      ) : null}
      <ActionRow
        actions={entryActions(entry, listStatus)}
        subject={`entry ${entry.id}`}
        perform={screen.perform}
        disabled={screen.busy}
      />
    </EntryCard>
  );
}
