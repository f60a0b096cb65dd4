export { History as default } from '#/clinical/history/History';
