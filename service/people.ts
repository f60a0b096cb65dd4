import { HOUR } from '#/core/time/durations';
import { ACCOUNTS } from './accounts';
import type { Account } from './types';

/** Everyone who has applied as a doctor, whatever came of it. */
export const doctors: Account[] = [...ACCOUNTS];

/** A doctor has no password until the staff give one. */
export function addDoctor(known: Pick<Account, 'id' | 'name' | 'title' | 'department' | 'phone'> & Partial<Account>) {
  const doctor: Account = {
    email: '',
    password: '',
    hospital: '演示医院',
    avatar_url: '',
    staff: false,
    status: 'pending',
    ...known,
  };
  doctors.push(doctor);
  return doctor;
}

addDoctor({
  id: 3,
  name: '何清越',
  title: '主治医师',
  department: '神经内科',
  phone: '13800000003',
  years: 8,
  license_no: 'DEMO-0003',
});
addDoctor({
  id: 4,
  name: '陆闻溪',
  title: '住院医师',
  department: '儿科',
  phone: '13800000004',
  years: 2,
  license_no: 'DEMO-0004',
});
addDoctor({ id: 5, name: '江见川', title: '副主任医师', department: '普通外科', phone: '' });
addDoctor({ id: 6, name: '演示申请人', title: '', department: '', phone: '13800000006', status: 'rejected' });

export type Patient = { id: number; nickname: string; phone: string; created_at: string };

/** The site's lay users; the app has no screens for them. Newest first. */
export const patients = Array.from(
  { length: 34 },
  (_, place): Patient => ({
    id: 34 - place,
    nickname: place % 9 === 4 ? '' : `演示用户${34 - place}`,
    phone: `13900000${134 - place}`,
    created_at: new Date(Date.now() - place ** 2 * 3 * HOUR).toISOString(),
  }),
);
