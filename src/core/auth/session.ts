import { api } from '#/core/server/api';
import type { Doctor } from '#/core/server/records';
import { ApiError, sessionRefused } from '#/core/server/request';
import { liveValue } from '#/core/state/liveValue';
import { foreground } from '#/platform/foreground';
import { storage } from '#/platform/storage';

const ACCOUNT_KEY = 'qv.login.account';
/** Whose the phone was when it first kept this: what is stored without an owner is theirs. Empty when nobody's. */
const FIRST_ACCOUNT_KEY = 'qv.login.first';
/** Stands while the service has not heard of a sign-out. */
const SIGN_OUT_KEY = 'qv.login.signout';

export type SessionState = {
  doctor: Doctor | null;
  /** The account of the last sign-in, kept on the phone until sign-out. */
  account: string | null;
  /** The stored account has been read. */
  accountReady: boolean;
  /** The first session check has finished, whatever its outcome. */
  checked: boolean;
};

/** The account of the last sign-in, while nobody has signed out. */
export const storedAccount = () => storage.get(ACCOUNT_KEY).catch(() => null);

export const firstAccount = () => storage.get(FIRST_ACCOUNT_KEY).catch(() => null);

const signedOutAlready = (error: unknown) => error instanceof ApiError && error.status === 401;

export function createSession() {
  const state = liveValue<SessionState>({ doctor: null, account: null, accountReady: false, checked: false });
  const change = (part: Partial<SessionState>) => state.set({ ...state.get(), ...part });
  /** Counts what decides who is signed in: an answer that something newer has overtaken says nothing any more. */
  let latest = 0;
  /** Ends with the last sign-out that is under way. */
  let leaving: Promise<unknown> = Promise.resolve();
  /** How many sign-ins are under way: a slow one may have been left and begun anew. */
  let signingIn = 0;
  let asking = false;

  async function readAccount() {
    const account = await storedAccount();
    // A sign-in may have been quicker.
    change(account && !state.get().accountReady ? { account, accountReady: true } : { accountReady: true });
    if ((await firstAccount()) === null) await storage.set(FIRST_ACCOUNT_KEY, account ?? '').catch(() => {});
  }

  async function endSession() {
    await storage.set(SIGN_OUT_KEY, '1').catch(() => {});
    await api.logout().catch(error => {
      if (!signedOutAlready(error)) throw error;
    });
    await storage.remove(SIGN_OUT_KEY).catch(() => {});
  }

  function tellSignOut(): Promise<void> {
    const told = endSession();
    leaving = Promise.allSettled([leaving, told]);
    return told;
  }

  async function tellOwedSignOut(): Promise<void> {
    const owed = await storage.get(SIGN_OUT_KEY).catch(() => null);
    // A new sign-in settles it, and would be ended by it.
    if (owed && signingIn === 0) await tellSignOut();
  }

  async function refresh(): Promise<void> {
    const turn = ++latest;
    asking = true;
    const answer = await whoIsSignedIn().catch(error => (signedOutAlready(error) ? { doctor: null } : {}));
    asking = false;
    change(turn === latest ? { ...answer, checked: true } : { checked: true });
  }

  async function whoIsSignedIn(): Promise<Pick<SessionState, 'doctor'>> {
    await tellOwedSignOut();
    const doctor = (await api.me())?.doctor ?? null;
    const { doctor: known } = state.get();
    // The same doctor is no news: a screen that loads for a new one would be refused, and ask again without end.
    return { doctor: JSON.stringify(doctor) === JSON.stringify(known) ? known : doctor };
  }

  async function login(account: string, password: string): Promise<void> {
    signingIn++;
    try {
      // A sign-out still under way would end the new session.
      await leaving;
      const reply = await api.login(account, password);
      const stored = reply?.doctor?.phone || account;
      await storage.remove(SIGN_OUT_KEY).catch(() => {});
      await storage.set(ACCOUNT_KEY, stored).catch(() => {});
      // The doctor is signed in even if the check that follows gets no answer.
      change({ doctor: reply?.doctor ?? state.get().doctor, account: stored, accountReady: true });
    } finally {
      signingIn--;
    }
    await refresh();
  }

  async function logout(): Promise<void> {
    // The phone doesn't wait for the service.
    const told = tellSignOut();
    latest++;
    change({ doctor: null, account: null });
    await storage.remove(ACCOUNT_KEY).catch(() => {});
    await told;
  }

  return {
    state,
    /** Reads the stored account and asks who is signed in; nothing waits for either. */
    start(): () => void {
      void readAccount();
      void refresh();
      const stops = [
        sessionRefused.add(() => {
          if (state.get().doctor && !asking) void refresh();
        }),
        foreground.subscribe(presence => {
          if (presence === 'active') tellOwedSignOut().catch(() => {});
        }),
      ];
      return () => {
        for (const stop of stops) stop();
      };
    },
    refresh,
    login,
    logout,
  };
}
