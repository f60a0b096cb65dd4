export { AdminVisits as default } from '#/console/statistics/AdminVisits';
