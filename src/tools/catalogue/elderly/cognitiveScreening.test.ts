import { testing } from '#/tools/kit/testing';
import { COGNITIVE_SCREENING } from './cognitiveScreening';

const { cases } = testing(COGNITIVE_SCREENING);

cases('mini_cog', [
  ['recall=1 clock=2', 3, 'ok'],
  ['recall=2 clock=0', 2, 'warn', '可能认知受损'],
]);
