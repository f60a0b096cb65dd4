import type { PatientBlock } from '#/agents/client/records';
import type { AgentTurn } from './turns';

type Params = PatientBlock['params'];

/** What a turn tells of whom it is about. */
type About = Pick<AgentTurn, 'pid' | 'apart' | 'deskClearedAt' | 'withCard' | 'params'>;

/** In years. One form may hold the age in whole years and the other in months; a bare 0 is any infant. */
const AGE_GAP = { infants: 0.15, others: 1 };

function agesDiffer(a: number, b: number): boolean {
  const infants = Math.min(a, b) > 0 && Math.max(a, b) < 1;
  return Math.abs(a - b) >= (infants ? AGE_GAP.infants : AGE_GAP.others);
}

/** Age or sex contradict each other; what one side doesn't hold contradicts nothing. */
export const areTwoPeople = (a: Params = {}, b: Params = {}): boolean =>
  Boolean(a.sex && b.sex && a.sex !== b.sex) || agesDiffer(Number(a.age), Number(b.age));

/** Whether an earlier turn belongs to the history of a later one. */
export function isSamePatient(earlier: About, later: About): boolean {
  if (earlier.pid !== later.pid || earlier.apart !== later.apart) return false;
  if (later.pid || later.apart) return true;
  return earlier.deskClearedAt === later.deskClearedAt && !areTwoPeople(earlier.params, later.params);
}

/** Whether a turn, asked again as `again`, would get the values of someone other than its own patient. */
export function isAnotherPatient(turn: About, again: About): boolean {
  if (turn.pid && again.pid) return turn.pid !== again.pid;
  if (turn.pid || again.pid) return areTwoPeople(turn.params, again.params);
  return turn.withCard && again.withCard && turn.deskClearedAt !== again.deskClearedAt;
}
