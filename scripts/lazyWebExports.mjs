import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { writeGenerated } from './evaluate.mjs';

// The router asks for the whole of React Native. On the phone each of its exports loads when it is first used; in the
// browser all would load before the first screen. This writes the two lists that metro.config.js puts in their place.
const LIBRARY = 'react-native-web/dist';
const ANIMATED = `${LIBRARY}/vendor/react-native/Animated`;

/** A getter for every name that `pattern` finds in a file of the library, together with the path of its module. */
function getters(file, pattern) {
  const found = [...readFileSync(new URL(`../node_modules/${file}`, import.meta.url), 'utf8').matchAll(pattern)];
  if (found.length === 0) throw new Error(`${file} no longer lists its exports as it did`);
  return found.map(
    ([, name, path]) => `  get ${name}() { return require('${posix.join(file, '..', path)}').default; },`,
  );
}

writeGenerated('webExports', [
  'module.exports = {',
  '  __esModule: true,',
  ...getters(`${LIBRARY}/index.js`, /^export \{ default as (\w+) \} from '(.+)';$/gm),
  '};',
]);
writeGenerated('webAnimated', [
  'export default Object.assign({',
  ...getters(`${ANIMATED}/Animated.js`, /^import (\w+) from '(\.\/components\/.+)';$/gm),
  `}, require('${ANIMATED}/AnimatedImplementation').default);`,
]);
