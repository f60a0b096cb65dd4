import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { bin, buildWeb, chromium, install, QUIET, ROOT, run, whenChanged } from './steps.mjs';

// Every measurement prints one line: what was measured, the figure, its goal.
await install();
await buildWeb();
await whenChanged('dist/emptyApp.stamp', ['bench/emptyApp', 'package-lock.json'], () =>
  run(bin('expo'), ['export', '--platform', 'web', '--output-dir', '../../dist/emptyApp'], {
    quiet: true,
    cwd: join(ROOT, 'bench/emptyApp'),
  }),
);
const env = { ...QUIET, CHROMIUM: await chromium() };
for (const file of readdirSync(join(ROOT, 'bench')).filter(name => name.endsWith('.ts')))
  await run(bin('tsx'), [join('bench', file)], { env });
