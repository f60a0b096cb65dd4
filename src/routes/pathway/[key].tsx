export { PathwayScreen as default } from '#/content/pathways/PathwayScreen';
