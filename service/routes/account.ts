import { doctors } from '../people';
import { bodyOf, failure, json } from '../replies';
import type { Account, Routes } from '../types';

/** What an account's owner is told of it. */
function doctorOf({ password: _, ...doctor }: Account) {
  return doctor;
}

export const accountRoutes: Routes = {
  'GET /api/doctor/me': (_request, { account }) => json({ doctor: account && doctorOf(account) }),

  'POST /api/doctor/login': async (request, { signIn }) => {
    const { phone, password } = await bodyOf(request);
    const account = doctors.find(entry => [entry.phone, entry.email].some(name => name && name === phone));
    // Whoever has not been given a password yet has an empty one.
    if (!account || !password || account.password !== password) return failure(401, '账号或密码不正确');
    if (account.status !== 'approved') return failure(403, '医生申请还没有通过审核');
    return json({ doctor: doctorOf(account) }, 200, { 'Set-Cookie': signIn(account) });
  },

  'POST /api/doctor/logout': (_request, { signOut }) => json({ ok: true }, 200, { 'Set-Cookie': signOut() }),
};
