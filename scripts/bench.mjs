import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { browserPath, buildWeb, install, QUIET_ENV, ROOT, run, toolPath, whenChanged } from './steps.mjs';

// Each file of the folder `bench` prints what it measured, the result and the goal.
await install();
await buildWeb();
await whenChanged('dist/emptyApp.stamp', ['bench/emptyApp', 'package-lock.json'], () =>
  run(toolPath('expo'), ['export', '--platform', 'web', '--output-dir', '../../dist/emptyApp'], {
    quiet: true,
    cwd: join(ROOT, 'bench/emptyApp'),
  }),
);
const env = { ...QUIET_ENV, CHROMIUM: await browserPath() };
for (const file of readdirSync(join(ROOT, 'bench')).filter(name => name.endsWith('.ts')))
  await run(toolPath('tsx'), [join('bench', file)], { env });
