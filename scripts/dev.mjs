import { watch } from 'node:fs';
import { join } from 'node:path';
import { generate, install, QUIET_ENV, ROOT, run, STAND_IN_ENV, toolPath } from './steps.mjs';

const port = Number(process.env.PORT ?? 8040);
const bundlerPort = port + 1;

await install();
await generate();

// A new calculator, pathway or workflow appears in the app only after the generated lists contain it.
let nextLists;
let watchers = [];
/** Starts again after each change, because Node.js stops watching a file that `git checkout` replaces. */
function watchContent() {
  for (const watcher of watchers) watcher.close();
  watchers = ['src/tools/catalogue', 'src/content'].map(folder =>
    watch(join(ROOT, folder), { recursive: true }, () => {
      clearTimeout(nextLists);
      nextLists = setTimeout(() => {
        watchContent();
        generate().catch(({ message }) => console.error(message));
      }, 500);
    }),
  );
}
watchContent();

// The service passes requests on to the development server, so that the app and the API have the same address.
const bundler = run(toolPath('expo'), ['start', '--web', '--port', `${bundlerPort}`], {
  env: { ...STAND_IN_ENV, CI: '0', BROWSER: 'none' },
});
// Changes of `src` don't restart the service, because the page would lose the connection through which it reloads.
// To see such a change in the service, start this script again.
const service = run(toolPath('tsx'), ['watch', '--exclude', 'src/**', 'service/main.ts'], {
  env: { ...QUIET_ENV, PORT: `${port}`, APP_ORIGIN: `http://127.0.0.1:${bundlerPort}` },
});
await Promise.race([bundler, service]);
