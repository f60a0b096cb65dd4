export { MyTools as default } from '#/tools/browse/MyTools';
