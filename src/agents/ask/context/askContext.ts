import { isWorkflow } from '#/agents/ask/question/readQuestion';
import type { Along } from '#/agents/ask/turns';
import type { PatientBlock, SafetyContext } from '#/agents/client/records';
import type { AgentDef } from '#/agents/registry/types';
import { byAdultLimits, criticalHits, criticalSentence } from '#/bedside/critical/criticalHits';
import { deskAlerted, deskSentence, deskTimes } from '#/bedside/desk/deskModel';
import { asksOnset, formatOnsetClause } from '#/bedside/desk/onset';
import type { DeskState } from '#/bedside/desk/patientDesk';
import { present } from '#/bedside/numbers/decimal';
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
import { maybeNumber } from '#/core/state/json';
import { scrubPhi } from '#/core/text/scrubber';
import { alertedFields } from '#/workbench/patients/patientAlerts';
import { patientSentence } from '#/workbench/patients/patientTexts';
import { ofOneSample, savedAt, stillAlarms, TIMELESS, timeMark } from '#/workbench/patients/valueTimes';
import { type Known, knownOf } from './known';
import { descriptionIn, personIn } from './person';
import type { Situation } from './situation';
import { paramLabel, recalledText, without } from './told';

export type AskContext = Along & {
  /** The question behind what the service is told. */
  qSend: string;
  patient?: PatientBlock;
  withCard: boolean;
  /** The desk went along, so the answer's scores are its patient's. */
  withDesk: boolean;
};

const MAX_SENT = 1200;
/** What a doctor types goes whole, however much is known of the patient; only a pasted text is longer. */
const MIN_QUESTION = 300;
const MAX_END = 200;

/** Without what was told unclearly: it keeps an older value away, and is none itself. */
const numbersOnly = (params: PatientBlock['params']): PatientBlock['params'] =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => !Number.isNaN(value)));

function safetyOf(agent: AgentDef, { safety, params }: Known, isWeighed: boolean): SafetyContext | undefined {
  const whole = safetyContext(safety, params, safetyModeOf(agent.id));
  const context = isWeighed ? whole : { ...whole, weight: undefined };
  // A renal function that is told stands for the creatinine that isn't.
  const { egfr, crcl } = context.cr === undefined ? params : {};
  const isTold = egfr !== undefined || crcl !== undefined;
  if (!isTold) return ctxEmpty(context) ? undefined : context;
  return present<SafetyContext>({ ...context, egfr: maybeNumber(egfr), crcl: maybeNumber(crcl) });
}

/** A desk's sentence is written by its form, so the time of what is no longer current follows it. */
function olderAtDesk(deskForm: DeskState['deskForm'], values: DeskState['values']): string {
  const now = Date.now();
  const times = deskTimes(deskForm, values);
  const older = new Map<string, string[]>();
  for (const param of Object.keys(times)) {
    const mark = TIMELESS.includes(param) ? '' : timeMark(times, param, now);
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
  const before = context + (isWorkflow(q) ? '\n' : '');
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

export function askContext(agent: AgentDef, q: string, situation: Situation): AskContext {
  const known = knownOf(agent, situation);
  const { desk, wardPatient } = known;
  // A dose may be for whoever was typed at the agent, unless this question tells the weight. The clearance, which warns of
  // a drug, is still the patient's.
  const isWeighed = !known.otherPerson || situation.told?.at.weight !== situation.recalled?.at.weight;
  const safety = safetyOf(agent, known, isWeighed);

  const all = { ...known.params, ...(safety && safetyParams(safety)) };
  const params = isWeighed ? all : without(all, ['weight']);
  const flags = [...new Set([...known.flags, ...(safety ? safetyFlags(safety) : [])])];
  const person = personIn(agent, known);
  const now = Date.now();
  const atDesk = desk ? deskAlerted(desk.deskForm, desk.values) : {};
  const noted = { ...(wardPatient && alertedFields(wardPatient)), ...atDesk };
  const at = atDesk.fhr ? { ...known.at, fhr: desk?.values.at?.fhr } : known.at;
  const hits = criticalHits({ ...noted, ...known.newest, ...known.alerting, ...person })
    .filter(({ key }) => stillAlarms(key, savedAt(at, key), now))
    .map(hit => ({ ...hit, text: timeMark(at, hit.key, now) + hit.text }));
  const recalled = recalledText(situation.recalled, known.params);
  const told = patientSentence(wardPatient) + (desk ? deskTexts(agent, desk) : '') + recalled;
  const withTime = (text: string) => text.replace('肌酐', `${timeMark(known.at, 'cr', now)}肌酐`);
  const record = safety ? withTime(safetyLine(safety)) : '';
  const context = told + criticalSentence(hits) + (safety ? withTime(safetySentence(safety)) : '');
  const sent = numbersOnly(ofOneSample(params, known.at));

  return {
    prefix: told + (record && `${SAFETY_TITLE[safetyModeOf(agent.id)]}：${record}。`),
    ...behindContext(context, q),
    patient: Object.keys(sent).length + flags.length > 0 ? { params: sent, flags } : undefined,
    ...(hits.length > 0 && { alerts: hits.map(hit => hit.text), adultLimits: byAdultLimits(hits) }),
    safety,
    person: Object.keys(person).length > 0 ? person : undefined,
    weeks: descriptionIn(agent, known).weeks?.[0],
    phi: scrubPhi(q).count || undefined,
    pid: wardPatient?.id,
    name: situation.name,
    deskClearedAt: situation.desk.clearedAt,
    behind: situation.behind,
    called: situation.called,
    topic: situation.topic,
    again: situation.again,
    untold: situation.untold,
    withCard: known.withCard,
    withDesk: desk !== null,
  };
}
