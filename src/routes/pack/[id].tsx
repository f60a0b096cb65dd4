export { PackScreen as default } from '#/content/shiftPacks/PackScreen';
