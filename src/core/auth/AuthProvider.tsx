/*
 * Creates one session per mounted provider and shares its current state, together with refresh,
 * login and logout, through a context. Components read it with useAuth and redraw when the
 * session's state changes.
 */
import { createContext, type ReactNode, use, useEffect, useState, useSyncExternalStore } from 'react';
import { createSession, type SessionState } from './session';

export type AuthState = SessionState & Pick<ReturnType<typeof createSession>, 'refresh' | 'login' | 'logout'>;

const AuthContext = createContext<AuthState | null>(null);

export function AuthProvider({ children }: { children: ReactNode }) {
  // createSession is passed uncalled, so React runs it for the first render only and the session
  // survives later ones.
  const [{ state, start, refresh, login, logout }] = useState(createSession);
  const current = useSyncExternalStore(state.subscribe, state.get);
  // start returns the function that stops the session's listeners, which React calls on unmount.
  useEffect(start, [start]);
  return <AuthContext value={{ ...current, refresh, login, logout }}>{children}</AuthContext>;
}

export function useAuth(): AuthState {
  const auth = use(AuthContext);
  if (!auth) throw new Error('useAuth outside AuthProvider');
  return auth;
}
