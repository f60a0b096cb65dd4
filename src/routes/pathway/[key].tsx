export { PathwayScreen as default } from '#/clinical/PathwayScreen';
