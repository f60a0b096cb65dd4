export { Search as default } from '#/clinical/search/Search';
