import type { Account } from './types';

/** Demonstration accounts. `npm start` prints them. */
export const ACCOUNTS: readonly Account[] = [
  {
    id: 1,
    phone: '13800000001',
    email: 'doctor@example.com',
    password: 'demo-doctor',
    name: '林知远',
    title: '主治医师',
    department: '急诊科',
    hospital: '演示医院',
    avatar_url: '',
    staff: false,
    status: 'approved',
    uploadsMusic: true,
  },
  {
    id: 2,
    phone: '13800000002',
    email: 'staff@example.com',
    password: 'demo-staff',
    name: '苏明澈',
    title: '副主任医师',
    department: '医学影像科',
    hospital: '演示医院',
    avatar_url: '',
    staff: true,
    status: 'approved',
    uploadsMusic: true,
  },
];
