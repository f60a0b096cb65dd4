export { ActionPill } from './ActionPill';
export { AnswerLongImage } from './AnswerLongImage';
export { answerPoster } from './answerPoster';
export { LongImageButton } from './LongImageButton';
export type { PosterPayload } from './payload';
export { POSTER_JS } from './posterScript';
export { savePoster, savePosterOrSay } from './savePoster';
