export { Web as default } from '#/shell/viewer/Web';
