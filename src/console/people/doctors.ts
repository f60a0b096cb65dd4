/*
 * Loads doctors' applications by status and builds the actions that approve them, reject them or
 * set a login password. Each action carries its own texts and a send function that posts the
 * doctor's id; the screen that runs the action supplies the typed password.
 */
import type { ConsoleAction } from '#/console/kit/action';
import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asNumber, asText, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';

const PATH = '/api/admin/doctors';
const MIN_PASSWORD = 6;

const readDoctor = recordOf(
  {
    id: maybeTextOrNumber,
    name: asText,
    title: asText,
    hospital: asText,
    department: asText,
    years: asNumber,
    phone: asText,
    license_no: asText,
    has_password: asFlag,
  },
  ['id'],
);

export type DoctorApplication = NonNullable<ReturnType<typeof readDoctor>>;

const fetchDoctors = async (status: string) =>
  listOf(readDoctor)(requireReplyBody(await adminApi.get(`${PATH}?status=${status}`)).items);

/**
 * Both lists are requested at the same time. If either request fails, the whole load fails, so a
 * half-filled result is never returned.
 */
export async function loadDoctors() {
  const [pending, approved] = await Promise.all([fetchDoctors('pending'), fetchDoctors('approved')]);
  return { pending, approved };
}

export const approveAction = ({ id }: DoctorApplication): ConsoleAction => ({
  label: '通过',
  ask: { title: '设置初始密码', placeholder: '至少 6 位，医生用手机号登录', secure: true },
  // The length is checked before the request, so "12345" sends nothing. The password isn't
  // trimmed: six spaces count as six characters and are sent as typed.
  async send(password) {
    if (password.length < MIN_PASSWORD) throw new Error('初始密码至少 6 位');
    await adminApi.post(PATH, { id, action: 'approve', password });
  },
});

export const rejectAction = ({ id }: DoctorApplication): ConsoleAction => ({
  label: '驳回',
  send: () => adminApi.post(PATH, { id, action: 'reject' }),
});

/**
 * Disabled while the doctor has no phone number, since that number is the login name shown in the
 * placeholder.
 */
export const changePasswordAction = ({ id, name, phone }: DoctorApplication): ConsoleAction => ({
  label: '设/改密码',
  kind: 'soft',
  disabled: !phone,
  ask: { title: `为「${name}」设置密码`, placeholder: `登录手机号 ${phone}`, secure: true },
  fallback: '设置失败',
  keepsList: true,
  async send(password) {
    if (password.length < MIN_PASSWORD) throw new Error('密码至少 6 位');
    await adminApi.post('/api/admin/doctor-password', { id, password });
  },
});
