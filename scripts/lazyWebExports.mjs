import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { writeGenerated } from './evaluate.mjs';

// The router imports all of React Native. In the browser, all of it would load before the first screen. So
// metro.config.js replaces the library's two lists of exports by these, which load each export when it is first used.
const LIBRARY = 'react-native-web/dist';
const ANIMATED = `${LIBRARY}/vendor/react-native/Animated`;

/** Returns a getter for each export that `pattern` finds in a file of the library. A getter loads its module. */
function lazyGetters(file, pattern) {
  const matches = [...readFileSync(new URL(`../node_modules/${file}`, import.meta.url), 'utf8').matchAll(pattern)];
  if (matches.length === 0) throw new Error(`${file} no longer lists its exports as it did`);
  return matches.map(
    ([, name, path]) => `  get ${name}() { return require('${posix.join(file, '..', path)}').default; },`,
  );
}

writeGenerated('webExports', [
  'module.exports = {',
  '  __esModule: true,',
  ...lazyGetters(`${LIBRARY}/index.js`, /^export \{ default as (\w+) \} from '(.+)';$/gm),
  '};',
]);
writeGenerated('webAnimated', [
  'export default Object.assign({',
  ...lazyGetters(`${ANIMATED}/Animated.js`, /^import (\w+) from '(\.\/components\/.+)';$/gm),
  `}, require('${ANIMATED}/AnimatedImplementation').default);`,
]);
