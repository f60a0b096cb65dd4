export { Clinical as default } from '#/tools/browse/Clinical';
