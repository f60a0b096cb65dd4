export { Square as default } from '#/square/Square';
