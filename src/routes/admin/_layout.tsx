export { AdminLayout as default } from '#/console/AdminLayout';
