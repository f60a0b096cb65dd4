export { Web as default } from '#/tools/viewer/Web';
