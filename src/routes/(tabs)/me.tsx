export { Me as default } from '#/core/shell/me/Me';
