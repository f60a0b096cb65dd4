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
  editCopyOf,
  isDoctor,
  loadUsers,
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
  const desk = useConsole({ kind: 'all', page: 1 }, filter => loadUsers(filter, text));
  const { filter, show, shown, busy } = desk;
  const [edited, setEdited] = useState<AdminUserRow>();
  return (
    <ConsoleList
      title="用户管理"
      desk={desk}
      controls={
        <>
          <Chips options={KINDS} value={filter.kind} onChange={kind => show({ kind, page: 1 })} />
          <SearchLine
            placeholder="姓名、手机号"
            value={text}
            onChangeText={setText}
            onSubmit={() => show({ page: 1 })}
          />
        </>
      }
      items={shown?.reply.items}
      keyOf={userKey}
      renderItem={user => <UserCard user={user} desk={desk} onEdit={() => setEdited(user)} />}
      footer={<Pager page={filter.page} pages={shown?.reply.pages} disabled={busy} onPage={page => show({ page })} />}
    >
      {edited ? <UserForm user={edited} desk={desk} onClose={() => setEdited(undefined)} /> : null}
    </ConsoleList>
  );
}

function UserCard({ user, desk, onEdit }: { user: AdminUserRow; desk: ConsoleScreen; onEdit: () => void }) {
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
        <Button small kind={action.kind} label={action.label} onPress={() => desk.perform(action, userKey(user))} />
      </Actions>
    </Card>
  );
}

type Box = { name: EditedField; label: string };

const PHONE: Box = { name: 'phone', label: '手机号' };
const PATIENT_BOXES: Box[] = [{ name: 'nickname', label: '昵称' }, PHONE];
const DOCTOR_BOXES: Box[] = [
  { name: 'name', label: '姓名' },
  PHONE,
  { name: 'title', label: '职称' },
  { name: 'department', label: '科室' },
  { name: 'hospital', label: '医院' },
];

function UserForm({ user, desk, onClose }: { user: AdminUserRow; desk: ConsoleScreen; onClose: () => void }) {
  const [copy, setCopy] = useState(() => editCopyOf(user));
  return (
    <FormSheet
      title={isDoctor(user) ? '修改医生' : '修改患者'}
      boxes={isDoctor(user) ? DOCTOR_BOXES : PATIENT_BOXES}
      texts={copy}
      onType={change => setCopy({ ...copy, ...change })}
      busy={desk.busy}
      onSubmit={() => desk.perform(saveAction(copy), userKey(user))}
      onClose={onClose}
    />
  );
}
