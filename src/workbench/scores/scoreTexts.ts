import { hadOpenQuestions } from '#/tools/form/formGuards';
import type { TimelineEvent, WardPatient } from '#/workbench/patients/patient';
import { wrapIfNotEmpty } from '#/workbench/wording';
import { type AutoScore, autoScores } from './autoScores';
import { UNTICKED_COUNTS_AS_NO } from './derivedInputs';
import { staleTimeText } from './measurementTime';

/** Returns the score's name. If its values are old, their time stands in front: "[08:00] NEWS2". */
export const timedName = ({ time, name }: AutoScore): string => wrapIfNotEmpty('[', time, '] ') + name;

export const assumedMark = ({ assumed }: AutoScore): string => (assumed ? '（假设）' : '');

/** Returns the scores for a handoff: alarming ones, and those that fit the patient's specialty or problems. */
const importantScores = (patient: WardPatient) =>
  autoScores(patient, 6).filter(
    ({ related: fitsPatient, level }) => fitsPatient || level === 'high' || level === 'warn',
  );

/** Reads the score from a saved result such as "6 分 · 高危". */
const resultNumberIn = (text: string) => Number(/(?:^|· )([\d.]+)/.exec(text)?.[1]);

/** Returns the doctor's saved result, if the app's own score only assumes "no" for unticked questions. */
function savedResultFor({ key, value, assumed }: AutoScore, pid: string, events: readonly TimelineEvent[]) {
  const hasUntickedQuestions = assumed?.includes(UNTICKED_COUNTS_AS_NO);
  if (!hasUntickedQuestions) return undefined;
  const savedResults = events
    .filter(event => event.pid === pid && event.kind === 'calc' && event.ref === key)
    .sort((a, b) => b.at - a.at);
  const lastComplete = savedResults.find(({ text }) => !hadOpenQuestions(text));
  const lowestPossibleScore = Number(value.replace('≥', ''));
  // A result with open questions may be too low. It counts only if it is higher than the scores that are known anyway.
  const knownScore = Math.max(lowestPossibleScore, lastComplete ? resultNumberIn(lastComplete.text) : 0);
  const last = savedResults.find(event => event === lastComplete || resultNumberIn(event.text) > knownScore);
  // The app counts the known risks. A lower saved result is outdated: the doctor has entered more risks since then.
  const isUpToDate = last && resultNumberIn(last.text) >= lowestPossibleScore;
  return isUpToDate ? last : undefined;
}

/** Returns the results that the doctor has saved, and that replace the app's own scores in a handoff. */
export const savedScores = (patient: WardPatient, events: readonly TimelineEvent[]): TimelineEvent[] =>
  importantScores(patient).flatMap(score => savedResultFor(score, patient.id, events) ?? []);

/** Replaces a score that the app has calculated by the result that the doctor has saved, if there is one. */
export function withDoctorsResult(score: AutoScore, pid: string, events: readonly TimelineEvent[]): AutoScore {
  const saved = savedResultFor(score, pid, events);
  if (!saved) return score;
  const time = staleTimeText({ at: saved.at, isFromLabOnly: false });
  const minimumSign = hadOpenQuestions(saved.text) ? '≥' : '';
  return { ...score, value: `${minimumSign}${resultNumberIn(saved.text)}`, time, assumed: undefined };
}

/** Returns the main scores that the app has calculated, in one line. Leaves out those that the doctor also saved. */
export function scoreLine(patient: WardPatient, fromDoctor: readonly TimelineEvent[] = []): string {
  const scores = importantScores(patient)
    .filter(({ key }) => !fromDoctor.some(({ ref }) => ref === key))
    .slice(0, 4)
    .map(
      score =>
        `${timedName(score)} ${score.value}${wrapIfNotEmpty(' ', score.unit)}${assumedMark(score)}${wrapIfNotEmpty('（', score.cautions.join('；'), '）')}`,
    );
  return wrapIfNotEmpty('自动评分 ', scores.join('，'));
}
