import { type AgentTurn, hasPatientValues, namelessTurn, phaseOf } from '#/agents/ask/turns';
import { drugsIn } from '#/content/drugs/drugsIn';
import { scrub } from '#/core/text/scrubber';
import { markedAnswer } from './unfinished';

/** "1 克拉霉素" is a list's first. */
const DOSE =
  /\d\s*(?:(?:[mµμu]|mc)?g|[毫微]?克(?![拉林仑罗隆氏])|万?\s*(?:I?U|单位))(?![A-Za-z]|\s*\/\s*(?:d?L|dl|分?升))/;

const namesDose = (answer: string) => DOSE.test(answer);
export const mentionsDrugOrDose = (answer: string) => namesDose(answer) || drugsIn(answer).length > 0;

const OWN_DOSE = '剂量按一位患者的资料，不可照搬。';

/** A turn without its patient: others read question and answer alone, and would take his dose for everybody's. */
export function namelessWithDoseWarning(turn: AgentTurn): AgentTurn {
  const nameless = namelessTurn(turn);
  const isOwn = hasPatientValues(turn) && namesDose(turn.a);
  return isOwn ? { ...nameless, a: `${OWN_DOSE}\n\n${nameless.a}` } : nameless;
}

/** A turn as strangers may read it, in a post or a long image. */
export function textsForPublication(turn: AgentTurn): Pick<AgentTurn, 'q' | 'a'> {
  const { q, a } = namelessWithDoseWarning(turn);
  const gaps = { unfinished: phaseOf(turn) !== 'whole', unsent: turn.unsent };
  return { q: scrub(q), a: scrub(markedAnswer(a, gaps)) };
}
