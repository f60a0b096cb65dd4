export { AdminSquare as default } from '#/console/community/AdminSquare';
