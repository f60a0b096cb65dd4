/*
 * Lets staff search, review, edit and push knowledge articles on one list screen. `useConsole`
 * holds the filter and loads the rows; the chips, the search line and the pager change that
 * filter, which starts a load. Row buttons run through the `perform` of `usePushLog`. The edit and
 * push buttons only put a draft into state, which mounts the matching form, and the form then runs
 * its own action through the same `perform`. Closing a form clears its draft.
 */
import { useState } from 'react';
import { ActionRow } from '#/console/kit/ActionRow';
import type { ConsoleAction } from '#/console/kit/action';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { EntryCard } from '#/console/kit/EntryCard';
import { Pager } from '#/console/kit/Pager';
import { REVIEW_STATES } from '#/console/kit/review';
import { SearchLine } from '#/console/kit/SearchLine';
import { StateCard } from '#/console/kit/StateCard';
import { timeText } from '#/console/kit/texts';
import { useConsole } from '#/console/kit/useConsole';
import { AGENTS } from '#/core/agents/registry/registry';
import { Actions, Button, Chips } from '#/core/controls';
import { joinWithDots } from '#/core/text/joinTexts';
import { type KbEditDraft, loadDraft } from './editDraft';
import { ItemEditor, PushForm } from './KnowledgeForms';
import { itemActions, itemFacts, type KbAdminItem, loadKnowledge, TRASH } from './knowledgeItems';
import { FLUSH_QUEUE, newPushDraft, type PushDraft, revokeAction } from './pushes';
import { usePushLog } from './usePushLog';

/**
 * Labels lose the first "智能体" or "医生" in the agent's name to keep the chips short: "儿科医生" would
 * become "儿科". The empty key stands for all agents, because `loadKnowledge` leaves empty fields
 * out of the query.
 */
const SPECIALTIES = [
  { key: '', label: '全部学科' },
  ...AGENTS.map(({ id, name }) => ({ key: id, label: name.replace(/智能体|医生/, '') })),
];

/**
 * The trash is chosen like a review state, though its rows get a different set of buttons.
 */
const STATES = [...REVIEW_STATES, { key: TRASH, label: '回收站' }, { key: '', label: '全部' }];

export function AdminKb() {
  const [text, setText] = useState('');
  // Typing alone loads nothing. The text is read when a load starts, so submitting only has to
  // choose page 1 again, and the new choice number triggers the load.
  const screen = useConsole({ agent: '', status: 'pending', page: 1 }, filter => loadKnowledge(filter, text));
  const { filter, filterBy, latest, busy } = screen;
  const pushLog = usePushLog(screen);
  // Use this `perform` rather than `screen.perform`: it also refreshes an open push log after an
  // action that reloads the list.
  const { perform } = pushLog;
  const [editDraft, setEditDraft] = useState<KbEditDraft>();
  const [pushDraft, setPushDraft] = useState<PushDraft>();

  // Trashed items can only be restored or purged, so editing and pushing are added for the other
  // lists alone. Both keep the list, because opening a form changes no record.
  function actionsOf(item: KbAdminItem): ConsoleAction[] {
    const listStatus = latest?.filter.status ?? '';
    if (listStatus === TRASH) return itemActions(item, listStatus);
    // The row lacks most of the editable fields, so the full article is fetched first. If that
    // fails, no editor opens and `perform` shows the failure.
    const edit = () => loadDraft(item.id).then(setEditDraft);
    return [
      { label: '编辑', kind: 'ghost', keepsList: true, fallback: '条目加载失败', send: edit },
      ...itemActions(item, listStatus),
      { label: '推送', kind: 'soft', keepsList: true, send: async () => setPushDraft(newPushDraft(item)) },
    ];
  }

  // Choosing another agent or status goes back to page 1, since the new result may have fewer
  // pages. The forms are mounted only while their draft exists, so each opening starts from a
  // fresh draft.
  return (
    <ConsoleList
      title="知识库管理"
      screen={screen}
      controls={
        <>
          <Chips small options={SPECIALTIES} value={filter.agent} onChange={agent => filterBy({ agent, page: 1 })} />
          <Chips small options={STATES} value={filter.status} onChange={status => filterBy({ status, page: 1 })} />
          <SearchLine
            placeholder="标题、摘要"
            value={text}
            onChangeText={setText}
            onSubmit={() => filterBy({ page: 1 })}
          />
          <Actions>
            <Button small kind="soft" label={pushLog.open ? '收起推送记录' : '推送记录'} onPress={pushLog.toggle} />
            <Button small kind="ghost" label={FLUSH_QUEUE.label} disabled={busy} onPress={() => perform(FLUSH_QUEUE)} />
          </Actions>
          {pushLog.pushes.map(push => (
            <StateCard
              key={push.id}
              name={push.title}
              state={joinWithDots(push.channel, timeText(push.created_at || push.createdAt))}
              right={<ActionRow actions={[revokeAction(push)]} subject={`push ${push.id}`} perform={perform} />}
            />
          ))}
        </>
      }
      items={latest?.reply.items}
      emptyText="没有条目。"
      keyOf={item => item.id}
      renderItem={item => (
        <EntryCard title={item.title} summary={item.summary} facts={itemFacts(item)}>
          <ActionRow actions={actionsOf(item)} subject={`item ${item.id}`} perform={perform} disabled={busy} />
        </EntryCard>
      )}
      footer={<Pager page={filter.page} pages={latest?.reply.pages} onPage={page => filterBy({ page })} />}
    >
      {editDraft ? (
        <ItemEditor initialDraft={editDraft} busy={busy} perform={perform} onClose={() => setEditDraft(undefined)} />
      ) : null}
      {pushDraft ? (
        <PushForm initialDraft={pushDraft} busy={busy} perform={perform} onClose={() => setPushDraft(undefined)} />
      ) : null}
    </ConsoleList>
  );
}
