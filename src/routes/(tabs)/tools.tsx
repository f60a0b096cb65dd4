export { Clinical as default } from '#/clinical/browse/Clinical';
