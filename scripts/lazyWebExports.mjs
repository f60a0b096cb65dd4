import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { writeGenerated } from './generatorTools.mjs';

// The router imports all of React Native, and the browser would load all of it before the first screen. So this script
// writes new export lists for react-native-web, which load each export on first use. metro.config.js uses these lists.
const LIBRARY = 'react-native-web/dist';
const ANIMATED = `${LIBRARY}/vendor/react-native/Animated`;

/** Returns the code of a getter for each export in the file's list. The export's module loads when it is first used. */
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
