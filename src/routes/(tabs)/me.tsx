export { Me as default } from '#/core/me/Me';
