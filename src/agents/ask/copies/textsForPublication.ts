import { type AgentTurn, hasPatientValues, namelessTurn, phaseOf } from '#/agents/ask/turns';
import { drugsIn } from '#/content/drugs/drugsIn';
import { scrub } from '#/core/text/scrubber';
import { answerWithWarnings } from './answerWarnings';

/** An amount of a drug: "0.5 g", "200 万 U". "1 克拉霉素" is excluded: 克拉霉素 (clarithromycin) begins with 克 (gram). */
const DOSE =
  /\d\s*(?:(?:[mµμu]|mc)?g|[毫微]?克(?![拉林仑罗隆氏])|万?\s*(?:I?U|单位))(?![A-Za-z]|\s*\/\s*(?:d?L|dl|分?升))/;

const mentionsDose = (answer: string) => DOSE.test(answer);
export const mentionsDrugOrDose = (answer: string) => mentionsDose(answer) || drugsIn(answer).length > 0;

const OWN_DOSE_WARNING = '剂量是按某一位患者的资料给的，不可照搬。';

/** Removes the patient's name from a question and its answer. Adds a warning if a dose is only for this patient. */
export function namelessWithDoseWarning(turn: AgentTurn): AgentTurn {
  const nameless = namelessTurn(turn);
  const hasOwnDose = hasPatientValues(turn) && mentionsDose(turn.a);
  return hasOwnDose ? { ...nameless, a: `${OWN_DOSE_WARNING}\n\n${nameless.a}` } : nameless;
}

/** The question and the answer for a post or an image that others can see, without personal data. */
export function textsForPublication(turn: AgentTurn): Pick<AgentTurn, 'q' | 'a'> {
  const { q, a } = namelessWithDoseWarning(turn);
  const gaps = { unfinished: phaseOf(turn) !== 'whole', unsent: turn.unsent };
  return { q: scrub(q), a: scrub(answerWithWarnings(a, gaps)) };
}
