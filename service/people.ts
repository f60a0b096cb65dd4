import { HOUR } from '#/core/time/durations';
import { ACCOUNTS } from './accounts';
import type { Account } from './types';

/** All doctors who have applied for an account, also rejected ones. */
export const doctors: Account[] = [...ACCOUNTS];

/** Adds a doctor, who has no password until the staff set one. */
export function addDoctor(details: Pick<Account, 'id' | 'name' | 'title' | 'department' | 'phone'> & Partial<Account>) {
  const doctor: Account = {
    email: '',
    password: '',
    hospital: '演示医院',
    avatar_url: '',
    staff: false,
    status: 'pending',
    ...details,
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

/** Sample users of the site who aren't doctors, the newest first. They appear only in the administration screens. */
export const patients = Array.from(
  { length: 34 },
  (_, index): Patient => ({
    id: 34 - index,
    nickname: index % 9 === 4 ? '' : `演示用户${34 - index}`,
    phone: `13900000${134 - index}`,
    created_at: new Date(Date.now() - index ** 2 * 3 * HOUR).toISOString(),
  }),
);
