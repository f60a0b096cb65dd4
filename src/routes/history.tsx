export { History as default } from '#/tools/history/History';
