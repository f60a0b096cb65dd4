/*
 * Reads the users' list from the server and turns each row into display texts, an editable draft
 * and actions. Doctors and patients come through the same endpoint, so nearly every step branches
 * on isDoctor, and each change sends the kind along with the id. The changes pass their reply
 * through requireNoError, which makes an error in the reply fail the action.
 */
import type { ConsoleAction } from '#/console/kit/action';
import { requireNoError } from '#/console/kit/replies';
import { timeText } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asNumber, asText, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';

const PATH = '/api/admin/users';

const STATUS_LABELS = new Map([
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

/**
 * Any kind other than "doctor", even an empty one, is handled as a patient by the callers here.
 */
export const isDoctor = ({ kind }: { kind: string }) => kind === 'doctor';

/** Identifies a user in a list. The kind is needed, because a doctor and a patient may have the same id. */
export const userKey = ({ kind, id }: AdminUserRow) => `${kind} ${id}`;

/**
 * The text is encoded, so a "&" typed in the search can't start another parameter. A page count of
 * 0 becomes 1, which leaves the pager with at least one page.
 */
export async function loadUsers({ kind, page }: { kind: string; page: number }, text: string) {
  const reply = requireNoError(await adminApi.get(`${PATH}?page=${page}&q=${encodeUrlPart(text)}&kind=${kind}`));
  return { items: listOf(readUser)(reply.items), pages: asNumber(reply.pages) || 1 };
}

/**
 * The name takes the first filled one of three and then a fixed text. A status without an entry in
 * STATUS_LABELS is shown as the server wrote it. The trim makes "seen" empty if there is neither
 * an address nor a time, and the card then leaves that line out.
 */
export function userTexts(user: AdminUserRow) {
  const { displayName, name, nickname, phone, status, hospital, muted } = user;
  return {
    name: displayName || name || nickname || '未命名',
    role: joinWithDots(isDoctor(user) ? '医生' : '患者', muted && '已禁言'),
    account: joinWithDots(phone || '—', isDoctor(user) && (STATUS_LABELS.get(status) ?? status), hospital),
    seen: `${joinWithDots(user.last_ip, user.ip_city)} ${timeText(user.created_at || user.last_seen)}`.trim(),
  };
}

export type EditedField = 'name' | 'nickname' | 'phone' | 'title' | 'department' | 'hospital';

type UserDraft = Pick<AdminUserRow, 'kind' | 'id'> & Partial<Record<EditedField, string>>;

/**
 * Copies only the fields that the form for this kind can edit, so a patient's draft has no title
 * or hospital. An empty name or nickname starts out as the display name, which is then saved even
 * if nobody touched it.
 */
export function newUserDraft(user: AdminUserRow): UserDraft {
  const { id, displayName, phone, title, department, hospital } = user;
  return isDoctor(user)
    ? { kind: 'doctor', id, name: user.name || displayName, phone, title, department, hospital }
    : { kind: 'patient', id, nickname: user.nickname || displayName, phone };
}

export const saveAction = (draft: UserDraft): ConsoleAction => ({
  label: '保存',
  fallback: '保存失败',
  send: () => adminApi.patch(PATH, draft).then(requireNoError),
});

/**
 * The request sends the opposite of the current state: a muted doctor gets muted: 0, any other
 * gets 1. The kind is fixed, since sanctionAction passes only doctors here.
 */
function muteAction({ id, muted, displayName, phone }: AdminUserRow): ConsoleAction {
  const shownName = displayName || phone;
  const label = muted ? '解除禁言' : '禁言';
  const message = muted ? `解除「${shownName}」的禁言？` : `禁言后「${shownName}」不能在同行广场发帖或留言。`;
  return {
    label,
    kind: 'ghost',
    confirm: { title: label, message },
    send: () => adminApi.patch(PATH, { kind: 'doctor', id, muted: muted ? 0 : 1 }).then(requireNoError),
  };
}

/**
 * The fixed kind "patient" keeps a doctor with the same id out of reach. The confirmation names
 * the user by the first filled one of display name, nickname and phone.
 */
function deleteAction({ id, displayName, nickname, phone }: AdminUserRow): ConsoleAction {
  const shownName = displayName || nickname || phone;
  return {
    label: '删除',
    kind: 'danger',
    confirm: { title: '删除用户', message: `将永久删除「${shownName}」及其健康记录和社区帖子，不能恢复。` },
    fallback: '删除失败',
    send: () => adminApi.del(PATH, { id, kind: 'patient' }).then(requireNoError),
  };
}

export const sanctionAction = (user: AdminUserRow) => (isDoctor(user) ? muteAction(user) : deleteAction(user));
