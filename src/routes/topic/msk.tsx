export { MskTopicScreen as default } from '#/tools/imaging/measurements/MskTopicScreen';
