import { hadOpenQuestions } from '#/tools/form/formGuards';
import type { TimelineEvent, WardPatient } from '#/workbench/patients/patient';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { type AutoScore, autoScores } from './autoScores';
import { UNTICKED } from './derivedInputs';
import { staleTimeText } from './measurementTime';

/** A score's name behind the time of its values. */
export const timedName = ({ time, name }: AutoScore): string => wrapIfNotEmpty('[', time, '] ') + name;

export const assumedMark = ({ assumed }: AutoScore): string => (assumed ? '（假设）' : '');

/** The scores worth a place in a handoff. */
const tellingScores = (patient: WardPatient) =>
  autoScores(patient, 6).filter(({ related, level }) => related || level === 'high' || level === 'warn');

const figureIn = (text: string) => Number(/(?:^|· )([\d.]+)/.exec(text)?.[1]);

/**
 * The doctor's own last result of a score that the phone computes as if there were no history. What was ticked since may
 * have raised the phone's above it.
 */
function ownResult(
  { key, value, assumed }: AutoScore,
  pid: string,
  events: readonly TimelineEvent[],
): TimelineEvent | undefined {
  if (!assumed?.includes(UNTICKED)) return undefined;
  const saved = events.filter(
    event => event.pid === pid && event.kind === 'calc' && event.ref === key && !hadOpenQuestions(event.text),
  );
  const last = saved.sort((a, b) => b.at - a.at)[0];
  return last && figureIn(last.text) >= Number(value.replace('≥', '')) ? last : undefined;
}

export const answeredScores = (patient: WardPatient, events: readonly TimelineEvent[]): TimelineEvent[] =>
  tellingScores(patient).flatMap(score => ownResult(score, patient.id, events) ?? []);

/** A score as the doctor has answered it, if at all. */
export function withDoctorsResult(score: AutoScore, pid: string, events: readonly TimelineEvent[]): AutoScore {
  const own = ownResult(score, pid, events);
  if (!own) return score;
  const time = staleTimeText({ at: own.at, ofLaboratory: false });
  return { ...score, value: `${figureIn(own.text)}`, time, assumed: undefined };
}

/** Without those that the doctor has answered. */
export function scoreLine(patient: WardPatient, answered: readonly TimelineEvent[] = []): string {
  const scores = tellingScores(patient)
    .filter(({ key }) => !answered.some(({ ref }) => ref === key))
    .slice(0, 4)
    .map(
      score =>
        `${timedName(score)} ${score.value}${wrapIfNotEmpty(' ', score.unit)}${assumedMark(score)}${wrapIfNotEmpty('（', score.cautions.join('；'), '）')}`,
    );
  return wrapIfNotEmpty('自动评分 ', scores.join('，'));
}
