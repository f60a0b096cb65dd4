import { generate, install, run, toolPath } from './steps.mjs';

await install();
await generate();
await Promise.all([run(toolPath('tsc'), ['--noEmit']), run(toolPath('biome'), ['check', '--error-on-warnings'])]);
