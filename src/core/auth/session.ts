import { api } from '#/core/server/api';
import type { Doctor } from '#/core/server/records';
import { ApiError, sessionRefused } from '#/core/server/request';
import { liveValue } from '#/core/state/liveValue';
import { foreground } from '#/platform/foreground';
import { storage } from '#/platform/storage';

const ACCOUNT_KEY = 'qv.login.account';
/** The first account that this app has known, or an empty text. Stored data without an owner belong to this account. */
const FIRST_ACCOUNT_KEY = 'qv.login.first';
/** This key is stored from a sign-out until the service has confirmed the sign-out. */
const SIGN_OUT_KEY = 'qv.login.signout';

export type SessionState = {
  doctor: Doctor | null;
  /** The account of the last sign-in. It stays on the phone until the doctor signs out. */
  account: string | null;
  /** True after the stored account was read. */
  accountReady: boolean;
  /** True after the first check of the sign-in has ended, even if it failed. */
  checked: boolean;
};

/** Returns the account of the last sign-in, or null after a sign-out. */
export const storedAccount = () => storage.get(ACCOUNT_KEY).catch(() => null);

export const firstAccount = () => storage.get(FIRST_ACCOUNT_KEY).catch(() => null);

const isSignedOutError = (error: unknown) => error instanceof ApiError && error.status === 401;

export function createSession() {
  const state = liveValue<SessionState>({ doctor: null, account: null, accountReady: false, checked: false });
  const changeState = (part: Partial<SessionState>) => state.set({ ...state.get(), ...part });
  /**
   * Goes up by one at each check of the sign-in and at each sign-out. If it goes up during a check, that check's result
   * is ignored.
   */
  let newestEvent = 0;
  /** Resolves when all running sign-outs have ended. */
  let runningSignOuts: Promise<unknown> = Promise.resolve();
  /** How many sign-ins are running. There can be two, because the doctor can leave a slow one and begin another. */
  let runningSignIns = 0;
  let isChecking = false;

  async function readAccount() {
    const account = await storedAccount();
    // If the doctor has signed in meanwhile, the stored account is outdated.
    const isCurrent = account && !state.get().accountReady;
    changeState(isCurrent ? { account, accountReady: true } : { accountReady: true });
    if ((await firstAccount()) === null) await storage.set(FIRST_ACCOUNT_KEY, account ?? '').catch(() => {});
  }

  async function sendSignOut() {
    await storage.set(SIGN_OUT_KEY, '1').catch(() => {});
    await api.logout().catch(error => {
      if (!isSignedOutError(error)) throw error;
    });
    await storage.remove(SIGN_OUT_KEY).catch(() => {});
  }

  function startSignOut(): Promise<void> {
    const signOut = sendSignOut();
    runningSignOuts = Promise.allSettled([runningSignOuts, signOut]);
    return signOut;
  }

  async function repeatMissedSignOut(): Promise<void> {
    const isMissed = await storage.get(SIGN_OUT_KEY).catch(() => null);
    // Sends a failed sign-out again, but not during a new sign-in, because the sign-out would end the new session.
    if (isMissed && runningSignIns === 0) await startSignOut();
  }

  async function refresh(): Promise<void> {
    const thisEvent = ++newestEvent;
    isChecking = true;
    const result = await fetchDoctor().catch(error => (isSignedOutError(error) ? { doctor: null } : {}));
    isChecking = false;
    changeState(thisEvent === newestEvent ? { ...result, checked: true } : { checked: true });
  }

  async function fetchDoctor(): Promise<Pick<SessionState, 'doctor'>> {
    await repeatMissedSignOut();
    const doctor = (await api.me())?.doctor ?? null;
    const { doctor: currentDoctor } = state.get();
    // If the doctor is the same, the object must stay the same, too. A new object makes the screens load again. If
    // their requests are refused, the sign-in is checked again, and this would go on without end.
    const isSameDoctor = JSON.stringify(doctor) === JSON.stringify(currentDoctor);
    return { doctor: isSameDoctor ? currentDoctor : doctor };
  }

  async function login(account: string, password: string): Promise<void> {
    runningSignIns++;
    try {
      // Waits for running sign-outs, because they would end the new session.
      await runningSignOuts;
      const reply = await api.login(account, password);
      const accountToStore = reply?.doctor?.phone || account;
      await storage.remove(SIGN_OUT_KEY).catch(() => {});
      await storage.set(ACCOUNT_KEY, accountToStore).catch(() => {});
      // The doctor is signed in, even if `refresh` gets no answer afterwards.
      changeState({ doctor: reply?.doctor ?? state.get().doctor, account: accountToStore, accountReady: true });
    } finally {
      runningSignIns--;
    }
    await refresh();
  }

  async function logout(): Promise<void> {
    // On the phone, the doctor is signed out at once, without waiting for the service.
    const signOut = startSignOut();
    newestEvent++;
    changeState({ doctor: null, account: null });
    await storage.remove(ACCOUNT_KEY).catch(() => {});
    await signOut;
  }

  return {
    state,
    /** Reads the stored account and checks the sign-in in the background. Returns a function that unsubscribes. */
    start(): () => void {
      void readAccount();
      void refresh();
      const unsubscribers = [
        sessionRefused.add(() => {
          if (state.get().doctor && !isChecking) void refresh();
        }),
        foreground.subscribe(presence => {
          if (presence === 'active') repeatMissedSignOut().catch(() => {});
        }),
      ];
      return () => {
        for (const unsubscribe of unsubscribers) unsubscribe();
      };
    },
    refresh,
    login,
    logout,
  };
}
