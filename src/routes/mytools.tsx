export { MyTools as default } from '#/tools/clinical/MyTools';
