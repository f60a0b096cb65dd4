export { Web as default } from '#/core/viewer/Web';
