import { testing } from '#/tools/kit/testing';
import { RECOVERY_SCORES } from './recoveryScores';

const { cases } = testing(RECOVERY_SCORES);

cases('aldrete', [
  ['*=2 circ=1', 9, 'ok'],
  ['*=2 spo2=', 8, 'warn', '需继续观察'],
]);
