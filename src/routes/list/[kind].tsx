export { ListScreen as default } from '#/tools/browse/ListScreen';
