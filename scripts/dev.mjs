import { generate, install, QUIET_ENV, run, STAND_IN_ENV, toolPath } from './steps.mjs';

// The service passes requests on to the development server, so that the app and the API have the same address.
await install();
await generate();
const bundler = run(toolPath('expo'), ['start', '--web', '--port', '8041'], {
  env: { ...STAND_IN_ENV, CI: '0', BROWSER: 'none' },
});
// Changes of `src` don't restart the service, because the page would lose the connection through which it reloads.
// To see such a change in the service, start this script again.
const service = run(toolPath('tsx'), ['watch', '--exclude', 'src/**', 'service/main.ts'], {
  env: { ...QUIET_ENV, APP_ORIGIN: 'http://127.0.0.1:8041' },
});
await Promise.race([bundler, service]);
