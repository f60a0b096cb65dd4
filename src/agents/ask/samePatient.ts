import type { PatientBlock } from '#/agents/client/records';
import type { AgentTurn } from './turns';

type Params = PatientBlock['params'];

/** In years; what is not known differs from nothing. */
export const agesDiffer = (a: unknown, b: unknown): boolean => Math.abs(Number(a) - Number(b)) >= 1;

/** Age or sex contradict each other; what one side doesn't hold contradicts nothing. */
export const areTwoPeople = (a: Params, b: Params): boolean =>
  Boolean(a.sex && b.sex && a.sex !== b.sex) || agesDiffer(a.age, b.age);

/** Whom a turn is about: a ward patient, a case that stands alone, or whoever the desk held since it was cleared. */
export const subjectOf = ({ pid, apart, deskClearedAt }: Pick<AgentTurn, 'pid' | 'apart' | 'deskClearedAt'>) =>
  pid ?? apart ?? deskClearedAt;
