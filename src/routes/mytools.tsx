export { MyTools as default } from '#/clinical/browse/MyTools';
