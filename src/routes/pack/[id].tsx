export { PackScreen as default } from '#/clinical/browse/PackScreen';
