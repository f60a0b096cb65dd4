/*
 * Installs packages and generates sources, then checks types and lint side by side.
 */
import { checkTypes, generate, install, run, toolPath } from './steps.mjs';

await install();
await generate();
await Promise.all([checkTypes(), run(toolPath('biome'), ['check', '--error-on-warnings'])]);
