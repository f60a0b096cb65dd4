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
  withoutOlderInSample,
} from '#/workbench/patients/valueTimes';
import type { ContextInputs } from './contextInputs';
import { omitParams, resolveSubjectFacts } from './resolveSubjectFacts';
import type { StatedFacts } from './statedFacts';
import { describeSubject, type SubjectFacts, subjectPerson } from './subjectFacts';

export type AskContext = TurnContext & {
  /** The question behind what the service is told. */
  qSend: string;
  patient?: PatientValues;
  /** What goes along of the drug safety: `safety` may know more by the question itself. */
  recorded?: SafetyContext;
  withCard: boolean;
  /** The desk went along, so the answer's scores are its patient's. */
  withDesk: boolean;
};

const QUESTION_FIRST = '以上与提问不同处，以提问为准。';

const MAX_SENT = 1200;
/** What a doctor types goes whole, however much is known of the patient; only a pasted text is longer. */
const MIN_QUESTION = 300;
const MAX_END = 200;

function safetyOf(
  agent: AgentDef,
  { safety, params, contradictsRecord }: SubjectFacts,
  said?: StatedFacts,
): SafetyContext | undefined {
  const record = said
    ? {
        ...safety,
        allergies: [...new Set([...safety.allergies, ...said.allergies])],
        // "Child-Pugh A 者呢" takes no warning back.
        liver: [safety.liver, said.liver].sort().at(-1)!,
      }
    : safety;
  const context = safetyContext(record, params, safetyModeOf(agent.id));
  // A dose may be for whoever was typed at the agent. The clearance, which warns of a drug, is still the patient's.
  const own = contradictsRecord ? { ...context, weight: undefined } : context;
  return ctxEmpty(own) ? undefined : own;
}

/** Of the values that no card asks for. */
const OTHER_LABELS: Readonly<Record<string, string>> = {
  fhr: '胎心',
  nihss: 'NIHSS',
  a1c: '糖化血红蛋白',
  lvef: 'LVEF',
};
const paramLabel = (key: string): string => PARAM_BY_KEY.get(key)?.label ?? OTHER_LABELS[key] ?? key;

/** A desk's sentence is written by its form, so the time of what is no longer current follows it. */
function olderAtDesk(deskForm: DeskState['deskForm'], values: DeskState['values']): string {
  const now = Date.now();
  const times = deskTimes(deskForm, values);
  const older = new Map<string, string[]>();
  for (const param of Object.keys(times)) {
    const mark = TIMELESS.includes(param) ? '' : staleValuePrefix(times, param, now);
    if (mark) older.set(mark, [...(older.get(mark) ?? []), paramLabel(param)]);
  }
  return [...older].map(([mark, labels]) => `以上${labels.join('、')}为 ${mark.slice(1, -2)} 所测。`).join('');
}

function deskTexts(agent: AgentDef, { deskForm, values, onset, onsetAt }: DeskState): string {
  const clause = asksOnset(agent.id) ? formatOnsetClause(onset, Date.now(), onsetAt) : null;
  return deskSentence(deskForm, values) + olderAtDesk(deskForm, values) + (clause?.text ?? '');
}

/** Of a question that is too long the middle stays behind: a pasted history ends in what is asked. */
function behindContext(context: string, q: string): Pick<AskContext, 'qSend' | 'unsent' | 'omitted'> {
  if (!context) return { qSend: q };
  const before = context + (isWorkflowQuestion(q) ? '\n' : '');
  const room = Math.max(MIN_QUESTION, MAX_SENT - context.length);
  if (q.length <= room) return { qSend: before + q };

  // Both cuts fall between clauses where they can: half a number is another value.
  const end = q.slice(-Math.min(MAX_END, room / 2)).replace(/^[^，。；！？,;\n]{1,30}[，。；！？,;\n]+(?=.)/, '');
  const start = q.slice(0, room - end.length - 1).replace(/(?<=[，。；！？,;\n])[^，。；！？,;\n]{1,30}$/, '');
  const left = q.slice(start.length, -end.length);
  return {
    qSend: `${before}${start}…${end}`,
    unsent: left.length,
    omitted: left.length > 24 ? `${left.slice(0, 10)}…${left.slice(-10)}` : left,
  };
}

export function buildAskContext(agent: AgentDef, q: string, inputs: ContextInputs): AskContext {
  const facts = resolveSubjectFacts(agent, inputs);
  const { desk, wardPatient } = facts;
  const recorded = safetyOf(agent, facts);
  const all = { ...facts.params, ...(recorded && safetyParams(recorded)) };
  const params = facts.contradictsRecord ? omitParams(all, ['weight']) : all;
  const flags = [...new Set([...facts.flags, ...(recorded ? safetyFlags(recorded) : [])])];
  const person = subjectPerson(agent, facts);
  const now = Date.now();
  const atDesk = desk ? deskFetalHeartRates(desk.deskForm, desk.values) : {};
  const noted = { ...(wardPatient && alertOnlyValues(wardPatient)), ...atDesk };
  const at = atDesk.fhr ? { ...facts.at, fhr: desk?.values.at?.fhr } : facts.at;
  const hits = criticalHits({ ...noted, ...facts.newestParams, ...person })
    .filter(({ key }) => isStillAlarming(key, savedAt(at, key), now))
    .map(hit => ({ ...hit, text: staleValuePrefix(at, hit.key, now) + hit.text }));
  const told = patientSentence(wardPatient) + (desk ? deskTexts(agent, desk) : '');
  const withTime = (text: string) => text.replace('肌酐', `${staleValuePrefix(facts.at, 'cr', now)}肌酐`);
  const record = recorded ? withTime(safetyLine(recorded)) : '';
  const context = told + criticalSentence(hits) + (recorded ? withTime(safetySentence(recorded)) : '');
  const sent = withoutOlderInSample(params, facts.at);

  return {
    prefix: told + (record && `${SAFETY_TITLE[safetyModeOf(agent.id)]}：${record}。`),
    // An old question that is asked again tells old values.
    ...behindContext(context && !inputs.again ? context + QUESTION_FIRST : context, q),
    patient: Object.keys(sent).length + flags.length > 0 ? { params: sent, flags } : undefined,
    ...(hits.length > 0 && { alerts: hits.map(hit => hit.text), adultLimits: usesAdultLimits(hits) }),
    recorded,
    safety: safetyOf(agent, facts, inputs.stated),
    person: Object.keys(person).length > 0 ? person : undefined,
    weeks: describeSubject(agent, facts).weeks?.[0],
    phi: scrubPhi(q).count || undefined,
    pid: wardPatient?.id,
    name: inputs.name,
    deskClearedAt: inputs.desk.episodeStart,
    behind: inputs.behind,
    topic: inputs.topic,
    again: inputs.again,
    withCard: facts.withCard,
    withDesk: desk !== null,
  };
}
