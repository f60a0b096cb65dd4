/*
 * Lets the staff approve doctors, set passwords, and list, edit or remove accounts. Doctors and
 * patients live in two separate lists, so the user routes join them for display and use `kind` to
 * find the right list for a change. Rows are copies without the password, while edits change the
 * stored objects themselves, which sign-in also reads. Only patients can be deleted here.
 */
import { asFlag, asText, maybeText } from '#/core/state/json';
import { DAY } from '#/core/time/durations';
import { doctors, type Patient, patients } from '../../people';
import { bodyOf, failure, json } from '../../replies';
import type { Account, Routes } from '../../types';
import { type Body, byAction, findById, matchesSearch, onRecord, pageOf, refuse, setFields } from './calls';

const UNKNOWN_ACCOUNT = '没有这个账号';

/** An invented creation date for all doctors' accounts, because the demonstration service stores none. */
const CREATED_AT = new Date(Date.now() - 200 * DAY).toISOString();

/**
 * Made-up values for display. The address comes from a range that is reserved for documentation
 * and belongs to no real device.
 */
const lastSeen = (id: number) => ({ last_ip: `203.0.113.${id}`, ip_city: '演示市' });

/**
 * Takes the password out of the row and tells the app only whether there is one.
 */
const doctorRow = ({ password, ...doctor }: Account) => ({
  ...doctor,
  ...lastSeen(doctor.id),
  kind: 'doctor',
  displayName: doctor.name,
  has_password: password !== '',
  created_at: CREATED_AT,
});

const patientRow = (patient: Patient) => ({
  ...patient,
  ...lastSeen(patient.id),
  kind: 'patient',
  displayName: patient.nickname,
});

/**
 * Sets the password and `otherChanges` in one step, after the length check. A doctor who is
 * approved with a password of five characters is therefore refused and stays pending.
 */
function setPassword(doctor: Account, body: Body, otherChanges?: Partial<Account>): Response {
  const password = asText(body.password);
  if (password.length < 6) return refuse('密码至少 6 位');
  Object.assign(doctor, { password }, otherChanges);
  return json({ ok: true });
}

/**
 * A field that `maybeText` gives no text for keeps its stored value, so the app can send just the
 * fields that changed.
 */
function copyTexts<Name extends string>(record: Record<Name, string>, body: Body, ...names: Name[]) {
  for (const name of names) record[name] = maybeText(body[name]) ?? record[name];
}

function editDoctor(doctor: Account, body: Body): Response {
  // The doctor's own record is skipped, so saving an unchanged phone number works. The check comes
  // before the first change, so a 409 leaves the record as it was.
  if (body.phone && doctors.some(other => other !== doctor && other.phone === body.phone)) {
    return failure(409, '这个手机号已被其他医生使用');
  }
  copyTexts(doctor, body, 'name', 'phone', 'title', 'department', 'hospital');
  doctor.muted = asFlag(body.muted ?? doctor.muted);
  return json({ ok: true });
}

const findPatient = ({ kind, id }: Body) => (kind === 'patient' ? findById(patients, id) : undefined);

export const peopleAdminRoutes: Routes = {
  'GET /api/admin/doctors': (_request, { url }) =>
    json({ items: doctors.filter(({ status }) => status === url.searchParams.get('status')).map(doctorRow) }),

  'POST /api/admin/doctors': byAction(
    onRecord(({ id }) => doctors.find(doctor => doctor.id === id && doctor.status === 'pending'), {
      approve: (doctor, body) => setPassword(doctor, body, { status: 'approved' }),
      reject: setFields({ status: 'rejected' }),
    }),
  ),

  'POST /api/admin/doctor-password': async request => {
    const body = await bodyOf(request);
    const doctor = findById(doctors, body.id);
    return doctor ? setPassword(doctor, body) : failure(404, UNKNOWN_ACCOUNT);
  },

  'GET /api/admin/users': (_request, { url: { searchParams: query } }) => {
    const found = [...doctors.map(doctorRow), ...patients.map(patientRow)]
      .filter(({ kind }) => [kind, 'all', null].includes(query.get('kind')))
      .filter(({ displayName, phone }) => matchesSearch(query, displayName, phone));
    return json(pageOf(found, query, 20, row => row));
  },

  'PATCH /api/admin/users': async request => {
    const body = await bodyOf(request);
    // This is `false` for another kind and undefined for an unknown id. Both go on to the patient
    // lookup, which finds nothing unless the kind is `patient`.
    const doctor = body.kind === 'doctor' && findById(doctors, body.id);
    if (doctor) return editDoctor(doctor, body);
    const patient = findPatient(body);
    if (!patient) return failure(404, UNKNOWN_ACCOUNT);
    copyTexts(patient, body, 'nickname', 'phone');
    return json({ ok: true });
  },

  'DELETE /api/admin/users': async request => {
    const patient = findPatient(await bodyOf(request));
    if (!patient) return failure(404, UNKNOWN_ACCOUNT);
    // Removes the patient from the shared array itself, so other modules that import it see the
    // change too. The lookup above makes sure that `indexOf` finds a place and not -1, which would
    // remove the last patient.
    patients.splice(patients.indexOf(patient), 1);
    return json({ ok: true });
  },
};
