import { asFlag, asText, maybeText } from '#/core/state/json';
import { DAY } from '#/core/time/durations';
import { doctors, type Patient, patients } from '../../people';
import { bodyOf, failure, json } from '../../replies';
import type { Account, Routes } from '../../types';
import { about, type Body, byAction, holds, pageOf, refusal, sets, withId } from './calls';

const NOBODY = '没有这个账号';

/** Those who have no date of their own have been here from the start. */
const SINCE = new Date(Date.now() - 200 * DAY).toISOString();

const lastSeen = (id: number) => ({ last_ip: `203.0.113.${id}`, ip_city: '演示市' });

const doctorRow = ({ password, ...doctor }: Account) => ({
  ...doctor,
  ...lastSeen(doctor.id),
  kind: 'doctor',
  displayName: doctor.name,
  has_password: password !== '',
  created_at: SINCE,
});

const patientRow = (patient: Patient) => ({
  ...patient,
  ...lastSeen(patient.id),
  kind: 'patient',
  displayName: patient.nickname,
});

function setPassword(doctor: Account, body: Body, more?: Partial<Account>): Response {
  const password = asText(body.password);
  if (password.length < 6) return refusal('密码至少 6 位');
  Object.assign(doctor, { password }, more);
  return json({ ok: true });
}

/** Takes over those of the named texts that the body has. */
function takeTexts<Name extends string>(record: Record<Name, string>, body: Body, ...names: Name[]) {
  for (const name of names) record[name] = maybeText(body[name]) ?? record[name];
}

function editDoctor(doctor: Account, body: Body): Response {
  if (body.phone && doctors.some(other => other !== doctor && other.phone === body.phone)) {
    return failure(409, '这个手机号已被其他医生使用');
  }
  takeTexts(doctor, body, 'name', 'phone', 'title', 'department', 'hospital');
  doctor.muted = asFlag(body.muted ?? doctor.muted);
  return json({ ok: true });
}

const patientIn = ({ kind, id }: Body) => (kind === 'patient' ? withId(patients, id) : undefined);

export const peopleAdminRoutes: Routes = {
  'GET /api/admin/doctors': (_request, { url }) =>
    json({ items: doctors.filter(({ status }) => status === url.searchParams.get('status')).map(doctorRow) }),

  'POST /api/admin/doctors': byAction(
    about(({ id }) => doctors.find(doctor => doctor.id === id && doctor.status === 'pending'), {
      approve: (doctor, body) => setPassword(doctor, body, { status: 'approved' }),
      reject: sets({ status: 'rejected' }),
    }),
  ),

  'POST /api/admin/doctor-password': async request => {
    const body = await bodyOf(request);
    const doctor = withId(doctors, body.id);
    return doctor ? setPassword(doctor, body) : failure(404, NOBODY);
  },

  'GET /api/admin/users': (_request, { url: { searchParams: query } }) => {
    const found = [...doctors.map(doctorRow), ...patients.map(patientRow)]
      .filter(({ kind }) => [kind, 'all', null].includes(query.get('kind')))
      .filter(({ displayName, phone }) => holds(query, displayName, phone));
    return json(pageOf(found, query, 20, row => row));
  },

  'PATCH /api/admin/users': async request => {
    const body = await bodyOf(request);
    const doctor = body.kind === 'doctor' && withId(doctors, body.id);
    if (doctor) return editDoctor(doctor, body);
    const patient = patientIn(body);
    if (!patient) return failure(404, NOBODY);
    takeTexts(patient, body, 'nickname', 'phone');
    return json({ ok: true });
  },

  'DELETE /api/admin/users': async request => {
    const patient = patientIn(await bodyOf(request));
    if (!patient) return failure(404, NOBODY);
    patients.splice(patients.indexOf(patient), 1);
    return json({ ok: true });
  },
};
