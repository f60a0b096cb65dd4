export { AdminUsers as default } from '#/console/people/AdminUsers';
