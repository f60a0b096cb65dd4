export { AdminOverview as default } from '#/console/statistics/AdminOverview';
