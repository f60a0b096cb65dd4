/*
 * Brings packages and the web build up to date, then runs the service.
 */
import { buildWeb, install, run, toolPath } from './steps.mjs';

await install();
await buildWeb();
await run(toolPath('tsx'), ['service/main.ts']);
