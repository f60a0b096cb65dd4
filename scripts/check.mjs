import { bin, generate, install, run } from './steps.mjs';

await install();
await generate();
await Promise.all([run(bin('tsc'), ['--noEmit']), run(bin('biome'), ['check', '--error-on-warnings'])]);
