import type { AddressInfo } from 'node:net';
import { fileURLToPath } from 'node:url';
import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { createService } from '../service/server';

export type App = {
  address: string;
  /** A phone of its own: fresh storage, fresh cookies. */
  phone: (options?: { dark?: boolean }) => Promise<{ page: Page; context: BrowserContext }>;
  /** Makes the service misbehave; see `service/faults.ts`. */
  fault: (fault: Record<string, unknown>) => Promise<void>;
  /** Ends the service and leaves the phones on: the app is without a network from here on. */
  stopService: () => Promise<void>;
  close: () => Promise<void>;
};

export async function startApp(): Promise<App> {
  const appRoot = process.env.APP_ROOT ?? fileURLToPath(new URL('../dist/web', import.meta.url));
  const server = createService({ appRoot });
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  const browser: Browser = await chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--disable-quic'],
  });
  const stopService = () =>
    new Promise<void>(resolve => {
      server.close(() => resolve());
      server.closeAllConnections();
    });
  return {
    address,
    stopService,
    async phone({ dark = false } = {}) {
      const context = await browser.newContext({
        baseURL: address,
        viewport: { width: 390, height: 844 },
        deviceScaleFactor: 2,
        hasTouch: true,
        locale: 'zh-CN',
        timezoneId: 'Asia/Shanghai',
        colorScheme: dark ? 'dark' : 'light',
      });
      const page = await context.newPage();
      page.setDefaultTimeout(15_000);
      return { page, context };
    },
    async fault(fault) {
      await fetch(`${address}/__faults`, { method: 'POST', body: JSON.stringify(fault) });
    },
    async close() {
      await browser.close();
      await stopService();
    },
  };
}
