export { PackScreen as default } from '#/content/packs/PackScreen';
