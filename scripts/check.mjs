import { bin, buildPageScripts, install, run } from './steps.mjs';

await install();
await buildPageScripts();
await Promise.all([run(bin('tsc'), ['--noEmit']), run(bin('biome'), ['check', '--error-on-warnings'])]);
