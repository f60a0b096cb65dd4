export { MskTopicScreen as default } from '#/clinical/measurements/MskTopicScreen';
