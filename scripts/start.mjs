import { bin, buildWeb, install, run } from './steps.mjs';

await install();
await buildWeb();
await run(bin('tsx'), ['service/main.ts']);
