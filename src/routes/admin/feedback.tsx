export { AdminFeedback as default } from '#/console/community/AdminFeedback';
