import { ActionRow } from '#/console/kit/ActionRow';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { EntryCard } from '#/console/kit/EntryCard';
import { Pager } from '#/console/kit/Pager';
import { StateCard } from '#/console/kit/StateCard';
import { switchedText } from '#/console/kit/texts';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { Actions, Button, Chips, Txt } from '#/core/controls';
import { entryActions, entryTexts, INGEST, loadPanel, type OrbiscaPanelItem, sourceSwitch } from './feedPanel';

const VIEWS = [
  { key: 'published', label: '已发布' },
  { key: 'pending', label: '待审核' },
  { key: 'rejected', label: '已拒绝' },
];

export function AdminOrbisca() {
  const desk = useConsole({ status: 'published', page: 1 }, loadPanel);
  const { filter, show, shown, perform } = desk;
  return (
    <ConsoleList
      title="Orbisca"
      desk={desk}
      controls={
        <>
          <Txt kind="detail">抓取在后台进行。新条目按各源策略进入已发布或待审，不写入问答知识库。</Txt>
          <Actions>
            <Button small label={desk.busy ? '提交中…' : INGEST.label} onPress={() => perform(INGEST)} />
          </Actions>
          <Chips options={VIEWS} value={filter.status} onChange={status => show({ status, page: 1 })} />
        </>
      }
      lead={shown?.reply.sources.map(source => (
        <StateCard
          key={source.code || source.id}
          name={source.name || source.code}
          state={switchedText(source.enabled)}
          right={<ActionRow actions={[sourceSwitch(source)]} subject={`source ${source.code}`} perform={perform} />}
        />
      ))}
      items={shown?.reply.items}
      emptyText="没有条目。"
      keyOf={entry => entry.id}
      renderItem={entry => shown && <Entry entry={entry} view={shown.filter.status} desk={desk} />}
      footer={<Pager page={filter.page} pages={shown?.reply.pages} onPage={page => show({ page })} />}
    />
  );
}

function Entry({ entry, view, desk }: { entry: OrbiscaPanelItem; view: string; desk: ConsoleScreen }) {
  const { title, original, facts, tags } = entryTexts(entry);
  return (
    <EntryCard title={title} summary={original} facts={facts}>
      {tags ? (
        <Txt kind="caption" color="primary">
          {tags}
        </Txt>
      ) : null}
      <ActionRow
        actions={entryActions(entry, view)}
        subject={`entry ${entry.id}`}
        perform={desk.perform}
        disabled={desk.busy}
      />
    </EntryCard>
  );
}
