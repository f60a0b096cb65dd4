export { KbEditScreen as default } from '#/square/article/KbEditScreen';
