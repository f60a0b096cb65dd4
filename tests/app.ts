import type { AddressInfo } from 'node:net';
import { resolve as resolvePath } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { ACCOUNTS } from '../service/accounts';
import { createService } from '../service/server';
import type { Account } from '../service/types';
import { recordToasts } from './toasts';

type Phone = { page: Page; context: BrowserContext };

type PhoneOptions = {
  /** Lets the browser store the app, so that it opens without a network. */
  offline?: boolean;
};

export type App = {
  address: string;
  /** Opens a new phone: a browser window with its own storage and cookies. */
  newPhone: (options?: PhoneOptions) => Promise<Phone>;
  /** Opens a path on a new phone (a browser window) and accepts the terms. `prepare` runs before the path is opened. */
  open: (path: string, prepare?: (page: Page) => Promise<unknown>, options?: PhoneOptions) => Promise<Phone>;
  /** Makes the service fail: see `service/faults.ts`. */
  addFault: (fault: Record<string, unknown>) => Promise<void>;
  /** Stops the service. The phones (browser windows) stay open, but can't reach the service any more. */
  stopService: () => Promise<void>;
  close: () => Promise<void>;
};

/** Signs a doctor in without the app's sign-in screen. */
export const signIn = (page: Page, { phone, password }: Pick<Account, 'phone' | 'password'> = ACCOUNTS[0]!) =>
  page.request.post('/api/doctor/login', { data: { phone, password } });

export const signInAsStaff = (page: Page) => signIn(page, ACCOUNTS[1]);

const PROJECT = fileURLToPath(new URL('..', import.meta.url));

/** Serves a built app together with the service, on a free port. */
export async function startService(folder: string) {
  const server = createService({ appRoot: resolvePath(PROJECT, folder) });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const stop = () =>
    new Promise<void>(resolve => {
      server.close(() => resolve());
      server.closeAllConnections();
    });
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, stop };
}

export async function startApp(): Promise<App> {
  const { address, stop } = await startService(process.env.APP_ROOT ?? 'dist/web');
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'],
  });

  async function newPhone({ offline = false }: PhoneOptions = {}) {
    const context = await browser.newContext({
      baseURL: address,
      viewport: { width: 390, height: 844 },
      deviceScaleFactor: 2,
      hasTouch: true,
      locale: 'zh-CN',
      timezoneId: 'Asia/Shanghai',
      // Most tests forbid service workers, because requests may bypass `page.route` while one starts.
      serviceWorkers: offline ? 'allow' : 'block',
    });
    await recordToasts(context);
    const page = await context.newPage();
    page.setDefaultTimeout(45_000);
    return { page, context };
  }

  return {
    address,
    newPhone,
    async open(path, prepare, options) {
      const { page, context } = await newPhone(options);
      await prepare?.(page);
      await page.goto(path);
      await page.getByRole('button', { name: '开始使用' }).click();
      if (options?.offline) await page.waitForFunction(() => navigator.serviceWorker.controller);
      return { page, context };
    },
    async addFault(fault) {
      await fetch(`${address}/__faults`, { method: 'POST', body: JSON.stringify(fault) });
    },
    stopService: stop,
    async close() {
      await browser.close();
      await stop();
    },
  };
}
