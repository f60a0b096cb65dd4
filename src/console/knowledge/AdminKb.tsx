import { useState } from 'react';
import { ActionRow } from '#/console/kit/ActionRow';
import type { ConsoleAction } from '#/console/kit/action';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { EntryCard } from '#/console/kit/EntryCard';
import { Pager } from '#/console/kit/Pager';
import { REVIEW_STATES } from '#/console/kit/review';
import { SearchLine } from '#/console/kit/SearchLine';
import { StateCard } from '#/console/kit/StateCard';
import { when } from '#/console/kit/texts';
import { useConsole } from '#/console/kit/useConsole';
import { AGENTS } from '#/core/agents/registry/registry';
import { Actions, Button, Chips } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { type KbEditDraft, loadDraft } from './editDraft';
import { ItemEditor, PushForm } from './KnowledgeForms';
import { itemActions, itemFacts, type KbAdminItem, loadKnowledge, TRASH } from './knowledgeItems';
import { FLUSH_QUEUE, type PushDraft, pushDraftOf, revokeAction } from './pushes';
import { usePushLog } from './usePushLog';

const SPECIALTIES = [
  { key: '', label: '全部学科' },
  ...AGENTS.map(({ id, name }) => ({ key: id, label: name.replace(/智能体|医生/, '') })),
];

const STATES = [...REVIEW_STATES, { key: TRASH, label: '回收站' }, { key: '', label: '全部' }];

export function AdminKb() {
  const [text, setText] = useState('');
  const desk = useConsole({ agent: '', status: 'pending', page: 1 }, filter => loadKnowledge(filter, text));
  const { filter, show, shown, busy } = desk;
  const log = usePushLog(desk);
  const { perform } = log;
  const [edited, setEdited] = useState<KbEditDraft>();
  const [pushed, setPushed] = useState<PushDraft>();

  function actionsOf(item: KbAdminItem): ConsoleAction[] {
    const view = shown?.filter.status ?? '';
    if (view === TRASH) return itemActions(item, view);
    const edit = () => loadDraft(item.id).then(setEdited);
    return [
      { label: '编辑', kind: 'ghost', keepsList: true, fallback: '条目加载失败', send: edit },
      ...itemActions(item, view),
      { label: '推送', kind: 'soft', keepsList: true, send: async () => setPushed(pushDraftOf(item)) },
    ];
  }

  return (
    <ConsoleList
      title="知识库管理"
      desk={desk}
      controls={
        <>
          <Chips small options={SPECIALTIES} value={filter.agent} onChange={agent => show({ agent, page: 1 })} />
          <Chips small options={STATES} value={filter.status} onChange={status => show({ status, page: 1 })} />
          <SearchLine placeholder="标题、摘要" value={text} onChangeText={setText} onSubmit={() => show({ page: 1 })} />
          <Actions>
            <Button small kind="soft" label={log.open ? '收起推送记录' : '推送记录'} onPress={log.toggle} />
            <Button small kind="ghost" label={FLUSH_QUEUE.label} disabled={busy} onPress={() => perform(FLUSH_QUEUE)} />
          </Actions>
          {log.pushes.map(push => (
            <StateCard
              key={push.id}
              name={push.title}
              state={joinWithDots(push.channel, when(push.created_at || push.createdAt))}
              right={<ActionRow actions={[revokeAction(push)]} subject={`push ${push.id}`} perform={perform} />}
            />
          ))}
        </>
      }
      items={shown?.reply.items}
      emptyText="没有条目。"
      keyOf={item => item.id}
      renderItem={item => (
        <EntryCard title={item.title} summary={item.summary} facts={itemFacts(item)}>
          <ActionRow actions={actionsOf(item)} subject={`item ${item.id}`} perform={perform} disabled={busy} />
        </EntryCard>
      )}
      footer={<Pager page={filter.page} pages={shown?.reply.pages} onPage={page => show({ page })} />}
    >
      {edited ? <ItemEditor first={edited} busy={busy} perform={perform} onClose={() => setEdited(undefined)} /> : null}
      {pushed ? <PushForm first={pushed} busy={busy} perform={perform} onClose={() => setPushed(undefined)} /> : null}
    </ConsoleList>
  );
}
