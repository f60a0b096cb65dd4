export { AdminOrbisca as default } from '#/console/feed/AdminOrbisca';
