export { SceneScreen as default } from '#/clinical/SceneScreen';
