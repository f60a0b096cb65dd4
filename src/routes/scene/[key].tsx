export { SceneScreen as default } from '#/clinical/browse/SceneScreen';
