export { Clinical as default } from '#/tools/clinical/Clinical';
