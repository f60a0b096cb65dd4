import { buildWeb, install, run } from './steps.mjs';

await install();
await buildWeb();
await run(process.execPath, ['node_modules/tsx/dist/cli.mjs', 'service/main.ts']);
