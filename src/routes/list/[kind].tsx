export { ListScreen as default } from '#/clinical/browse/ListScreen';
