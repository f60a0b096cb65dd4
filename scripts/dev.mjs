import { generate, install, QUIET_ENV, run, STAND_IN_ENV, toolPath } from './steps.mjs';

// The development server rebuilds the app after every change. The service passes requests on to it, so that the app and
// the API have the same address, as in the built app.
await install();
await generate();
const bundler = run(toolPath('expo'), ['start', '--web', '--port', '8041'], {
  env: { ...STAND_IN_ENV, CI: '0', BROWSER: 'none' },
});
// The service also uses files of `src`, but doesn't restart when they change, because the page would lose the
// connection through which it reloads. To see such a change in the service, start this script again.
const service = run(toolPath('tsx'), ['watch', '--exclude', 'src/**', 'service/main.ts'], {
  env: { ...QUIET_ENV, APP_ORIGIN: 'http://127.0.0.1:8041' },
});
await Promise.race([bundler, service]);
