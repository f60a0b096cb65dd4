export { NoticesScreen as default } from '#/core/notices/NoticesScreen';
