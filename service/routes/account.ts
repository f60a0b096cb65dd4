import { doctors } from '../people';
import { bodyOf, failure, json } from '../replies';
import type { Account, Routes } from '../types';

function withoutPassword({ password: _, ...account }: Account) {
  return account;
}

export const accountRoutes: Routes = {
  'GET /api/doctor/me': (_request, { account }) => json({ doctor: account && withoutPassword(account) }),

  'POST /api/doctor/login': async (request, { signIn }) => {
    const { phone, password } = await bodyOf(request);
    const account = doctors.find(entry => [entry.phone, entry.email].some(name => name && name === phone));
    // A doctor who has no password yet has an empty text as password. Nobody may sign in with an empty password.
    if (!account || !password || account.password !== password) return failure(401, '账号或密码不正确');
    if (account.status !== 'approved') return failure(403, '医生申请还没有通过审核');
    return json({ doctor: withoutPassword(account) }, 200, { 'Set-Cookie': signIn(account) });
  },

  'POST /api/doctor/logout': (_request, { signOut }) => json({ ok: true }, 200, { 'Set-Cookie': signOut() }),
};
