export { AdminKb as default } from '#/console/knowledge/AdminKb';
