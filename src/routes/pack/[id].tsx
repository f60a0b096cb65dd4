export { PackScreen as default } from '#/tools/browse/PackScreen';
