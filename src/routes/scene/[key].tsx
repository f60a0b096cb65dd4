export { SceneScreen as default } from '#/content/workflows/SceneScreen';
