import { bin, generate, install, QUIET, run, WITH_STAND_IN } from './steps.mjs';

// The development server rebuilds on every change; the service stands in front of it, so that app and API
// share one address as they do when built.
await install();
await generate();
const bundler = run(bin('expo'), ['start', '--web', '--port', '8041'], {
  env: { ...WITH_STAND_IN, CI: '0', BROWSER: 'none' },
});
// The service reads some of the app's content. A restart for it would cut the live connection, which runs through the
// service, before the page has reloaded: the service itself takes a change in there only after a new start.
const service = run(bin('tsx'), ['watch', '--exclude', 'src/**', 'service/main.ts'], {
  env: { ...QUIET, APP_ORIGIN: 'http://127.0.0.1:8041' },
});
await Promise.race([bundler, service]);
