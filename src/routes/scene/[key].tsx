export { SceneScreen as default } from '#/tools/browse/SceneScreen';
