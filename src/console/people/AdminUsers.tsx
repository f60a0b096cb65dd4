/*
 * Shows administrators a filtered, paged list of users and lets them edit or sanction a single
 * one. useConsole holds the filter and the latest reply, and loadUsers fetches a page for them. A
 * press on a card either runs a sanction through the shared screen object or stores the row in
 * editedUser, which opens the form. The form works on a draft of its own and sends it through the
 * same screen object, so the busy state is shared.
 */
import { useState } from 'react';
import { ConsoleList } from '#/console/kit/ConsoleList';
import { FormSheet } from '#/console/kit/FormSheet';
import { Pager } from '#/console/kit/Pager';
import { SearchLine } from '#/console/kit/SearchLine';
import { type ConsoleScreen, useConsole } from '#/console/kit/useConsole';
import { Actions, Button, Card, Chips, Txt } from '#/core/controls';
import {
  type AdminUserRow,
  type EditedField,
  isDoctor,
  loadUsers,
  newUserDraft,
  sanctionAction,
  saveAction,
  userKey,
  userTexts,
} from './users';

const KINDS = [
  { key: 'all', label: '全部' },
  { key: 'doctor', label: '医生' },
  { key: 'patient', label: '患者' },
];

export function AdminUsers() {
  const [text, setText] = useState('');
  // The loader closes over the typed text, which isn't a part of the filter. Submitting a search
  // therefore calls filterBy with page 1 alone, which also keeps a short result from being opened
  // at page 5 of the previous list.
  const screen = useConsole({ kind: 'all', page: 1 }, filter => loadUsers(filter, text));
  const { filter, filterBy, latest, busy } = screen;
  // Holds the row as it was when the edit button was pressed; undefined means that no form is
  // open.
  const [editedUser, setEditedUser] = useState<AdminUserRow>();
  return (
    <ConsoleList
      title="用户管理"
      screen={screen}
      controls={
        <>
          <Chips options={KINDS} value={filter.kind} onChange={kind => filterBy({ kind, page: 1 })} />
          <SearchLine
            placeholder="姓名、手机号"
            value={text}
            onChangeText={setText}
            onSubmit={() => filterBy({ page: 1 })}
          />
        </>
      }
      items={latest?.reply.items}
      keyOf={userKey}
      renderItem={user => <UserCard user={user} screen={screen} onEdit={() => setEditedUser(user)} />}
      footer={
        <Pager page={filter.page} pages={latest?.reply.pages} disabled={busy} onPage={page => filterBy({ page })} />
      }
    >
      {editedUser ? <UserForm user={editedUser} screen={screen} onClose={() => setEditedUser(undefined)} /> : null}
    </ConsoleList>
  );
}

/**
 * Gets its second button from sanctionAction, so a doctor's card offers muting or unmuting and a
 * patient's card offers deletion.
 */
function UserCard({ user, screen, onEdit }: { user: AdminUserRow; screen: ConsoleScreen; onEdit: () => void }) {
  const { name, role, account, seen } = userTexts(user);
  const action = sanctionAction(user);
  return (
    <Card gap={6}>
      <Txt kind="strong">
        {name} <Txt kind="caption">{role}</Txt>
      </Txt>
      <Txt kind="detail">{account}</Txt>
      {seen ? <Txt kind="caption">{seen}</Txt> : null}
      <Actions>
        <Button small kind="soft" label="修改" onPress={onEdit} />
        <Button small kind={action.kind} label={action.label} onPress={() => screen.perform(action, userKey(user))} />
      </Actions>
    </Card>
  );
}

type FormField = { name: EditedField; label: string };

const PHONE_FIELD: FormField = { name: 'phone', label: '手机号' };
const PATIENT_FIELDS: FormField[] = [{ name: 'nickname', label: '昵称' }, PHONE_FIELD];
/**
 * Each name here must also be filled by newUserDraft for the same kind of user, because the form
 * takes its texts from that draft.
 */
const DOCTOR_FIELDS: FormField[] = [
  { name: 'name', label: '姓名' },
  PHONE_FIELD,
  { name: 'title', label: '职称' },
  { name: 'department', label: '科室' },
  { name: 'hospital', label: '医院' },
];

function UserForm({ user, screen, onClose }: { user: AdminUserRow; screen: ConsoleScreen; onClose: () => void }) {
  // The initializer runs only on mount, so typed texts survive later renders. Closing the form
  // unmounts it and drops what wasn't saved.
  const [draft, setDraft] = useState(() => newUserDraft(user));
  return (
    <FormSheet
      title={isDoctor(user) ? '修改医生' : '修改患者'}
      fields={isDoctor(user) ? DOCTOR_FIELDS : PATIENT_FIELDS}
      texts={draft}
      onType={change => setDraft({ ...draft, ...change })}
      busy={screen.busy}
      onSubmit={() => screen.perform(saveAction(draft), userKey(user))}
      onClose={onClose}
    />
  );
}
