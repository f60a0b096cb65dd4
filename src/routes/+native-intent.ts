export { redirectSystemPath } from '#/core/navigation/linkFromOutside';
