/**
 * Lets TypeScript treat an imported PNG as a React Native image source.
 */
declare module '*.png' {
  import type { ImageRequireSource } from 'react-native';

  const image: ImageRequireSource;
  export default image;
}
