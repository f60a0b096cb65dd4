export { Compose as default } from '#/square/posts/compose/Compose';
