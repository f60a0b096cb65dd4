import { isWorkflowQuestion } from '#/agents/ask/question/readQuestion';
import type { TurnContext } from '#/agents/ask/turns';
import { PARAM_BY_KEY } from '#/agents/card/parameters';
import { type DeskState, deskFetalHeartRates, deskSentence, deskTimes } from '#/agents/desk/deskModel';
import { asksOnset, formatOnsetClause } from '#/agents/desk/onset';
import { criticalHits, criticalSentence, usesAdultLimits } from '#/bedside/critical/criticalHits';
import {
  ctxEmpty,
  SAFETY_TITLE,
  safetyContext,
  safetyFlags,
  safetyLine,
  safetyModeOf,
  safetyParams,
  safetySentence,
} from '#/bedside/safety/safetyContext';
import type { PatientValues, SafetyContext } from '#/core/agents/client/records';
import type { AgentDef } from '#/core/agents/registry/types';
import { scrubPhi } from '#/core/text/scrubber';
import { alertOnlyValues } from '#/workbench/patients/patientAlerts';
import { patientSentence } from '#/workbench/patients/patientTexts';
import {
  isStillAlarming,
  savedAt,
  staleValuePrefix,
  TIMELESS,
  withoutValuesOfOlderSamples,
} from '#/workbench/patients/valueTimes';
import type { ContextInputs } from './contextInputs';
import { omitParams, resolveSubjectFacts } from './resolveSubjectFacts';
import type { StatedFacts } from './statedFacts';
import { describeSubject, type SubjectFacts, subjectPerson } from './subjectFacts';

export type AskContext = TurnContext & {
  /** The text that the service gets: the patient's values, and after them the question. */
  qSend: string;
  patient?: PatientValues;
  /** The weight, allergies and similar facts that were typed into fields. Those written in a question are left out. */
  recorded?: SafetyContext;
  withCard: boolean;
  /** True if scores in the answer may be stored with the values that were typed into the form above the questions. */
  withDesk: boolean;
};

const QUESTION_FIRST = '以上与提问不同处，以提问为准。';

/** The greatest length of the text that is sent: the patient's values and the question, in characters. */
const MAX_SENT = 1200;
/** A question of up to this length is never cut. Typed questions are shorter, so only pasted texts are cut. */
const MIN_QUESTION = 300;
/** The most characters that are kept from the end of a question if its middle is cut out. */
const MAX_END = 200;
/** Half a clause where a long question was cut. It is removed, because half of a number would be a wrong value. */
const CUT_CLAUSE_AT_START = /^[^，。；！？,;\n]{1,30}[，。；！？,;\n]+(?=.)/;
const CUT_CLAUSE_AT_END = /(?<=[，。；！？,;\n])[^，。；！？,;\n]{1,30}$/;

type LiverGrade = StatedFacts['liver'];

/** Returns the worse of two grades: "Child-Pugh A 者呢" (and in grade A?) must not remove a warning for grade C. */
const worseLiverGrade = (a: LiverGrade, b: LiverGrade): LiverGrade => [a, b].sort().at(-1)!;

/** Returns the facts that matter for this person's doses, such as the weight, or undefined if there are none. */
function subjectSafety(
  agent: AgentDef,
  { safety, params, contradictsRecord }: SubjectFacts,
  stated?: StatedFacts,
): SafetyContext | undefined {
  const safetyWithStated = stated && {
    ...safety,
    allergies: [...new Set([...safety.allergies, ...stated.allergies])],
    liver: worseLiverGrade(safety.liver, stated.liver),
  };
  const context = safetyContext(safetyWithStated ?? safety, params, safetyModeOf(agent.id));
  // If the typed age or sex differs from the record, the recorded weight may be another person's, so doses must not be
  // calculated with it. The recorded kidney function is kept, because it only leads to warnings.
  const factsForWarningsOnly = { ...context, weight: undefined };
  const usableFacts = contradictsRecord ? factsForWarningsOnly : context;
  return ctxEmpty(usableFacts) ? undefined : usableFacts;
}

/** The Chinese names of a few values. `PARAM_BY_KEY` has the names of all others. */
const OTHER_LABELS: Readonly<Record<string, string>> = {
  fhr: '胎心',
  nihss: 'NIHSS',
  a1c: '糖化血红蛋白',
  lvef: 'LVEF',
};
const paramLabel = (param: string): string => PARAM_BY_KEY.get(param)?.label ?? OTHER_LABELS[param] ?? param;

/** Says when old values were typed: "以上体温为 3/2 09:00 所测。" (this temperature was taken on …). */
function staleDeskTimes(deskForm: DeskState['deskForm'], values: DeskState['values']): string {
  const now = Date.now();
  const times = deskTimes(deskForm, values);
  const labelsByTime = new Map<string, string[]>();
  for (const param of Object.keys(times)) {
    const timePrefix = TIMELESS.includes(param) ? '' : staleValuePrefix(times, param, now);
    if (timePrefix) labelsByTime.set(timePrefix, [...(labelsByTime.get(timePrefix) ?? []), paramLabel(param)]);
  }
  // Turns "[3/2 09:00] " into "3/2 09:00".
  const withoutBrackets = (timePrefix: string) => timePrefix.replace(/^\[|\] $/g, '');
  return [...labelsByTime]
    .map(([timePrefix, labels]) => `以上${labels.join('、')}为 ${withoutBrackets(timePrefix)} 所测。`)
    .join('');
}

function deskText(agent: AgentDef, { deskForm, values, onset, onsetAt }: DeskState): string {
  const onsetClause = asksOnset(agent.id) ? formatOnsetClause(onset, Date.now(), onsetAt) : null;
  return deskSentence(deskForm, values) + staleDeskTimes(deskForm, values) + (onsetClause?.text ?? '');
}

/** Puts the patient's values before the question. From a question that is too long, the middle is left out. */
function joinToQuestion(context: string, question: string): Pick<AskContext, 'qSend' | 'unsent' | 'omitted'> {
  if (!context) return { qSend: question };
  const needsOwnLine = isWorkflowQuestion(question);
  const contextBefore = needsOwnLine ? `${context}\n` : context;
  const maxQuestionLength = Math.max(MIN_QUESTION, MAX_SENT - context.length);
  if (question.length <= maxQuestionLength) return { qSend: contextBefore + question };

  // The end is kept, because a pasted text usually ends with the actual question.
  const end = question.slice(-Math.min(MAX_END, maxQuestionLength / 2)).replace(CUT_CLAUSE_AT_START, '');
  const start = question.slice(0, maxQuestionLength - end.length - '…'.length).replace(CUT_CLAUSE_AT_END, '');
  const middle = question.slice(start.length, -end.length);
  const isMiddleLong = middle.length > 24;
  return {
    qSend: `${contextBefore}${start}…${end}`,
    unsent: middle.length,
    omitted: isMiddleLong ? `${middle.slice(0, 10)}…${middle.slice(-10)}` : middle,
  };
}

/** Returns all that is sent with a question, and facts about its patient that stay on the phone. */
export function buildAskContext(agent: AgentDef, question: string, inputs: ContextInputs): AskContext {
  const facts = resolveSubjectFacts(agent, inputs);
  const { desk, wardPatient } = facts;
  const person = subjectPerson(agent, facts);
  const now = Date.now();

  const recorded = subjectSafety(agent, facts);
  const allParams = { ...facts.params, ...(recorded && safetyParams(recorded)) };
  const ownParams = facts.contradictsRecord ? omitParams(allParams, ['weight']) : allParams;
  const params = withoutValuesOfOlderSamples(ownParams, facts.typingTimes);
  const flags = [...new Set([...facts.flags, ...(recorded ? safetyFlags(recorded) : [])])];

  const fetalHeartRates = desk ? deskFetalHeartRates(desk.deskForm, desk.values) : {};
  const alertValues = { ...(wardPatient && alertOnlyValues(wardPatient)), ...fetalHeartRates };
  const alertTimes = fetalHeartRates.fhr ? { ...facts.typingTimes, fhr: desk?.values.at?.fhr } : facts.typingTimes;
  const hits = criticalHits({ ...alertValues, ...facts.newestParams, ...person })
    .filter(({ key }) => isStillAlarming(key, savedAt(alertTimes, key), now))
    .map(hit => ({ ...hit, text: staleValuePrefix(alertTimes, hit.key, now) + hit.text }));

  const patientText = patientSentence(wardPatient) + (desk ? deskText(agent, desk) : '');
  const withCreatinineTime = (text: string) =>
    text.replace('肌酐', `${staleValuePrefix(facts.typingTimes, 'cr', now)}肌酐`);
  const shownSafety = recorded ? withCreatinineTime(safetyLine(recorded)) : '';
  const sentSafety = recorded ? withCreatinineTime(safetySentence(recorded)) : '';
  const context = patientText + criticalSentence(hits) + sentSafety;
  // If the question and the patient's values differ, the service must believe the question. But an old question that is
  // asked again may be out of date, so the patient's values count more.
  const questionCounts = context && !inputs.isOldQuestion;

  return {
    prefix: patientText + (shownSafety && `${SAFETY_TITLE[safetyModeOf(agent.id)]}：${shownSafety}。`),
    ...joinToQuestion(questionCounts ? context + QUESTION_FIRST : context, question),
    patient: Object.keys(params).length + flags.length > 0 ? { params, flags } : undefined,
    ...(hits.length > 0 && { alerts: hits.map(hit => hit.text), adultLimits: usesAdultLimits(hits) }),
    recorded,
    safety: subjectSafety(agent, facts, inputs.stated),
    person: Object.keys(person).length > 0 ? person : undefined,
    weeks: describeSubject(agent, facts).weeks?.[0],
    phi: scrubPhi(question).count || undefined,
    pid: wardPatient?.id,
    name: inputs.patientName,
    deskClearedAt: inputs.desk.episodeStart,
    behind: inputs.uninvolvedCurrentPatientId,
    topic: inputs.isAboutNoPatient,
    again: inputs.isOldQuestion,
    withCard: facts.withCard,
    withDesk: desk !== null,
  };
}
