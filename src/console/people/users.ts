import type { ConsoleAction } from '#/console/kit/action';
import { requireNoError } from '#/console/kit/replies';
import { when } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asNumber, asText, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';

const PATH = '/api/admin/users';

const STATES = new Map([
  ['approved', '已通过'],
  ['pending', '待审'],
  ['rejected', '已驳回'],
]);

const readUser = recordOf(
  {
    kind: asText,
    id: maybeTextOrNumber,
    displayName: asText,
    name: asText,
    nickname: asText,
    phone: asText,
    status: asText,
    hospital: asText,
    title: asText,
    department: asText,
    muted: asFlag,
    last_ip: asText,
    ip_city: asText,
    created_at: asText,
    last_seen: asText,
  },
  ['id'],
);

export type AdminUserRow = NonNullable<ReturnType<typeof readUser>>;

export const isDoctor = ({ kind }: { kind: string }) => kind === 'doctor';

/** Doctors and patients are numbered apart. */
export const userKey = ({ kind, id }: AdminUserRow) => `${kind} ${id}`;

export async function loadUsers({ kind, page }: { kind: string; page: number }, text: string) {
  const reply = requireNoError(await adminApi.get(`${PATH}?page=${page}&q=${encodeUrlPart(text)}&kind=${kind}`));
  return { items: listOf(readUser)(reply.items), pages: asNumber(reply.pages) || 1 };
}

export function userTexts(user: AdminUserRow) {
  const { displayName, name, nickname, phone, status, hospital, muted } = user;
  return {
    name: displayName || name || nickname || '未命名',
    role: joinWithDots(isDoctor(user) ? '医生' : '患者', muted && '已禁言'),
    account: joinWithDots(phone || '—', isDoctor(user) && (STATES.get(status) ?? status), hospital),
    seen: `${joinWithDots(user.last_ip, user.ip_city)} ${when(user.created_at || user.last_seen)}`.trim(),
  };
}

export type EditedField = 'name' | 'nickname' | 'phone' | 'title' | 'department' | 'hospital';

type EditCopy = Pick<AdminUserRow, 'kind' | 'id'> & Partial<Record<EditedField, string>>;

export function editCopyOf(user: AdminUserRow): EditCopy {
  const { id, displayName, phone, title, department, hospital } = user;
  return isDoctor(user)
    ? { kind: 'doctor', id, name: user.name || displayName, phone, title, department, hospital }
    : { kind: 'patient', id, nickname: user.nickname || displayName, phone };
}

export const saveAction = (copy: EditCopy): ConsoleAction => ({
  label: '保存',
  fallback: '保存失败',
  send: () => adminApi.patch(PATH, copy).then(requireNoError),
});

function mute({ id, muted, displayName, phone }: AdminUserRow): ConsoleAction {
  const who = displayName || phone;
  const label = muted ? '解除禁言' : '禁言';
  const message = muted ? `解除「${who}」的禁言？` : `禁言后「${who}」不能在同行广场发帖或留言。`;
  return {
    label,
    kind: 'ghost',
    confirm: { title: label, message },
    send: () => adminApi.patch(PATH, { kind: 'doctor', id, muted: muted ? 0 : 1 }).then(requireNoError),
  };
}

function remove({ id, displayName, nickname, phone }: AdminUserRow): ConsoleAction {
  const who = displayName || nickname || phone;
  return {
    label: '删除',
    kind: 'danger',
    confirm: { title: '删除用户', message: `将永久删除「${who}」及其健康记录和社区帖子，不能恢复。` },
    fallback: '删除失败',
    send: () => adminApi.del(PATH, { id, kind: 'patient' }).then(requireNoError),
  };
}

/** A doctor's account is never deleted here. */
export const sanctionAction = (user: AdminUserRow) => (isDoctor(user) ? mute(user) : remove(user));
