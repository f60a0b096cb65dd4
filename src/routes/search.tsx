export { Search as default } from '#/tools/search/Search';
