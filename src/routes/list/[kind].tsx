export { ListScreen as default } from '#/tools/lists/ListScreen';
