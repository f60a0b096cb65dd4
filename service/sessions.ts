/*
 * Ties requests to accounts through a cookie with a random id. The sessions live in memory, so a
 * restart ends them all.
 */
import { randomUUID } from 'node:crypto';
import type { Account, Context } from './types';

const COOKIE = 'nornwick_session';
const sessions = new Map<string, Account>();

export function sessionOf(request: Request): Pick<Context, 'account' | 'signIn' | 'signOut'> {
  const cookies = request.headers.get('cookie') ?? '';
  // The name must follow the start or a semicolon, so a cookie whose name merely ends the same way
  // doesn't match.
  const id = new RegExp(`(?:^|;\\s*)${COOKIE}=([^;]+)`).exec(cookies)?.[1] ?? '';
  return {
    account: sessions.get(id) ?? null,
    signIn(account) {
      const newId = randomUUID();
      sessions.set(newId, account);
      return `${COOKIE}=${newId}; Path=/; HttpOnly; SameSite=Lax; Max-Age=2592000`;
    },
    signOut() {
      sessions.delete(id);
      return `${COOKIE}=; Path=/; HttpOnly; SameSite=Lax; Max-Age=0`;
    },
  };
}
